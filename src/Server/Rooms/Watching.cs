using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>Lets players look on at games that are played in public.</summary>
internal sealed class Watching(Matchmaker matchmaker) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<SpectatorRoomJoin>(RouterHeader.VipGame, GamePayloadURI.SpectatorRoomJoin, Begin);
        handlers.On<SpectatorQuit>(RouterHeader.VipGame, GamePayloadURI.SpectatorQuit, End);
    }

    private void Begin(Connection connection, SpectatorRoomJoin wish)
    {
        if (!matchmaker.TryWatch(connection, wish.RoomID ?? ""))
            connection.Send(RouterHeader.VipGame, GamePayloadURI.SpectatorRoomJoinAck, new SpectatorRoomJoinAckMessage
            {
                Payload = new SpectatorRoomJoinAck { errorCode = WatchError.GameOver },
            });
    }

    /// <summary>Always answered: a client that waits for it has no other way out.</summary>
    private void End(Connection connection, SpectatorQuit quit)
    {
        matchmaker.StopWatching(connection);
        connection.Send(RouterHeader.VipGame, GamePayloadURI.SpectatorQuitAck, new SpectatorQuitAckMessage { Payload = new SpectatorQuitAck { RoomID = quit.RoomID } });
    }
}
