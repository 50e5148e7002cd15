using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Connections;

/// <summary>What the server knows of whoever speaks to it, and the way back.</summary>
internal abstract class Connection
{
    private const int InvitationsAtOnce = 5;
    private const double InvitationsPerSecond = .2;

    private long? account;
    private volatile bool isClosed;

    /// <summary>The device at the other end; null until it has joined.</summary>
    public string? Device { get; set; }

    /// <summary>The player who has signed in.</summary>
    public long Account
    {
        get => account ?? throw new WireException("Nobody has signed in.");
        set => account = value;
    }

    public bool IsSignedIn => account is not null;

    /// <summary>How often others may invite the player, all of them together.</summary>
    public Pace Invitations { get; } = new(InvitationsAtOnce, InvitationsPerSecond, TimeProvider.System);

    /// <summary>What it still said when it was closed no longer counts.</summary>
    public bool IsClosed { get => isClosed; protected set => isClosed = value; }

    public bool IsOf(long player) => account == player;

    public abstract void Send(WireMessage message);

    public void Send(string header, string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI) = (header, uri);
        Send(message);
    }

    /// <summary>Makes the sender wait before he is heard again, as if he had sent so many messages.</summary>
    public virtual void Slow(int messages)
    {
    }

    /// <summary>Lets the messages on their way out arrive, then ends the connection.</summary>
    public abstract void Close();
}
