/*
 * Adds up the coins won in VIP games by week and turns them into ranks, results and laurels. The
 * end of a game writes a VipWeekRecord; VipWeek reads those records, adds the bots and sorts. The
 * result of last week is worked out when it is asked for, by message or with the user record, and
 * that is also when the laurel is stored. It counts as unseen until the client reports it seen.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Vip;

/// <summary>Counts what players win in the VIP rooms, a week at a time. The best three wear laurel until the next week is over.</summary>
internal sealed class VipLeaderboard(AccountStore accounts, PlayerCards cards, Almanac almanac, Crowd crowd) : IFeature, IUserRecordPart, IGameEndPart, IKnowsBots
{
    private const int Podium = 3;

    /// <summary>
    /// Made anew at each use, so it moves on to the next week by itself.
    /// </summary>
    private VipWeek ThisWeek => new(almanac.GetPeriod(Cycle.Week), crowd.IsThere);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<VipLeaderboardDataReq>(RouterHeader.User, UserPayloadURI.VipLeaderboardData, SendRanks);
        handlers.On(RouterHeader.User, UserPayloadURI.VipLeaderboardResult, connection =>
            connection.Send(RouterHeader.User, UserPayloadURI.VipLeaderboardResult, new VipLeaderboardEntryMessage { Payload = accounts.Change(books => GetResult(connection.Account, books)) }));
        handlers.On(RouterHeader.User, UserPayloadURI.VipLeaderboardResultSeen, MarkSeen);
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.VipLeaderboardEntry = GetResult(account.Id, books);

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // Lost games and games outside the VIP suite leave the score alone.
        if (!game.IsWinner || game.Config.suiteType != SuiteType.Vip)
            return;
        // Held in a variable so that the old score is read from the same week that the new one is
        // written to, even if the week turns meanwhile.
        var week = ThisWeek;
        books.Change<VipWeekRecord>(game.Account, record =>
        {
            record.Scores[week.Number] = record.Scores.GetValueOrDefault(week.Number) + result.coinsWon;
            // Drops old weeks, so the record does not grow with each week played.
            record.Scores = Rounds.KeepLast(record.Scores);
        });
    }

    public PlayerStat? FindCard(string? gameCode) => ThisWeek.FindBot(gameCode);

    /// <summary>How the player did in the last week. The order of a week that is over does not change any more.</summary>
    private VipLeaderboardEntry GetResult(long account, Books books)
    {
        var record = books.Read<VipWeekRecord>(account);
        var week = ThisWeek.Last;
        // Without an entry for last week there is nothing to rank, and the answer stays empty.
        if (!record.Scores.ContainsKey(week.Number))
            return new VipLeaderboardEntry();
        // FindIndex gives -1 for a player who is not on the board, which becomes rank 0. The lower
        // bound in the next line keeps that 0 off the podium. Bots hold ranks too: a player behind
        // three of them is fourth and gets no laurel.
        var rank = week.GetRanks(books).FindIndex(rival => rival.Account == account) + 1;
        var hasLaurel = rank is >= 1 and <= Podium;
        // Stores the current week, not the one that was won, since the laurel is worn during the
        // week after. Asking again in the same week writes the same number.
        if (hasLaurel)
            books.Change<VipWeekRecord>(account, record => record.LaurelWeek = ThisWeek.Number);
        return new VipLeaderboardEntry
        {
            PrevLeaderboardRank = rank,
            LeaderBoardFrameID = hasLaurel ? VipWeekRecord.Laurel : null,
            PrevLeaderboardResultShown = record.SeenWeek == week.Number,
        };
    }

    private void SendRanks(Connection connection, VipLeaderboardDataReq wanted)
    {
        var answer = accounts.Change(books =>
        {
            var (ranks, last) = (ThisWeek.GetRanks(books), ThisWeek.Last.GetRanks(books));
            // A player without a score this week is at -1, and so is sent rank 0 and score 0.
            var own = ranks.FindIndex(rival => rival.Account == connection.Account);
            // The wanted ranks start at 1 and include both ends: 1 to 50 takes the indexes 0 to
            // 49. Last week's best are keyed by their rank.
            return new VipLeaderboardDataRes
            {
                SelfRank = own + 1,
                SelfScore = own < 0 ? 0 : (int)ranks[own].Score,
                MemberList = [.. ranks.Index().Where(rival => rival.Index + 1 >= wanted.StartRank && rival.Index + 1 <= wanted.EndRank).Select(rival => VipWeek.Describe(rival.Item, rival.Index + 1, books, cards))],
                LastWeekTop3 = last.Take(Podium).Select((rival, i) => VipWeek.Describe(rival, i + 1, books, cards)).ToDictionary(static member => member.Rank),
                TimeLeft = almanac.For(connection.Account, ThisWeek.Period).SecondsLeft,
            };
        });
        connection.Send(RouterHeader.User, UserPayloadURI.VipLeaderboardDataRes, new VipLeaderboardDataResMessage { Payload = answer });
    }

    private void MarkSeen(Connection connection)
    {
        // Keeps the number of the week rather than a flag, so next week's result is unseen again
        // without any reset.
        accounts.Change(books => books.Change<VipWeekRecord>(connection.Account, record => record.SeenWeek = ThisWeek.Last.Number));
        connection.Send(RouterHeader.User, UserPayloadURI.VipLeaderboardResultSeen, new VipLeaderboardResultMarkedMessage { Payload = new() { PrevLeaderboardResultShown = true } });
    }
}

/// <summary>
/// The scores of one account by week number, with the weeks of its last seen result and its laurel.
/// </summary>
internal sealed class VipWeekRecord : IRecord, IByPeriod
{
    public static string Key => "vip-week";

    public const string Laurel = "vip_laurel"; // a frame

    public Dictionary<int, long> Scores = []; // by week, the last few
    public int SeenWeek; // whose result the player knows
    public int LaurelWeek; // in which the player wears laurel

    /// <summary>
    /// Names the weeks that the record has scores for; VipWeek asks the books for records by such a
    /// number.
    /// </summary>
    IEnumerable<int> IByPeriod.Periods => Scores.Keys;
}
