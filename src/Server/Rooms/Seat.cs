using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Rooms;

/// <summary>One side of a room: a player with the connection that was last heard of, or a bot.</summary>
internal sealed class Seat(PlayerData player, long? account)
{
    private int sequence;

    public PlayerData Player => player;
    public int Index => player.index;

    /// <summary>Null for a bot.</summary>
    public long? Account => account;

    public bool IsBot => account is null;

    public Connection? Connection { get; set; }

    /// <summary>The opponent was told that nobody is at the other end.</summary>
    public bool IsAway { get; set; }

    public int ReRolls { get; set; }

    /// <summary>The dice of the turn lie on the table, so their player cannot double any more.</summary>
    public bool HasSeenDice { get; set; }

    public int DoublesOffered { get; set; }
    public bool WantsRematch { get; set; }

    public GameExtras Extras { get; init; } = new();

    /// <summary>What the game brought, from its end on.</summary>
    public GameEnd? Result { get; set; }

    /// <summary>Messages of a game are numbered without gaps. A client that misses one asks for the whole state.</summary>
    public void Send(string header, string uri, WireMessage message)
    {
        // With these a client begins to count anew.
        sequence = uri is GamePayloadURI.RoomJoinAck or GamePayloadURI.RoomCheckAck ? 1 : sequence + 1;
        (message.RouterHeader, message.PayloadURI, message.Sequence) = (header, uri, sequence);
        Connection?.Send(message);
    }
}
