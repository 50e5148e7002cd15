/*
 * Tests what the player's own panel and buttons do in a remote game: rolling, doubling, buying
 * other dice, gems and clocks. A test sets up the user where it matters, creates a TestRoom, and
 * only then calls Join, which starts the game and waits until it is active. PlayTo clicks through
 * the game until the next step is the one the test wants, and PlayToAChoice uses it to reach a
 * free choice of checkers. From there the test delays or cuts the room's line, or lets it send a
 * message, and looks at the dice and timers. Board and the game data come from the shared
 * GameManager, so they are of use only after Join.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Games on a server, at the real table.</summary>
public class PanelOnlineTests
{
    /// <summary>Experience enough for every feature, other dice for a price among them.</summary>
    private const int HighLevel = 1_000_000;

    /// <summary>This user could buy other dice, does not, and wants to be spared the roll button. No turn may wait for either.</summary>
    [Fact]
    public void TurnsRollByThemselvesAndGoOnWithTheFirstDice()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 2);
        UserManager.I.userData = new UserData { autoRoll = true, xp = HighLevel };
        var room = new TestRoom(driver.Stage, 2);
        Join(driver);
        // Nobody rolls for a player who could also double.
        GameManager.I.gameData!.isUserGoldZero = true;
        while (GameManager.I.gameState != GameState.Over)
        {
            Assert.True(driver.Stage.Time < 3000, $"the game stands still after {string.Join(' ', room.Heard.TakeLast(9))}");
            // Clicks everything except the roll button. The game can reach its end only if the
            // dice roll without it.
            if (NextStep(driver) is { } step and not Button { Text: "ROLL" })
                driver.Click(step);
            driver.Run(.25);
        }
        // Compared as text, so that a failure shows the refusals themselves.
        Assert.Equal("", string.Join('\n', room.Refusals));
    }

    /// <summary>Until then the player could have doubled, so the button was left to him.</summary>
    [Fact]
    public void OnceADoubleIsAcceptedTheDiceRollByThemselves()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 2);
        UserManager.I.userData = new UserData { autoRoll = true };
        var room = new TestRoom(driver.Stage, 2) { NextDoubleBet = 1000 };
        Join(driver);
        // Join sets no stake, so it is filled in here, before the test looks for a chance to
        // double.
        GameManager.I.gameConfiguration!.roomCost = 250;
        // Stops where the player may both roll and double: the doubling button is there and does
        // not look off.
        PlayTo(driver, static step => step is Button { Text: "ROLL" } && Board.actions.doublingButton is { IsActive: true, LooksOff: false });
        driver.Run(2);
        // After 2 s the step is still a button, so automatic rolling has held back while a double
        // is possible.
        Assert.IsType<Button>(NextStep(driver));
        // With two seats, 1 minus the player's index is the opponent: 1 for 0, and 0 for 1.
        room.Send(GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new() { accepted = true, senderIndex = 1 - GameManager.I.gameData!.selfIndex } });
        // A checker as the next step means that the dice have rolled, though nobody clicked.
        Assert.True(driver.RunUntil(() => NextStep(driver) is TokenHandler, 5));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]   // and only who lacks some hears so
    public void TheGemsAtTheTableLeadToMoreOfThem(bool tellsOfShortage, bool besideMeters)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 2);
        var record = new UserPayload { xp = HighLevel, gems = 1200, experimentData = new() { [Experiment.LowGemPopup] = tellsOfShortage ? 1 : 0 } };
        // Goes in as a message from the server, so that the experiment takes the same way into the
        // client as in a real session.
        UserManager.I.OnMessage(new UserPayloadMessage { PayloadURI = UserPayloadURI.UserGet, Payload = record });
        // Nobody uses the room afterwards, but Join needs one to begin a game.
        _ = new TestRoom(driver.Stage, 2);
        Join(driver);
        // Two more meters fill the row, and the gems must still take the click.
        if (besideMeters)
            driver.Stage.Root.Find<MeterRow>()!.Children.Add([new Meter("events/icons/dice", static _ => new(0, 5, Reward: 1)), new Meter("events/icons/dice", static _ => new(0, 5, Reward: 1))]);
        driver.Run(.1);
        driver.Click(Board.GetPlayerHandler(GameManager.I.gameData!.selfIndex).Find<Node>("Gems")!);
        // With 1200 gems the store opens even for those who would be told of a shortage.
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.StoreModal));
    }

    [Theory]
    [InlineData(.05)]
    [InlineData(2)]
    public void OtherDiceRollWhenTheOldOnesAreGoneUntilTheNewOnesAreKnown(double answerAfter)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 3);
        UserManager.I.userData = new UserData { xp = HighLevel };
        var room = new TestRoom(driver.Stage, 3);
        Join(driver);
        PlayToAChoice(driver, room);

        // Set only after the choice is reached, so that the play before it is not slowed.
        room.Delay = answerAfter;
        driver.Click(Board.actions.undoHandler);
        // Forgets the sounds of earlier rolls, which would otherwise end the wait at once.
        driver.Heard.Clear();
        var asked = driver.Stage.Time;
        Assert.True(driver.RunUntil(() => driver.Heard.Contains(AudioClipNames.diceRoll), 5));
        // The roll starts about .8 s after the click for both delays. With an answer after 2 s,
        // the dice thus roll more than a second before their values are known.
        Assert.Equal(.8, driver.Stage.Time - asked, .1);
        // Long enough for the answer and for the dice to come to rest: 3 s when the answer takes
        // 2.
        driver.Run(1 + answerAfter);
        var game = GameManager.I.gameData!;
        // The dice must stop at what the room has dealt, not at anything the client showed in
        // between.
        Assert.Equal(room.Game.GetPlayer(game.selfIndex)!.lastRolls.Take(2), Board.GetPlayerHandler(game.selfIndex).Dices.Select(die => die.rollEndNum));
        Assert.IsType<TokenHandler>(NextStep(driver));
        // A late answer is simply awaited; the client does not ask for the whole state.
        Assert.DoesNotContain(GamePayloadURI.RoomCheck, room.Heard);
    }

    /// <summary>Each roll that is sold in a turn costs more than the last.</summary>
    [Fact]
    public void WhoeverGoesOnClickingBuysNoOtherDiceAtANewPrice()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 3);
        UserManager.I.userData = new UserData { xp = HighLevel };
        var room = new TestRoom(driver.Stage, 3);
        Join(driver);
        PlayToAChoice(driver, room);
        var sale = Board.actions.undoHandler;
        // The pointer already rests on the button when the price changes, as it does for someone
        // who keeps clicking.
        driver.Stage.Input.PointerMoved(StageDriver.MiddleOf(sale));
        driver.Run(1);

        // Offers the dice again for 2 more, as after a sale.
        sale.EnableForTime(sale.undoCharge + 2, 10, showRerollNudge: false);
        driver.Run(.2);
        driver.Click(sale);
        // The offer still runs, so the click .2 s after the new price has bought nothing.
        Assert.True(sale.timerRunning);
        driver.Run(1);
        driver.Click(sale);
        // About a second later the same click counts and ends the offer. The pause after a new
        // price therefore lies between these two moments.
        Assert.False(sale.timerRunning);
    }

    /// <summary>Other dice are on offer for some seconds.</summary>
    [Fact]
    public void WhoeverCannotMoveAndWantsNoOtherDicePassesAtOnce()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 4);
        UserManager.I.userData = new UserData { xp = HighLevel };
        var room = new TestRoom(driver.Stage, 4);
        Join(driver);
        // The player has no move, but other dice are still for sale.
        PlayTo(driver, static step => step is Button { Text: "DONE" } && Board.IsUndoActive);

        driver.Click(Board.actions.doneButton);
        driver.Run(1.5);
        // The turn has gone to the opponent after 1.5 s, without waiting for the offer to run out.
        Assert.NotEqual(GameManager.I.gameData!.selfIndex, GameManager.I.gameData.activeIndex);
        // The game has to come round to the player's next roll, which shows that passing early did
        // not upset it.
        PlayTo(driver, static step => step is Button { Text: "ROLL" });
        Assert.Equal("", string.Join('\n', room.Refusals));
    }

    [Fact]
    public void WithoutAnAnswerToOtherDiceTheTableCatchesUpWithTheServer()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 3);
        UserManager.I.userData = new UserData { xp = HighLevel };
        var room = new TestRoom(driver.Stage, 3);
        Join(driver);
        PlayToAChoice(driver, room);

        // Cut before the click, so the request for other dice gets no answer.
        room.IsCut = true;
        driver.Click(Board.actions.undoHandler);
        driver.Run(9);
        // Without values the dice keep rolling, even after 9 s.
        Assert.True(Board.GetPlayerHandler(GameManager.I.gameData!.selfIndex).IsRollAnimationRunning());
        room.IsCut = false;
        Button? tryAgain = null;
        // Keeps the button that it finds, as the test clicks it afterwards. It must also invite a
        // click, not merely exist.
        Assert.True(driver.RunUntil(() => (tryAgain = driver.Stage.Root.FindAll<Button>().FirstOrDefault(static button => button is { Text: "TRY_AGAIN", InvitesClick: true })) != null, 5));
        driver.Run(1);
        driver.Click(tryAgain!);
        // Trying again makes the client ask for the state of the room, and that is the last thing
        // the room has heard.
        Assert.Equal(GamePayloadURI.RoomCheck, room.Heard[^1]);
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 5));
        driver.Run(1);
        Assert.NotNull(NextStep(driver));
    }

    [Theory]
    [InlineData(.3, 1)]
    [InlineData(2, 1)]
    [InlineData(9, 8)]
    public void DiceThatTheServerStillHasToDealAreWaitedFor(double answerAfter, double lookAfter)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 3);
        var room = new TestRoom(driver.Stage, 3);
        Join(driver);
        PlayTo(driver, step => step is Button { Text: "ROLL" });
        var player = GameManager.I.gameData!.GetActivePlayer()!;
        // Without dice known in advance the client has to fetch them from the room when the player
        // rolls.
        player.dices.Clear();

        room.Delay = answerAfter;
        driver.Click(NextStep(driver)!);
        driver.Run(lookAfter);
        // The roll button must not come back in the meantime. In the last case the look comes
        // after 8 s, while the answer takes 9.
        Assert.False(NextStep(driver) is Button { Text: "ROLL" });
        // By now the answer is there in each case: in the last one 18 s have passed since the
        // click.
        driver.Run(answerAfter + 1);
        Assert.Equal(player.lastRolls.Take(2), Board.GetPlayerHandler(player.index).Dices.Select(die => die.rollEndNum));
        Assert.True(NextStep(driver) is TokenHandler);
        // However long the wait, the dice are asked for once.
        Assert.Equal(1, room.Heard.Count(uri => uri == GamePayloadURI.FetchDice));
    }

    [Fact]
    public void DiceThatRolledWhenTheLineBrokeLieStillWhenItIsBack()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 3);
        var room = new TestRoom(driver.Stage, 3);
        Join(driver);
        PlayTo(driver, step => step is Button { Text: "ROLL" });
        // Leaves the client without dice, so that the roll depends on an answer that the cut line
        // cannot bring.
        GameManager.I.gameData!.GetActivePlayer()!.dices.Clear();
        room.IsCut = true;
        driver.Click(NextStep(driver)!);
        driver.Run(2);
        room.IsCut = false;
        GameManager.I.Reconnect();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 5));
        driver.Run(.1);
        // The roll never reached the room, so after the return the player may roll again and no
        // dice spin on.
        Assert.Equal((true, false), (NextStep(driver) is Button { Text: "ROLL" }, Board.GetPlayerHandler(GameManager.I.gameData!.selfIndex).IsRollAnimationRunning()));
    }

    /// <summary>The server has counted on while the player was away.</summary>
    [Theory]
    [InlineData(12, 20, 10, 20)]
    [InlineData(0, 20, 0, 18)]
    public void WhoeverComesBackSeesTheTimeThatHeReallyHas(float turn, float reserve, float turnLater, float reserveLater)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), 3);
        var room = new TestRoom(driver.Stage, 3);
        Join(driver);
        PlayTo(driver, static step => step is Button { Text: "ROLL" });
        // What the room tells the returning client: the seconds left for the turn, and the
        // reserve.
        room.TimeLeft = (turn, reserve);
        GameManager.I.Reconnect();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 5));
        // Two seconds show which clock runs. With 12 s for the turn it falls to 10 and the reserve
        // stays at 20; with none left the reserve falls from 20 to 18.
        driver.Run(2);
        var panel = Board.GetPlayerHandler(GameManager.I.gameData!.selfIndex);
        Assert.Equal(reserveLater, panel.penaltyTimer.stateTime, .2f);
        // Timers that stand still count as 0, so an old value in one of them cannot pass for the
        // turn's time.
        Assert.Equal(turnLater, panel.FindAll<Client.Table.Timer>().Max(static timer => timer.isRunning ? timer.timeCheck : 0), .2f);
    }

    /// <summary>
    /// Null when the player has nothing to do at the moment.
    /// </summary>
    private static Node? NextStep(StageDriver driver) => TablePerson.NextStep(driver.Stage.Scenes.Active!);

    private static GameBoard Board => (GameBoard)GameManager.I.gameBoard!;

    /// <summary>Plays until the user has rolled and may choose among his checkers, in a turn that is not the first.</summary>
    private static void PlayToAChoice(StageDriver driver, TestRoom room)
    {
        var game = GameManager.I.gameData!;
        // The room's list of moves must be empty, so no checker has been moved yet in this turn.
        PlayTo(driver, step => step is TokenHandler && !game.isFirstRoll && room.Game.previousMovesData.Count == 0);
    }

    /// <summary>
    /// Does not click the step that it stops at, which is left to the test. The condition is also
    /// asked when there is no step, so it has to accept null.
    /// </summary>
    private static void PlayTo(StageDriver driver, Predicate<Node?> isThere)
    {
        while (!isThere(NextStep(driver)))
        {
            // The limit counts the stage's time from its start, not from this call.
            Assert.True(driver.Stage.Time < 3000, $"the game stands still, {GameManager.I.gameState}");
            if (NextStep(driver) is { } step)
                driver.Click(step);
            driver.Run(.5);
        }
    }

    /// <summary>
    /// Needs a TestRoom on the same stage beforehand; without one no game begins and the wait of 30
    /// s fails.
    /// </summary>
    private static void Join(StageDriver driver)
    {
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.MatchMaking,
            isRemoteGame = true,
            showMatchingScreen = false,
        });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, 30), "no game began");
    }
}
