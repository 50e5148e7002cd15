using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>Whoever comes back after his stake is gone reads why, and reads it once.</summary>
public sealed class MissedEndTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task WhoeverGivesUpOnASilentLineAndClosesTheProgramReadsWhatItHasCost()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using (var player = SitDown(cable))
        {
            cable.Route.MuteUntil = cable.Route.Now + TimeSpan.FromSeconds(9);
            player.Do(static () => GameManager.I.GameQuit());
            player.ClickButton("QUIT");
            player.Live(1);
        }
        cable.World.Pass(TimeSpan.FromSeconds(20));
        ReadsOnce(server, "You have given up the game. You lost 100 gold.");
    }

    private TablePlayer SitDown(Cable cable)
    {
        var player = new TablePlayer(cable, seed: 1, dataFolder: folder.FullName);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        return player;
    }

    private void ReadsOnce(GameServer server, string words)
    {
        using (var player = StartProgram(server))
        {
            player.WaitToRead(words);
            player.ClickButton("OKAY");
            player.Live(10);
            Assert.False(player.Reads(words));
        }
        using (var player = StartProgram(server))
        {
            player.Live(10);
            Assert.False(player.Reads(words));
        }
    }

    private TablePlayer StartProgram(GameServer server)
    {
        var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName);
        player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        return player;
    }
}
