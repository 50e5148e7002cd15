/*
 * Plays the first visit of a new player, from the question whether he knows the game through the
 * lesson to a real game or the lobby. The online tests start a server with WithServer and run the
 * program against it with Visit; both keep their data in one folder, so a later visit or a
 * restarted server finds what the former left. Two tests need no server and load the lesson's
 * scene directly. NextStep tells what the lesson waits for, and Press and Find work the buttons by
 * their text.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>Somebody who has never played meets the game, by pointer and keys alone.</summary>
public sealed class TutorialTests : IDisposable
{
    /// <summary>
    /// Made anew for each test and shared by its visits. The server and the device have a folder of
    /// their own in it.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task ANewGuestLearnsTheGameOnceAndGoesOnToTheLobby()
    {
        await WithServer(async server =>
        {
            await Visit(server, driver =>
            {
                // He closes the program in the middle of the lesson.
                Press(driver, "FTUE_LEARN");
                driver.Click(NextStep(driver));
            });
            await Visit(server, driver =>
            {
                // The lesson was not finished, so the second visit offers it again from the start.
                Press(driver, "FTUE_LEARN");
                Learn(driver);
                Press(driver, "FTUE_FIRST_GAME");
                driver.LiveUntil(() => IsPlaying, "No real game begins.");
                LeaveGame(driver);
                WaitForScene(driver, "HomeScene");
            });
        });
        // A new server on the same data: the player is known there and gets neither question nor
        // lesson.
        await WithServer(server => Visit(server, static driver => WaitForScene(driver, "HomeScene")));
    }

    [Fact]
    public Task WhoeverKnowsTheGamePlaysAtOnceAndIsNotAskedAgain() => WithServer(async server =>
    {
        await Visit(server, driver =>
        {
            Press(driver, "FTUE_KNOW_IT");
            driver.LiveUntil(() => IsPlaying, "No real game begins.");
        });
        // Not even when the device has forgotten everything but who it is.
        foreach (var file in Directory.GetFiles(folder.File("device")).Where(static file => !file.EndsWith("device-id.txt", StringComparison.Ordinal)))
            File.Delete(file);
        // With only the device id left, the answer that he knows the game has to come from the
        // server.
        await Visit(server, static driver => WaitForScene(driver, "HomeScene"));
    });

    [Fact]
    public Task TheLessonCanBeLeftWhileCheckersFly() => WithServer(server => Visit(server, driver =>
    {
        Press(driver, "FTUE_LEARN");
        // Goes on until the step just clicked is a button, which ends the turn. Checkers are given
        // two seconds to land; after the button there is no pause, so that the answering move is
        // caught in flight.
        for (var step = NextStep(driver); ; step = NextStep(driver))
        {
            driver.Click(step);
            if (step is Button)
                break;
            driver.Live(2);
        }
        driver.LiveUntil(() => driver.Stage.Root.Find<GameBoard>()!.isTokenMoving, "Nothing flies.");
        driver.Click(Find(driver, "SKIP")!);
        driver.LiveUntil(() => IsPlaying, "No real game begins.");
    }));

    /// <summary>The table of the lesson stays behind the search, and in a wide window beside it, too.</summary>
    [Fact]
    public Task WhoeverLeavesTheLessonAndStopsTheSearchPlaysNoMoreOfIt() => WithServer(server => Visit(server, driver =>
    {
        // With this side the table remains within reach beside the search, so the click on the
        // checker below can hit it.
        driver.Stage.Resize(640, 1136, 1, side: 589);
        Press(driver, "FTUE_LEARN");
        var checker = NextStep(driver);
        var home = StageDriver.MiddleOf(checker);
        // A short drag lets go of the checker beside its point and sets it flying, and the lesson
        // is left in that moment.
        driver.Drag(home, home + new Vector2(40, 0));
        var board = driver.Stage.Root.Find<GameBoard>()!;
        Assert.True(board.isTokenMoving);
        driver.Click(Find(driver, "SKIP")!);
        driver.LiveUntil(() => !board.isTokenMoving);
        driver.Click(Find(driver, "CANCEL")!);
        // The checker was the next step of the lesson. Now that the lesson is left, a click may no
        // longer move it.
        driver.Click(checker);
        Assert.False(board.isTokenMoving);
        WaitForScene(driver, "HomeScene");
    }));

    [Fact]
    public Task TheLessonNeedsNoConnection() => WithServer(server => Visit(server, driver =>
    {
        Press(driver, "FTUE_LEARN");
        // The end of the server is not awaited; the lesson goes on meanwhile. Only the real game
        // after it needs the line, so the player lands in the lobby instead.
        World.Of(server).EndAsync();
        Learn(driver);
        Press(driver, "FTUE_FIRST_GAME");
        WaitForScene(driver, "HomeScene");
    }));

    [Fact]
    public void OnlyTheMoveThatIsSpokenOfIsTaken()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        driver.Stage.Scenes.Load("FtueScene");
        Press(driver, "FTUE_LEARN");
        var board = driver.Stage.Root.Find<GameBoard>()!;
        driver.Click(board.GetTokenHandler(0, 7)!);
        Assert.False(FtueHandler.IsTutorialActive);
        var checker = (TokenHandler)NextStep(driver);
        // The dice are 3 and 1 and the checker stands on 16. Point 17 would take the 1 and point
        // 20 both dice, yet the lesson speaks of 19, so the checker has to return from either.
        foreach (var point in new[] { 17, 20 })
        {
            driver.Drag(StageDriver.MiddleOf(checker), StageDriver.MiddleOf(board.GetPointHandler(point)!));
            driver.Run(2);
            // A checker that lies on no point gives -1 and fails too.
            Assert.Equal(16, checker.currentPointHandler is PointHandler { index: var place } ? place : -1);
        }
        // This checker's turn comes later in the lesson. Clicked too early it uses up no dice.
        driver.Click(board.GetTokenHandler(0, 4)!);
        driver.Run(2);
        Assert.Equal([3, 1], GameManager.I.gameData!.GetSelfPlayer()!.rolledDices);
        // From 16 to 19 takes the 3, so the 1 is left for the checker that was refused before.
        driver.Drag(StageDriver.MiddleOf(checker), StageDriver.MiddleOf(board.GetPointHandler(19)!));
        driver.Run(2);
        Assert.Equal([1], GameManager.I.gameData!.GetSelfPlayer()!.rolledDices);
        Assert.Equal(4, ((TokenHandler)NextStep(driver)).TokenIndex);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void AHastyHandMayLeaveTheLessonAndEndItsTurnAtOnce()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        driver.Stage.Scenes.Load("FtueScene");
        Press(driver, "FTUE_LEARN");
        var done = driver.Stage.Root.Find<GameBoard>()!.actions.doneButton;
        // Plays what is proposed until the lesson asks for the button that ends the turn, without
        // clicking on that.
        while (NextStep(driver) is var step && step != done)
        {
            driver.Click(step);
            driver.Run(2);
        }
        // Both within one frame.
        foreach (var button in new[] { Find(driver, "SKIP")!, done })
        {
            // The input goes straight to the stage and no time runs between the two clicks. The
            // second button is thus hit before the first click has cleared the table.
            var place = StageDriver.MiddleOf(button);
            driver.Stage.Input.PointerMoved(place);
            driver.Stage.Input.PointerDown(place);
            driver.Stage.Input.PointerUp(place);
        }
        driver.Run(1);
        Assert.NotEqual("FtueScene", driver.Stage.Scenes.ActiveName);
        Assert.Empty(driver.Problems);
    }

    /// <summary>
    /// An active game is not enough, as the table of the lesson may be active too. It has to be a
    /// remote one.
    /// </summary>
    private static bool IsPlaying => GameManager.I is { gameState: GameState.Active, gameConfiguration.isRemoteGame: true };

    /// <summary>Does what the lesson asks for, to its end.</summary>
    private static void Learn(StageDriver driver)
    {
        var nextClick = 0d;
        driver.LiveUntil(() =>
        {
            // Clicks at most once in half a second of stage time, so that a step can take effect
            // before the next is looked up. When nothing is proposed, it just waits.
            if (driver.Stage.Time > nextClick && TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
            {
                nextClick = driver.Stage.Time + .5;
                driver.Click(step);
            }
            return Find(driver, "FTUE_FIRST_GAME") != null;
        }, "The lesson does not end.");
    }

    private static Node NextStep(StageDriver driver)
    {
        Node? step = null;
        // The condition keeps the node it has found, so after the wait it is not null.
        driver.LiveUntil(() => (step = TablePerson.NextStep(driver.Stage.Scenes.Active!)) != null, "There is nothing to do.");
        return step!;
    }

    private static void LeaveGame(StageDriver driver)
    {
        // On a busy machine the line may break and take his wish along. Then he finds himself at the table again.
        var next = 0d;
        driver.LiveUntil(() =>
        {
            // Tries every two seconds. The first time no window is open and Escape brings up the
            // question; the next time its QUIT is found and clicked. If the game goes on after
            // all, the same begins again.
            if (driver.Stage.Time > next)
            {
                next = driver.Stage.Time + 2;
                if (Find(driver, "QUIT") is { } leave)
                    driver.TryClick(leave);
                else if (!ModalManager.I.IsModalOpen())
                    driver.Press(Key.Escape);
            }
            return driver.Stage.Root.Find<GameEndScreen>()!.Find<Button>("Close") is { IsActive: true };
        }, "The game does not end.");
        // The first time it may only show all of the result at once.
        while (driver.Stage.Scenes.ActiveName == "GameScene")
        {
            // The pauses let the result screen take each Escape by itself, until the scene has
            // changed.
            driver.Live(1);
            driver.Press(Key.Escape);
            driver.Live(.5);
        }
    }

    private static void WaitForScene(StageDriver driver, string name) =>
        driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == name, $"{name} does not come.");

    /// <summary>
    /// Hidden and disabled buttons do not count. If several bear the same text, the last in the
    /// tree is taken.
    /// </summary>
    private static Button? Find(StageDriver driver, string text) =>
        driver.Stage.Root.FindAll<Button>().LastOrDefault(button => button is { IsActive: true, Interactable: true } && button.Text == text);

    private static void Press(StageDriver driver, string text)
    {
        driver.LiveUntil(() => Find(driver, text) != null, $"There is no button {text}.");
        driver.Live(1);
        // The button is looked up anew at each try, since it may have been replaced or covered
        // during the pause.
        driver.LiveUntil(() => Find(driver, text) is { } button && driver.TryClick(button), $"{text} cannot be clicked.");
        driver.Live(1);
    }

    private async Task WithServer(Func<GameServer, Task> use)
    {
        // The folder's name is fixed, so a second server in the same test reads the data of the
        // first. It is disposed before the method returns.
        await using var server = await World.StartAsync(new ServerSettings { DataFolder = folder.File("server"), Haste = 10 });
        await use(server);
    }

    /// <summary>
    /// Each call starts the program afresh with the same device folder, as if the player came back.
    /// </summary>
    private Task Visit(GameServer server, Action<StageDriver> play) => OnlineStage.StartProgramAsync(server, folder.File("device"), driver =>
    {
        // Until he is signed in the line has no more time than in life.
        driver.WaitFor(() => driver.Stage.Scenes.ActiveName is not (null or "LoadingScene"), "The program does not start.");
        play(driver);
    });
}
