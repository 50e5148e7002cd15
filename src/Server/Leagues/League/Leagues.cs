using System.Collections.Concurrent;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>
/// The league: every day the players of a tier measure themselves in groups, by the experience that their games bring. The best go up, the last go down, and
/// after seven days the season pays by the tier. Nothing has to run for that: a period that is over is closed when one of its players comes back.
/// </summary>
internal sealed class Leagues(GameTables tables, FeatureLevels levels, Almanac almanac, Crowd crowd) : IPart
{
    private const int HeadStartBelow = 2; // tiers under the one that was reached
    private const int MostCompanions = 300; // after a year there are thousands, and everybody would wait while those of a tier are sought among them

    private static readonly Cycle day = new(Runs: TimeSpan.FromDays(1));

    private readonly ConcurrentDictionary<(int Period, LeagueTierType Tier, int Group), CustomLeagueMembers> customMembers = [];

    public LeagueConfig Table => tables.GetConfig<LeagueConfig>();

    public Period Now => almanac.GetPeriod(day);

    public Period Season => almanac.GetPeriod(Cycle.Week);

    /// <summary>The player's record in the period that runs. Null as long as the player's level is too low, and for companions, who take part by
    /// themselves.</summary>
    public LeagueRecord? Open(long account, Books books)
    {
        if (!levels.IsUnlocked(FeatureType.LEAGUE, account, books) || books.Look<Profile>(account).IsCompanion)
            return null;
        return books.Open<LeagueRecord>(account, Now.Number, end: record => Close(account, record, books), begin: (record, last) =>
        {
            record.GoOnFrom(last);
            if (record.Data.currentSeason != Season.Number)
                BeginSeason(record);
            Join(record, books);
        });
    }

    /// <summary>Pays the last result, if that is still to be done. The caller tells the player.</summary>
    public static bool TryPay(long account, LeagueRecord record, Books books)
    {
        if (!record.IsDue)
            return false;
        foreach (var rewards in new[] { record.Data.lastLeagueRewards, record.Data.lastSeasonRewards }.OfType<Dictionary<string, long>>())
            books.Give(account, rewards.GetValueOrDefault("gold"), rewards.GetValueOrDefault("gems"));
        record.IsDue = false;
        record.PaidPeriods.Add(record.LastPeriod);
        if (record.Data.lastSeasonRewards is { Count: > 0 })
            record.PaidSeasons.Add(record.Data.lastSeason);
        books.Write(account, record);
        return true;
    }

    /// <summary>The tier that others see.</summary>
    public LeagueTierType GetTier(long account, Books books)
    {
        if (!levels.IsUnlocked(FeatureType.LEAGUE, account, books))
            return LeagueTierType.None;
        return books.Look<Profile>(account).IsCompanion ? GetTierOfCompanion(account, books) : Table.Clamp(books.Look<LeagueRecord>(account).Data.currentTier);
    }

    /// <summary>The group as it stands.</summary>
    public LeagueGroup GetGroup(LeagueRecord member, Books books) => GetGroup(member, Now, books);

    /// <summary>A tester wants others in the group.</summary>
    public void Fill(LeagueRecord member, CustomLeagueMembers wish) => customMembers[(member.Period, member.PlaysIn, member.Group)] = wish;

    private LeagueGroup GetGroup(LeagueRecord member, Period period, Books books)
    {
        var players = books.ReadAll<LeagueRecord>(member.Period).Where(entry => entry.Record.IsWith(member)).Select(static entry => new Rival(entry.Account, null, entry.Record.Score)).ToList();
        var rivals = players.Concat(GetOthers(member, period, books).Take(Math.Max(0, Table.bucketSize - players.Count)));
        return new([.. rivals.OrderByDescending(static rival => rival.Score)], member.PlaysIn, Table.HighestTier);
    }

    /// <summary>Companions and the crowd. They score alike in every run.</summary>
    private IEnumerable<Rival> GetOthers(LeagueRecord member, Period period, Books books)
    {
        if (!crowd.IsThere)
            return [];
        var tier = member.PlaysIn;
        var random = new Random(HashCodeOf(member.Period, (int)tier, member.Group));
        var extras = crowd.Of(tier).ToArray();
        random.Shuffle(extras);
        var companions = member.Companions ?? FindCompanions(member, books);
        var others = companions.Select(static companion => new Rival(companion, null, 0)).Concat(extras.Select(static extra => new Rival(null, extra, 0))).Take(Table.bucketSize - 1).ToArray();
        var places = Enumerable.Range(0, others.Length).ToArray();
        random.Shuffle(places);
        var custom = customMembers.GetValueOrDefault((member.Period, tier, member.Group));
        return others.Select((other, i) =>
        {
            var (place, pace) = ((double)places[i] / Math.Max(1, others.Length - 1), .7 + .6 * random.NextDouble());
            return other with
            {
                Score = i < custom?.memberCounts ? custom.endScore - (long)((custom.endScore - custom.startScore) * (double)i / Math.Max(1, custom.memberCounts - 1))
                    : LeaguePace.GetScore(tier, place, pace, period),
            };
        }).ToArray();
    }

