/*
 * Tracks a player's winning streak during a recurring event and turns it into a factor for the
 * experience of a won game. The start of a game freezes the phase and the streak in the record,
 * GetFactor works from these frozen values, and the end of the game updates the streak and notes
 * the game in which it was lost. Revive sells that streak back for gems. Read opens the record for
 * the current phase, which depends on the tester's shift in Ahead, and changes last only if
 * books.Write follows.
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
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>While the event runs, every win in a row multiplies the experience of the game further. A streak that was lost is for sale.</summary>
internal sealed class XpBoost(AccountStore accounts, GameTables tables, FeatureLevels levels, Almanac almanac, ServerSettings settings)
    : IFeature, IUserRecordPart, IGameStartPart, IGameEndPart, IXpBoost, ITesterPart
{
    private const int Event = 1;

    /// <summary>
    /// Three days of event and one of rest, so a full turn takes four days.
    /// </summary>
    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(3), Rests: TimeSpan.FromDays(1));

    private XpBoostConfig Table => tables.GetConfig<XpBoostConfig>();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.GetXpBoostData, Tell);
        handlers.On<CustomXpBoostDataUpdate>(RouterHeader.User, UserPayloadURI.CustomXpBoostUpdate, Test);
        handlers.OnClaim<XpBoostStreakRevive>(RouterHeader.User, UserPayloadURI.GetXPBoostStreakRevive, (wish, account, books) =>
            new XpBoostStreakReviveMessage { Payload = Revive(wish.roomSummary, account, books) });
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.xpBoostData = Read(account.Id, books).State;

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        var boost = Read(game.Account, books);
        // All three must hold when the game begins: the event runs, the game's settings allow the
        // boost and the player has unlocked it.
        var counts = boost.State.eventEndTime > 0 && game.Config.IsXpBoostApplicable() && levels.IsUnlocked(FeatureType.XP_BOOST, game.Account, books);
        (boost.PhaseOfGame, boost.StreakBeforeGame) = (counts ? boost.Phase : 0, boost.State.eventWinStreak);
        books.Write(game.Account, boost);
    }

    /// <summary>Also when the event has ended during the game: it was promised when the game began.</summary>
    public float GetFactor(FinishedGame game, Books books) => books.Read<XpBoostRecord>(game.Account) is { PhaseOfGame: > 0 } boost && game.IsWinner
        ? Table.GetXpMultiplierForStreak(Event, boost.StreakBeforeGame + 1)
        : 1;

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // Such a game neither extends nor breaks the streak, and a lost streak that is still for
        // sale stays so.
        if (!game.Config.IsXpBoostApplicable())
            return;
        var boost = Read(game.Account, books);
        // Stricter than GetFactor, which only asks for a phase above 0. A game begun in phase 4
        // and won in phase 5 still gets its factor, but does not count for the streak of phase 5.
        var counts = boost.PhaseOfGame == boost.Phase;
        boost.State.Count(counts, game.IsWinner);
        // Read after Count, which has the result of this game. If nothing can be recovered, the
        // name of an earlier game is wiped, and Revive refuses it from then on.
        boost.LostIn = boost.State.canRecover ? result.roomSummary : null;
        books.Write(game.Account, boost);
        result.wasXPBoostLiveAtStart = counts;
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        // Negative means no change; 0 sets the streak to nothing.
        if (wish.xpBoostWinStreak < 0)
            return;
        var boost = Read(account, books);
        news.xpBoostWinStreak = boost.State.eventWinStreak = boost.State.previousWinStreak = wish.xpBoostWinStreak;
        books.Write(account, boost);
    }

    private void Tell(Connection connection) => connection.Send(new XpBoostDataMessage
    {
        RouterHeader = RouterHeader.User,
        PayloadURI = UserPayloadURI.GetXpBoostData,
        Payload = accounts.Change(books => Read(connection.Account, books).State),
    });

    /// <summary>Testers need not wait for the event, nor win for a streak.</summary>
    private void Test(Connection connection, CustomXpBoostDataUpdate wish)
    {
        // Checked before the books are touched, so a refused wish changes nothing.
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        accounts.Change(books =>
        {
            var boost = Read(connection.Account, books);
            // Taken before Ahead changes, because the shift is measured from the period as the
            // tester sees it now.
            var now = GetPeriod(connection.Account, books);
            // The wish for an end wins if both are given. 0 is a valid number of minutes, and with
            // two negative ones the time stays as it is. The shift is added to earlier ones.
            if (wish.endAfterMinutes >= 0)
                boost.Ahead += now.MoveToEnd(wish.endAfterMinutes);
            else if (wish.startAfterMinutes >= 0)
                boost.Ahead += now.MoveToNext(wish.startAfterMinutes);
            // GetPeriod takes Ahead from the books, not from this object, so the new time has no
            // effect on the next Read until it is written.
            books.Write(connection.Account, boost);
            // Leaves only the change of the books; the tester is still told the new state below.
            if (wish.streakToSet < 0)
                return;
            // The event may be another one by now.
            boost = Read(connection.Account, books);
            // The previous streak is set as well, since Revive takes its price and its result from
            // it.
            boost.State.eventWinStreak = boost.State.previousWinStreak = wish.streakToSet;
            books.Write(connection.Account, boost);
        });
        Tell(connection);
    }

    /// <summary>Only the streak that was lost in this game, and once.</summary>
    private XpBoostStreakRevive Revive(string? game, long account, Books books)
    {
        var boost = Read(account, books);
        var state = boost.State;
        // The price depends on the length of the lost streak, not on how many were revived before.
        var price = Table.GetRevivingGems(Event, state.previousWinStreak);
        // The gems are taken last, after every other condition has passed, so a refusal costs
        // nothing. A null game is refused first, or it would equal a LostIn that is null.
        if (game is null || boost.LostIn != game || !state.canRecover || state.eventEndTime <= Table.recoverBeforeEndInSeconds || !books.TryTake(account, gems: price))
            return new() { errorCode = RequestError.Refused, roomSummary = game };
        state.eventWinStreak = state.previousWinStreak;
        // Makes a second claim for the same game fail before it can take gems.
        state.canRecover = false;
        books.Write(account, boost);
        return new() { streakToRevive = state.eventWinStreak, revivingGems = price, roomSummary = game };
    }

    /// <summary>
    /// Reads the record directly for its Ahead. Going through Read would never end, as Read calls
    /// this method to learn the phase.
    /// </summary>
    private Period GetPeriod(long account, Books books) => almanac.GetPeriod(cycle, account, books, books.Read<XpBoostRecord>(account).Ahead);

    /// <summary>A new event begins with nothing.</summary>
    private XpBoostRecord Read(long account, Books books)
    {
        var period = GetPeriod(account, books);
        // State and LostIn are not among the values that Follow carries over, so a streak lost in
        // an earlier event cannot be revived in a new one.
        var boost = books.Open<XpBoostRecord>(account, period.Phase);
        boost.State.currentEventID = Event;
        (boost.State.eventEndTime, boost.State.nextEventStartTime) = (period.SecondsLeft, period.SecondsToNext);
        return boost;
    }
}

internal sealed class XpBoostRecord : IRecord, IRound<XpBoostRecord>
{
    public static string Key => "xp-boost";

    public XpBoostData State = new();

    /// <summary>Of the event, see <see cref="Period.Phase"/>.</summary>
    public int Phase;

    /// <summary>In which the last game began; 0 if it does not count.</summary>
    public int PhaseOfGame;

    /// <summary>
    /// GetFactor adds 1 for the win itself: with 2 wins before the game, a won game gets the factor
    /// for a streak of 3. As the end of the game does not change this field, the factor is the same
    /// before and after the streak is updated.
    /// </summary>
    public int StreakBeforeGame;

    /// <summary>The game that has ended the last streak.</summary>
    public string? LostIn;

    /// <summary>A tester's time is so much later.</summary>
    public TimeSpan Ahead;

    int IRound<XpBoostRecord>.Round { get => Phase; set => Phase = value; }

    /// <summary>What was promised when the present game began holds.</summary>
    public void Follow(XpBoostRecord last) => (PhaseOfGame, StreakBeforeGame, Ahead) = (last.PhaseOfGame, last.StreakBeforeGame, last.Ahead);
}
