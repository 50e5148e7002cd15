/*
 * Plays a local game between two named players through a StageDriver and checks the opening toss,
 * the turn's clock and the reserve that follows it. The constructor sets up the data folder,
 * starts the game and stops as soon as it has reached the toss, so a test begins from there. Game
 * and ActivePanel read the shared GameManager.I anew at every access and therefore follow the
 * turn. Time passes only as far as the driver runs it, which is why the tests can count seconds
 * and beeps.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Two people at one machine.</summary>
public sealed class PanelTests : IDisposable
{
    private readonly DataFolder folder = new();
    private readonly StageDriver driver = new(Catalog.From(typeof(GameScene).Assembly), 5);

    public PanelTests()
    {
        Launch.Current = new Launch { DataFolder = folder.Path };
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, playerNames = ["Ann", "Ben"] });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Toss, 10));
    }

    private static GameData Game => GameManager.I.gameData!;

    private static PlayerHandler ActivePanel => ((GameBoard)GameManager.I.gameBoard!).GetPlayerHandler(Game.activeIndex);

    public void Dispose()
    {
        driver.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void EqualDiceAreThrownOnceMore()
    {
        // The equal pair is given outright, so the case does not depend on what the seed would
        // throw.
        GameManager.I.StartToss(new Toss { dices = [4, 4] });
        Assert.True(driver.RunUntil(() => driver.Stage.Root.FindAll<Label>().Any(label => label is { IsActive: true, Text: "Equal dice: once more" }), 10));
        // They are still there while one reads that.
        driver.Run(.8f);
        Assert.Equal((4, 4), (Game.GetToss(0), Game.GetToss(1)));
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 60));
        Assert.NotEqual(Game.GetToss(0), Game.GetToss(1));
        // The higher die begins: 5 against 2 gives seat 0, 2 against 5 gives seat 1. The line
        // before has ruled out a tie.
        Assert.Equal(Game.GetToss(0) > Game.GetToss(1) ? 0 : 1, Game.activeIndex);
    }

    [Fact]
    public void AfterTheTurnsTimeTheReserveRunsAndItsEndLosesTheGame()
    {
        driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 60);
        // Both are kept now, because the properties would name the other player once the turn
        // passes.
        var (panel, loser) = (ActivePanel, Game.activeIndex);
        // One second short of the turn's time, the reserve must still stand and be silent.
        driver.Run(Game.turnTime - 1);
        Assert.False(panel.penaltyTimer.isRunning);
        Assert.Equal(0, Beeps);

        // Three beeps tell that it has begun, and the last twenty seconds are heard.
        driver.Run(5);
        Assert.True(panel.penaltyTimer.isRunning);
        Assert.Equal(3, Beeps);
        Assert.True(driver.RunUntil(() => panel.penaltyTimer.stateTime < 20, 90));
        Assert.Equal(3, Beeps);
        Assert.Equal(GameState.Active, GameManager.I.gameState);
        // Fewer than 20 seconds are left here, so 21 are enough to reach the end.
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Over, 21));
        // Three beeps from the start of the reserve and one for each of the last seconds make 22
        // or 23; the range allows for the one at the edge.
        Assert.InRange(Beeps, 3 + 19, 3 + 20);
        Assert.Equal((2, 1), (Game.GetPlayer(loser)!.rank, Game.GetPlayer(1 - loser)!.rank));

        driver.Run(1);
        var words = driver.Stage.Root.Find<GameEndScreen>()!.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text).ToList();
        Assert.Contains($"{Game.GetPlayer(1 - loser)!.name} won!", words);
        Assert.Contains($"{Game.GetPlayer(loser)!.name} has run out of time.", words);
    }

    [Fact]
    public void WhatWasUsedOfTheReserveIsGoneInTheNextTurn()
    {
        driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 60);
        var (panel, slow) = (ActivePanel, Game.activeIndex);
        // This uses up the turn and about 30 seconds of the reserve. The range below leaves room
        // for the time that the moves take.
        driver.Run(Game.turnTime + 30);
        PlayUntilTurnOf(1 - slow);
        var left = panel.penaltyTimer.stateTime;
        Assert.InRange(left, 50, 61);
        PlayUntilTurnOf(slow);
        // The reserve stands still through the other player's turn and is not filled up again.
        Assert.Equal(left, panel.penaltyTimer.stateTime);
        Assert.False(panel.penaltyTimer.isRunning);
    }

    private int Beeps => driver.Heard.Count(sound => sound == "last_sec");

    /// <summary>
    /// Clicks for whoever is to move until the seat has the turn, and returns at once if it has it
    /// already. When there is no step to take, only time passes. There is no limit here, so the
    /// game must still be going on.
    /// </summary>
    private void PlayUntilTurnOf(int seat)
    {
        while (Game.activeIndex != seat)
        {
            if (TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
                driver.Click(step);
            driver.Run(.25);
        }
    }
}
