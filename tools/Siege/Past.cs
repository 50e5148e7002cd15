/*
 * Fills an account store with a long past: guests with purses, friends, scores and league records,
 * then companion bots for half of them. Write opens the store, reads the current week and day from
 * an Almanac on the same clock, and works in batches, each one call of Change. Guests come first,
 * because friendships are reckoned from account numbers 1 to guests, and the bots' numbers must
 * lie after those. Chance comes from one seeded Random, so the order of the draws is part of the
 * result.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Siege;

/// <summary>What a server knows after a year: of many people, most of whom have not been there for long. Whoever plays today must not wait for that.</summary>
internal static class Past
{
    private const int WeeklyGuestsIn = 6, VipGuestsIn = 10, FriendsOfBotsIn = 2; // one in so many
    /// <summary>
    /// Half the friends lie on either side at equal distances, which makes friendships mutual: with
    /// 1000 guests, account 300 lists 350, and account 350 lists 300. Numbers outside 1 to guests
    /// are dropped, so accounts near the ends have fewer.
    /// </summary>
    private const int Friends = 20, GroupSize = 50, AccountsAtOnce = 1000;

    /// <summary>The first ones still come.</summary>
    public static string NameDevice(int number) => $"guest {number}";

    public static void Write(string folder, int guests, int seed, TimeProvider clock)
    {
        var (settings, chance) = (new ServerSettings { Clock = clock }, new Random(seed));
        using var accounts = new AccountStore(folder, settings.Clock, chance, Console.Error.WriteLine);
        var almanac = new Almanac(new(accounts, settings), settings);
        var (thisWeek, today) = (almanac.GetPeriod(Cycle.Week).Number, almanac.GetPeriod(new(Runs: TimeSpan.FromDays(1))).Number);
        foreach (var crowd in Enumerable.Range(0, guests).Chunk(AccountsAtOnce))
            accounts.Change(books => Array.ForEach(crowd, number => Open(number, books)));
        // Bots whom players have befriended live on as companions.
        foreach (var crowd in Enumerable.Range(1, guests / FriendsOfBotsIn).Chunk(AccountsAtOnce))
            accounts.Change(books => Array.ForEach(crowd, account => Befriend(account * FriendsOfBotsIn, books)));

        void Befriend(long account, Books books)
        {
            var bot = Newcomers.Open(books, new Profile { IsCompanion = true, Name = $"Bot {account}", CountryCode = "TR", Xp = chance.Next(60_000) }).Id;
            books.ChangeBoth(account, bot, static (relations, friend) => relations.Buddies.Add(friend));
        }

        void Open(int number, Books books)
        {
            var account = books.Create(NameDevice(number), age: TimeSpan.FromDays(300 + 200 * chance.NextDouble())).Id;
            // The first sixth still plays this week, the others have been away for 2 to 39 weeks.
            // Of 600 guests, numbers 0 to 99 have stayed.
            var weeksAway = number < guests / WeeklyGuestsIn ? 0 : chance.Next(2, 40);
            // Guests fall by number into blocks of 50. The block number's remainder by Titan's
            // value picks the tier, its quotient the Group below, so guests 0 to 49 share Bronze
            // and group 0.
            var (week, tier) = (thisWeek - weeksAway, LeagueTierType.Bronze + number / GroupSize % (int)LeagueTierType.Titan);
            books.Give(account, gold: chance.Next(20_000, 500_000), gems: chance.Next(500));
            books.GiveTicket(account, 100, RoomType.Hypergammon);
            books.Write(account, new Profile { Name = $"Guest {number}", CountryCode = "TR", Xp = chance.Next(3000, 60_000), HasFullXp = true, HasShortLevels = true });
            // Few of them are there at the same time.
            books.Write(account, new Relations { Buddies = [.. Enumerable.Range(1, Friends / 2).SelectMany(i => new[] { account - i * guests / Friends, account + i * guests / Friends }).Where(friend => friend > 0 && friend <= guests)] });
            books.Write(account, new LeaderboardRecord { Scores = DrawScores() });
            books.Write(account, new LeagueRecord
            {
                Data = new() { currentTier = tier, lastTier = tier, currentSeason = week, lastSeason = week },
                PlaysIn = tier,
                Period = today - 7 * weeksAway,
                Group = number / GroupSize / (int)LeagueTierType.Titan,
                Companions = [],
                Score = chance.Next(1000),
                SeasonScore = chance.Next(5000),
            });
            if (number % VipGuestsIn == 0)
                books.Write(account, new VipWeekRecord { Scores = DrawScores() });

            // Covers the four weeks up to the guest's last one: week 120 gives the keys 117 to
            // 120, each with a score from 1 to 999.
            Dictionary<int, long> DrawScores() => Enumerable.Range(week - 3, 4).ToDictionary(static week => week, _ => chance.NextInt64(1, 1000));
        }
    }
}
