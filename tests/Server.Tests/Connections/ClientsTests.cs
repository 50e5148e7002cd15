/*
 * Signs twenty players in to a started server and looks one of them up by account id, counting the
 * bytes that the lookup allocates.
 */
using Ruzizezare.Server.Connections;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Connections;

public class ClientsTests
{
    /// <summary>Whatever a player does, each of his friends is looked for.</summary>
    [Fact]
    public async Task AFriendIsFoundWithoutLookingAtEverybody()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var players = new List<Player>();
        for (var i = 0; i < 20; i++)
            players.Add(await Player.EnterAsync(server, $"{i}"));
        var (clients, friend) = (server.Get<Clients>(), server.Accounts.Change(static books => books.FindByDevice("19")!.Id));
        Assert.Equal("19", clients.Find(friend)?.Device);
        // The earlier Find has already done whatever happens only on first use. The counter
        // belongs to the current thread, so no await may come between the two readings.
        var before = GC.GetAllocatedBytesForCurrentThread();
        clients.Find(friend);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        players.ForEach(static player => player.Dispose());
    }
}
