/*
 * Plays remote games between the real client and a TestRoom that stands in for the server, and
 * checks that the client copes with lost, late, doubled and malformed messages. A test starts the
 * driver, then creates the room, which listens to GameManager's Sending, and only then calls Join,
 * so that the room hears the first message. Time passes only through the driver, whose Run and
 * RunUntil let the delayed answers arrive. What came of it is read from GameManager on the
 * client's side and from the room's Game, Heard and Refusals on the other.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Game;

public class OnlineGameTests
{
    /// <summary>
    /// Asks for a game against a remote opponent without the matching screen. The game type, room
    /// type and match type are those TestRoom gives in its answers.
    /// </summary>
    internal static void Join() => GameManager.I.Init(new GameConfiguration
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        matchType = MatchType.MatchMaking,
        isRemoteGame = true,
        showMatchingScreen = false,
    });

    [Fact]
    public void AWholeGameOnAServerKeepsBothBoardsAlike() => Parallel.For(0, 40, seed =>
    {
        // Driver and room belong to one seed, which decides the seat, the dice and the bot's
        // whims, so a failing game can be played again from its number.
        using var driver = HeadlessGame.Start(seed);
        var room = new TestRoom(driver.Stage, seed);
        Join();
        // Board casts gameBoard without a check, so the board must exist before the next line
        // touches it.
        driver.RunUntil(() => GameManager.I.gameBoard != null);
        // In about one case of five the user wants other dice, which the room answers by dealing
        // new ones. The draw comes from the stage's own Random and so follows from the seed.
        HeadlessGame.Board.WantsOtherDice = _ => driver.Stage.Random.Next(5) == 0;
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600), Describe(room, seed));
        Assert.Equal(room.Game.GetPosition(), GameManager.I.gameData!.GetPosition());
        // Ranks are listed by seat and the winner has rank 1, so the position of the 1 is the
        // winner's seat: ranks of 2 and 1 mean that seat 1 has won.
        Assert.Equal(room.Game.GetWinner(), Array.IndexOf(HeadlessGame.Board.Result!.ranks!, 1));
        Assert.Equal("", string.Join('\n', room.Refusals));
        Assert.Equal(1, room.Heard.Count(uri => uri == GamePayloadURI.RoomJoin));
        // On a whole line the client has no reason to ask for the state of the game. A check here
        // would mean that it had lost its place and been put right, which equal boards at the end
        // would hide.
        Assert.DoesNotContain(GamePayloadURI.RoomCheck, room.Heard);
        driver.AssertNoErrors();
    });

    [Fact]
    public void AGameGoesOnAfterTheLineWasCut() => Parallel.For(0, 40, seed =>
    {
        using var driver = HeadlessGame.Start(seed);
        // The cuts have a Random of their own, so drawing their lengths does not shift the draws
        // of the room or the stage.
        var random = new Random(seed);
        var room = new TestRoom(driver.Stage, seed);
        Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        while (!HeadlessGame.IsOver())
        {
            // Two hours of game time end a game that no longer gets anywhere, which would
            // otherwise keep the loop running for ever.
            Assert.True(driver.Stage.Time < 7200, Describe(room, seed));
            driver.Run(random.NextDouble() * 30);
            // For up to five seconds messages are lost in both directions. The room's own timers
            // run on, so its bot may roll and move in the meantime.
            room.IsCut = true;
            driver.Run(random.NextDouble() * 5);
            room.IsCut = false;
            // A gap in the numbers tells of it, or the connection does.
            if (random.Next(2) == 0)
                GameManager.I.RouterJoinAckHandler();
            else
                driver.Run(5);
            // In half of the rounds this is the second call in a row, so a connection that is
            // reported twice must do no harm either.
            GameManager.I.RouterJoinAckHandler();
        }
        Assert.Equal(room.Game.GetPosition(), GameManager.I.gameData!.GetPosition());
        driver.AssertNoErrors();
    });

    /// <summary>On a line that has stalled the toss comes right behind the opponent.</summary>
    [Fact]
    public void TheTossWaitsForWhatIsShownBeforeIt()
    {
        // The hook keeps the continuation here instead of calling it, which holds up the client's
        // show before the toss until the test lets it go.
        Action? goOn = null;
        using var driver = HeadlessGame.Start(1, catalog => catalog.BeforeTossShow("show", (_, next) =>
        {
            goOn = next;
            return true;
        }));
        var room = new TestRoom(driver.Stage, 1);
        Join();
        // The room has an active player only once the toss is decided and the game has begun, so
        // by now both messages are on their way to the client.
        Assert.True(driver.RunUntil(() => room.Game.activeIndex >= 0));
        driver.Run(1);
        // One more second is plenty for an answer that needs 0.05. The client has the messages,
        // but must not act on them while the show lasts.
        Assert.Equal(GameState.Matching, GameManager.I.gameState);
        goOn!();
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600));
    }

    [Fact]
    public void DiceThatAreDealtTwiceArePlayedOnce()
    {
        using var driver = HeadlessGame.Start(1);
        var room = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Active));
        var self = GameManager.I.gameData!.GetSelfPlayer()!;
        // One die left in the middle of the moves means that part of the roll has been played
        // already, so dealing the full roll again could bring a used die back.
        Assert.True(driver.RunUntil(() => self is { playerState: PlayerState.TokenMove, rolledDices.Count: 1 }));
        room.Send(GamePayloadURI.FetchDiceAck, new FetchDiceAckMessage { Payload = new() { activeIndex = self.index, numDices = 2, dices = [.. self.lastRolls] } });
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600));
        // A die played twice would lead to a move that the room's game does not allow, and the
        // room would list it here.
        Assert.Equal("", string.Join('\n', room.Refusals));
    }

    [Fact]
    public void ADoubleMovesTheStakeAndTheCubeAndLeavingAsksTheServer()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData();
        var room = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameData!.activeIndex >= 0));
        Assert.True(driver.Stage.Machine.StaysAwake);
        // The test sets the stakes and sends both double messages itself. Send only passes them
        // on, so the room's own game stays as it was and only the client's values are compared.
        var game = GameManager.I.gameData!;
        (game.betPool, game.nextDoubleBet) = (400, 1200);
        room.Send(GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new() { offered = true, senderIndex = game.activeIndex } });
        driver.RunUntil(() => game.isDoubleActive);
        // The seats are 0 and 1, so 1 minus the active seat is the opponent, who is the one to
        // accept.
        int holder = 1 - game.activeIndex;
        room.Send(GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new() { accepted = true, senderIndex = holder } });
        driver.RunUntil(() => !game.isDoubleActive);
        // 800 more than each has paid already, of a purse of 1000.
        Assert.Equal((1200, 2, 200, 200), (game.betPool, game.curDoubleValue, game.GetPlayer(0)!.coins, game.GetPlayer(1)!.coins));

        GameManager.I.GameQuit();
        driver.Run(0.5);
        driver.Click(driver.Stage.Root.Find<CommonModal>(ModalNames.ExitPopup)!.FindAll<Button>().First(button => button.Text == "QUIT"));
        // The click sends at once and the room hears it in the same call, so the request is
        // already the last entry before any more time has passed.
        Assert.Equal(GamePayloadURI.QuitGame, room.Heard[^1]);
        // The client may not end the game by itself: it stays active until the room's answer
        // arrives 0.05 seconds later.
        Assert.Equal(GameState.Active, GameManager.I.gameState);
        Assert.True(driver.RunUntil(HeadlessGame.IsOver));
        // The room gives the game to the seat that did not quit, which leaves the user with rank
        // 2.
        Assert.Equal((GameState.Over, 2), (GameManager.I.gameState, GameManager.I.LastRank));
        Assert.False(driver.Stage.Machine.StaysAwake);
    }

    /// <param name="isTurnOver">The opponent has just moved checkers that the user's board, which stands still, knows nothing of.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAGameHasEarnedCountsOnceForWhoeverLeavesIt(bool isTurnOver)
    {
        using var driver = HeadlessGame.Start(1, static catalog => catalog.PlayerPart<ReroZurerManager>());
        UserManager.I.userData = new UserData();
        var room = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Active));
        var seat = GameManager.I.gameData!.GetSelfIndex();
        // The result names the opponent as winner and carries three rolls, so a result counted
        // twice would show as 6 at the end.
        var result = room.Game.GetGameEnd(1 - seat);
        result.ammoDelta = new() { [(int)AmmoType.ReroZurer] = new() { ammoRewardAwarded = 3 } };
        // The answer is still on its way.
        room.IsCut = true;
        // The room does not hear this and so sends no answer of its own. The test sends the only
        // one below, with the reward in it.
        GameManager.I.SendGameQuit();
        room.IsCut = false;
        if (isTurnOver)
            room.Send(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = new() { activeIndex = seat, dices = [1, 2] } });
        // With isTurnOver this comes right behind a turn for the user, so the client has to take
        // in the result with that turn still before it.
        room.Send(GamePayloadURI.QuitGameAck, new GameQuitMessage { Payload = new() { index = seat, gameEnd = result } });
        Assert.True(driver.RunUntil(HeadlessGame.IsOver));
        Assert.Equal(3, UserManager.I.userData.Part<ReroZurerManager>().Data.Rolls);
    }

    /// <summary>He has answered the question, and the line took that along.</summary>
    [Theory]
    [InlineData(GameState.Matching)]
    [InlineData(GameState.Active)]
    public void WhoeverLeavesWhileTheLineIsCutHasLeftWhenItIsBack(GameState when)
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData();
        var room = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == when));
        room.IsCut = true;
        GameManager.I.SendGameQuit();
        driver.Run(1);
        room.IsCut = false;
        // The request went out while the line was cut and is lost. Without this check the count
        // below could be met by the first attempt.
        Assert.DoesNotContain(GamePayloadURI.QuitGame, room.Heard);
        // The returning connection makes the client ask again. The room must hear that exactly
        // once, whether the user left before the first move or during the game.
        GameManager.I.RouterJoinAckHandler();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState is GameState.Over or GameState.InActive));
        Assert.Equal(1, room.Heard.Count(static uri => uri == GamePayloadURI.QuitGame));
        driver.AssertNoErrors();
    }

    /// <summary>The server has tossed already, and keeps the stake of whoever goes now.</summary>
    [Fact]
    public void WhoeverLeavesWhileTheTableIsBeingLaidIsToldWhatItCosts()
    {
        using var driver = HeadlessGame.Start(1);
        _ = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Matching));
        // With the queue stopped the client stays in Matching, while the room tosses a second
        // after the join. Two seconds later the client is behind the server.
        GameManager.I.SetReadQueue(false);
        driver.Run(2);
        GameManager.I.GameQuit();
        // Leaving must ask first although the client still believes that the game has not begun.
        Assert.Equal((GameState.Matching, true), (GameManager.I.gameState, ModalManager.I.IsModalOpenByName(ModalNames.ExitPopup)));
    }

    [Fact]
    public void AResultWithoutAWinnerAndATurnWithoutDiceAreAskedForAgain()
    {
        using var driver = HeadlessGame.Start(1);
        var room = new TestRoom(driver.Stage, 1);
        Join();
        // Three messages that cannot be used: a result without a payload, a result with an empty
        // one, and a turn that names a player but no dice.
        Hear(GamePayloadURI.GameEnd, new GameEndMessage());
        Hear(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() });
        Hear(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = new() { activeIndex = room.Game.activeIndex } });
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600), Describe(room, 1));
        Assert.Equal(room.Game.GetPosition(), GameManager.I.gameData!.GetPosition());
        driver.AssertNoErrors();

        void Hear(string uri, WireMessage message)
        {
            // The client has to be in play and reading its queue, or the message would only be
            // stored and the count taken too early.
            Assert.True(driver.RunUntil(() => GameManager.I is { gameState: GameState.Active, ReadQueue: true }));
            int checks = Checks();
            // Send gives the message the next number in order, so no gap sets off the check: the
            // client asks because of what the message says.
            room.Send(uri, message);
            Assert.True(driver.RunUntil(() => Checks() > checks), uri);
        }

        int Checks() => room.Heard.Count(uri => uri == GamePayloadURI.RoomCheck);
    }

    [Fact]
    public void DiceThatThereAreNotKeepNobodyAtTheTable()
    {
        using var driver = HeadlessGame.Start(1);
        var room = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(() => GameManager.I is { gameState: GameState.Active, ReadQueue: true }));
        int checks = Checks();
        // No die shows 999. The client must not play such a roll but ask for the state, which the
        // room then gives with its real dice.
        room.Send(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = new() { activeIndex = room.Game.activeIndex, dices = [999, 3] } });
        Assert.True(driver.RunUntil(() => Checks() > checks && GameManager.I.gameState == GameState.Active));

        // A server that believes in them itself cannot go on with the game.
        room.Send(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = new() { gameState = GameState.Active, players = [new() { dices = [999, 3] }] } });
        Assert.True(driver.RunUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal)));
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(button => button.Text == "OKAY"));
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.InActive));

        int Checks() => room.Heard.Count(uri => uri == GamePayloadURI.RoomCheck);
    }

    /// <summary>He left the game before twice, and the server answers the second time that there is none.</summary>
    [Fact]
    public void ALateWordOfTheGameBeforeDoesNotKeepThePlayerFromTheNext()
    {
        using var driver = HeadlessGame.Start(1);
        // The line is cut from the start, so the first join is lost and the client stays in
        // Joining until the stray answer comes.
        var room = new TestRoom(driver.Stage, 1) { IsCut = true };
        Join();
        driver.RunUntil(() => GameManager.I.gameState == GameState.Joining);
        room.IsCut = false;
        room.Send(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = new() { errorCode = Absence.PlayerLeft } });
        // The room begins a game only when it hears a join. Reaching Active therefore shows that
        // the client ignored the old answer and tried again.
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
    }

    [Fact]
    public void ASearchThatFailedDoesNotKeepThePlayerWaiting()
    {
        using var driver = HeadlessGame.Start(1);
        var room = new TestRoom(driver.Stage, 1) { IsCut = true };
        Join();
        driver.RunUntil(() => GameManager.I.gameState == GameState.Joining);
        room.IsCut = false;
        // Unlike a late answer to a check, a failed search concerns the join that is under way, so
        // the player gets a message instead of further waiting.
        room.Send(GamePayloadURI.RoomSearchAck, new RoomSearchAckMessage { Payload = new() { errorCode = 2 } });
        Assert.True(driver.RunUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal)));
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(button => button.Text == "OKAY"));
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.InActive));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AJoinIsTriedFiveTimesAndThenOnlyWhenThePlayerWantsIt(bool isLineBack)
    {
        using var driver = HeadlessGame.Start(1);
        var room = new TestRoom(driver.Stage, 1) { IsCut = true };
        int tries = 0;
        // This counts what the client sends, whereas Heard leaves out what a cut line swallows and
        // would stay empty here.
        GameManager.I.Sending += message => tries += message is RoomJoinMessage ? 1 : 0;
        Join();
        Assert.True(driver.RunUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), atMost: 40));
        Assert.Equal(5, tries);
        // The line works again before the player answers, so the two cases differ only in what
        // happens next: the connection reports back, or he presses the button.
        room.IsCut = false;
        driver.Run(1);
        if (isLineBack)
            GameManager.I.RouterJoinAckHandler();
        else
            driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(button => button.Text == "TRY_AGAIN"));
        Assert.False(ModalManager.I.IsModalOpen());
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == (isLineBack ? GameState.InActive : GameState.Active)));
        // Ten more seconds would bring to light a retry that is still running. The count stays at
        // 5 when only the line came back, and is 6 after the one join the player asked for.
        driver.Run(10);
        Assert.Equal(isLineBack ? 5 : 6, tries);
    }

    /// <summary>The old line took the question along, and a player's time runs.</summary>
    [Fact]
    public void WhoeverWasCatchingUpWhenTheLineBrokeAsksAgainOnTheNewOne()
    {
        using var driver = HeadlessGame.Start(1);
        var room = new TestRoom(driver.Stage, 1);
        Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        room.IsCut = true;
        GameManager.I.Reconnect();
        driver.Run(1);
        room.IsCut = false;
        GameManager.I.RouterJoinAckHandler();
        // The room answers within 0.05 seconds, so one second is enough if the client asks at
        // once, but not if it first waits for the lost answer.
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active, atMost: 1));
    }

    /// <summary>
    /// The text is built even when the check holds, because it is an argument, so it has to cope
    /// with a client that has no game data yet. Arguments are evaluated in order, so it shows the
    /// state after the run.
    /// </summary>
    private static string Describe(TestRoom room, int seed) =>
        $"Game {seed}: {GameManager.I.gameState}, turn of {GameManager.I.gameData?.activeIndex} and {room.Game.activeIndex}, "
        + string.Join(", ", GameManager.I.gameData?.GetPlayers().Select(player => $"{player.playerType} {player.playerState} {string.Join(' ', player.rolledDices)}") ?? [])
        + $", heard {string.Join(' ', room.Heard.TakeLast(12))}, read {GameManager.I.ReadQueue}";
}
