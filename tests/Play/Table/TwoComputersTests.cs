using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>A player has taken his game's folder along to a second computer.</summary>
public sealed class TwoComputersTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task TheGameGoesOnWhereThePlayerIs()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var first = new TablePlayer(cable, seed: 1, dataFolder: Path.Combine(folder, "first"));
        var copy = Directory.CreateDirectory(Path.Combine(folder, "second"));
        foreach (var identity in new DirectoryInfo(Path.Combine(folder, "first")).GetFiles("device-id*"))
            identity.CopyTo(Path.Combine(copy.FullName, identity.Name));
        first.SitDown();
        first.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        var room = first.Look(static game => game.roomId);

        // The first computer falls asleep.
        cable.IsBroken = true;
        cable.Cut();
        using var second = new TablePlayer(server, seed: 2, dataFolder: copy.FullName);
        second.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        second.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to be led back");
        Assert.Equal(room, second.Look(static game => game.roomId));

        cable.IsBroken = false;
        first.WaitToRead("You are playing on another device. Close the game here to go on there.");
        second.Live(5);
        Assert.Equal((GameState.Active, false), second.Ask(static () => (GameManager.I.gameState, ModalManager.I.IsModalOpenByName(ModalNames.CommonModal))));
        Assert.Empty(second.Problems);
    }
}
