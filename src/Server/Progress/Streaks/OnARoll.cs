/*
 * Keeps a player's count of wins during a recurring event, grants free re-rolls at the start of a
 * game and sells a lost count back for gems. Nearly all work goes through Read, which opens the
 * record of the current phase and refreshes its times; whoever changes the record must hand it to
 * books.Write. The start of a game stores in PhaseOfGame whether that game counts, and the end of
 * the game compares it with the phase of that moment. Recover and the testers' Apply change the
 * same record.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>Counts wins while the event runs. After the third one games have free re-rolls, until one is lost; then the roll is for sale.</summary>
internal sealed class OnARoll(AccountStore accounts, GameTables tables, FeatureLevels levels, Almanac almanac)
    : IFeature, IUserRecordPart, IGameStartPart, IGameEndPart, ITesterPart, IReminderPart
{
    private const string Event = "1";

    /// <summary>
    /// Two days of event and one of rest, so a full turn takes three days.
    /// </summary>
    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(2), Rests: TimeSpan.FromDays(1));

    private OnARollConfig Table => tables.GetConfig<OnARollConfig>();

    public (ReminderKind, double) GetReminder(long account, Books books) => (ReminderKind.OnARollMiddle, almanac.GetPeriod(cycle, account, books).SecondsToMiddle);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.OnARollData, connection => connection.Send(new OnARollDataMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.OnARollData,
            Payload = accounts.Change(books => Read(connection.Account, books).State),
        }));
        handlers.OnClaim<OnARollRecover>(RouterHeader.User, UserPayloadURI.RecoverOnARoll, (_, account, books) => new OnARollRecoverMessage { Payload = Recover(account, books) });
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.onARollData = Read(account.Id, books).State;

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        var roll = Read(game.Account, books);
        var counts = roll.IsLive && game.Config.IsValidConfigForOnARoll() && levels.IsUnlocked(FeatureType.ON_A_ROLL, game.Account, books);
        // The decision is made once, here. A feature unlocked during the game does not make that
        // game count.
        roll.PhaseOfGame = counts ? roll.Phase : 0;
        books.Write(game.Account, roll);
        // The wins before this game decide. The number is added, so re-rolls that are in the
        // extras already remain.
        extras.FreeReRolls += counts && roll.State.winCount >= Streaks.MaxOnARollWins ? Table.GetFreeRerollCountForEvent(Event) : 0;
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        var roll = Read(game.Account, books);
        // A game begun in phase 7 and finished in phase 8 does not match and leaves the count
        // alone.
        var counts = roll.PhaseOfGame == roll.Phase;
        if (counts)
        {
            roll.State.Count(game.IsWinner);
            books.Write(game.Account, roll);
        }
        (result.wasOnARollLiveAtStart, result.onARollData) = (counts, roll.State);
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        var roll = Read(account, books);
        // A negative number in the wish means no change, while 0 is a real value. The previous
        // count is set too, because Recover copies it into winCount.
        if (wish.onARollWinCount >= 0)
            news.onARollWinCount = roll.State.winCount = roll.State.previousWinCount = wish.onARollWinCount;
        if (wish.onARollRecoverCount >= 0)
            news.onARollRecoverCount = roll.State.recoverCount = wish.onARollRecoverCount;
        books.Write(account, roll);
    }

    private OnARollRecover Recover(long account, Books books)
    {
        var roll = Read(account, books);
        var state = roll.State;
        // Read before recoverCount goes up, so the price is that of the recovery being bought, and
        // the answer names the same price.
        var price = Table.GetRecoverCost(Event, state.recoverCount);
        // TryTake must stay last: the conditions before it cut the chain short, so a refused claim
        // costs no gems. If recoverBeforeEndInSeconds were 600, a claim with 600 seconds left
        // would be refused and one with 601 could pass.
        if (!state.canRecover || state.nextEndTime <= Table.recoverBeforeEndInSeconds || !books.TryTake(account, gems: price))
            return new() { onARollData = state, errorCode = RequestError.Refused };
        state.winCount = state.previousWinCount;
        state.recoverCount++;
        // Without this a repeated claim would be charged again.
        state.canRecover = false;
        books.Write(account, roll);
        return new() { onARollData = state, recoverCost = price };
    }

    /// <summary>A new event begins with nothing.</summary>
    private OnARollRecord Read(long account, Books books)
    {
        // The times are worked out anew at each call and nothing is written here.
        var period = almanac.GetPeriod(cycle, account, books);
        var roll = books.Open<OnARollRecord>(account, period.Phase);
        roll.State.currentEventID = Event;
        (roll.State.nextEndTime, roll.State.nextStartTime) = (period.SecondsLeft, period.SecondsToNext);
        return roll;
    }
}

internal sealed class OnARollRecord : IRecord, IRound<OnARollRecord>
{
    public static string Key => "on-a-roll";

    public OnARollData State = new();

    /// <summary>Of the event, see <see cref="Period.Phase"/>.</summary>
    public int Phase;

    /// <summary>In which the last game began; 0 if it does not count.</summary>
    public int PhaseOfGame;

    int IRound<OnARollRecord>.Round { get => Phase; set => Phase = value; }

    /// <summary>
    /// Only as fresh as nextEndTime, which Read sets; ask it after Read.
    /// </summary>
    public bool IsLive => State.nextEndTime > 0;
}
