using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>Counts wins while the event runs. After the third one games have free re-rolls, until one is lost; then the roll is for sale.</summary>
internal sealed class OnARoll(AccountStore accounts, GameTables tables, FeatureLevels levels, Almanac almanac)
    : IFeature, IUserRecordPart, IGameStartPart, IGameEndPart, ITesterPart
{
    private const string Event = "1";
    private const int Refused = 1, Feature = 12;

    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(2), Rests: TimeSpan.FromDays(1));

    private OnARollConfig Table => tables.GetConfig<OnARollConfig>();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.OnARollData, connection => connection.Send(new OnARollDataMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.OnARollData,
            Payload = accounts.Change(books => Read(connection.Account, books).State),
        }));
        handlers.On<OnARollRecover>(RouterHeader.User, UserPayloadURI.RecoverOnARoll, (connection, _) => connection.Send(new OnARollRecoverMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.RecoverOnARoll,
            Payload = accounts.Change(books => Recover(connection.Account, books)),
        }));
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var roll = Read(account.Id, books);
        // The purse that goes with this record knows of the price.
        roll.PaidForRecovery = null;
        books.Write(account.Id, roll);
        record.onARollData = roll.State;
    }

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        var roll = Read(game.Account, books);
        var counts = roll.IsLive && game.Config.IsValidConfigForOnARoll() && levels.IsUnlocked(Feature, game.Account, books);
        (roll.PhaseOfGame, roll.PaidForRecovery) = (counts ? roll.Phase : 0, null);
        books.Write(game.Account, roll);
        extras.FreeReRolls = counts && roll.State.winCount >= Streaks.MaxOnARollWins ? Table.GetFreeRerollCountForEvent(Event) : 0;
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        var roll = Read(game.Account, books);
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
        if (wish.onARollWinCount >= 0)
            news.onARollWinCount = roll.State.winCount = roll.State.previousWinCount = wish.onARollWinCount;
        if (wish.onARollRecoverCount >= 0)
            news.onARollRecoverCount = roll.State.recoverCount = wish.onARollRecoverCount;
        books.Write(account, roll);
    }

    /// <summary>The answer may be lost with the line. Then the client asks again, and nothing is paid twice.</summary>
    private OnARollRecover Recover(long account, Books books)
    {
        var roll = Read(account, books);
        var state = roll.State;
        if (roll.PaidForRecovery is { } paid)
            return new() { onARollData = state, recoverCost = paid };
        var price = Table.GetRecoverCost(Event, state.recoverCount);
        if (!state.canRecover || state.nextEndTime <= Table.recoverBeforeEndInSeconds || !books.TryTake(account, gems: price))
            return new() { onARollData = state, errorCode = Refused };
        state.winCount = state.previousWinCount;
        state.recoverCount++;
        state.canRecover = false;
        roll.PaidForRecovery = price;
        books.Write(account, roll);
        return new() { onARollData = state, recoverCost = price };
    }

    /// <summary>A new event begins with nothing.</summary>
    private OnARollRecord Read(long account, Books books)
    {
        var roll = books.Read<OnARollRecord>(account);
        var period = almanac.GetPeriod(cycle, account, books);
        if (roll.Phase != period.Phase)
            roll = new() { Phase = period.Phase };
        roll.State.currentEventID = Event;
        (roll.State.nextEndTime, roll.State.nextStartTime) = (period.SecondsLeft, period.SecondsToNext);
        return roll;
    }
}

internal sealed class OnARollRecord : IRecord
{
    public static string Key => "on-a-roll";

    public OnARollData State = new();

    /// <summary>Of the event, see <see cref="Period.Phase"/>.</summary>
    public int Phase;

    /// <summary>In which the last game began; 0 if it does not count.</summary>
    public int PhaseOfGame;

    /// <summary>The price, until the player must know of it.</summary>
    public long? PaidForRecovery;

    public bool IsLive => State.nextEndTime > 0;
}
