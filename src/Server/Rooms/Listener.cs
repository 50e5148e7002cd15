using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>Somebody who is told how a game goes on.</summary>
internal abstract class Listener
{
    public Connection? Connection { get; set; }
}

/// <summary>Somebody who looks on without playing.</summary>
internal sealed class Watcher(Spectator card) : Listener
{
    public Spectator Card => card;
}
