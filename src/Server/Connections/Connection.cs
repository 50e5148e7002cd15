using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Connections;

/// <summary>What the server knows of a client, and the way back to it.</summary>
internal abstract class Connection(TimeProvider clock)
{
    /// <summary>What a word, a gift or an invitation counts for in <see cref="Slow"/> when it follows the last ones too fast. So nobody is flooded, and nothing is dropped.</summary>
    public const int CostOfHurry = 50;

    private const int InvitationsAtOnce = 5;
    private const double InvitationsPerSecond = .2;

    private readonly Gate speaking = new(GateOrder.Last);
    private int number = 1_000_000; // which no client expects: one that hears anything before its game has begun here asks for the whole
    private volatile bool isRetired;

    public Caller Caller { get; init; } = new();

    /// <summary>Where the client finds the server's pages.</summary>
    public string WebAddress { get; init; } = "";

    /// <summary>The device at the other end; null until it has joined.</summary>
    public string? Device { get; set; }

    /// <summary>The run of the program at the other end; null if it does not say.</summary>
    public string? Run { get; set; }

    /// <summary>What was heard from that run; null if it does not say which one it is.</summary>
    public Hearing? Hearing { get; set; }

    /// <summary>The player who has signed in.</summary>
    public long Account => Player ?? throw new WireException("Nobody has signed in.");

    /// <summary>The same; null while nobody has. To be asked by other threads than the line's own: a sign-in that fails is taken back.</summary>
    public long? Player { get; set; }

    public bool IsSignedIn => Player is not null;

    /// <summary>The client has come back for a player who was deleted meanwhile, and does not know it yet.</summary>
    public bool IsForNobody { get; set; }

    /// <summary>How often others may invite the player, all of them together.</summary>
    public Pace Invitations { get; } = new(InvitationsAtOnce, InvitationsPerSecond, clock);

    /// <summary>The line has ended, or only brings a farewell yet. What is said on it no longer counts.</summary>
    public bool IsRetired { get => isRetired; protected set => isRetired = value; }

    /// <summary>Even the heartbeats are no longer answered.</summary>
    public virtual bool IsSilent => false;

    /// <summary>What is said first also arrives first. So the last one that tells of the purse tells the truth.</summary>
    public void Send(WireMessage message)
    {
        using (speaking.Enter())
            Write(message);
    }

    public void Send(string header, string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI) = (header, uri);
        Send(message);
    }

    /// <summary>The client can tell how long it was on its way.</summary>
    protected void SendTimed(string header, string uri, WireMessage message)
    {
        message.SaidAt = (long)clock.GetElapsedTime(0).TotalMilliseconds;
        Send(header, uri, message);
    }

    /// <summary>Messages of games are numbered without gaps, from whichever room they come. A client that misses one asks for the whole state.</summary>
    public void SendNumbered(string header, string uri, WireMessage message)
    {
        using (speaking.Enter())
        {
            // With these a client begins to count anew.
            number = uri is GamePayloadURI.RoomJoinAck or GamePayloadURI.RoomCheckAck or GamePayloadURI.TournFinalsJoin
                or GamePayloadURI.SpectatorRoomJoinAck or GamePayloadURI.AddSpectatorAck or GamePayloadURI.RemoveSpectatorAck ? 1 : number + 1;
            message.Sequence = number;
            SendTimed(header, uri, message);
        }
    }

    /// <summary>Whether the log is to tell of one more fault that came from here.</summary>
    public virtual bool TryBlame() => true;

    /// <summary>Does something once the client has heard all that it was told so far. What it said before has arrived by then, too.</summary>
    public virtual void WhenHeard(Action action) => action();

    protected abstract void Write(WireMessage message);

    public virtual void OnHeartbeatAnswered()
    {
    }

    /// <summary>Makes the client wait before it is heard again, as if it had sent so many messages.</summary>
    public virtual void Slow(int messages)
    {
    }

    /// <summary>Ends the connection in a moment. What the client says no longer counts, but it can still be told something.</summary>
    public virtual void Retire() => IsRetired = true;

    /// <summary>Lets the messages on their way out arrive, then ends the connection.</summary>
    public abstract void Close();
}
