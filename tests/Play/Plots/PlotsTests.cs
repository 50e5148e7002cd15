/*
 * Plays two short games against a running server that has the plots feature added, with the
 * client's half of it passed to the player. The first follows the seeds from the server's table
 * over the marks and the meter to the harvest in the lobby. The second breaks the line before the
 * end and expects the seeds once it is back. Scripted dice and fixed seeds keep the games the same
 * at each run.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Table;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Plots;

/// <summary>A feature that is made up for this folder has a table, a thing in the lobby, a mark, a meter and a word at the game's end. Outside of it nothing knows of it.</summary>
public class PlotsTests
{
    [Fact]
    public async Task AFeatureLivesInAFolderOfItsOwn()
    {
        // With harvest = 3 the three checkers of this game are just enough for one harvest: 3 / 3
        // = 1.
        var settings = new ServerSettings { Seed = 1, IsDevelopment = true, DiceScript = [6, 1, 2, 1, 6, 5], Tables = [new PlotsConfig { version = 2, harvest = 3 }] };
        await using var server = await World.StartAsync(settings, typeof(PlotsOnServer));
        using var player = new TablePlayer(server, seed: 1, new PlotsContent());
        player.WaitFor(static () => Plots.Harvest == 3, "for the server's table");

        player.Ask(static () =>
        {
            GameManager.I.Init(LastCheckers.OpenGame(1, 1, 1));
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        // The server asks for 15 marks, but only three of his checkers are there to take them.
        Assert.Equal(3, player.Look(static game => game.GetSelfPlayer()!.tokenData.Count(static checker => checker.HasTokenAttribute(PlotNumbers.Seedling))));
        player.WaitToRead("0/3");
        while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
            player.PlayOn();
        player.WaitFor(static () => Stage.Current.Root.Find<GameEndScreen>()!.Active, "for the result");
        player.WaitToRead("Plots");

        player.WaitFor(static () => Plots.Own.Harvests == 1, "to have a harvest");
        player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        player.WaitFor(static () => Stage.Current.Root.FindAll<BaseFeatureButton>().Any(static thing => thing.Name == "plots"), "to see the thing in the lobby");
        Assert.Empty(player.Problems);
    }

    [Fact]
    public async Task WhatItHasBroughtIsThereAlsoIfTheLineBreaksAsTheGameEnds()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, DiceScript = [6, 1, 2, 1, 2, 1] }, typeof(PlotsOnServer));
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1, new PlotsContent());
        player.Do(static () => GameManager.I.Init(LastCheckers.OpenGame(1, 1, 1)));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        // Plays until it is the opponent's turn and he has borne something off, so that there are
        // seeds to be lost.
        while (player.Look(static game => game.activeIndex == game.selfIndex || game.GetBearingOffData(game.selfIndex) is not { Count: > 0 }))
            player.PlayOn();
        // Set before the cut, or the client could connect again at once.
        cable.IsBroken = true;
        cable.Cut();
        // Gives the server time to end the game without him. The client still shows 0 afterwards,
        // as no news has reached it.
        player.Live(300);
        Assert.Equal(0, player.Ask(static () => Plots.Own.Seeds));
        cable.IsBroken = false;
        // Coming back calls OnReconnected, which asks for the count. The news of the game's end
        // was missed.
        player.WaitFor(static () => Plots.Own.Seeds > 0, "for the seeds");
    }
}
