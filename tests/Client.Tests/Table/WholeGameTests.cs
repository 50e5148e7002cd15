/*
 * Begin goes from the loading screen through the questions about the missing server to a new game.
 * PlayToTheEnd then presses whatever TablePerson names, four times in a second of stage time,
 * until the end screen is active. Each test has its own data folder and a driver with a fixed
 * seed, while Launch and GameManager are reached through static members.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Games as a person plays them: from the first screen to the end of a game, by the pointer alone.</summary>
public class WholeGameTests
{
    /// <summary>
    /// In seconds of stage time. At .25 a round the loop gives up after 12,000 rounds.
    /// </summary>
    private const double LongestGame = 3000;

    [Theory]
    [InlineData(true, 1)]
    [InlineData(true, 2)]
    [InlineData(false, 3)]
    public void APersonPlaysToTheEndAndAgain(bool againstComputer, int seed)
    {
        using var folder = new DataFolder();
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed);
        Begin(driver, folder, againstComputer);
        var end = PlayToTheEnd(driver);

        driver.Run(3);
        // Single throws unless the end screen has exactly one such button.
        driver.Click(end.FindAll<Button>().Single(button => button.Text == "PLAY_AGAIN"));
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 30), "no second game began");
        Assert.False(end.Active);
        Assert.Empty(driver.Problems);
    }

    /// <summary>Dice that leave no move lie for a while. All others are gone with the turn.</summary>
    [Fact]
    public void TheComputerRollsAsSoonAsThePlayerIsDone()
    {
        using var folder = new DataFolder();
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 1);
        Begin(driver, folder, againstComputer: true);
        // The condition itself does the playing: each time it is asked it presses one next step,
        // and it comes true once that step was DONE. The click comes before the return, so the
        // turn is already given up when the run ends.
        Assert.True(driver.RunUntil(() =>
        {
            var step = TablePerson.NextStep(driver.Stage.Scenes.Active!);
            if (step != null)
                driver.Click(step);
            return step is Button { Text: "DONE" };
        }, 60));
        // TokenMove means that the computer has its dice already, so two seconds must be enough
        // for the change of turn and the roll.
        Assert.True(driver.RunUntil(static () => GameManager.I.gameData!.GetActivePlayer() is { playerType: PlayerType.Bot, playerState: PlayerState.TokenMove }, 2));
    }

    private static void Begin(StageDriver driver, DataFolder folder, bool againstComputer)
    {
        // Set before the first scene loads, so that the loading finds this test's folder.
        Launch.Current = new Launch { DataFolder = folder.Path };
        driver.Stage.Scenes.Load("LoadingScene");
        driver.Run(4);
        // There is no server here: the player is told so, and asked whether he would not rather have one.
        foreach (var answer in new[] { "OKAY", "PLAY_OFFLINE", "PLAY_OFFLINE" })
            Press(driver, answer);
        // Without this click the card chosen beforehand stands, which leads to a game against the
        // computer.
        if (!againstComputer)
            driver.Click(driver.Stage.Root.FindAll<ItemCard>().Last());
        Press(driver, "PLAY");
    }

    private static GameEndScreen PlayToTheEnd(StageDriver driver)
    {
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 30), "no game began");
        var scene = driver.Stage.Scenes.Active!;
        var end = scene.Find<GameEndScreen>()!;
        for (var played = 0d; !end.Active; played += .25)
        {
            Assert.True(played < LongestGame, $"the game stands still: {GameManager.I.gameData?.activeIndex}, {GameManager.I.gameState}");
            // With nothing to press, as in the computer's turn, only time goes on.
            if (TablePerson.NextStep(scene) is { } step)
                driver.Click(step);
            driver.Run(.25);
        }
        return end;
    }

    /// <summary>Presses the topmost button with this text.</summary>
    private static void Press(StageDriver driver, string text)
    {
        // Last throws when no active button has the text, so a question that does not come up
        // fails the test here. The second afterwards gives the next one time to appear.
        driver.Click(driver.Stage.Root.FindAll<Button>().Last(button => button.IsActive && button.Text == text));
        driver.Run(1);
    }
}