    /// <summary>A companion is in one place at a time. Those who have come from the crowd stand there already.</summary>
    private IEnumerable<long> FindCompanions(LeagueRecord member, Books books) => member.Group > 0 ? [] : books.FindAll<CompanionRecord>().Take(MostCompanions)
        .Where(companion => levels.IsUnlocked(FeatureType.LEAGUE, companion, books) && FindExtra(companion, books) is null && GetTierOfCompanion(companion, books) == member.PlaysIn);

    private LeagueTierType GetTierOfCompanion(long account, Books books) =>
        FindExtra(account, books)?.Tier ?? Table.Clamp((LeagueTierType)(1 + tables.Levels.GetLevelForXp(books.Read<Profile>(account).Xp) / 5));

    private Extra? FindExtra(long account, Books books) => crowd.Find(books.Find(account)!.GameCode);

    /// <summary>Gives all players of a group their results. The first of them who comes back does it for all, so that they agree on the order. If it was
    /// too early, since the clock was ahead, each of them takes the old place in the group again.</summary>
    private void Close(long own, LeagueRecord one, Books books)
    {
        var group = GetGroup(one, Now with { Age = day.Length }, books);
        foreach (var account in books.ReadAll<LeagueRecord>(one.Period).Where(entry => entry.Record.IsWith(one)).Select(static entry => entry.Account).ToArray())
        {
            var member = account == own ? one : books.Read<LeagueRecord>(account);
            books.LayAside(account, LeagueRecord.Key, member.Period, member);
            TryPay(account, member, books); // an older one that the player was never told of
            var rank = group.GetRank(account);
            var movement = member.Score > 0 || group.GetZone(rank) != LeagueZone.Promotion ? (int)group.GetZone(rank) : 0;
            member.Marks[member.Period] = movement < 0 ? LeagueStarsParticipation.Failure : LeagueStarsParticipation.Success;
            member.Data = new LeagueData
            {
                currentTier = Table.Clamp(member.PlaysIn + movement),
                currentSeason = member.Data.currentSeason,
                lastTier = member.PlaysIn,
                lastSeason = member.Data.currentSeason,
                lastLeagueRewards = member.Score > 0 && !member.PaidPeriods.Contains(member.Period) ? Table.GetLeagueRewardsDictForRank(rank, member.PlaysIn) ?? [] : [],
                lastSeasonRewards = [],
                lastRank = rank,
                lastMovement = movement,
            };
            (member.LastPeriod, member.Period, member.Score, member.IsDue) = (member.Period, 0, 0, true);
            books.Write(account, member);
        }
    }

    /// <summary>The last season pays by the tier that was reached in it, also when the player was away at its end.</summary>
    private void BeginSeason(LeagueRecord record)
    {
        if (record.IsDue)
        {
            record.Data.tierInBetweenSeason = record.Data.currentTier;
            record.Data.lastSeasonRewards = record.PaidSeasons.Contains(record.Data.lastSeason) ? [] : Table.GetSeasonRewards(record.Data.currentTier) ?? [];
            record.Data.currentTier = Table.Clamp(record.Data.currentTier - HeadStartBelow);
        }
        record.Data.currentSeason = Season.Number;
        record.Marks.Clear();
        record.SeasonScore = 0;
    }

    /// <summary>Finds the first group of the player's tier that has a place.</summary>
    private void Join(LeagueRecord record, Books books)
    {
        record.Data.currentTier = record.PlaysIn = Table.Clamp(record.Data.currentTier);
        var players = books.ReadAll<LeagueRecord>(record.Period).Select(static entry => entry.Record).Where(other => other.PlaysIn == record.PlaysIn).ToList();
        var sizes = players.CountBy(static other => other.Group).ToDictionary();
        record.Group = Enumerable.Range(0, sizes.Count + 1).First(group => sizes.GetValueOrDefault(group) < Table.bucketSize);
        record.Companions = [.. (players.Find(other => other.Group == record.Group)?.Companions ?? FindCompanions(record, books)).Take(Table.bucketSize - 1)];
        record.Tiers[(int)record.PlaysIn] = record.Tiers.GetValueOrDefault((int)record.PlaysIn) + 1;
        record.Marks[record.Period] = LeagueStarsParticipation.Ongoing;
    }

    /// <summary>The same on every machine and in every run.</summary>
    private static int HashCodeOf(int period, int tier, int group) => (period * 31 + tier) * 31 + group;
}
