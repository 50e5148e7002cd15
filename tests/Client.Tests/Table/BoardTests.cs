/*
 * Plays turns on a board by clicks, drags, keys and passing time, and checks that board and game
 * agree afterwards. A test opens a position, acts through the driver, lets time run for the
 * flights, and then reads the game's moves and calls AssertShowsGame. Where a server matters, the
 * test listens to GameManager's Sending event or passes in the server's messages itself. The two
 * sides count in opposite directions: an opponent's place p lies on the mover's place 25 - p.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Table;

public sealed class BoardTests : AtTheBoard
{
    [Fact]
    public void ATurnPlayedByHandLeavesBoardAndGameEqual()
    {
        // The opponent's 23 is the mover's 25 - 23 = 2, which the die 4 reaches from 6.
        Open([6, 6, 5, 4, 4, 3], [23, 10, 10, 8, 8], [4, 3]);

        // A lone checker stands on the 2-point: hit it by a drag.
        Drag(from: 6, to: 2);
        board.AssertShowsGame();
        Assert.Single(Game.GetBarData(1));
        Assert.Contains(AudioClipNames.tokenKill, driver.Heard);

        // The redo button takes the last move back, so the checker that was hit leaves the bar
        // again.
        driver.Click(board.actions.redoButton);
        driver.Run(2);
        board.AssertShowsGame();
        Assert.Empty(Game.GetBarData(1));

        Drag(from: 6, to: 2);
        // With one die left a tap bears off.
        driver.Click(Checker(3));
        driver.Run(2);
        board.AssertShowsGame();
        // The position has 6 of 15 checkers, so 9 were already off and this is the tenth.
        Assert.Equal(10, Game.GetBearingOffData(0).Count);
        Assert.Contains(AudioClipNames.bearingOff, driver.Heard);

        Assert.True(board.actions.doneButton.Interactable);
        driver.Click(board.actions.doneButton);
        driver.Run(1);
        Assert.Equal(1, Game.activeIndex);
        Assert.False(board.actions.doneButton.Interactable);
        board.AssertShowsGame();
        Assert.Empty(driver.Problems);
    }

    /// <summary>Whoever has thrown a double clicks four times, and does not wait for his checkers.</summary>
    [Fact]
    public void ClicksAreNotLostWhileCheckersFly()
    {
        Open([13, 13, 13, 8, 8, 6], [24, 6], [3, 3, 3, 3]);
        // Measured once, because Checker(13) finds another checker after each move.
        var stack = StageDriver.MiddleOf(Checker(13));
        for (var click = 0; click < 3; click++)
        {
            driver.Click(stack);
            // Clicks a quarter of a second apart count as separate moves, though the checker
            // before is still flying. ADoubleClickMovesOneChecker has the shorter gap.
            driver.Run(.25);
        }
        driver.Run(2);
        board.AssertShowsGame();
        Assert.Equal(3, Game.previousMovesData.Count);
        // What was meant for this turn is not done in another one.
        driver.Click(Checker(8));
        driver.Click(Checker(6));
        driver.Run(2);
        Assert.Equal(4, Game.previousMovesData.Count);
        driver.Click(board.actions.doneButton);
        driver.Run(2);
        Assert.Empty(Game.previousMovesData);
        Assert.Empty(driver.Problems);
    }

    /// <summary>Also where a checker that was hit lands before the one that has hit it.</summary>
    [Theory]
    [InlineData(24)]
    [InlineData(10)]
    public void WhoeverIsDoneNeedNotWaitForHisLastChecker(int opponent)
    {
        Open([13, 13, 8, 6], [opponent, 6], [5, 3]);
        driver.Click(Checker(13));
        // The first click plays the 5 from 13 to 8. The 3 can still be played, so the turn cannot
        // be ended yet.
        Assert.False(board.actions.doneButton.Interactable);
        driver.Run(2);
        driver.Click(Checker(13));
        Assert.True(board.isTokenMoving);
        driver.Click(board.actions.doneButton);
        // The click on done is accepted while the checker flies, but the turn passes only once it
        // has landed: seat 0 is still active with both its moves.
        Assert.Equal((0, 2), (Game.activeIndex, Game.previousMovesData.Count));
        driver.Run(2);
        Assert.Equal(1, Game.activeIndex);
        board.AssertShowsGame();
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void ADoubleClickMovesOneChecker()
    {
        Open([13, 13, 8, 6], [24, 6], [5, 3]);
        var stack = StageDriver.MiddleOf(Checker(13));
        driver.Click(stack);
        // A tenth of a second is short enough for the second click to belong to the first.
        // Otherwise both checkers would leave 13.
        driver.Run(.1);
        driver.Click(stack);
        driver.Run(2);
        Assert.Single(Game.previousMovesData);
    }

    /// <summary>The only checker that can move is chosen already, and its targets are shown.</summary>
    [Theory]
    [InlineData(Place.Bar, 20)]
    [InlineData(13, 8)]
    public void TheOnlyMovableCheckerMovesAtTheFirstClick(int place, int target)
    {
        // The checker on 2 cannot move, as none may be borne off while another is outside the
        // home. The larger die is played: 25 - 5 = 20 from the bar, and 13 - 5 = 8.
        Open([place, 2], [24, 20], [5, 3]);
        Assert.True(Checker(place).isSelected);
        driver.Click(Checker(place));
        driver.Run(.1);
        Assert.Equal(target, Place.OfPoint(0, Assert.Single(Game.previousMovesData).end));
        driver.Run(2);
        board.AssertShowsGame();
        Assert.Empty(driver.Problems);
    }

    /// <summary>Whoever is quicker than the board means the move that it is about to play, and not another one after it.</summary>
    [Fact]
    public void ClicksOnAForcedMovePlayNoOther()
    {
        // With no time watched, the clicks come before the board has played the forced move by
        // itself. Four fives leave three dice after it, so a click too many would show as a second
        // move.
        Open([Place.Bar, 13, 8], [24, 2], [5, 5, 5, 5], watchedFor: 0);
        driver.WaitFor(() => Checker(Place.Bar).isSelected);
        driver.Click(Checker(Place.Bar));
        driver.Click(Checker(Place.Bar));
        driver.Click(Middle(20));
        driver.Run(2);
        Assert.Equal(20, Place.OfPoint(0, Assert.Single(Game.previousMovesData).end));
        board.AssertShowsGame();
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void ACheckerThatWasPutBackMovesAtTheNextClick()
    {
        Open([13, 13, 8, 6], [13, 6], [5, 3]);
        // A move from 13 to 14 goes backwards, so the checker is put back.
        Drag(from: 13, to: 14);
        board.AssertShowsGame();
        driver.Click(Checker(13));
        driver.Run(2);
        board.AssertShowsGame();
        Assert.Equal(8, Place.OfPoint(0, Assert.Single(Game.previousMovesData).end));
    }

    /// <summary>Whoever turns to another window in the middle of a drag has let go of nothing.</summary>
    [Fact]
    public void ACheckerInTheHandGoesHomeWhenTheWindowLosesThePointer()
    {
        Open([13, 13, 8, 6], [13, 6], [5, 3]);
        var input = driver.Stage.Input;
        input.PointerDown(StageDriver.MiddleOf(Checker(13)));
        // The 8 is a legal target for the die 5, so if the cancel counted as letting go, a move
        // would be recorded.
        input.PointerMoved(Middle(8));
        driver.Run(.2);
        input.Cancel();
        driver.Run(2);
        Assert.Empty(Game.previousMovesData);
        board.AssertShowsGame();
        driver.Click(Checker(13));
        Assert.Single(Game.previousMovesData);
    }

    /// <summary>Not after the next move, when he has something else in mind.</summary>
    [Fact]
    public void WhatIsClickedWhileACheckerGoesBackMovesAsSoonAsThatLies()
    {
        Open([13, 13, 8, 6], [13, 6], [5, 3]);
        // No time runs after this drag, so the checker is still on its way back when the next
        // click comes.
        driver.Drag(StageDriver.MiddleOf(Checker(13)), Middle(14));
        driver.Click(Checker(8));
        Assert.True(board.isTokenMoving);
        driver.Run(2);
        // The waiting click plays the larger die, 8 - 5 = 3.
        Assert.Equal(3, Place.OfPoint(0, Assert.Single(Game.previousMovesData).end));
        board.AssertShowsGame();
    }

    /// <summary>The last die had no move for the checker that he had clicked ahead.</summary>
    [Fact]
    public void WhoeverTakesAMoveBackMovesNothingElse()
    {
        // The 5 takes 13 to 8. The 3 then has no move, because the opponent's pairs hold 25 - 20 =
        // 5 and 25 - 22 = 3. Once the move is taken back, 6 to 1 would be open to the 5, so a
        // remembered click on 6 would show as a move.
        Open([13, 6], [20, 20, 22, 22], [5, 3]);
        driver.Click(Checker(13));
        driver.Run(.25);
        driver.Click(Checker(6));
        driver.Run(2);
        Assert.Single(Game.previousMovesData);
        driver.Click(board.actions.redoButton);
        driver.Run(2);
        Assert.Empty(Game.previousMovesData);
        board.AssertShowsGame();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACheckerInTheHandGoesHomeWhenTheTurnEnds(bool letsGoFirst)
    {
        Open([13, 13, 8, 6], [13, 6], [5, 3]);
        var held = Checker(13);
        var input = driver.Stage.Input;
        input.PointerDown(StageDriver.MiddleOf(held));
        input.PointerMoved(Middle(3));
        driver.Run(.2);
        // A held checker has left its point's list, so the board must put it back there when the
        // turn ends.
        Assert.DoesNotContain(held, held.currentPointHandler!.tokens);

        // In this case the checker is no longer held but on its way home when the time runs out.
        if (letsGoFirst)
            input.PointerUp(Middle(13));
        GameManager.I.gameEngine!.TimeUp(0);
        driver.Run(.1);
        // The hand goes on as if it still held the checker. Letting go over 3 must not play
        // anything after the turn.
        input.PointerMoved(Middle(3));
        input.PointerUp(Middle(3));
        driver.Run(2);
        board.AssertShowsGame();
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void NothingCanBeMovedOnceTheTurnHasEnded()
    {
        Open([13, 13, 8, 6], [13, 6], [5, 3]);
        // The turn ends while the checker flies back, and its landing must not make checkers
        // movable or light up targets again.
        driver.Drag(StageDriver.MiddleOf(Checker(13)), Middle(14));
        Assert.True(board.isTokenMoving);
        GameManager.I.gameEngine!.TimeUp(0);
        driver.Run(1);
        Assert.DoesNotContain(board.FindAll<IClickable>(), static thing => thing is TokenHandler { IsMovable: true } or TokenHolder { isHighlighted: true });
    }

    [Fact]
    public void OnTheSecondSeatTheOwnSideIsNearToo()
    {
        Open([24, 13, 8, 6, 3], [24, 13, 8, 6], [5, 3], seat: 1);
        // On seat 1 its own places 1, 2 and 3 are shown by the handlers with index 0, 1 and 2.
        Assert.Equal([0, 1, 2], new[] { 1, 2, 3 }.Select(place => board.GetPointHandler(Place.ToPoint(1, place))!.index));
        Assert.True(Middle(6).Y > Middle(19).Y && Middle(1).X > Middle(6).X);
        Assert.True(board.GetBearingSlotHandler(1).WorldPosition.Y < board.GetBearingSlotHandler(0).WorldPosition.Y);

        Drag(from: 13, to: 8);
        board.AssertShowsGame();
        Assert.Equal(2, Game.GetPointData(1, Place.ToPoint(1, 8))!.Count);
    }

    [Fact]
    public void TapsChooseFirstWhenQuickMovesAreOff()
    {
        // Must be set before the board opens. A tap then only chooses a checker, and a second one
        // names the target.
        GamePrefs.SetBool(Prefs.QuickMove, false);
        Open([24, 13, 8, 8, 8, 6], [13, 6], [5, 3]);

        Assert.Equal(PointerShape.Hand, ShapeOver(board.GetPointHandler(Place.ToPoint(0, 8))!.tokens[0]));
        Assert.Equal(PointerShape.Arrow, ShapeOver(board.GetTokenHandler(1, 0)!));

        // Any checker of a stack stands for the top one; a second tap lets it go again.
        driver.Click(board.GetPointHandler(Place.ToPoint(0, 8))!.tokens[0]);
        Assert.True(Checker(8).isSelected);
        // From 8 the dice 3 and 5 lead to 5 and 3. Targets gives back the distances, not the
        // places.
        Assert.Equal(["3", "5"], Targets(8, 8 - 3, 8 - 5));
        // Long enough that the next tap is not the second of two quick ones, which would move the
        // checker.
        driver.Run(.5);
        driver.Click(Checker(8));
        Assert.False(Checker(8).isSelected);
        Assert.Empty(Targets(8, 8 - 3, 8 - 5));

        driver.Run(.5);
        driver.Click(Checker(13));
        driver.Click(Middle(13 - 3));
        driver.Run(1);
        board.AssertShowsGame();
        Assert.Single(Game.GetPointData(0, Place.ToPoint(0, 10))!);

        // Two quick taps move by the largest die that is left.
        driver.Click(Checker(24));
        driver.Click(Checker(24));
        driver.Run(1);
        board.AssertShowsGame();
        // The 3 was used from 13 to 10, so the 5 is left: 24 - 5 = 19. The opponent's lone checker
        // stands there, 25 - 6 = 19, and is hit.
        Assert.Single(Game.GetPointData(0, Place.ToPoint(0, 19))!);

        PointerShape ShapeOver(Node node)
        {
            driver.Stage.Input.PointerMoved(StageDriver.MiddleOf(node));
            return driver.Stage.Input.Shape;
        }

        string[] Targets(int from, params int[] places) =>
            [.. places.Where(place => board.GetPointHandler(Place.ToPoint(0, place))!.isHighlighted).Select(place => $"{from - place}")];
    }

    [Fact]
    public void FullStacksCloseUpAndStayOnTheirPoint()
    {
        Open([7, 6, 6, 6, 6, 6, 5], [24], [1, 2]);
        var point = board.GetPointHandler(Place.ToPoint(0, 6))!;
        // The distance from the first to the last of five checkers. With a sixth, five gaps must
        // fit where four did.
        var room = Vector2.Distance(point.tokens[0].Spot, point.tokens[^1].Spot);
        Drag(from: 7, to: 6);
        board.AssertShowsGame();
        Assert.Equal(6, point.tokens.Count);
        Assert.Equal(room, Vector2.Distance(point.tokens[0].Spot, point.tokens[^1].Spot), .01f);
    }

    [Fact]
    public void FlightsAllocateNothingAndAStillBoardIsNotDrawn()
    {
        Open([24, 13, 8, 6], [13, 6], [5, 3]);
        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        // Clears what was waiting to be drawn, so that a second later NeedsDraw tells whether the
        // board at rest asks for more.
        Draw();
        driver.Run(1);
        Assert.False(driver.Stage.NeedsDraw);

        driver.Click(Checker(24));
        // The first frames of a flight may still allocate, so they are not counted.
        Fly(3);
        var quietFrames = 0;
        for (var i = 0; i < 8; i++)
        {
            // Counts this thread's bytes only, so frames and drawing have to run on the test's own
            // thread.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Fly(1);
            quietFrames += GC.GetAllocatedBytesForCurrentThread() == before ? 1 : 0;
        }
        // Shows that the checker was flying during the whole measurement. If it had landed, the
        // quiet frames would prove nothing.
        Assert.True(board.isTokenMoving);
        // The runtime itself may write something down once.
        Assert.InRange(quietFrames, 7, 8);

        void Fly(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                driver.Frame();
                Draw();
            }
        }

        void Draw() => driver.Stage.Draw(surface.Canvas);
    }

    [Fact]
    public void TurnsOnAServerMayEndByThemselvesUnlessTakenBackInTime()
    {
        UserManager.I.userData = new UserData { autoDone = true };
        var sent = new List<string?>();
        // Listens before the board opens, so that nothing sent on opening is missed.
        GameManager.I.Sending += message => sent.Add(message.PayloadURI);
        Open([24, 13, 8, 6], [13, 6], [5, 3], seat: 1);
        Drag(from: 13, to: 8);
        driver.Click(Checker(24));
        driver.RunUntil(() => !board.isTokenMoving);
        // Both dice are played, and the turn would soon end by itself. Taking a move back half a
        // second after the landing must still stop that.
        driver.Run(.5);
        driver.Click(board.actions.redoButton);
        driver.Run(2);
        Assert.DoesNotContain(GamePayloadURI.AllMovesDone, sent);

        driver.Click(Checker(24));
        driver.Run(2);
        // The same move again, now left alone: the end of the turn is sent within two seconds, and
        // only once.
        Assert.Single(sent, GamePayloadURI.AllMovesDone);
        board.AssertShowsGame();
    }

    /// <summary>The server hears of it when the line is back.</summary>
    [Theory]
    [InlineData(GamePayloadURI.RedoMove)]
    [InlineData(GamePayloadURI.AllMovesDone)]
    public void WithoutAConnectionTheTurnIsEndedOrTakenBackAllTheSame(string said)
    {
        var sent = new List<string?>();
        GameManager.I.Sending += message => sent.Add(message.PayloadURI);
        Open([24, 13, 8, 6], [13, 6], [5, 3], seat: 1);
        Drag(from: 13, to: 8);
        driver.Click(Checker(24));
        driver.Run(2);
        // Forgets the messages of the two moves, so that only the click below is counted.
        sent.Clear();
        // This task never completes, so the client keeps waiting for a server address and has no
        // connection.
        Launch.Current = new Launch { Server = new TaskCompletionSource<Uri>().Task };
        Network.Connect();
        driver.Click(said == GamePayloadURI.RedoMove ? board.actions.redoButton : board.actions.doneButton);
        driver.Run(20);
        Assert.Single(sent, said);
        // Holds in both cases: after taking back a die is open again, and after done the turn is
        // over.
        Assert.False(board.actions.doneButton.Interactable);
        board.AssertShowsGame();
    }

    [Fact]
    public void AMoveIsNotTakenBackByAKeyWhileTheNextCheckerIsHeld()
    {
        Open([24, 13, 13, 6], [13, 6], [5, 3]);
        Drag(from: 13, to: 8);
        var held = StageDriver.MiddleOf(Checker(13));
        driver.Stage.Input.PointerMoved(held);
        driver.Stage.Input.PointerDown(held);
        driver.Stage.Input.PointerMoved(held + new Vector2(40, 40));
        driver.Run(.5);
        // This key takes a move back when no checker is held.
        driver.Press(Key.Z, KeyModifiers.Control);
        driver.Run(2);
        driver.Stage.Input.PointerUp(held);
        driver.Run(2);
        board.AssertShowsGame();
        // Only the 3 is left to play, so the move by 5 still stands. Had it been taken back, both
        // dice would be here.
        Assert.Equal(3, Assert.Single(Game.GetActivePlayer()!.rolledDices));
    }

    /// <summary>The opponent may take back the one before at once, which cannot be shown while a checker is in the air.</summary>
    [Fact]
    public void AMoveThatHasHitIsTakenBackWhenBothCheckersLie()
    {
        Open([24, 13, 8, 4], [22, 6], [5, 1]);
        Drag(from: 4, to: 3);
        var wasInTheAir = new List<bool>();
        // The game takes the move back first and hands the board what to show. The callback must
        // come once, with nothing in the air. Here 4 - 1 = 3 had hit the opponent's 25 - 22 = 3,
        // so two checkers fly back.
        board.ReverseMove(Game.ReverseMove()!, () => wasInTheAir.Add(board.isTokenMoving));
        driver.Run(2);
        Assert.False(Assert.Single(wasInTheAir));
        board.AssertShowsGame();
    }

    /// <summary>While other dice can still be bought, nothing moves by itself here. The opponent's client has played the forced move then, and
    /// must not hear of it twice.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AForcedMoveThatTheOpponentHasSeenIsMarkedAndNoOther(bool runsOutOfTime)
    {
        GamePrefs.SetBool(Prefs.QuickMove, false);
        UserManager.I.userData = new UserData();
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.REROLL] = 0 } });
        var moves = new List<TokenMove>();
        GameManager.I.Sending += message => moves.AddRange(message is TokenMoveMessage { Payload: { } move } ? [move] : []);
        // The way to the 22-point and the 23-point is closed.
        Open([24], [2, 2, 3, 3], [1, 2], seat: 1);
        (Game.maxUndoCount, Game.maxSameTurnUndoCount) = (5, 2);
        BeginTurn(2, 4);
        driver.Click(Checker(24));
        driver.Run(.5);
        driver.Click(Checker(24));
        driver.Run(.5);
        if (runsOutOfTime)
        {
            GameManager.I.gameEngine!.TimeUp(1);
            Game.maxUndoCount = 0;
            BeginTurn(5, 4);
        }
        else
            driver.Click(Checker(24));
        driver.Click(Middle(20));
        driver.Run(1);
        // With 2 and 4 the only way is 24 - 4 = 20, as 22 is closed, so the move is marked. With 5
        // and 4 both 19 and 20 are open: the player chose, and no mark may remain from the turn
        // that ran out.
        Assert.Equal(!runsOutOfTime, Assert.Single(moves).autoMoved);

        void BeginTurn(int die, int otherDie)
        {
            // Takes the steps of a turn in order: the switch brings the dice, the player clicks
            // them, and the roll ends. The checkers can be moved only after that.
            GameManager.I.TurnSwitch(new TurnSwitch { activeIndex = 1, dices = [die, otherDie] });
            GameManager.I.gameEngine!.DiceClicked(1);
            GameManager.I.gameEngine.RollComplete(1, timeLeft: 30);
            driver.Run(1);
            Assert.Equal(Game.maxUndoCount > 0, board.IsUndoActive);
        }
    }

    /// <summary>
    /// Seat 1 may double if nobody (-1) or he himself holds the right, and if both players can pay
    /// the raise. On his first turn he may not.
    /// </summary>
    [Theory]
    [InlineData(true, -1, 1000, 2)]
    [InlineData(true, 1, 1000, 2)]
    [InlineData(false, 0, 1000, 2)]
    [InlineData(false, -1, 0, 2)]
    [InlineData(false, -1, 1000, 1)]
    [InlineData(false, -1, 1000, 2, 0)]   // a player has nothing left to put in
    public void DoublesAreOfferedToWhoMayMakeThem(bool offered, int holder, int opponentCoins, int turn, long raise = 100)
    {
        Open([24, 13, 8, 6], [13, 6], [5, 3], seat: 1);
        // Looks for a stake that allows doubling at key 2. Options without such a table are passed
        // over, and First throws if none fits.
        var stake = ConfigManager.I.GetConfig<ClassicBetConfig>().GetBetOptions().First(option => option.doublingOffersAllowed?.GetValueOrDefault(2) == true);
        GameManager.I.gameConfiguration!.roomCost = stake.betAmount;
        Game.curDoubleUser = holder;
        Game.nextDoubleBet = Game.betPool + raise;
        UserManager.I.userData = new UserData(new() { coins = 100 });
        Game.GetPlayer(0)!.coins = opponentCoins;
        Game.GetPlayer(1)!.turnCount = turn;
        board.ToggleDoubleButton(true);
        Assert.True(board.actions.doublingButton.Active);
        Assert.Equal(offered, !board.actions.doublingButton.LooksOff);
        // He gives some of it away before he has thrown.
        UserManager.I.userData.Pay(new() { cost = 1 });
        // From 100 coins 99 are left, one short of the raise of 100. The button must follow the
        // balance without another call of ToggleDoubleButton.
        Assert.True(board.actions.doublingButton.LooksOff);
    }

    [Theory]
    [InlineData(0, 3, 8)]
    [InlineData(1, 3, 8)]
    [InlineData(1, 1, 6)]
    public void AHandShowsTheFirstMoveOfTheFirstGame(int seat, int die, int from)
    {
        int[] start = [24, 24, 13, 13, 13, 13, 13, 8, 8, 8, 6, 6, 6, 6, 6];
        UserManager.I.userData = new UserData();
        EventDataGuide? shown = null;
        EventManager.I.StartListening(EventType.ShowFTUE, data => shown = data as EventDataGuide);
        Open(start, start, [die, 2], seat);
        GameManager.I.gameConfiguration!.isRemoteGame = true;
        GameManager.I.gameConfiguration.gameMode = GameMode.Public;
        // The toss lists seat 0's die first, so the order turns round with the seat that begins.
        GameManager.I.StartToss(new Toss { dices = seat == 0 ? [die, 2] : [2, die] });
        driver.Run(2);
        GameManager.I.GameStart(new GameStart { activeIndex = seat, gameState = GameState.Active, dices = [die, 2], turnTime = 40 });
        driver.Run(2);

        Assert.Equal(Checker(from).WorldPosition, shown!.startPosition);
        // Both dice lead to the 5-point: 8 - 3 and 6 - 1. The hand ends near the point, not
        // exactly at its own position.
        Assert.InRange(Vector2.Distance(shown.endPosition, board.GetPointHandler(Place.ToPoint(seat, 5))!.WorldPosition), 0, 150);
        Assert.Equal(2, driver.Stage.Root.FindAll<Sprite>().Count(ring => ring is { PictureName: "checker/movable", IsActive: true }));
    }

    /// <summary>He reads for a moment that he is blocked, and the server goes on at once.</summary>
    [Fact]
    public void AnOpponentsCheckersFlyOneAfterTheOtherAlsoWhenThePlayerIsBlocked()
    {
        UserManager.I.userData = new UserData();
        // The opponent holds his whole home with pairs, so the checker on the bar cannot enter
        // with any dice.
        Open([Place.Bar, 8], [20, 16, 6, 6, 5, 5, 4, 4, 3, 3, 2, 2, 1, 1], [6, 2], seat: 1, watchedFor: .1);
        GameManager.I.BoardLoaded(board); // from now on it reads what the server says
        board.Initialize();
        GameManager.I.GameStart(new GameStart { activeIndex = 1, gameState = GameState.Active, dices = [6, 2], turnTime = 40 });
        var line = new GameLine();
        line.Say(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = new() { activeIndex = 0, dices = [6, 2] } });
        line.Say(GamePayloadURI.DiceRoll, new DiceRollMessage { Payload = new() { activeIndex = 0 } });
        driver.Run(1); // what he reads goes while the first checker is on its way, and the second one has a shorter way to the same point
        foreach (var (from, die) in new[] { (20, 6), (16, 2) })
            line.Say(GamePayloadURI.TokenMove, new TokenMoveMessage
            {
                Payload = new() { activeIndex = 0, tokenIndex = Game.GetPointData(0, Place.ToPoint(0, from))![^1], nums = [die], start = Place.ToPoint(0, from) },
            });
        driver.Run(3);
        Assert.Equal(2, Game.GetPointData(0, Place.ToPoint(0, 14))!.Count);
        board.AssertShowsGame();
    }

    [Fact]
    public void OnlyABoardWithoutAWayOnIsReported()
    {
        UserManager.I.userData = new UserData();
        Open([24, 13, 8, 6], [13, 6], [5, 3], seat: 1);
        // As long as the player can still act, even 20 seconds without a move bring no message.
        driver.Run(20);
        driver.Click(Checker(24));
        driver.Run(20);
        driver.Click(Checker(13));
        driver.Run(20);
        driver.Click(board.actions.doneButton);
        // After done only the server can go on. Four seconds are not yet too long, but twelve in
        // all are.
        driver.Run(4);
        Assert.False(ModalManager.I.IsModalOpen());

        // No answer comes from the server.
        driver.Run(8);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
    }

    [Fact]
    public void DiceWithoutAMoveStayLongEnoughToBeRead()
    {
        // The 25 is the bar. It cannot enter with 5 or 3, as the opponent's pairs hold 25 - 5 = 20
        // and 25 - 3 = 22. The turn has passed after 2.5 seconds, but the dice are still seen, and
        // a second later they are gone.
        Open([25, 13], [5, 5, 3, 3], [5, 3], watchedFor: 2.5);
        Assert.Equal(1, Game.activeIndex);
        Assert.All(board.GetPlayerHandler(0).Dices, die => Assert.True(die.Find<Sprite>()!.IsActive));
        driver.Run(1);
        Assert.All(board.GetPlayerHandler(0).Dices, die => Assert.False(die.Find<Sprite>()!.IsActive));
    }

    [Fact]
    public void WhoCannotEnterIsToldAndLosesTheTurn()
    {
        Open([25, 13], [6, 6, 5, 5, 4, 4, 3, 3, 2, 2, 1, 1], [5, 3], watchedFor: .5);
        // After half a second the turn is still his, so that the text with his name can be read.
        // It passes within the next second.
        Assert.Equal(0, Game.activeIndex);
        Assert.Contains(driver.Stage.Root.FindAll<Label>(), label => label.Text.Contains(Game.GetPlayer(0)!.name!, StringComparison.Ordinal));
        driver.Run(1);
        Assert.Equal(1, Game.activeIndex);
    }
}
