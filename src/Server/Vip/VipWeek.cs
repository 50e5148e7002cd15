using System.Globalization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Vip;

/// <summary>Someone on the leaderboard: a player, or a bot.</summary>
internal readonly record struct VipRival(long? Account, VipLeaderboardMemberData? Bot, long Score);

/// <summary>One week of the leaderboard. The player who has won most in the VIP rooms leads it. Weeks begin on Monday, the same for all
/// players.</summary>
/// <param name="HasBots">Invented players take part.</param>
internal readonly record struct VipWeek(Period Period, bool HasBots)
{
    private const double BestOfBots = 400_000;
    private const double WorstOfBots = 1_500;
    private const long StakeOfBots = 1_000;

    public int Number => Period.Number;

    public VipWeek Last => this with { Period = Period.Last };

    /// <summary>All players who have won something, the best first. At the end of the week the order is final.</summary>
    public List<VipRival> GetRanks(Books books)
    {
        var week = this;
        var players = books.ReadAll<VipWeekRecord>(Number)
            .Select(entry => new VipRival(entry.Account, null, entry.Record.Scores.GetValueOrDefault(week.Number)))
            .Where(static player => player.Score > 0);
        return [.. players.Concat(GetBots().Select(static bot => new VipRival(null, bot, (long)bot.Score))).OrderByDescending(static rival => rival.Score)];
    }

    /// <summary>A bot with whom a player has made friends has an account, and shows what he has become.</summary>
    public static VipLeaderboardMemberData Describe(VipRival rival, int rank, Books books, PlayerCards cards)
    {
        var account = rival.Bot is { } bot ? books.FindByGameCode(bot.GameCode ?? "") : books.Find(rival.Account!.Value);
        var member = account is null ? rival.Bot! : Describe(account, rival.Score, books, cards);
        member.Rank = rank;
        return member;
    }

    /// <summary>The profile of a bot on this week's board, the same each time.</summary>
    public PlayerStat? FindBot(string? gameCode)
    {
        if (GetBots().FirstOrDefault(bot => bot.GameCode == gameCode) is not { } member)
            return null;
        var games = BotCard.GetCareer((int)member.XP / BotCard.XpPerGame, StakeOfBots, new Random((int)member.XP));
        return PlayerCards.Complete(new PlayerInfo
        {
            name = member.Name,
            gameCode = member.GameCode,
            avatarID = member.AvatarID,
            frameID = member.FrameID,
            countryCode = member.CountryCode,
            xp = member.XP,
            coins = (long)member.Score,
        }, games, BotCard.CountDays(games) * 24L * 60 * 60).playerStats;
    }

    /// <summary>Null for a player who is none of the bots, or one without a frame.</summary>
    public static string? FindFrame(string? gameCode) => BotCard.People.Index().Where(bot => GetGameCode(bot.Index) == gameCode).Select(static bot => GetFrame(bot.Index)).FirstOrDefault();

    /// <summary>They win a little every hour, and the same in every run, so nothing is stored. Each is the same person in every week: a player may have
    /// made friends with him.</summary>
    private IEnumerable<VipLeaderboardMemberData> GetBots()
    {
        if (!HasBots)
            yield break;
        var random = new Random(Number);
        var bots = BotCard.People.Index().ToArray();
        random.Shuffle(bots);
        foreach (var (i, (person, bot)) in bots.Index())
        {
            var best = BestOfBots * Math.Pow(WorstOfBots / BestOfBots, (double)i / (bots.Length - 1));
            var pace = .7 + .6 * random.NextDouble();
            yield return new VipLeaderboardMemberData
            {
                Name = bot.Name,
                GameCode = GetGameCode(person),
                AvatarID = bot.Avatar,
                CountryCode = bot.Country,
                FrameID = GetFrame(person),
                XP = new Random(person).Next(800, 9000),
                Score = (int)(best * Math.Pow(Period.Progress, pace) / 100) * 100,
            };
        }
    }

    private static string GetGameCode(int person) => string.Create(CultureInfo.InvariantCulture, $"VIP{person:00}");

    private static string? GetFrame(int person) => person % 3 == 0 ? null : "vip_1";

    private static VipLeaderboardMemberData Describe(Account account, long score, Books books, PlayerCards cards)
    {
        var card = cards.InRow(account, books);
        return new VipLeaderboardMemberData
        {
            Name = card.name,
            GameCode = card.gameCode,
            AvatarID = card.avatarID,
            FrameID = card.frameID,
            CountryCode = card.countryCode,
            XP = card.xp,
            RatingData = card.RatingData,
            TrophyData = card.trophyData,
            VipData = card.vipData,
            Score = score,
        };
    }
}
