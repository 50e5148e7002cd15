using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>A player or a watcher: each is told how the game goes on.</summary>
internal abstract class Listener
{
    public Connection? Connection { get; set; }
}

/// <summary>A player who watches the game of others.</summary>
internal sealed class Watcher(Spectator card) : Listener
{
    public Spectator Card => card;
}
