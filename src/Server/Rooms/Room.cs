using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Rooms;

/// <summary>
/// One game from the first player's arrival to the last one's leaving. Everything in it happens in its mailbox, one thing after the other;
/// <see cref="Matchmaker"/> says who may come in.
/// </summary>
internal sealed partial class Room
{
    private readonly Matchmaker matchmaker;
    private readonly AccountStore accounts;
    private readonly ServerSettings settings;
    private readonly GameTables tables;
    private readonly GameFeatures features;
    private readonly Random random;
    private readonly Dice dice;
    private readonly GameData game;
    private readonly Seat?[] seats = new Seat?[2];
    private readonly Mailbox mailbox;
    private readonly Alarm next; // the game's own next step: a toss, a turn that ends by itself, a bot's move
    private readonly TurnClock clock;
    private GameState state = GameState.Matching;

    public Room(string id, GameKind kind, GameTerms terms, MatchType matchType, int number, Matchmaker matchmaker, GameTables tables, GameFeatures features, AccountStore accounts, ServerSettings settings)
    {
        Id = id;
        Kind = kind;
        Terms = terms;
        this.matchmaker = matchmaker;
        this.tables = tables;
        this.features = features;
        this.accounts = accounts;
        this.settings = settings;
        random = settings.GetRandom(number);
        lots = settings.GetRandom(number);
        dice = new Dice(random, settings.DiceScript);
        game = new GameData(terms.ToConfiguration(matchType)) { roomId = id };
        kind.AddTo(game.gameConfig, terms);
        Bets = kind.GetBets(tables, terms, matchType);
        Option = game.gameConfig.GetBetOption(Bets);
        opened = settings.Clock.GetTimestamp();
        mailbox = new Mailbox(error => settings.Log(error is WireException ? error.Message : $"A room failed: {error}"), AfterEach);
        next = new Alarm(settings.Clock, mailbox);
        clock = new TurnClock(settings.Clock, mailbox);
        Forecast.Prepare();
    }

    public string Id { get; }
    public GameKind Kind { get; }
    public GameTerms Terms { get; }

    /// <summary>The stakes of such games.</summary>
    public BetConfig Bets { get; }

    /// <summary>The terms of this game's stake.</summary>
    public BetOption Option { get; }

    public GameData Game => game;

    // Kept by the matchmaker, under its lock.
    public bool IsPlaying { get; set; }
    public bool HasEnded { get; set; }

    /// <summary>To be looked at in the room's own thread, as everything in it that changes.</summary>
    public IEnumerable<Seat> Seats => seats.OfType<Seat>();

    /// <summary>Those with a purse of their own.</summary>
    private IEnumerable<Seat> Players => Seats.Where(static seat => seat.Account is not null);

    private Seat Active => seats[game.activeIndex]!;

    public void Post(Action action) => mailbox.Post(action);

    /// <summary>Does something for a seated player, who is answered on the connection that asked.</summary>
    /// <param name="isNumbered">The client knows that it was heard and does not say it again, so it counts even if the line has ended since.</param>
    public void Post(Connection connection, Action<Seat> action, bool isNumbered = false) => mailbox.Post(() =>
    {
        if (connection.IsRetired && (!isNumbered || isAsleep) || Seats.FirstOrDefault(seat => seat.Account == connection.Account) is not { } seat)
            return;
        if (!connection.IsRetired)
        {
            seat.Connection = connection;
            WakeUp();
            if (seat.IsAway)
                OnReturned(seat);
        }
        try
        {
            action(seat);
        }
        catch (Exception)
        {
            // Otherwise the log knows it by now.
            if (connection.TryBlame())
                throw;
        }
    });

    private Seat OpponentOf(Seat seat) => seats[1 - seat.Index]!;

    private void Send(Listener listener, string uri, WireMessage message)
    {
        (uri, message) = Kind.Translate(this, listener, uri, message);
        listener.Connection?.SendNumbered(Kind.Header, uri, message);
    }

    private void SendOthers(Seat sender, string uri, WireMessage message)
    {
        if (seats[1 - sender.Index] is { } other)
            Send(other, uri, message);
        SendWatchers(uri, message);
    }

    /// <summary>Tells players and watchers.</summary>
    public void SendAll(string uri, WireMessage message)
    {
        foreach (var seat in Seats)
            Send(seat, uri, message);
        SendWatchers(uri, message);
    }

    private void AfterEach()
    {
        PreventStandstill();
        AnswerEarlyWatchers();
        ShowOutside();
    }

    /// <summary>A pause for the eyes of the players.</summary>
    private TimeSpan Pause(double seconds) => turnsMissed > 0 ? TimeSpan.Zero : TimeSpan.FromSeconds(seconds / settings.Haste);

    private TimeSpan Pause(double shortest, double longest) => Pause(shortest + random.NextDouble() * (longest - shortest));
}
