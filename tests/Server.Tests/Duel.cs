/*
 * Starts a server with the given settings, lets two players enter it as "first" and "second", and
 * has Quick begin a game between them. The private constructor leaves BeginAsync as the only way
 * to get a duel, so a test holds one only once the game has started. Deconstruct hands out the
 * players.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests;

/// <summary>Two players who have just begun a game with each other, on a server of their own.</summary>
internal sealed class Duel : IAsyncDisposable
{
    private readonly Player first, second;

    private Duel(GameServer server, Player first, Player second, GameStart start) => (Server, this.first, this.second, Start) = (server, first, second, start);

    public GameServer Server { get; }

    public GameStart Start { get; }

    public static async Task<Duel> BeginAsync(ServerSettings settings, RoomJoin wish)
    {
        var server = await World.StartAsync(settings);
        var first = await Player.EnterAsync(server, "first");
        var second = await Player.EnterAsync(server, "second");
        return new(server, first, second, await Quick.StartAsync(first, second, wish));
    }

    public void Deconstruct(out Player first, out Player second) => (first, second) = (this.first, this.second);

    public ValueTask DisposeAsync()
    {
        // The players go before the server to which they are connected.
        second.Dispose();
        first.Dispose();
        return Server.DisposeAsync();
    }
}
