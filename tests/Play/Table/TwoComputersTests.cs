using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>A player has taken his game's folder along to a second computer.</summary>
public sealed class TwoComputersTests : IDisposable
{
    private const string Elsewhere = "You are playing on another device. Close the game here to go on there.";

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task TheGameGoesOnWhereThePlayerIs()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var first = SitDown(cable);
        FallAsleep(cable);
        using var second = GoOn(server, first);

        WakeUp(cable);
        first.WaitToRead(Elsewhere);
        second.Live(5);
        Assert.Equal((GameState.Active, false), second.Ask(static () => (GameManager.I.gameState, ModalManager.I.IsModalOpenByName(ModalNames.CommonModal))));
        Assert.Empty(second.Problems);
    }

    /// <summary>The server hears nothing of a lid that is shut, so the second computer still seems to be there when the first one wakes up.</summary>
    [Fact]
    public async Task WhoeverShutsTheSecondComputerGoesOnAtTheFirstAtOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var (cable, secondCable) = (new Cable(server), new Cable(server));
        using var first = SitDown(cable);
        FallAsleep(cable);
        using var second = GoOn(secondCable, first);

        FallAsleep(secondCable);
        WakeUp(cable);
        var wokeUp = cable.World.Clock.Now;
        first.WaitFor(static () => Client.Session.Network.IsConnected, "to be let in");
        Assert.InRange(cable.World.Clock.Now - wokeUp, TimeSpan.Zero, TimeSpan.FromSeconds(9));
        first.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        WakeUp(secondCable);
        second.WaitToRead(Elsewhere);
        first.Live(5);
        Assert.False(first.Reads(Elsewhere));
    }

    /// <summary>The table keeps the result for him, and only the first computer knows that he has sat there.</summary>
    [Fact]
    public async Task WhoeverComesToTheSecondComputerAfterHisGameReadsThereHowItHasEnded()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using (SitDown(server))
        {
        }
        World.Of(server).Until(() => server.Get<Matchmaker>().FindRooms(server.Get<OpenGame>()).All(static room => room.HasEnded), "the end of his game");
        using var second = StartSecond(server);
        second.WaitToRead("Your time ran out, so your opponent has won. You lost 100 gold.");
    }

    private TablePlayer SitDown(Cable way)
    {
        var player = new TablePlayer(way, seed: 1, dataFolder: Path.Combine(folder, "first"));
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        return player;
    }

    /// <summary>Begins on the second computer, which leads the player back to his game.</summary>
    private TablePlayer GoOn(Cable way, TablePlayer first)
    {
        var player = StartSecond(way);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to be led back");
        Assert.Equal(first.Look(static game => game.roomId), player.Look(static game => game.roomId));
        return player;
    }

    private TablePlayer StartSecond(Cable way)
    {
        var copy = Directory.CreateDirectory(Path.Combine(folder, "second"));
        foreach (var identity in new DirectoryInfo(Path.Combine(folder, "first")).GetFiles("device-id*"))
            identity.CopyTo(Path.Combine(copy.FullName, identity.Name));
        var player = new TablePlayer(way, seed: 2, dataFolder: copy.FullName);
        player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        return player;
    }

    /// <summary>Nobody says goodbye: what is said to the computer is lost, and it says nothing itself.</summary>
    private static void FallAsleep(Cable cable) => (cable.IsBroken, cable.Route.Slowness) = (true, TimeSpan.FromDays(1000));

    private static void WakeUp(Cable cable)
    {
        cable.Cut();
        (cable.IsBroken, cable.Route.Slowness) = (false, default);
    }
}
