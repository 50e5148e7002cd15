/*
 * Restarts the server while a double is on offer and lets the player who has to answer come back
 * well after the other. Two players without bots play until one can double; the other's cable is
 * then broken, and the server starts again from the same data folder. The offer must outlive both
 * the restart and the wait.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>The server has begun anew, and the players come back one after the other.</summary>
public class ReturnTests
{
    [Fact]
    public async Task WhoeverComesBackLaterCanStillAnswerAnOffer()
    {
        var folder = Directory.CreateTempSubdirectory();
        var settings = new ServerSettings { Seed = 1, HasBots = false, DataFolder = folder.FullName };
        var world = World.Of(await World.StartAsync(settings));
        Cable[] cables = [world.Server, world.Server];
        TablePlayer[] players = [new(cables[0], seed: 1), new(cables[1], seed: 2)];
        foreach (var player in players)
            player.SitDown();
        // Waiting starts only when both have sat down. Without bots the first would wait in vain
        // for an opponent.
        foreach (var player in players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        while (!players.Any(Doubling.CanDouble))
            foreach (var player in players)
                player.PlayOn();
        var offers = players.First(Doubling.CanDouble);
        var late = players.Single(player => player != offers);
        Doubling.Press(offers);
        late.WaitFor(static () => !Doubling.IsSettled(), "for the offer");

        var cable = cables[Array.IndexOf(players, late)];
        // Broken before the restart, so that he can't return together with his opponent.
        cable.IsBroken = true;
        await world.RestartAsync(settings);
        offers.Live(25);
        cable.IsBroken = false;
        late.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to come back");
        late.ClickButton("ACCEPT");
        foreach (var player in players)
        {
            player.WaitFor(Doubling.IsSettled, "for the dialog to close");
            // Both clients must show the accepted double: the cube at 2 and a pool of 200.
            Assert.Equal((200, 2), player.Look(static game => (game.betPool, game.curDoubleValue)));
            player.Dispose();
        }
        await world.EndAsync();
        // The folder goes last, once the world that keeps its data there has ended.
        folder.Delete(recursive: true);
    }
}
