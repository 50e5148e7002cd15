using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>The way of one client to the server of its world.</summary>
internal sealed class Cable(GameServer server)
{
    public World World { get; } = World.Of(server);

    public WorldRoute Route { get; } = new(World.Of(server));

    /// <summary>Whoever comes back is turned away.</summary>
    public bool IsBroken { get => Route.IsBroken; set => Route.IsBroken = value; }

    /// <summary>For a client whose line stays whole.</summary>
    public static implicit operator Cable(GameServer server) => new(server);

    public void Cut() => Route.Cut();
}
