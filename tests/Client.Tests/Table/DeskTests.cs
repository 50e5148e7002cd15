/*
 * Plays on a complete GameScene through simulated pointer and keys, and checks that moves, dice,
 * clocks, dialogs, chat and layout hold when the window changes its shape, the language changes or
 * the opponent's standing does. The constructor shows the scene once per test case; Begin then
 * sets a position on its board, Drag resizes the window, and the driver's Run and Frame let time
 * pass before anything is asserted. Places are numbered from a player's own side and turned into
 * points by the helpers at the end. Game state is read through the GameManager singleton, so tests
 * may change it directly, but must do so before the call that is to make use of it.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>The whole table, in windows of every shape.</summary>
public sealed class DeskTests : IDisposable
{
    /// <summary>
    /// Widths shown beside the page, as Drag takes them. At 0 nothing shows but the page itself,
    /// and the board is not enlarged.
    /// </summary>
    private const float Narrow = 0, Least = 310, Wide = 690;

    private readonly DataFolder folder = new();
    private readonly StageDriver driver = new(Catalog.From(typeof(GameScene).Assembly), side: Wide);
    private readonly GameScene scene = new();
    private readonly GameBoard board;

    public DeskTests()
    {
        // Set before the scene is shown, so that whatever reads the launch data from then on finds
        // the temporary folder.
        Launch.Current = new Launch { DataFolder = folder.Path };
        driver.Stage.Scenes.Show(scene, "GameScene");
        driver.Frame();
        board = scene.Find<GameBoard>()!;
    }

    /// <summary>
    /// Looked up at each use, so it is the data the manager holds at that moment and not what it
    /// held when the test began.
    /// </summary>
    private static GameData Game => GameManager.I.gameData!;

    private StageInput Input => driver.Stage.Input;

    public void Dispose()
    {
        // The stage goes first, so that the folder is not removed while the scene still stands.
        driver.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(Narrow)]
    [InlineData(Least)]
    [InlineData(Wide)]
    public void CheckersAreTakenWhereTheyShow(float side)
    {
        Drag(side);
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        // The drag uses the five, 13 to 8, and the click on 6 the three that is left, 6 to 3. So 8
        // ends with two checkers and 3 with one.
        driver.Drag(MiddleOf(Top(13)), MiddleOf(Point(8)));
        driver.Run(1);
        driver.Click(Top(6));
        driver.Run(1);
        board.AssertShowsGame();
        Assert.Equal((2, 1), (Stack(8).Count, Stack(3).Count));
        // The board is drawn larger than its own size just when there is room beside the page.
        Assert.Equal(side > 0, board.Scale.X > 1);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void AllThatWasBegunGoesOnWhenTheWindowGetsAnotherShape()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);

        // Half a move: one checker has gone, the next one is in the air.
        driver.Drag(MiddleOf(Top(13)), MiddleOf(Point(8)));
        driver.Run(1);
        driver.Click(Top(8));
        // One frame is enough to start the move with the three, 8 to 5, but not to end it, so the
        // resize comes while the checker is under way.
        driver.Frame();
        Assert.True(board.isTokenMoving);
        Drag(Narrow);
        driver.Run(1);
        board.AssertShowsGame();
        Assert.True(board.actions.doneButton.Interactable);

        // What was played can still be taken back.
        driver.Click(board.actions.redoButton);
        driver.Run(1);
        board.AssertShowsGame();
        // Two moves were played and one is taken back, which leaves 13 to 8 played and the three
        // free again.
        Assert.Single(Game.previousMovesData);

        // A checker in the hand returns to its point, wherever the hand is now, and can be taken again.
        var held = Top(13);
        Input.PointerDown(MiddleOf(held));
        Input.PointerMoved(MiddleOf(Point(10)));
        driver.Run(.2);
        // A checker in the hand is out of its point's list, so stacks must not be counted while
        // one is held.
        Assert.DoesNotContain(held, held.currentPointHandler!.tokens);
        Drag(Wide);
        Input.PointerMoved(MiddleOf(Point(10)));
        // The resize has ended the drag. Letting go over 10, though the three would allow that
        // move, must play nothing, and the count of moves stays at one.
        Input.PointerUp(MiddleOf(Point(10)));
        driver.Run(1);
        board.AssertShowsGame();
        Assert.Single(Game.previousMovesData);
        driver.Drag(MiddleOf(Top(13)), MiddleOf(Point(10)));
        driver.Run(1);
        board.AssertShowsGame();
        Assert.Single(Stack(10));
        Assert.Empty(driver.Problems);
    }

    /// <summary>A narrow window has the meter elsewhere, and far less room beside it.</summary>
    [Fact]
    public void AnExplanationFollowsWhatItExplainsToAnotherPlace()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        board.SetProbabilityMeter(new() { WinRate = .5f, MaxTooltipShows = 3 });
        driver.Run(1);
        foreach (var side in new[] { Narrow, Wide, Least })
        {
            Drag(side);
            var tip = board.probabilityMeter.Find<Tip>()!;
            Assert.True(tip.Active);
            // The page's middle is at 320 and the window reaches 320 + side to either hand of it.
            // With side 0, a tip 200 wide may thus have its middle at most 220 away, or it would
            // stick out of the window.
            Assert.InRange(MathF.Abs(MiddleOf(tip).X - 320), 0, 320 + side - tip.Width / 2);
        }
    }

    [Fact]
    public void DiceGoOnRollingAndClocksGoOnRunning()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        var panel = board.GetPlayerHandler(0);
        var clock = panel.normalTurnTimer.timeCheck;
        Game.isFirstRoll = false;
        panel.RollDice([6, 2], useTestNums: false);
        driver.Run(.2);
        Drag(Narrow);
        driver.Run(.2);
        Drag(Wide);
        Assert.True(panel.IsRollAnimationRunning());
        driver.Run(1);
        Assert.Equal([6, 2], panel.Dices.Select(static die => die.GetEndNum()));
        // The three runs since the clock was read make 1.4 seconds, and the two resizes add a
        // frame each. A clock that stood still during a resize's run, or ran twice, would miss
        // this range.
        Assert.InRange(panel.normalTurnTimer.timeCheck, clock - 1.6f, clock - 1.2f);
    }

    [Fact]
    public void AnOfferedDoubleStaysOpenAndKeepsItsAnswer()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        (Game.nextDoubleBet, Game.doubleOfferTime, Game.doubleOfferTimeLeft) = (400, 15, 12);
        // The data is not marked as confirmed, which is what keeps the offer open against the keys
        // and clicks below. The double that is marked so closes on the same kind of input.
        ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData());
        driver.Run(1);
        var accept = Shown<Button>("ACCEPT");
        foreach (var side in new[] { Narrow, Wide })
        {
            Drag(side);
            // Neither a key nor a click beside it answers, and nothing below it can be pressed.
            foreach (var key in new[] { Key.Enter, Key.Space, Key.Escape })
                driver.Press(key);
            driver.Click(board.actions.redoButton);
            driver.Click(MiddleOf(Top(13)));
            Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.DoublingOffer));
            Assert.True(accept is { IsActive: true, Interactable: true });
            Assert.True(Input.IsWithinReach(accept));
            Assert.Equal(2, Stack(13).Count);
        }
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void TheTalkStaysOpenBesideTheBoardWithTheTypedWords()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        // The tests that press the Chat, Emojis or Menu button send this event first.
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        driver.Click(scene.Find<IconButton>("Chat")!);
        driver.Run(.5);
        var field = scene.Find<TextField>()!;
        driver.Type("That is what ");
        Drag(Narrow);
        driver.Type("they all");
        Drag(Wide);
        driver.Type(" say");
        // The same field object is read after two resizes, so it must have kept its focus as well
        // as its text: the typing goes on without another click.
        Assert.Equal("That is what they all say", field.Text);

        // One plays on, and the words wait.
        driver.Click(Top(13, seat: 1));
        driver.Run(1);
        Assert.Single(Game.previousMovesData);
        Assert.True(field.IsActive);
        // Escape puts the talk away but keeps the unsent words, which are there again when it is
        // reopened.
        driver.Press(Key.Escape);
        driver.Run(.5);
        Assert.False(field.IsActive);
        Assert.Equal("That is what they all say", field.Text);

        driver.Click(scene.Find<IconButton>("Chat")!);
        driver.Run(.5);
        driver.Press(Key.Enter);
        // In a wide window sending empties the field and leaves it open, unlike in a narrow one,
        // where the focus is gone afterwards.
        Assert.Equal(("", true), (field.Text, field.IsActive));
        Assert.Equal("That is what they all say", GameManager.I.ChatLines[0].Message);

        // With nothing to say the key is meant for the table, but not if it only comes twice.
        var steps = 0;
        // Forced on, since one of the two moves is still to be played. The counter then tells
        // whether Enter has reached the button.
        board.actions.doneButton.Interactable = true;
        board.actions.doneButton.Clicked += () => steps++;
        driver.Press(Key.Enter);
        Assert.Equal(0, steps);
        // The Enter right after the sent line did nothing, and after this pause the same key
        // presses the button.
        driver.Run(1.2);
        driver.Press(Key.Enter);
        Assert.Equal(1, steps);
    }

    /// <summary>In a narrow window the talk closes with each line, and hands are faster than eyes.</summary>
    [Fact]
    public void WhoeverWritesASecondLineEndsNoTurnByItsSpaces()
    {
        Drag(Narrow);
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        var steps = 0;
        board.actions.doneButton.Interactable = true;
        board.actions.doneButton.Clicked += () => steps++;
        driver.Click(scene.Find<IconButton>("Chat")!);
        driver.Run(.5);
        driver.Type("Hello there");
        driver.Press(Key.Enter);
        driver.Run(.5);
        Assert.Null(Input.Focus);
        // Half a second after the line was sent Enter must not yet end the turn, nor may Space or
        // Enter among keys that follow each other by a fifth of a second.
        foreach (var key in new[] { Key.Enter, Key.Unknown, Key.A, Key.Space, Key.Unknown, Key.Enter })
        {
            driver.Press(key);
            driver.Run(.2);
        }
        driver.Run(1);
        // A full second has gone by, but this single key starts the pause anew, so the Space that
        // follows it by .2 seconds is still taken for typing. A second later Space counts again.
        driver.Press(Key.Unknown, KeyModifiers.Shift); // "I think"
        driver.Run(.2);
        driver.Press(Key.Space);
        Assert.Equal(0, steps);
        driver.Run(1);
        driver.Press(Key.Space);
        Assert.Equal(1, steps);
    }

    /// <summary>
    /// Ten words are offered when there is room, six when a meter and the notice of an absent
    /// player take some of it.
    /// </summary>
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 6)]
    public void ReadyWordsFitBetweenThePlayersInEveryLanguage(bool isTight, int offered)
    {
        Drag(Least);
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        driver.Click(scene.Find<IconButton>("Emojis")!);
        if (isTight)
        {
            scene.Find<MeterRow>()!.Children.Add(new Meter("events/icons/dice", static _ => new(0, 5, Reward: 1)));
            board.GetPlayerHandler(0).ShowAway(true);
        }
        foreach (var language in Enum.GetValues<Lang>())
        {
            LocaleManager.I.UpdateCurrLang(language.Code());
            driver.Run(1);
            // The button is found by its key HELLO, which stays the same in each language; the
            // translated words are in its Locale.
            Button[] words = [.. Shown<Button>("HELLO").Parent!.FindAll<Button>().Where(static button => button.IsActive)];
            Assert.Equal(offered, words.Length);
            Assert.All(words, button => Assert.True(button.Find<Locale>()!.Height < button.Height - 4, $"{language}: {button.Find<Locale>()!.Text}"));
            // The lower edge of the last button has to end at least 24 above the other player's
            // dpContainer.
            Assert.True(words[^1].ToStage(words[^1].Size).Y < board.GetPlayerHandler(1).dpContainer.ToStage(default).Y - 24);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverReachesForSomethingElseHasThoughtBetterOfHisDouble(bool byKey)
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        (Game.nextDoubleBet, Game.doubleOfferTime, Game.doubleOfferTimeLeft) = (400, 15, 12);
        // Marked as confirmed, so Escape or a click on the done button withdraws from it.
        ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData { confirmed = true });
        driver.Run(1);
        if (byKey)
            driver.Press(Key.Escape);
        else
            driver.Click(board.actions.doneButton);
        driver.Run(.5);
        Assert.False(ModalManager.I.IsModalOpen());
    }

    [Fact]
    public void WhoCannotEnterIsNotAskedToRollWhenTheLineComesBack()
    {
        // The opponent holds the six points of his home with two checkers each, so no roll brings
        // the checker in from the bar, and asking for one would be pointless.
        Begin([Place.Bar, 13], [6, 6, 5, 5, 4, 4, 3, 3, 2, 2, 1, 1], [5, 3], seat: 1);
        Game.GetPlayer(1)!.playerState = PlayerState.DiceRoll;
        board.ReStartTurn(1);
        Assert.False(board.GetPlayerHandler(1).RollButton.Active);
    }

    /// <summary>Over the next dice it would be wrong, and nobody wants to read it who is to roll.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsSaidOfATurnIsGoneWithTheNextDiceAndNothingElseIs(bool isToRoll)
    {
        // Here it is the opponent who stands on the bar before six closed points. The switch of
        // turns therefore comes with a message about him.
        Begin([6, 6, 5, 5, 4, 4, 3, 3, 2, 2, 1, 1], [Place.Bar, 13], [5, 3], seat: 1);
        board.SwitchTurn(0, 1);
        driver.Run(1);
        Assert.True(IsToldSomething());
        GoOn();
        Assert.False(IsToldSomething());
        // A message that has nothing to do with the turn must outlast the same step that removed
        // the first one.
        ModalManager.I.OpenFloatMessage("COPIED");
        GoOn();
        Assert.True(IsToldSomething());

        void GoOn()
        {
            if (isToRoll)
                board.GetPlayerHandler(1).StartTurn(30, 30, enableDice: true, firstRoll: false);
            else
                board.GetPlayerHandler(1).RollDice([5, 3], useTestNums: false);
        }

        static bool IsToldSomething() => ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage);
    }

    [Fact]
    public void AFriendsLineStandsBesideTheBoard()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        FriendsManager.I.AddGameBuddy(new() { gameCode = "ANN", name = "Ann" });
        ModalManager.I.OpenModal(ModalNames.LobbyChatSlider, new EventLobbyChatSliderData(new() { gameCode = "ANN", message = "Hello" }));
        driver.Run(1);
        var line = driver.Stage.Root.Find<LobbyChatSlider>()!.Find<Row>()!;
        // The line is centred on the panel of player 0, with half a unit allowed for rounding.
        Assert.Equal(MiddleOf(board.GetPlayerHandler(0)).X, MiddleOf(line).X, .5f);
    }

    /// <summary>The panel has a foot only for what stands in it.</summary>
    [Fact]
    public void AnOpponentWhoHasBecomeABuddyIsNotAskedAnyMore()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        Game.GetPlayer(0)!.gameCode = "ANN";
        var panel = board.GetPlayerHandler(0);
        // The panel was set up before the player had a code, so it is initialized again to take it
        // in.
        panel.Initialize(Game.GetPlayer(0)!);
        driver.Run(.1);
        var (button, height) = (panel.Find<IconButton>("AddBuddy")!, panel.Children[0].Height);
        Assert.True(button.IsActive);
        FriendsManager.I.AddGameBuddy(new() { gameCode = "ANN", name = "Ann" });
        // The panel learns of the new buddy by this event, so the buddy has to be added before it
        // is sent.
        EventManager.I.TriggerEvent(EventType.BuddyUpdate);
        driver.Run(.1);
        Assert.True(panel.Children[0].Height < height);
        Assert.Null(panel.Find<IconButton>("AddBuddy"));
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void AnOpponentWhoIsBlockedDuringTheGameIsAskedOnlyOnceForgiven()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        Game.GetPlayer(0)!.gameCode = "ANN";
        var panel = board.GetPlayerHandler(0);
        panel.Initialize(Game.GetPlayer(0)!);
        driver.Run(.1);
        var button = panel.Find<IconButton>("AddBuddy")!;
        var user = UserManager.I.userData = new(new() { buddyLimit = 50 });
        user.blockedUsers.Add("ANN");
        EventManager.I.TriggerEvent(EventType.UserMarkedBlock, "ANN");
        Assert.True(button.LooksOff);
        // The button looks off but can still be pressed; it then says why instead of asking the
        // opponent.
        button.Press();
        driver.Run(.1);
        Assert.Contains(driver.Stage.Root.FindAll<Label>(), static label => label.IsActive && label.Text == LocaleManager.I.GetLocaleString("PLAYER_IS_BLOCKED"));
        user.blockedUsers.Clear();
        EventManager.I.TriggerEvent(EventType.UserMarkedUnBlock, "ANN");
        Assert.False(button.LooksOff);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhoeverComesToWatchDuringADoubleSeesWhoHasToAnswer(int sender)
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        GameManager.I.gameConfiguration!.isSpectator = true;
        (Game.activeIndex, Game.nextDoubleBet, Game.doubleOfferTime, Game.doubleOfferTimeLeft) = (sender, 400, 15, 12);
        // Starts the sender's turn first, so that the stopped timer at the end is the work of
        // ResumeDouble.
        board.GetPlayerHandler(sender).StartTurn(30, 30, enableDice: false, firstRoll: false);
        board.ResumeDouble(self: false);
        driver.Run(1);
        // The one who has to answer is the other player: with sender 0 the label names Player 1.
        Assert.Contains(driver.Stage.Root.FindAll<Locale>(), label => label.IsActive && label.Text == $"Waiting for Player {1 - sender} to answer");
        Assert.False(board.GetPlayerHandler(sender).IsTimerRunning());
    }

    [Theory]
    [InlineData("Menu")]
    [InlineData("Chat")]
    [InlineData("Emojis")]
    public void ADoubleClickOpensWhatOneClickWouldClose(string name)
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        var button = scene.Find<IconButton>(name)!;
        driver.Click(button);
        driver.Run(.15);
        // The second click, .15 seconds after the first, must not undo it, so the pair opens as
        // one click would. After a second's pause another pair closes in the same way.
        driver.Click(button);
        driver.Run(1);
        Assert.True(button.IsLit);
        driver.Click(button);
        driver.Run(.15);
        driver.Click(button);
        driver.Run(1);
        Assert.False(button.IsLit);
    }

    [Fact]
    public void EscapeClosesTheMenuBeforeItAsksWhetherToLeave()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        driver.Click(scene.Find<IconButton>("Menu")!);
        driver.Run(.5);
        var hud = scene.Find<GameHud>()!;
        Assert.True(hud.isMenuOpen);
        driver.Press(Key.Escape);
        driver.Run(.5);
        // The first Escape has closed the menu and opened no dialog; just the second one does
        // that.
        Assert.False(hud.isMenuOpen || ModalManager.I.IsModalOpen());
        driver.Press(Key.Escape);
        Assert.True(ModalManager.I.IsModalOpen());
    }

    [Fact]
    public void TheKeyOfASmallButtonIsNamedInOneLineUntilItIsPressed()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        var chat = scene.Find<IconButton>("Chat")!;
        driver.Click(chat);
        // The click has left the pointer on the button. It is moved away and back so that it
        // enters anew.
        Input.PointerMoved(MiddleOf(board));
        Input.PointerMoved(MiddleOf(chat));
        driver.Run(1);
        var words = Assert.Single(chat.FindAll<Tip>()).Find<Locale>()!;
        // Wider than the button yet less high than it means that the words stand in one line and
        // are not wrapped to the button's width.
        Assert.True(words.Width > chat.Width && words.Height < chat.Height, $"{words.Size}");
        driver.Press(Key.Escape);
        driver.Run(1);
        Assert.Empty(chat.FindAll<Tip>());
    }

    /// <summary>Whoever comes to watch finds a stake that was doubled before he came.</summary>
    [Theory]
    [InlineData(Narrow)]
    [InlineData(Wide)]
    public void ThePotIsThatOfTheGameOnTheBoard(float side)
    {
        Drag(side);
        Begin([13, 13, 8, 6], [24, 24], [5, 3], seat: 1);
        var config = GameManager.I.gameConfiguration!;
        (config.gameMode, config.roomCost, Game.betPool) = (GameMode.Public, 1000, 4000);
        board.Initialize();
        driver.Run(.5);
        Assert.Contains(board.Stake!.FindAll<Label>(), label => label.IsActive && label.Text == NumberFormatter.ToSimpleK(config.GetWinAmount(4000, WinType.Normal)));
        Assert.Equal(1, board.Stake!.Alpha);
    }

    [Fact]
    public void KeysPressWhatShowsOnceAndTakeMovesBack()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        // No move has been played yet, so Enter must not end the turn.
        driver.Press(Key.Enter);
        Assert.Equal(0, Game.activeIndex);
        driver.Click(Top(13));
        driver.Run(1);
        driver.Press(Key.Z, KeyModifiers.Control);
        driver.Run(1);
        Assert.Equal(2, Stack(13).Count);

        driver.Click(Top(13));
        driver.Run(1);
        driver.Click(Top(13));
        driver.Run(1);
        var turns = 0;
        board.actions.doneButton.Clicked += () => turns++;
        Input.KeyDown(Key.Space);
        // Space is held for 40 times .05, that is two seconds, and repeats all the while. It may
        // end the turn once, and must not press whatever shows after that.
        for (var i = 0; i < 40; i++)
        {
            driver.Run(.05);
            Input.KeyDown(Key.Space, repeats: true);
        }
        Assert.Equal((1, 1), (turns, Game.activeIndex));
    }

    /// <summary>The button that had the focus lies under another one by then.</summary>
    [Fact]
    public void WhoeverEndsHisTurnByTabAndEnterRollsWithTheNextEnter()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        for (var i = 0; i < 2; i++)
        {
            driver.Click(Top(13));
            driver.Run(1);
        }
        // Both dice have been played by now. The loop ends when the focus reaches the done button,
        // and a press of Enter there hands over the turn.
        while (Input.Focus != board.actions.doneButton)
            driver.Press(Key.Tab);
        driver.Press(Key.Enter);
        Assert.Equal(1, Game.activeIndex);
        var rolls = 0;
        ((Button)board.GetPlayerHandler(0).RollButton).Clicked += () => rolls++;
        // Shown by hand while the focus was last on the done button. Enter must go to this button
        // and not to the one that was focused.
        board.GetPlayerHandler(0).ToggleRollButton(show: true);
        driver.Frame();
        driver.Press(Key.Enter);
        Assert.Equal(1, rolls);
    }

    [Fact]
    public void InLanguagesFromTheRightTheColumnChangesItsSideAndTheBoardStaysAsItIs()
    {
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        Assert.True(MiddleOf(board.actions.doneButton).X > MiddleOf(board).X);
        LocaleManager.I.UpdateCurrLang("AR");
        driver.Run(.5);
        Assert.True(MiddleOf(board.actions.doneButton).X < MiddleOf(board).X);
        // Point 1 stays to the right of point 12, as in other languages: the column is mirrored,
        // the board is not.
        Assert.True(MiddleOf(Point(1)).X > MiddleOf(Point(12)).X);
        driver.Click(Top(13));
        driver.Run(1);
        board.AssertShowsGame();
        Assert.Single(Game.previousMovesData);
    }

    /// <summary>In the narrowest column, and in those where its words become larger.</summary>
    [Theory]
    [InlineData(Least)]
    [InlineData(462)]
    [InlineData(482)]
    public void WhatStandsBesideAPlayersClockLeavesItFreeInEveryLanguage(float side)
    {
        Drag(side);
        Begin([13, 13, 8, 6], [24, 24], [5, 3]);
        var panel = board.GetPlayerHandler(0);
        // Started so that the penalty words stand beside the clock and their place can be
        // measured.
        panel.penaltyTimer.StartTimer(30, 60, 0);
        foreach (var language in ConfigManager.I.GetConfig<LanguageConfig>().languages!)
        {
            LocaleManager.I.UpdateCurrLang(language.code!);
            driver.Run(.1);
            var (words, clock) = (panel.penaltyTimer, panel.normalTurnTimer.selfImage);
            // The distance of the two middles less half of both widths is the gap between them.
            // Middles 100 apart with widths 80 and 60 leave 30; below zero they overlap. The
            // absolute value makes it hold on whichever side the words stand.
            var apart = Math.Abs(MiddleOf(words).X - MiddleOf(clock).X) - (words.Width + clock.Width) / 2;
            Assert.True(apart >= 0, $"{language.code}: {apart}");
        }
    }

    /// <summary>Somebody draws the window's edge: so much shows beside a page 640 wide.</summary>
    private void Drag(float side)
    {
        driver.Stage.Resize(640, 1136, 1, side);
        // The new size is laid out in this frame, so positions can be read right after the call.
        driver.Frame();
    }

    /// <summary>
    /// Puts the position on the scene's existing board instead of making a new one, and waits two
    /// seconds before checking that the board shows it. The places in own are counted from the side
    /// of the given seat.
    /// </summary>
    private void Begin(int[] own, int[] opponent, int[] dice, int seat = 0)
    {
        SampleBoard.Make(own, opponent, dice, seat, board);
        driver.Run(2);
        board.AssertShowsGame();
    }

    private static Vector2 MiddleOf(Node node) => StageDriver.MiddleOf(node);

    /// <summary>
    /// Turns a place as the player in that seat counts it into the board's point. A test played
    /// from seat 1 has to pass the seat, or it gets the point that seat 0 calls by that number.
    /// </summary>
    private PointHandler Point(int place, int seat = 0) => board.GetPointHandler(Place.ToPoint(seat, place))!;

    /// <summary>
    /// Counts from seat 0 and gives the point's own list, not a copy, so it must not be changed
    /// here.
    /// </summary>
    private List<TokenHandler> Stack(int place) => Point(place).tokens;

    /// <summary>
    /// The last in the list is the uppermost checker, the one that can be taken. An empty point
    /// makes this throw.
    /// </summary>
    private TokenHandler Top(int place, int seat = 0) => Point(place, seat).tokens[^1];

    /// <summary>
    /// Skips buttons that are not active and throws if none is left with this text.
    /// </summary>
    private T Shown<T>(string text) where T : Button => driver.Stage.Root.FindAll<T>().First(button => button.IsActive && button.Text == text);
}
