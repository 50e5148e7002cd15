/*
 * Plays challenges between friends, and the watching of a VIP game, against a simulated server,
 * and checks in which room and state GameManager.I ends up. A test makes its driver first, then
 * sets UserManager.I.userData, and only then a TestRoom, which holds a game of its own, or a
 * GameLine, which says what the test dictates. Where a challenge replaces another game, the first
 * TestRoom stands for the room being left and a second one for the challenger's. The first is cut
 * before the second is made, so the order of these lines matters.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Game;

/// <summary>Games that friends make for each other.</summary>
public class ChallengeTests
{
    /// <summary>
    /// Gives a new object on each call, so a test may change its challenge freely. The room id
    /// "theirs" is what later assertions look for to tell the challenger's room from the one
    /// before, and a stake of 0 keeps the purse out of the matter.
    /// </summary>
    private static GameConfiguration Challenge(long stake = 0) => new()
    {
        gameMode = GameMode.Private,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        roomId = "theirs",
        roomCost = stake,
        isRemoteGame = true,
    };

    [Fact]
    public void AnAcceptedChallengeTakesThePlaceOfARunningGameAndIsPlayedToItsEnd()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        var room = new TestRoom(driver.Stage, 1);
        OnlineGameTests.Join();
        // The game has to be Active before the challenge comes: one that is still being joined
        // cannot be left, and the challenge would be turned down.
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));

        var config = Challenge();
        config.showMatchingScreen = false;
        GameManager.I.OnAcceptPrivateChallenge(config);
        // Gives the exit popup time to open. The search for it below has no null check, so without
        // these frames the test could fail there instead of at an assertion.
        driver.Run(.5);
        driver.Click(driver.Stage.Root.Find<CommonModal>(ModalNames.ExitPopup)!.FindAll<Button>().First(button => button.Text == "QUIT"));
        Assert.Equal(GamePayloadURI.QuitGame, room.Heard[^1]);
        // The old room is cut only after it has heard QuitGame. Cut earlier, it could not show
        // that the user took his leave properly.
        room.IsCut = true;
        var theirs = new TestRoom(driver.Stage, 2) { Mode = GameMode.Private };
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600), string.Join(' ', theirs.Heard.TakeLast(9)));
        Assert.Equal(GameMode.Private, GameManager.I.gameConfiguration!.gameMode);
        // The room and the client each keep their own board, so equal positions at the end show
        // that the client followed the new game move by move.
        Assert.Equal(theirs.Game.GetPosition(), GameManager.I.gameData!.GetPosition());
        // The flag must be down again once the challenge has been followed, or it would still be
        // pending after the game it led to.
        Assert.False(GameManager.I.challengeAccepted);
        driver.AssertNoErrors();
    }

    [Fact]
    public void AChallengeIsNotLostWithTheAnswerToLeaving()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        var room = new TestRoom(driver.Stage, 1);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        GameManager.I.OnAcceptPrivateChallenge(Challenge());
        driver.Run(.5);
        // Here the cut comes before the click on QUIT, unlike in the test above, so leaving gets
        // no answer from the old room.
        room.IsCut = true;
        driver.Click(driver.Stage.Root.Find<CommonModal>(ModalNames.ExitPopup)!.FindAll<Button>().First(button => button.Text == "QUIT"));
        // Called by hand, as if the router had just let the client in again after the break.
        GameManager.I.RouterJoinAckHandler();
        room.IsCut = false;
        // The line is open for this one message. PlayerLeft tells the client that it no longer
        // sits in the old room, which has to do instead of the missing answer to its quit.
        room.Send(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = new() { errorCode = Absence.PlayerLeft } });
        room.IsCut = true;
        var theirs = new TestRoom(driver.Stage, 2) { Mode = GameMode.Private };
        // A RoomJoin heard by the second room is proof enough that the challenge survived; the
        // game itself is not played here.
        Assert.True(driver.RunUntil(() => theirs.Heard.Contains(GamePayloadURI.RoomJoin)));
        Assert.Equal("theirs", GameManager.I.gameConfiguration!.roomId);
    }

    [Fact]
    public void AGameThatEndsWhileTheUserIsAskedSetsHimFreeForTheChallenge()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        var room = new TestRoom(driver.Stage, 1);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        GameManager.I.OnAcceptPrivateChallenge(Challenge());
        // The result arrives with QUIT not clicked, so the end of the game alone has to release
        // the user for the challenge.
        room.Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = room.Game.GetGameEnd(0) });
        room.IsCut = true;
        var theirs = new TestRoom(driver.Stage, 2) { Mode = GameMode.Private };
        Assert.True(driver.RunUntil(() => theirs.Heard.Contains(GamePayloadURI.RoomJoin)));
        Assert.Equal(("theirs", false), (GameManager.I.gameConfiguration!.roomId, GameManager.I.challengeAccepted));
    }

    /// <summary>With the real table, where the search for an opponent comes between.</summary>
    [Theory]
    [InlineData(GameState.InActive)]
    [InlineData(GameState.Active)]
    [InlineData(GameState.Over)]
    public void AnAcceptedChallengeReachesTheTable(GameState before)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        // With InActive there is no earlier game: the room is cut from the start and Join is not
        // called. In the other two cases it first carries a game to Active.
        var left = new TestRoom(driver.Stage, 1) { IsCut = before == GameState.InActive };
        if (before != GameState.InActive)
        {
            OnlineGameTests.Join();
            Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        }
        if (before == GameState.Over)
            left.Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = left.Game.GetGameEnd(0) });
        // Leaves time for what follows a result, so that in the Over case the challenge meets a
        // game that has settled.
        driver.Run(5);
        if (before == GameState.Active)
        {
            // Only a running game raises the question whether to leave, so this case accepts while
            // the old room can still hear the quit.
            GameManager.I.OnAcceptPrivateChallenge(Challenge());
            driver.Run(1);
            driver.Click(driver.Stage.Root.Find<CommonModal>(ModalNames.ExitPopup)!.FindAll<Button>().First(button => button.Text == "QUIT"));
        }
        left.IsCut = true;
        var room = new TestRoom(driver.Stage, 2) { Mode = GameMode.Private };
        // With no running game to leave, the client may ask to join at once, so the new room has
        // to exist before the challenge is accepted.
        if (before != GameState.Active)
            GameManager.I.OnAcceptPrivateChallenge(Challenge());
        // Runs at most 400 rounds of a quarter second, 100 seconds of play, and stops as soon as
        // the room hears that the user's moves are done.
        for (int i = 0; i < 400 && !room.Heard.Contains(GamePayloadURI.AllMovesDone); i++)
        {
            driver.Run(.25);
            // NextStep gives the control a person would click next, or null when there is nothing
            // to do, and then the round merely lets time pass.
            if (GameManager.I.gameState == GameState.Active && TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
                driver.Click(step);
        }
        // AllMovesDone asks more than a join would: the user has got past the search and played a
        // turn at the new table. The message lists what was heard, to show where a failed run got
        // stuck.
        Assert.True(room.Heard.Contains(GamePayloadURI.AllMovesDone),
            $"{GameManager.I.gameState}, read {GameManager.I.ReadQueue}, {string.Join(' ', room.Heard)} {string.Join('\n', driver.Problems)}");
    }

    [Fact]
    public void AChallengeThatCannotBeFollowedChangesNothing()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 10 });
        // The stake of 500 is among the bets on offer, so the refusal comes down to the purse: 10
        // coins do not cover 500.
        ConfigManager.I.UpdateConfig(new PrivateBetConfig { betOptions = [new() { betAmount = 0 }, new() { betAmount = 500 }] });
        GameManager.I.OnAcceptPrivateChallenge(Challenge(stake: 500));
        Assert.Null(GameManager.I.gameConfiguration);

        // The game that is being joined cannot be left yet.
        _ = new TestRoom(driver.Stage, 1) { IsCut = true };
        OnlineGameTests.Join();
        // The room is cut, so the join stays unanswered and the state remains Joining for the
        // second refusal.
        Assert.Equal(GameState.Joining, GameManager.I.gameState);
        GameManager.I.OnAcceptPrivateChallenge(Challenge());
        // The mode is still that of the game being joined, and the flag shows that the challenge
        // was not kept for later either.
        Assert.Equal((GameMode.Public, false), (GameManager.I.gameConfiguration!.gameMode, GameManager.I.challengeAccepted));
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
    }

    /// <summary>On a slow line he has asked for a room more than once, has read the first refusal, and wants into another room by now.</summary>
    [Fact]
    public void ALateRefusalIsNotTakenForThatOfTheNextRoom()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 1000, gameCode = "ME" });
        var line = new GameLine();
        GameManager.I.OnAcceptPrivateChallenge(Challenge());
        // The list pattern matches exactly one message, a join, so the refusals below meet a
        // client that has asked once and is waiting.
        Assert.True(driver.RunUntil(() => GameManager.I.gameBoard != null && line.Heard is [RoomJoinMessage]));

        // The client is waiting for "theirs", so a refusal that names "closed" must leave it
        // Joining.
        Assert.Equal(GameState.Joining, Refuse("closed"));
        // Now it looks whether he still sits in the room of before.
        Assert.Equal(GameState.Reconnecting, Refuse("theirs"));
        driver.AssertNoErrors();

        // Both refusals carry the same error code and differ in the room id alone, so the id must
        // decide whether the client reacts.
        GameState Refuse(string id)
        {
            line.Say(GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage { Payload = new() { roomId = id, gameMode = GameMode.Private, errorCode = JoinError.UnknownRoom } });
            driver.Run(.1);
            return GameManager.I.gameState;
        }
    }

    /// <summary>He accepts while the answer to his own room is still on its way. If somebody has come to him there meanwhile, that game comes first.</summary>
    [Theory]
    [InlineData(false, "theirs")]
    [InlineData(true, "own")]
    public void ALateAnswerOfTheUsersOwnRoomIsNotTakenForTheChallengers(bool hasCompany, string room)
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 1000, gameCode = "ME" });
        var line = new GameLine();
        var config = Challenge();
        config.challengerGameCode = "FRIEND";
        GameManager.I.OnAcceptPrivateChallenge(config);
        Assert.True(driver.RunUntil(() => GameManager.I.gameBoard != null && line.Heard is [RoomJoinMessage]));

        // An answer without a challenged code belongs to the user's own room. With seat 0 alone it
        // is passed over and he goes on joining "theirs"; with seat 1 taken too, he stays in "own"
        // and the state becomes Matching.
        Answer("own", challenged: null, hasCompany);
        driver.Run(.1);
        Assert.Equal((room, hasCompany ? GameState.Matching : GameState.Joining), (GameManager.I.gameConfiguration!.roomId, GameManager.I.gameState));
        if (!hasCompany)
        {
            // This answer names "ME", the user's own game code, as the one challenged, which marks
            // it as the challenger's room.
            Answer("theirs", challenged: "ME", hasCompany: true);
            driver.Run(.1);
            Assert.Equal(("theirs", GameState.Matching), (GameManager.I.gameData!.roomId, GameManager.I.gameState));
        }
        // The user was the one invited, so neither room may make the client send out an
        // invitation.
        Assert.Empty(line.Heard.OfType<GameInviteMessage>());
        driver.AssertNoErrors();

        void Answer(string id, string? challenged, bool hasCompany) => line.Say(GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage
        {
            Payload = new()
            {
                roomId = id,
                gameMode = GameMode.Private,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.MatchMaking,
                challengedGameCode = challenged,
                players = [Seat(0), .. hasCompany ? [Seat(1)] : Array.Empty<PlayerInfo>()],
            },
        });

        static PlayerInfo Seat(int index)
        {
            var player = new PlayerInfo { index = index, id = $"player {index}", playerType = index == 0 ? PlayerType.Self : PlayerType.Remote, playerStats = new() };
            BoardData.PlaceTokens(player, RoomType.Classic);
            return player;
        }
    }

    [Fact]
    public void AVipGameIsWatchedUntilTheUserLeaves()
    {
        using var driver = HeadlessGame.Start(1);
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        // Messages about watching travel under the VipGame header, so the default header of
        // GameLine would not do.
        var line = new GameLine { Header = RouterHeader.VipGame };
        var config = Challenge();
        (config.isSpectator, config.suiteType) = (true, SuiteType.Vip);
        GameManager.I.Init(config);
        GameManager.I.SwitchToGameScene();
        driver.RunUntil(() => GameManager.I.gameBoard != null);
        // Exactly one message has gone out, and it asks for a spectator's place and not for a
        // seat.
        Assert.Equal("theirs", Assert.IsType<SpectatorRoomJoinMessage>(Assert.Single(line.Heard)).Payload!.RoomID);

        line.Say(GamePayloadURI.SpectatorRoomJoinAck, new SpectatorRoomJoinAckMessage
        {
            Payload = new()
            {
                roomInfo = new() { roomID = "theirs", gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip },
                gameState = GameState.Active,
                activeIndex = 1,
                players = [Seat(0), Seat(1)],
                spectators = [new() { userId = "me" }, new() { userId = "other" }],
            },
        });
        line.Say(GamePayloadURI.RemoveSpectatorBroadcast, new SpectatorRemoveMessage { Payload = new() { userId = "other" } });
        line.Say(GamePayloadURI.AddSpecBroad, new SpectatorAddMessage { Payload = new() { userId = "third" } });
        driver.Run(.1);
        // The same spectator is announced twice, yet must be listed once: "me other" loses
        // "other", gains "third", and stays "me third".
        line.Say(GamePayloadURI.AddSpecBroad, new SpectatorAddMessage { Payload = new() { userId = "third" } });
        line.Say(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = new() { activeIndex = 0, dices = [3, 1] } });
        line.Say(GamePayloadURI.DiceRoll, new DiceRollMessage { Payload = new() { activeIndex = 0, numDices = 2 } });
        line.Say(GamePayloadURI.TokenMove, new TokenMoveMessage { Payload = new() { activeIndex = 0, tokenIndex = 7, nums = [3], start = 16 } });
        driver.Run(1);
        // Token 7 of player 0 started at 16 and moved by 3, so it now stands on point 19.
        Assert.Equal([7], GameManager.I.gameData!.GetPointData(0, 19)!);
        Assert.Equal("me third", string.Join(' ', GameManager.I.Spectators.Select(spectator => spectator.userId)));

        // The window was minimised. The whole picture holds no purse for those who only watch.
        GameManager.I.OnApplicationResume(1);
        // Coming back has to make the client ask for the state of the room, since it may have
        // missed moves.
        Assert.IsType<RoomCheckMessage>(line.Heard[^1]);
        line.Say(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage
        {
            Payload = new() { roomId = "theirs", gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip, isSpectator = true, gameState = GameState.Active, players = [Seat(0), Seat(1)] },
        });
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Active));
        Assert.Equal(1000, UserManager.I.userData.gold);

        GameManager.I.GameQuit();
        // A spectator has nothing to lose, so his quit goes out at once, with no question to click
        // away.
        Assert.IsType<SpectatorQuitMessage>(line.Heard[^1]);
        line.Say(GamePayloadURI.SpectatorQuitAck, new SpectatorQuitAckMessage { Payload = new() });
        Assert.True(driver.RunUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene"));
        Assert.Empty(GameManager.I.Spectators);
        driver.AssertNoErrors();

        // Both seats are Remote because the user holds neither of them.
        static PlayerInfo Seat(int index)
        {
            var player = new PlayerInfo { index = index, id = $"player {index}", playerType = PlayerType.Remote, playerState = PlayerState.DiceRoll };
            BoardData.PlaceTokens(player, RoomType.Classic);
            return player;
        }
    }
}
