/*
 * Counts the checkers that players bear off per week and turns the counts into boards, ranks and
 * frames. A finished game goes through AddTo into LeaderboardRecord under the number of the week,
 * and Follow reads the rank back, so the new score has to be in the books by then. Boards and
 * results are worked out on request from those records and from an invented crowd, whose scores
 * are drawn with the week's number as seed, so that separate calls agree. LeaderboardFrames ranks
 * the world, keeps the finished order of last week, and derives from it the frame that a player
 * wears now.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>Ranks players by the checkers that they have borne off in a week: in the world, in their country, and among their friends. The best in
/// the world wear a frame until the next week is over.</summary>
internal sealed class Leaderboards(AccountStore accounts, Crowd crowd, RivalCards cards, LeaderboardFrames frames, ServerSettings settings) : IFeature, IUserRecordPart, IGameEndPart, IGameResultPart
{
    private const int Podium = 3;

    /// <summary>
    /// Held in memory only. The key carries the week, so members added this week show up in the
    /// list of last week once the week has turned. GetRanks alone mixes them in; the ranks and
    /// frames of LeaderboardFrames do not count them.
    /// </summary>
    private readonly ConcurrentDictionary<(int Week, LeaderboardType Type), CustomLeaderboardMembers> customMembers = [];

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<LeaderboardData>(RouterHeader.User, UserPayloadURI.LeaderboardData, (connection, wish) =>
            connection.Send(RouterHeader.User, UserPayloadURI.LeaderboardData, new GetLeaderboardData { Payload = accounts.Change(books => Describe(connection.Account, wish, books)) }));
        handlers.On<LeaderboardResult>(RouterHeader.User, UserPayloadURI.LeaderboardResult, (connection, _) =>
            connection.Send(RouterHeader.User, UserPayloadURI.LeaderboardResult, new GetLeaderboardResult { Payload = accounts.Change(books => GetResult(connection.Account, books)) }));
        handlers.On<CustomLeaderboardMembers>(RouterHeader.User, UserPayloadURI.AddCustomLeaderboardMember, Fill);
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var week = frames.ThisWeek;
        record.leaderboardEnabled = true;
        record.leaderboardIdentifier = week.Number.ToString(CultureInfo.InvariantCulture);
        record.leaderboardTimeLeft = frames.GetSecondsLeft(account.Id);
        record.currentLeaderboardRank = frames.GetRank(account.Id, week, books);
        record.lastLeaderboardResult = GetResult(account.Id, books);
        // The frame comes from last week's place, not from the current rank, and is taken from the
        // result set just above, so that line has to stay first.
        record.activeFrame = record.lastLeaderboardResult.frameID;
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // Follow asks the same question, so a game that adds nothing to the score does not report
        // a rank either.
        if (!Counts(game, books))
            return;
        var week = frames.ThisWeek.Number;
        books.Change<LeaderboardRecord>(game.Account, record =>
        {
            // The first game of a week finds no entry and starts from 0. The new key is also what
            // makes the player appear among those of the week.
            record.Scores[week] = record.Scores.GetValueOrDefault(week) + game.Player.goalCount;
            // Older weeks are dropped here so that the record does not grow, but last week has to
            // survive: GetResult and GetLastRank still read it.
            record.Scores = Rounds.KeepLast(record.Scores);
        });
    }

    public void Follow(GameEnd result, FinishedGame game, Books books)
    {
        if (!Counts(game, books))
            return;
        // The rank is computed from the books and not from the result, so it includes this game
        // only if AddTo has already written it.
        var week = frames.ThisWeek;
        (result.leaderboardRank, result.leaderboardTimeLeft) = (frames.GetRank(game.Account, week, books), frames.GetSecondsLeft(game.Account));
    }

    /// <summary>
    /// Companions are left out because their score is invented in LeaderboardWeek.GetCompanion,
    /// which does not look at the record.
    /// </summary>
    private static bool Counts(FinishedGame game, Books books) => game.Config.IsValidModeForXp() && !books.Read<Profile>(game.Account).IsCompanion;

    private LeaderboardResult GetResult(long account, Books books)
    {
        var week = frames.ThisWeek;
        // This is 0 for a player who bore off nothing last week; the score below is then 0 too,
        // and the frame is whatever the table gives for rank 0.
        var rank = frames.GetLastRank(account, books);
        return new()
        {
            rank = rank,
            score = books.Read<LeaderboardRecord>(account).Scores.GetValueOrDefault(week.Last.Number),
            frameID = frames.GetFrame(rank),
            timeLeft = frames.GetSecondsLeft(account),
            nextLBIdentifier = week.Number.ToString(CultureInfo.InvariantCulture),
        };
    }

    private LeaderboardData Describe(long account, LeaderboardData wish, Books books)
    {
        var week = frames.ThisWeek;
        var ranks = GetRanks(account, wish.leaderboardType, week, books);
        var last = GetRanks(account, wish.leaderboardType, week.Last, books);
        // Start and end are ranks from 1, both included: 11 to 20 skips 10 and takes 10. A start
        // below 1 is read as 1, and an end before the start takes nobody. Index runs before Skip,
        // so members keep their rank on the whole board and not within the page.
        var members = ranks.Index().Skip(Math.Max(1, wish.start) - 1).Take(Math.Max(0, wish.end - Math.Max(1, wish.start) + 1)).Select(member => cards.Describe(member.Item, member.Index + 1, books)).ToList();
        // Searched in the whole lists, so the player's own place is known even when it is outside
        // the requested page. FindIndex gives -1 for somebody who is not listed, which becomes
        // rank 0 and score 0 below.
        var (own, lastOwn) = (ranks.FindIndex(member => member.Account == account), last.FindIndex(member => member.Account == account));
        // The end is what was really found: a wish for 11 to 20 on a board of 15 answers 11 to 15,
        // and an empty page ends one before its start.
        return new()
        {
            start = Math.Max(1, wish.start),
            end = Math.Max(1, wish.start) + members.Count - 1,
            type = wish.type,
            leaderboardType = wish.leaderboardType,
            identifier = week.Number,
            scoreType = LeaderboardFrames.Counted,
            selfRank = own + 1,
            selfScore = own < 0 ? 0 : ranks[own].Score,
            lastSelfRank = lastOwn + 1,
            lastSelfScore = lastOwn < 0 ? 0 : last[lastOwn].Score,
            memberList = members,
            lastWeekTop3 = last.Take(Podium).Select((member, i) => cards.Describe(member, i + 1, books)).ToDictionary(static member => member.rank),
            timeLeft = frames.GetSecondsLeft(account),
        };
    }

    /// <summary>A player who has borne off nothing stands only on the friends' board.</summary>
    private List<Rival> GetRanks(long account, LeaderboardType type, LeaderboardWeek week, Books books)
    {
        var ranks = type switch
        {
            LeaderboardType.Friends => GetFriends(account, week, books),
            LeaderboardType.National => GetCompatriots(books.Read<Profile>(account).CountryCode, week, books),
            _ => frames.GetAll(week, books),
        };
        // Friends and compatriots arrive unsorted, so the order is made here for all types. The
        // sort is stable: on equal scores those listed first stay ahead, and custom members come
        // last.
        return [.. ranks.Concat(GetCustom(week, type)).OrderByDescending(static member => member.Score)];
    }

    private IEnumerable<Rival> GetFriends(long account, LeaderboardWeek week, Books books)
    {
        // Drawn only when a companion who came from the crowd needs it, and then once for all
        // friends.
        var world = new Lazy<List<Rival>>(() => [.. week.GetWorld(crowd)]);
        // The player is put before the friends and so wins ties on the own board. Scores of 0 are
        // kept here, unlike on the other boards.
        return books.Read<Relations>(account).Buddies.Prepend(account).Select(friend =>
            books.Read<Profile>(friend) is { IsCompanion: true } companion ? week.GetCompanion(books.Find(friend)!, companion, crowd, world)
                : new Rival(friend, null, books.Read<LeaderboardRecord>(friend).Scores.GetValueOrDefault(week.Number)));
    }

    /// <summary>
    /// The world is filtered by country, taken from the crowd member or else from the player's
    /// profile, and those who play on the home board alone are added. The result is not sorted as a
    /// whole; GetRanks does that.
    /// </summary>
    private IEnumerable<Rival> GetCompatriots(string country, LeaderboardWeek week, Books books) => frames.GetAll(week, books)
        .Where(member => (member.Extra?.Country ?? books.Look<Profile>(member.Account!.Value).CountryCode) == country)
        .Concat(week.GetHome(crowd, country).Where(static member => member.Score > 0));

    private void Fill(Connection connection, CustomLeaderboardMembers wish)
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        // A type that cannot be parsed is ignored without an answer. A second wish for the same
        // board and week replaces the first.
        if (Enum.TryParse<LeaderboardType>(wish.type, ignoreCase: true, out var type))
            customMembers[(frames.ThisWeek.Number, type)] = wish;
    }

    private IEnumerable<Rival> GetCustom(LeaderboardWeek week, LeaderboardType type)
    {
        var wish = customMembers.GetValueOrDefault((week.Number, type));
        // Scores fall evenly from endScore to startScore: with 100, 0 and five members they are
        // 100, 75, 50, 25 and 0. Math.Max keeps a single member from dividing by zero; that one
        // gets endScore.
        return wish is null ? [] : crowd.Everywhere.Take(wish.memberCounts).Select((extra, i) =>
            new Rival(null, extra, wish.endScore - (long)((wish.endScore - wish.startScore) * (double)i / Math.Max(1, wish.memberCounts - 1))));
    }
}

/// <summary>The ranking of the world, and the frame that a place in it brings.</summary>
internal sealed class LeaderboardFrames(GameTables tables, Almanac almanac, Crowd crowd) : IPlayerCardPart
{
    /// <summary>Checkers borne off.</summary>
    public const LeaderboardScoreType Counted = LeaderboardScoreType.GOAL;

    /// <summary>
    /// Compared with the frame number as text, so it has to match what GetFrame writes for the
    /// number 0.
    /// </summary>
    public const string PlainFrame = "0";

    /// <summary>
    /// One order for all players, replaced by GetLastRank when the week or the list of records is
    /// another.
    /// </summary>
    private Ranks? lastWeek;

    public LeaderboardWeek ThisWeek => new(almanac.GetPeriod(Cycle.Week));

    /// <summary>Of this week.</summary>
    public float GetSecondsLeft(long account) => (float)almanac.For(account, ThisWeek.Period).SecondsLeft;

    public bool IsInRows => true;

    /// <summary>Members of the club wear theirs instead.</summary>
    public void AddTo(PlayerInfo card, long account, Books books)
    {
        // The pattern gives the frame a name only if it is not the plain one, and a frame already
        // on the card is left alone.
        if (GetFrame(GetLastRank(account, books)) is not PlainFrame and var won)
            card.frameID ??= won;
    }

    /// <summary>
    /// The sort is stable and players come before the crowd, so a player is ahead of an invented
    /// one with the same score. GetRank counts by the same rule and must be changed along with
    /// this.
    /// </summary>
    public List<Rival> GetAll(LeaderboardWeek week, Books books) => [.. week.GetPlayers(books).Concat(week.GetWorld(crowd)).OrderByDescending(static member => member.Score)];

    /// <summary>The place among <see cref="GetAll"/>, for which nobody else has to be sorted. 0 for a player who has borne off nothing.</summary>
    public int GetRank(long account, LeaderboardWeek week, Books books) => books.Look<LeaderboardRecord>(account).Scores.GetValueOrDefault(week.Number) is > 0 and var score
        ? 1 + week.GetPlayers(books).Count(player => player.Score > score || player.Score == score && player.Account < account) + week.GetWorld(crowd).Count(extra => extra.Score > score)
        : 0;

    /// <summary>The order of a week that is over only changes when somebody deletes his account, so it is kept until then: a board shows a thousand faces.</summary>
    public int GetLastRank(long account, Books books)
    {
        var week = ThisWeek.Last;
        var players = books.ReadAll<LeaderboardRecord>(week.Number);
        // The lists are compared by reference, so the order is kept only while ReadAll hands out
        // the same instance. Places are numbered before the crowd is filtered out: a player behind
        // four invented ones is fifth.
        if (lastWeek is not { } known || known.Number != week.Number || known.Players != players)
            lastWeek = new(week.Number, players, GetAll(week, books).Index().Where(static member => member.Item.Account is not null)
                .ToDictionary(static member => member.Item.Account!.Value, static member => member.Index + 1));
        return lastWeek.ByAccount.GetValueOrDefault(account);
    }

    public string GetFrame(int rank) => GetFrame(rank, tables);

    /// <summary>
    /// Static so that CrowdFrames can ask for invented players by the same table. The reward is
    /// that of the global board, whichever board is being shown.
    /// </summary>
    public static string GetFrame(int rank, GameTables tables) => tables.GetConfig<LeaderboardRewardConfig>().GetFrameWonInLeaderboard(LeaderboardType.Global, Counted, rank).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Players is kept only to be compared with the current list; the ranks in ByAccount start at
    /// 1.
    /// </summary>
    private sealed record Ranks(int Number, IReadOnlyList<Known<LeaderboardRecord>> Players, Dictionary<long, int> ByAccount);
}

internal sealed class LeaderboardRecord : IRecord, IByPeriod
{
    public static string Key => "leaderboard";

    public Dictionary<int, long> Scores = []; // by week, the last few

    /// <summary>
    /// The numbers by which ReadAll is asked for the players of a week.
    /// </summary>
    IEnumerable<int> IByPeriod.Periods => Scores.Keys;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LeaderboardRecord))]
internal sealed partial class LeaderboardRecordJson : JsonSerializerContext;
