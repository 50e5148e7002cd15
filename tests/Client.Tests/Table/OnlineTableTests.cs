/*
 * Plays remote games against a TestRoom and compares what the client shows with what the room
 * holds. Join creates the room, starts a game without the search screen and returns when it is
 * active. The tests then repeat one round: ask TablePerson for the next step, click it if there is
 * one, and let the stage run on. In between they cut or delay the line, ask to leave, or let the
 * room send a message. PlayToAMove stops the round at a checker that the player can move.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Games on a server, played at the table by the pointer alone.</summary>
public class OnlineTableTests
{
    /// <summary>Whatever the seat, and whatever was missed while the line was cut: in the end everybody sees the same board.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, true)]
    [InlineData(5, true)]
    public void TheTableShowsWhatTheServerHas(int seed, bool isLineBad)
    {
        // The same seed goes to the driver, to the room and to the random cuts, so that a failing
        // case can be repeated.
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed);
        var random = new Random(seed);
        var room = Join(driver, seed);
        var board = driver.Stage.Root.Find<GameBoard>()!;
        while (GameManager.I.gameState != GameState.Over)
        {
            // Ends a game that hangs after two hours of the stage's time, and tells the last
            // messages and all refusals.
            Assert.True(driver.Stage.Time < 7200, $"the game stands still: {string.Join(' ', room.Heard.TakeLast(20))}; refused {string.Join(' ', room.Refusals)}");
            // There is no step while the player has nothing to do; then only time passes.
            if (TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
                driver.Click(step);
            driver.Run(.3);
            // On a bad line about one round in 40 goes on to a cut; on a good line none does.
            if (!isLineBad || random.Next(40) > 0)
                continue;
            room.IsCut = true;
            driver.Run(random.NextDouble() * 5);
            room.IsCut = false;
            // Called by hand to tell the client that it has joined again, so that it catches up.
            // The 3 s that follow leave time for that before the board is compared.
            GameManager.I.RouterJoinAckHandler();
            driver.Run(3);
            board.AssertShowsGame();
        }
        driver.Run(2);
        board.AssertShowsGame();
        // Compares the room's own game with the client's data, so a board that faithfully shows a
        // wrong state fails too.
        Assert.Equal(room.Game.GetPosition(), GameManager.I.gameData!.GetPosition());
        driver.AssertNoErrors();
    }

    /// <summary>Whatever moves at the table when a player goes does not keep him there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void ThePlayerCanLeaveAtAnyMoment(int seed)
    {
        // Tries 24 moments, from 0 to 5.75 s, each with a new stage and room. Quarters are exact
        // in a double, so the steps do not drift.
        for (var moment = 0.0; moment < 6; moment += .25)
        {
            using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed);
            Join(driver, seed, pace: 10);
            driver.Run(moment);
            driver.Press(Key.Escape);
            // Gives the question time to open before its button is looked for.
            driver.Run(.4);
            driver.Click(driver.Stage.Root.FindAll<Button>().Last(button => button is { IsActive: true, Text: "QUIT" }));
            Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Over, atMost: 20), $"Who leaves {moment} s after the first turn has begun waits for ever.");
        }
    }

    /// <summary>What comes in meanwhile still waits until the board has shown the last thing.</summary>
    [Fact]
    public void WhoeverThinksOfLeavingAndStaysFindsTheGameInOrder()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed: 1);
        var room = Join(driver, seed: 1, pace: 10);
        while (GameManager.I.gameState != GameState.Over)
        {
            Assert.True(driver.Stage.Time < 7200, "The game stands still.");
            if (TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
                driver.Click(step);
            // A single frame, so the question comes while the effect of the click is still under
            // way.
            driver.Frame();
            driver.Press(Key.Escape);
            driver.Run(.2);
            // The question need not be open each time, so a missing button is no failure.
            if (driver.Stage.Root.FindAll<Button>().LastOrDefault(static button => button is { IsActive: true, Text: "NO" }) is { } no)
                driver.Click(no);
            driver.Run(.2);
        }
        // The client sends a RoomCheck to catch up with the server. None here means that it never
        // lost the thread.
        Assert.DoesNotContain(GamePayloadURI.RoomCheck, room.Heard);
        driver.AssertNoErrors();
    }

    /// <summary>His clock runs on behind the question.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThatTheTimeIsUpHidesNothingOfTheQuestionWhetherToLeave(bool isAsked)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed: 1);
        Join(driver, seed: 1);
        // The checker is not needed, only the player's own turn.
        PlayToAMove(driver);
        if (isAsked)
            driver.Press(Key.Escape);
        driver.Run(.5);
        // Called directly on the player's own panel, instead of waiting for his clock to run out.
        driver.Stage.Root.Find<GameBoard>()!.GetPlayerHandler(GameManager.I.gameData!.GetSelfIndex()).TimeUp();
        driver.Run(.5);
        Assert.Equal(!isAsked, driver.Stage.Root.FindAll<Label>().Any(static label => label is { IsActive: true, Text: "Time is up" }));
    }

    [Fact]
    public void ACheckerThatLandsBeforeTheServerAnswersKeepsNobodyAtTheTable()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed: 1);
        var room = Join(driver, seed: 1);
        var checker = PlayToAMove(driver);
        // Set only now, so that just the answer to this move is late: 1 s, while the player quits
        // after about .2 s.
        room.Delay = 1;
        driver.Click(checker);
        driver.Press(Key.Escape);
        driver.Run(.2);
        driver.Click(driver.Stage.Root.FindAll<Button>().Last(static button => button is { IsActive: true, Text: "QUIT" }));
        // Makes sure that the checker was still in the air when he left, which is the case in
        // question.
        Assert.True(driver.Stage.Root.Find<GameBoard>()!.isTokenMoving);
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Over, atMost: 5), "The answer is never read.");
        Assert.False(driver.Stage.Root.Find<GameBoard>()!.actions.redoButton.Interactable);
        driver.AssertNoErrors();
    }

    /// <summary>Whoever still looks for his best move hears at once that he has won, and plays no more.</summary>
    [Fact]
    public void AnOpponentWhoGivesUpInterruptsTheChoiceOfAMove()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed: 1);
        var room = Join(driver, seed: 1);
        var checker = PlayToAMove(driver);
        // The room ends the game at once in favour of the player's own seat, with no move before
        // it.
        room.Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = room.Game.GetGameEnd(GameManager.I.gameData!.GetSelfIndex()) });
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Over, atMost: 1));
        // The checker could be moved a moment ago; now the click must do nothing.
        driver.Click(checker);
        Assert.False(driver.Stage.Root.Find<GameBoard>()!.isTokenMoving);
        Assert.True(driver.RunUntil(() => driver.Stage.Root.Find<GameEndScreen>()!.Active, atMost: 3), "He is not told.");
        driver.AssertNoErrors();
    }

    /// <summary>Goes on until the player has a choice. Returns a checker that he can move.</summary>
    private static TokenHandler PlayToAMove(StageDriver driver)
    {
        // Looks before it clicks, so the checker that it returns is still untouched.
        while (true)
        {
            var step = TablePerson.NextStep(driver.Stage.Scenes.Active!);
            if (step is TokenHandler checker)
                return checker;
            Assert.True(driver.Stage.Time < 60, "The player has no move.");
            if (step != null)
                driver.Click(step);
            driver.Run(.3);
        }
    }

    /// <summary>
    /// The room is created before Init, so that it is there when the client starts the game.
    /// </summary>
    private static TestRoom Join(StageDriver driver, int seed, double pace = 1)
    {
        var room = new TestRoom(driver.Stage, seed) { Pace = pace };
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.MatchMaking,
            isRemoteGame = true,
            showMatchingScreen = false,
        });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active), "no game began");
        return room;
    }
}
