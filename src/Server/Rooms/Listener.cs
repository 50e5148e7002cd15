using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>Somebody who is told how a game goes on.</summary>
internal abstract class Listener
{
    private int sequence;

    public Connection? Connection { get; set; }

    /// <summary>Messages of a game are numbered without gaps. A client that misses one asks for the whole state.</summary>
    public void Send(string header, string uri, WireMessage message)
    {
        // With these a client begins to count anew.
        sequence = uri is GamePayloadURI.RoomJoinAck or GamePayloadURI.RoomCheckAck or GamePayloadURI.SpectatorRoomJoinAck ? 1 : sequence + 1;
        (message.RouterHeader, message.PayloadURI, message.Sequence) = (header, uri, sequence);
        Connection?.Send(message);
    }
}

/// <summary>Somebody who looks on without playing.</summary>
internal sealed class Watcher(Spectator card) : Listener
{
    public Spectator Card => card;
}
