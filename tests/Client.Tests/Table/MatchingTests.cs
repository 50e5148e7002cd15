/*
 * Follows the search for an opponent from the lobby to the table, and the ways out of it. Play
 * starts a server and a signed-in client on the test's folder and hands over the driver; Search
 * then begins a public game, and Cancel finds the button that ends it. The tests read the outcome
 * from the client's shared managers, whose state changes only as the driver lives on, so each step
 * waits for a condition before the next. Where the purse must last, a second Play on the same
 * folder reads it from a new server. One test does without a server and fills in the user itself.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>From the lobby to the table of a game on the server, and back when the user does not want to wait.</summary>
public sealed class MatchingTests : IDisposable
{
    /// <summary>
    /// Two of these make the 500 that the pot has to show.
    /// </summary>
    private const long Stake = 250;

    /// <summary>
    /// The folder outlives each server within a test, which lets a later Play find what an earlier
    /// one stored. xUnit makes a new instance for each case, so each gets its own.
    /// </summary>
    private readonly DataFolder folder = new();

    /// <summary>
    /// Runs after the test's task has ended, when its servers are already disposed and no longer
    /// need the folder.
    /// </summary>
    public void Dispose() => folder.Dispose();

    [Fact]
    public Task TheStakesMeetInThePotAndThePlayersAtTheTable() => Play(new ServerSettings { Seed = 1, Haste = 10 }, driver =>
    {
        var gold = UserManager.I.userData!.gold;
        Search();
        Assert.True(ScreenState.I.IsMatching);
        // Waits until both seats are taken and the search can no longer be called off.
        driver.LiveUntil(() => GameManager.I.gameData is { } game && game.GetPlayers().Count() == 2 && !Cancel(driver).Interactable);
        driver.LiveUntil(() => Shown(driver).Contains("500"), "The pot never holds both stakes.");
        Assert.Equal(gold - Stake, UserManager.I.userData.gold);

        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active && !ScreenState.I.IsMatching);
        // Checked a second time because the beginning of the game must not take the stake again.
        Assert.Equal(gold - Stake, UserManager.I.userData.gold);
        var board = driver.Stage.Root.Find<GameBoard>()!;
        driver.LiveUntil(() => board.Alpha == 1, "The board does not show.");
        Assert.All(board.playerHandlers, static panel => Assert.Equal((true, 1, 1), (panel.Active, panel.Alpha, panel.dpContainer.Alpha)));
        // The opponent may have begun already.
        driver.LiveUntil(() => !board.isTokenMoving);
        board.AssertShowsGame();
    });

    [Theory]
    [InlineData(.3)]   // still in the lobby
    [InlineData(2)]
    [InlineData(2, true)]
    public async Task WhoeverStopsWaitingKeepsTheStake(double waited, bool byKey = false)
    {
        // Without bots nobody else comes to this server, so the search is still open when the
        // player gives up.
        var settings = new ServerSettings { HasBots = false };
        long gold = 0;
        await Play(settings, driver =>
        {
            gold = UserManager.I.userData!.gold;
            Search();
            driver.Live(waited);
            // The cancel is meant for a search that is not yet a game, so it waits for one of
            // these two states after the given time.
            driver.LiveUntil(() => GameManager.I.gameState is GameState.InActive or GameState.Matching);
            if (byKey)
                driver.Press(Key.Escape);
            else
                driver.Click(Cancel(driver));
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene" && !ScreenState.I.IsMatching, "The lobby does not come back.");
            Assert.Equal(GameState.InActive, GameManager.I.gameState);
            Assert.Equal(gold, UserManager.I.userData.gold);
        });
        // A new server and client on the same folder: the purse now comes from what was stored,
        // not from the first client's memory.
        await Play(settings, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    /// <summary>On a slow line the game begins on the server before it hears that the player doesn't want to wait.</summary>
    [Fact]
    public async Task WhoeverStopsWaitingTooLateComesHomeToo()
    {
        var settings = new ServerSettings { Seed = 1 };
        long gold = 0;
        await Play(settings, driver =>
        {
            // The cast holds because OnlineStage.Enter puts a WorldRoute into the current launch.
            var (route, slowness) = ((WorldRoute)Launch.Current.Route, TimeSpan.FromSeconds(8));
            // Five searches in one client, so that remains of one would disturb the next.
            for (var search = 0; search < 5; search++)
            {
                Search();
                // The player has his seat and the other is still empty, so the search can be
                // cancelled.
                driver.LiveUntil(static () => GameManager.I.gameState is GameState.Matching && GameManager.I.gameData!.GetPlayers().Count() == 1);
                driver.Live(.6);
                // Slowed only now, so that the search itself arrives quickly and the cancel is
                // what comes late.
                route.Slowness = slowness;
                driver.Click(Cancel(driver));
                driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene" && !ScreenState.I.IsMatching, "The lobby does not come back.");
                route.Slowness = default;
                driver.Live(slowness.TotalSeconds); // until the last slow message is there
            }
            // Taken after the searches, not before: the test does not ask for the stakes back,
            // only that client and server agree on what is left.
            gold = UserManager.I.userData!.gold;
        });
        await Play(settings, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    /// <summary>The line has broken in between, and the server has told the purse without the stake.</summary>
    [Fact]
    public async Task WhoeverLeavesBeforeTheGameBeginsHasTheStakeAgain()
    {
        var settings = new ServerSettings { Seed = 1 };
        await Play(settings, driver =>
        {
            var gold = UserManager.I.userData!.gold;
            Search();
            // Both seats are taken but the game has not begun, the short moment in which leaving
            // must still give the stake back.
            driver.LiveUntil(static () => GameManager.I.gameState is GameState.Matching && GameManager.I.gameData!.GetPlayers().Count() == 2);
            GameManager.I.Reconnect();
            // Proves that the server has told the lower purse, and that the game still has not
            // begun when the player quits.
            driver.LiveUntil(() => UserManager.I.userData.gold == gold - Stake && GameManager.I.gameState == GameState.Matching);
            GameManager.I.SendGameQuit();
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene");
            Assert.Equal(gold, UserManager.I.userData.gold);
        });
        // The stored purse must be whole too: 5000, not 4750.
        await Play(settings, static _ => Assert.Equal(5000, UserManager.I.userData!.gold));
    }

    /// <summary>The screen of the search takes a moment to fade away.</summary>
    [Fact]
    public void ASecondClickOnCancelIsForTheLobby()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        Search();
        driver.Run(.3);
        var cancel = Cancel(driver);
        driver.Click(cancel);
        // The configuration is gone once the cancel has taken effect, while the screen is still
        // there.
        Assert.True(driver.RunUntil(static () => GameManager.I.gameConfiguration == null));
        driver.Frame();
        // Makes sure that the search is still fading; otherwise the hit test below would prove
        // nothing.
        Assert.True(ScreenState.I.IsMatching);
        // Goes from the node that is hit up through its parents, since a hit on a child of the
        // search screen would count as well.
        for (var hit = driver.Stage.Input.NodeAt(StageDriver.MiddleOf(cancel)); hit != null; hit = hit.Parent)
            Assert.IsNotType<MatchingScreen>(hit);
        Assert.Empty(driver.Problems);
    }

    /// <summary>The table lies there already, and in a wide window beside the search, too.</summary>
    [Fact]
    public Task WhatTheSearchCoversCannotBePressed() => Play(new ServerSettings { HasBots = false }, driver =>
    {
        driver.Stage.Resize(640, 1136, 1, side: 589);
        Search();
        driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "GameScene" && GameManager.I.gameState == GameState.Matching);
        driver.Live(.5);
        // A node can be reached if a hit at its middle finds that very node. When something covers
        // it, the hit finds the cover instead.
        var reachable = driver.Stage.Root.FindAll<IClickable>().OfType<Node>().Where(node => node.IsActive && driver.Stage.Input.NodeAt(StageDriver.MiddleOf(node)) == node);
        Assert.Equal([Cancel(driver)], reachable);
    });

    /// <summary>Clicks are for the lobby again while the search fades away.</summary>
    [Fact]
    public Task AHastyHandThatStopsSearchingAndPlaysWithFriendsGetsToItsRoom() => Play(new ServerSettings { HasBots = false }, driver =>
    {
        Search();
        driver.LiveUntil(static () => GameManager.I.gameState == GameState.Matching);
        driver.Live(1);
        driver.Click(Cancel(driver));
        // The lobby is back while the search still shows, which is when the hasty click comes.
        driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene" && ScreenState.I.IsMatching);
        PrivateGame.OnClickPrivateMode();
        driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "GameScene" && GameManager.I.gameData?.roomId is { Length: > 0 }, "The room doesn't open.");
    });

    /// <summary>
    /// Only starts the search. The caller has to live on until the state that it needs is there.
    /// </summary>
    private static void Search() => GameManager.I.Init(new GameConfiguration
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        roomCost = Stake,
        isRemoteGame = true,
    });

    private static Button Cancel(StageDriver driver) => driver.Stage.Root.Find<Button>("CancelSearch")!;

    /// <summary>
    /// Hidden labels are left out, so a text counts only when its label is active.
    /// </summary>
    private static IEnumerable<string> Shown(StageDriver driver) => driver.Stage.Root.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text);

    /// <summary>
    /// Ends after the server is disposed, so a second Play never shares the folder with a running
    /// one.
    /// </summary>
    private Task Play(ServerSettings settings, Action<StageDriver> play) => OnlineStage.PlayAsync(folder, settings, play);
}
