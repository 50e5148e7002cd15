/*
 * Drives the testers' tools through the interface: the board setup dialog, where presets and drags
 * place checkers, and the dialog that chooses dice. Two tests play through OnlineStage with a
 * server and a data folder; the others open the dialog on a bare StageDriver and read the
 * configuration or the point itself. Clicks and drags only take effect as the driver lets time
 * pass, hence the Live and Run calls before a dialog is looked up.
 */
using System.Numerics;
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Debugging;

/// <summary>Testers set the board up and choose their dice.</summary>
public sealed class TestBoardTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task ARaceIsPlayedToItsEndWithChosenDice()
    {
        var settings = new ServerSettings { Seed = 1, Haste = 10, IsDevelopment = true };
        // Kept outside the callback so that the second session can compare its balance with the
        // first one's.
        long gold = 0;
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            // The first switch puts the setup dialog between Start and the game, the second lets
            // the dice be chosen during play. Both have to be on before the click on Start.
            GamePrefs.SetBool(DebugPrefs.CustomPlay, true);
            GamePrefs.SetBool(DebugPrefs.CustomDices, true);
            driver.Click(driver.Stage.Root.FindAll<ArenaCard>().First(card => card.IsActive).Find<Button>("Start")!);
            driver.Live(1);
            var setup = driver.Stage.Root.Find<TestBoardSetupModal>()!;
            // Two checkers are left, and the opponent has all of his.
            driver.Click(setup.Find<Button>("Preset3")!);
            // The drag adds a checker, so the side no longer has its full number and Done is
            // refused with a message. The dialog stays open, and the drag back makes the same
            // board valid.
            Drag("Point18", new Vector2(60, 0));
            driver.Click(setup.Find<Button>("Done")!);
            Assert.Equal("Incorrect token count", driver.Stage.Root.Find<FloatMessageModal>()!.Find<Label>()!.Text);
            Drag("Point18", new Vector2(-60, 0));
            driver.Click(setup.Find<Button>("Done")!);

            driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "No game begins.");
            // With 15 checkers a side, 13 borne off leave the player two; the opponent has borne
            // off none.
            Assert.Equal([13, 0], GameManager.I.gameData!.GetPlayers().Select(static player => player.tokenData.Count(static token => token.state == TokenState.BearingOff)));
            var before = UserManager.I.userData!.gold;
            PlayWithSixes(driver);
            gold = UserManager.I.userData.gold;
            Assert.True(gold > before);

            void Drag(string place, Vector2 way)
            {
                var from = StageDriver.MiddleOf(setup.Find<TestPointHandler>(place)!);
                driver.Drag(from, from + way);
            }
        });
        // A second session on the same folder has to show the same gold, so the winnings were
        // stored and not only displayed.
        await OnlineStage.PlayAsync(folder, settings, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    /// <summary>
    /// Plays by clicking whatever comes next until the end screen is active. The dice dialog goes
    /// first, because it has to be answered before the game can move on; Done accepts the dice it
    /// offers.
    /// </summary>
    private static void PlayWithSixes(StageDriver driver)
    {
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        var nextClick = 0d;
        driver.LiveUntil(() =>
        {
            // At most one click per second of stage time, so that the game can react before the
            // next step is looked for. The end is still checked on every call.
            if (driver.Stage.Time <= nextClick)
                return end.Active;
            nextClick = driver.Stage.Time + 1;
            var step = ModalManager.I.IsModalOpenByName(ModalNames.TestDiceNumsModal)
                ? driver.Stage.Root.Find<TestDiceNumsModal>()!.Find<Button>("Done")
                : TablePerson.NextStep(driver.Stage.Scenes.Active!);
            if (step != null)
                driver.Click(step);
            return end.Active;
        }, "The game does not end.");
        // A double counts four times, so a pair of sixes is kept as four rolls.
        Assert.Equal([6, 6, 6, 6], GameManager.I.gameData!.GetSelfPlayer()!.lastRolls);
    }

    /// <summary>Every dialog that starts a game has a button for it, also while the switch is off.</summary>
    [Fact]
    public Task AGameOnTheDeviceBeginsFromAChosenBoard() => OnlineStage.PlayAsync(folder, new ServerSettings { Seed = 1 }, static driver =>
    {
        ModalManager.I.OpenBetScreenOfflineModal(GameMode.Public, isLogin: false);
        driver.Live(1);
        driver.Click(driver.Stage.Root.Find<BetScreenOfflineModal>()!.Find<Button>("CustomStart")!);
        driver.Live(1);
        var setup = driver.Stage.Root.Find<TestBoardSetupModal>()!;
        driver.Click(setup.Find<Button>("Preset1")!);
        driver.Click(setup.Find<Button>("Done")!);
        driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "No game begins.");
        // The preset leaves both sides two checkers, unlike the uneven one in the online race.
        Assert.All(GameManager.I.gameData!.GetPlayers(), static player => Assert.Equal(13, player.tokenData.Count(static token => token.state == TokenState.BearingOff)));
    });

    [Fact]
    public void ATournamentHasTwoBoards()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // This game has three checkers a side, so each inner array below holds three entries, one
        // per checker.
        var config = new GameConfiguration { roomType = RoomType.Hypergammon, matchType = MatchType.Tournament };
        var starts = 0;
        ModalManager.I.OpenTestBoardSetupModal(config, () => starts++);
        driver.Run(1);
        var setup = driver.Stage.Root.Find<TestBoardSetupModal>()!;
        Assert.Equal(3, setup.FindAll<Button>().Count(static button => button is { IsActive: true, Name: { } name } && name.StartsWith("Preset", StringComparison.Ordinal)));
        driver.Click(setup.Find<Button>("Preset2")!);
        driver.Click(setup.Find<Button>("Done")!);
        // Done covers both boards, even if only the first was opened, and calls the start action
        // once.
        Assert.Equal(1, starts);
        // The first checker stands on no point, which is written as -1 and goes with the state 2
        // at the same index in the next array. The two arrays must be kept in step.
        Assert.Equal([-1, 18, 18], config.initialTokenPoints![0]);
        Assert.Equal([2, 0, 0], config.initialTokenStates![0]);
        Assert.Equal([5, 19, 19], config.initialTokenPoints[1]);
        // The final was not looked at, and begins as usual.
        Assert.Equal([0, 1, 2], config.finalTokenPoints![0]);
    }

    [Fact]
    public void ADragBringsCheckersOfOneSideOrOfTheOther()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        ModalManager.I.OpenTestBoardSetupModal(new GameConfiguration { roomType = RoomType.Classic }, static () => { });
        driver.Run(1);
        var point = driver.Stage.Root.Find<TestBoardSetupModal>()!.Find<TestPointHandler>("Point0")!;
        // The drags build on one another, and the results fit one checker per full 50 units.
        // Rightward adds for player 0, leftward for player 1, and checkers of the other side are
        // taken off first: from one of player 0, -170 is three steps and leaves two of player 1.
        // 49 is too short to change anything, and 1000 stops at 15.
        foreach (var (way, count, owner) in new[] { (-120, 0, 1), (60, 1, 0), (-170, 2, 1), (49, 2, 1), (1000, 15, 0) })
        {
            var from = StageDriver.MiddleOf(point);
            driver.Drag(from, from + new Vector2(way, 0));
            Assert.Equal((count, owner), (point.tokenCount, point.playerIndex));
        }
    }
}
