/*
 * Runs a recurring event in which won games uncover pictures piece by piece, and pays for each
 * finished picture once. Progress lies in a PuzzlesRecord per account, which is opened through
 * Read so that a new period starts a new round. A game is stamped with the period at its start and
 * counted at its end only if that still matches. Rewards not claimed move from the stages to Left,
 * are paid from there into Late, and leave Late once they have been put into a message or the
 * lobby request shows that the sign-in has arrived.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Modes.Puzzles;

/// <summary>
/// Three pictures under pieces. A player who wins the game on a piece lifts it off; a free picture is paid for, and opens the next one. What is not
/// claimed in time is paid all the same, as soon as the player can be told.
/// </summary>
internal sealed class Puzzles(AccountStore accounts, GameTables tables, FeatureLevels levels, Almanac almanac, RewardPayer payer)
    : IFeature, ISignInPart, IUserRecordPart, ILobbyInfoPart, IGameStartPart, IGameEndPart, ITesterPart
{
    /// <summary>
    /// Five days of play are followed by two of rest, in which IsOpen lets no new game begin.
    /// </summary>
    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(5), Rests: TimeSpan.FromDays(2));

    private PuzzlesConfig Table => tables.GetConfig<PuzzlesConfig>();

    private Dictionary<int, PuzzlesBotInfo> Bots => tables.GetConfig<PuzzlesBotConfig>().bots ?? [];

    public int BotCount => Bots.Count;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.PuzzlesData, connection => connection.Send(accounts.Change(books => Tell(connection, books))));
        handlers.OnClaim<PuzzlesRewardsClaimRequest>(RouterHeader.User, UserPayloadURI.ClaimPuzzlesRewards,
            (wish, account, books) => new PuzzlesRewardClaimAck { Payload = Claim(wish.StageID, account, books) });
    }

    /// <summary>
    /// Null if the place has no tile in the table, or if the tile names a bot that is not listed;
    /// callers must have a fallback.
    /// </summary>
    public PuzzlesBotInfo? FindBot(PuzzlesGameConfig? place) => Table.FindTile(place) is { } tile ? Bots.GetValueOrDefault(tile.BotIndex) : null;

    /// <summary>Null for a piece that there is not.</summary>
    public BetOption? FindStake(PuzzlesGameConfig? place) =>
        Table.FindTile(place) is { BetID: { } bet } ? tables.GetConfig<PuzzlesBetConfig>().GetBetOptionFromBetId(bet) : null;

    /// <summary>Whether a game can be played for the piece now.</summary>
    public bool IsOpen(PuzzlesGameConfig place, long account, Books books)
    {
        var record = Read(account, books);
        // Earlier pictures must be free but need not be claimed: a piece of stage 2 needs stages 0
        // and 1 complete, and stage 0 needs none. A piece already won cannot be played for again.
        return GetPeriod(account, books).IsLive
            && levels.IsUnlocked(FeatureType.PUZZLES, account, books)
            && Enumerable.Range(0, place.stageID).All(stage => record.IsFree(stage, Table))
            && !record.IsWon(place);
    }

    public void OnSignIn(long account, UserGet request, Books books) => PayWhatIsLeft(account, books);

    public void AddTo(UserPayload record, Account account, Books books) => record.puzzlesData = DescribeWithLate(account.Id, books);

    /// <summary>The record of the sign-in has arrived, and with it what was paid too late to be claimed.</summary>
    public void AddTo(LobbyInfoGet info, long account, Books books) => ForgetLate(account, books);

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        if (game.Config.puzzlesGameConfig is null)
            return;
        var record = Read(game.Account, books);
        // Remembers the event to which this game belongs, for the comparison at its end.
        record.PeriodOfGame = record.Period;
        books.Write(game.Account, record);
    }

    /// <summary>A game that began in time counts.</summary>
    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (game.Config.puzzlesGameConfig is not { } place)
            return;
        var record = Read(game.Account, books);
        // If another period has begun during the game, the pieces are those of a new event, and
        // the old game must not uncover one of them.
        if (record.PeriodOfGame != record.Period)
            return;
        record.Play(place, game.IsWinner);
        books.Write(game.Account, record);
    }

    /// <summary>
    /// Rebuilds a tester's progress up to a chosen piece. With stage 1 and tile 2, all of picture 0
    /// is won and marked as claimed without payment, and pieces 0 to 2 of picture 1 are won.
    /// </summary>
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        var (stage, tile) = (Math.Max(0, wish.puzzlesLastPlayedStageIndex), Math.Max(0, wish.puzzlesLastCompletedTileIndex));
        if (stage + tile == 0 && !wish.completePuzzlesStage)
            return;
        var record = Read(account, books);
        // Completion without a named place means the first picture that is not yet free.
        if (stage + tile == 0)
            stage = Enumerable.Range(0, Table.StageCount).FirstOrDefault(number => !record.IsFree(number, Table));
        if (wish.completePuzzlesStage)
            tile = Table.GetTileCount(stage) - 1;
        // Without this, pieces won beyond the chosen place would remain, and the tester could not
        // go back.
        record.Stages.Clear();
        for (var number = 0; number <= Math.Min(stage, Table.StageCount - 1); number++)
        {
            // Pictures before the chosen one are filled to their last piece; in the chosen one the
            // tile is cut to the pieces that exist.
            var last = number < stage ? Table.GetTileCount(number) - 1 : Math.Min(tile, Table.GetTileCount(number) - 1);
            for (var piece = 0; piece <= last; piece++)
                record.Play(new() { stageID = number, tileID = piece }, isWon: true);
            record.Stages[number].isClaimed = number < stage;
        }
        books.Write(account, record);
        news.puzzlesData = Describe(record, GetPeriod(account, books));
    }

    private PuzzlesRewardClaimData Claim(int stage, long account, Books books)
    {
        var record = Read(account, books);
        // IsFree needs at least one piece and each of them won, so past this check the stage has
        // an entry in the record. The claimed flag refuses a second payment, also after Settle has
        // set it.
        if (!record.IsFree(stage, Table) || record.Stages[stage].isClaimed)
            return new() { stageID = stage, Error = RequestError.Refused };
        var rewards = Table.stagesInfo![stage].rewards ?? [];
        record.Stages[stage].isClaimed = true;
        books.Write(account, record);
        payer.Pay(books, account, rewards);
        return new() { stageID = stage, stageCompleteRewards = rewards };
    }

    private Period GetPeriod(long account, Books books) => almanac.GetPeriod(cycle, account, books);

    /// <summary>A new event begins with all pieces in their places.</summary>
    private PuzzlesRecord Read(long account, Books books) =>
        books.Open<PuzzlesRecord>(account, GetPeriod(account, books).Number, end: Settle);

    /// <summary>
    /// Runs when a round ends and also during the rest days. Setting isClaimed as each reward goes
    /// to Left keeps a second run from adding it again.
    /// </summary>
    private void Settle(PuzzlesRecord record)
    {
        foreach (var (number, stage) in record.Stages.Where(stage => !stage.Value.isClaimed && record.IsFree(stage.Key, Table)))
        {
            stage.isClaimed = true;
            record.Left.AddRange(Table.stagesInfo![number].rewards ?? []);
        }
    }

    private void PayWhatIsLeft(long account, Books books)
    {
        var record = Read(account, books);
        // While the event is live, finished pictures are left for the player to claim; only
        // rewards already in Left are paid then.
        if (!GetPeriod(account, books).IsLive)
            Settle(record);
        record.Late.AddRange(payer.Pay(books, account, record.Left));
        // What has been paid must leave Left before the record is written, or the next sign-in
        // would pay it again.
        record.Left.Clear();
        books.Write(account, record);
    }

    /// <summary>An answer that tells of a payment must not be lost with the line.</summary>
    private WireMessage Tell(Connection connection, Books books)
    {
        // The order matters: pay first, so that the description contains the late rewards, and
        // forget them only when they are in the message.
        PayWhatIsLeft(connection.Account, books);
        var message = new PuzzlesDataMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.PuzzlesData, Payload = DescribeWithLate(connection.Account, books) };
        ForgetLate(connection.Account, books);
        // A message without late rewards goes out as it is; one that has some is handed to
        // News.Keep first.
        return message.Payload.puzzlesPendingRewards!.Count == 0 ? message : News.Keep([message], connection, books)[0];
    }

    private PuzzlesData DescribeWithLate(long account, Books books)
    {
        var record = Read(account, books);
        var data = Describe(record, GetPeriod(account, books));
        data.puzzlesPendingRewards = record.Late;
        return data;
    }

    private void ForgetLate(long account, Books books)
    {
        var record = Read(account, books);
        if (record.Late.Count == 0)
            return;
        // A new list is set instead of emptying the old one, because a description made before may
        // hold that very list as its pending rewards.
        record.Late = [];
        books.Write(account, record);
    }

    /// <summary>
    /// Lists the pieces of the table, not only those in the record; a piece never played for gets
    /// an empty entry. Late rewards are added by DescribeWithLate alone.
    /// </summary>
    private PuzzlesData Describe(PuzzlesRecord record, Period period) => new()
    {
        lastCompletedTileIndex = record.LastTile,
        lastPlayedStageIndex = record.LastStage,
        featureEventTimeData = DescribeTime(period),
        stages = Table.stagesInfo?.ToDictionary(static stage => stage.Key, stage => new PuzzlesStageData
        {
            isClaimed = record.Stages.GetValueOrDefault(stage.Key) is { isClaimed: true },
            tiles = stage.Value.tiles?.ToDictionary(static tile => tile.Key, tile => record.Stages.GetValueOrDefault(stage.Key)?.tiles?.GetValueOrDefault(tile.Key) ?? new()),
        }),
    };

    /// <summary>Who has uncovered all pictures waits for the next ones while these are still there.</summary>
    private static FeatureEventTimeData DescribeTime(Period period)
    {
        var time = period.Describe();
        // Counts to the end of the whole cycle, rest included: six days into a cycle of seven, one
        // day is left.
        time.timeLeftToNextStartInSeconds = (period.Cycle.Length - period.Age).TotalSeconds;
        return time;
    }
}
