using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play.Table;

/// <summary>Two people who play each other at one table of a real server.</summary>
internal sealed class TwoAtTheTable : IAsyncDisposable
{
    private readonly GameServer server;
    private readonly Cable[] cables;

    private TwoAtTheTable(GameServer server, int seed)
    {
        this.server = server;
        Server = new ServerView(server);
        cables = [new Cable(server), new Cable(server)];
        Players = [new TablePlayer(cables[0], seed), new TablePlayer(cables[1], seed + 1)];
    }

    public ServerView Server { get; }

    public TablePlayer[] Players { get; }

    public static async Task<TwoAtTheTable> SitDown(int seed, Action<TwoAtTheTable>? before = null, RoomType roomType = RoomType.Classic)
    {
        var table = new TwoAtTheTable(await World.StartAsync(new ServerSettings
        {
            Seed = seed,
            HasBots = false,
        }), seed);
        before?.Invoke(table);
        foreach (var player in table.Players)
            player.SitDown(roomType);
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        return table;
    }

    public TablePlayer OpponentOf(TablePlayer player) => Players.Single(other => other != player);

    /// <summary>Somebody else on the same server, who has no seat here.</summary>
    public TablePlayer LetIn(int seed) => new(new Cable(server), seed);

    /// <summary>Breaks the player's connection. It comes back by itself.</summary>
    public void CutLineOf(TablePlayer player) => CableOf(player).Cut();

    /// <summary>Breaks the player's connection for as long as something takes.</summary>
    public void WhileCutOff(TablePlayer player, Action something)
    {
        var cable = CableOf(player);
        cable.IsBroken = true;
        cable.Cut();
        something();
        cable.IsBroken = false;
    }

    /// <summary>From now on a message to or from the player takes up to so long.</summary>
    public void SlowDownLineOf(TablePlayer player, TimeSpan most) => CableOf(player).Route.Slowness = most;

    /// <summary>For so long nothing of the player's reaches the server, or nothing of the server's reaches him. Then all of it arrives at once.</summary>
    public void StallLineOf(TablePlayer player, TimeSpan time, bool isMute)
    {
        var (route, end) = (CableOf(player).Route, World.Of(server).Clock.Now + time);
        if (isMute)
            route.MuteUntil = end;
        else
            route.DeafUntil = end;
    }

    private Cable CableOf(TablePlayer player) => cables[Array.IndexOf(Players, player)];

    /// <summary>Both play until one of them can do something.</summary>
    public TablePlayer PlayUntil(Func<TablePlayer, bool> canDoIt)
    {
        while (true)
            foreach (var player in Players)
            {
                if (canDoIt(player))
                    return player;
                player.PlayOn();
                Assert.NotEqual(GameState.Over, player.Ask(static () => GameManager.I.gameState));
            }
    }

    public void AssertPursesAreTheServers()
    {
        foreach (var player in Players)
            Assert.Equal(Server.GetPurse(player.Device), player.Purse);
    }

    /// <summary>What the player knows of all that is his is what the books say.</summary>
    public void AssertKnowsAll(TablePlayer player) => Assert.Empty(player.Ask(() => Belongings.Compare(UserManager.I.userData!, server)));

    public async ValueTask DisposeAsync()
    {
        foreach (var player in Players)
            player.Dispose();
        await server.DisposeAsync();
    }
}
