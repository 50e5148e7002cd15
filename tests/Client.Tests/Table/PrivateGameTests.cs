/*
 * Brings clients together on a test server to check private rooms: codes, links, stakes,
 * challenges, rematches and coming too late. A player is a callback with his own StageDriver, and
 * inside it GameManager.I is read as that player's own state. Where two take part, World.Tell is
 * given both callbacks, and they hand codes, links and signals to each other through
 * TaskCompletionSource. A player waits for such a signal with WaitFor or Until before he reads its
 * Result. WaitForCode and EnterRoom do the common steps of opening a room and going to another
 * one.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Two friends find each other by the code of a room.</summary>
public sealed class PrivateGameTests
{
    /// <summary>
    /// The host opens a room, the friend first tries a wrong code and then the right one, and they
    /// play to the end. Then the host asks for a rematch, the friend leaves instead, and both must
    /// end up in new rooms.
    /// </summary>
    [Fact]
    public async Task AFriendComesByTheCodeAndDoesNotPlayTwice()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 10, IsDevelopment = true });
        var code = new TaskCompletionSource<string>();
        // The host sets this after he has asked for a rematch. The friend closes the end screen
        // only after that, so the wish is sure to come before the farewell.
        var friendLeaves = new TaskCompletionSource();
        World.Of(server).Tell(
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, isRemoteGame = true }.Shorten(1, 1));
                code.SetResult(WaitForCode(driver));
                var end = driver.PlayToTheEnd();
                driver.Skip();
                var rematch = end.Find<Button>("Rematch")!;
                driver.Click(rematch);
                // The wish is out, so the button must not invite a second click. It stays that way
                // until the friend answers or, as here, goes.
                Assert.False(rematch.InvitesClick);
                friendLeaves.SetResult();
                driver.LiveUntil(() => end.FindAll<Label>().Any(static label => label is { IsActive: true, Text: "I have to go." }), "Nobody tells that the friend has left.");
                Assert.False(rematch.Interactable);

                // Another friend may have time.
                var friend = new FriendScrollData { gameCode = GameManager.I.gameData!.GetOpponentPlayer()!.gameCode! };
                // The friend's code was read from the finished game just before, while that game's
                // data still names him as the opponent.
                driver.Click(end.Find<Button>("Next")!);
                driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.AllFriendsModal), "There are no friends to choose from.");
                FriendsManager.Challenge(friend);
                WaitForCode(driver);
                // The new room is meant for the challenged friend, and the end screen has given
                // way to it.
                Assert.Equal((friend.gameCode, false), (GameManager.I.gameConfiguration!.challengedGameCode, end.IsActive));
            }),
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                driver.Click(driver.Stage.Root.Find<Node>("PlayWithFriend")!);
                var ownCode = WaitForCode(driver);
                // The code has to be a wrong one, so the second number is taken in case the first
                // happens to be his own room's.
                EnterRoom(driver, ownCode == "1234567" ? "7654321" : "1234567");
                // After the failed attempt he must be back in a room that he can leave again, and
                // the next line checks that it is the same room as before.
                driver.LiveUntil(() => GameManager.I.gameState == GameState.Matching && MayJoin(driver), "A wrong code leads nowhere.");
                Assert.Equal(ownCode, GameManager.I.gameData!.roomId);

                // Reading Result of an unfinished task would block the thread, so the driver waits
                // until the code is there.
                driver.WaitFor(() => code.Task.IsCompleted);
                EnterRoom(driver, code.Task.Result);
                var end = driver.PlayToTheEnd();
                driver.Skip();
                driver.WaitFor(() => friendLeaves.Task.IsCompleted);
                // The host's wish shows on the friend's side as a change in the kind of his own
                // Rematch button.
                driver.LiveUntil(() => end.Find<Button>("Rematch")!.Kind == ButtonKind.Price, "The friend's wish does not show.");
                driver.Click(end.Find<Button>("Close")!);
                // Closing the end screen leads into a room of his own, not back into the one they
                // played in.
                Assert.NotEqual(code.Task.Result, WaitForCode(driver));
            }));
    }

    [Fact]
    public async Task TwoWhoEnterEachOthersCodeAtTheSameMomentMeetAndNeitherIsToldThatThereIsNoSuchGame()
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10 });
        // The player at place 0 fills codes[0] and reads codes[1 - 0], the other one does the
        // reverse.
        TaskCompletionSource<string>[] codes = [new(), new()];
        World.Of(server).Tell([.. codes.Select((own, place) => (Action)(() => OnlineStage.PlayAsync(server, null, driver =>
        {
            driver.Click(driver.Stage.Root.Find<Node>("PlayWithFriend")!);
            own.SetResult(WaitForCode(driver));
            // Both wait until the other's room is open, so neither has gone over before both codes
            // are known and the two entries cross.
            driver.WaitFor(() => codes[1 - place].Task.IsCompleted);
            EnterRoom(driver, codes[1 - place].Task.Result);
            // A message ends the wait as well as a game does. Otherwise a wrongly shown message
            // would only be seen as a timeout, and the next line could not tell the two apart.
            driver.LiveUntil(() => driver.Stage.Root.Find<FloatMessageModal>() is { IsActive: true } || GameManager.I.gameState == GameState.Active, "They do not meet.");
            Assert.Null(driver.Stage.Root.Find<FloatMessageModal>());
        })))]);
    }

    /// <summary>Only whoever has seen what it costs is let in.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TwoFriendsPlayForTheStakeThatBothHaveSteppedTo(bool comesFromOwnRoom)
    {
        const long Stake = 100;
        // There are two steps, a free one and one for 100, so that a game at the wrong step would
        // show in the room's cost.
        var stakes = new PrivateBetConfig { version = 9, betOptions = [new() { betID = "free", turnTime = 30 }, new() { betID = "dear", betAmount = Stake, turnTime = 30, winPercent = 80 }] };
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10, Tables = [stakes] });
        var code = new TaskCompletionSource<string>();
        World.Of(server).Tell(
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                Choose(driver, "Start");
                code.SetResult(WaitForCode(driver));
                ExpectGame(driver);
            }),
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                driver.WaitFor(() => code.Task.IsCompleted);
                // "JoinRoom" on the bet screen leads straight to the field for the code. "Start"
                // opens his own room first, and the button there has to be clicked to reach the
                // same field.
                Choose(driver, comesFromOwnRoom ? "Start" : "JoinRoom");
                if (comesFromOwnRoom)
                {
                    WaitForCode(driver);
                    driver.Click(driver.Stage.Root.Find<Button>("JoinRoom")!);
                    driver.Live(.5);
                }
                // EnterRoom would click JoinRoom first, but the field is already open here on both
                // ways, so the code is typed directly.
                driver.Type(code.Task.Result);
                driver.Click(driver.Stage.Root.Find<JoinRoomModal>()!.Find<Button>("EnterRoom")!);
                ExpectGame(driver);
            }));

        // Opens the bet screen and clicks Plus once, which steps from the free stake to the one of
        // 100, then the given button. The second before each click lets the screen settle.
        static void Choose(StageDriver driver, string button)
        {
            ModalManager.I.OpenBetScreenModal(GameMode.Private);
            foreach (var name in new[] { "Plus", button })
            {
                driver.Live(1);
                driver.Click(driver.Stage.Root.Find<BetScreenModal>()!.Find<Node>(name)!);
            }
            driver.Live(1);
        }

        // Both players check this for themselves. With a stake of 100 the cost and the pool are
        // both expected to read 100, not 200 for the pool.
        static void ExpectGame(StageDriver driver)
        {
            driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "No game begins.");
            Assert.Equal((Stake, Stake), (GameManager.I.gameConfiguration!.roomCost, GameManager.I.gameData!.betPool));
        }
    }

    /// <summary>
    /// The same link is tried in three ways: pasted into the running program, pasted while the
    /// dialog for a code is open, and handed over at the start of the program.
    /// </summary>
    [Theory]
    [InlineData("the window")]
    [InlineData("the field for a room's code")]
    [InlineData("a new start")]
    public async Task ALinkLeadsIntoTheRoomOfWhoeverCopiedIt(string into)
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10, Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } });
        // Both folders are used for two starts. The second one finds what the first has left, so
        // the players are no longer new when the link comes into play.
        using var host = new DataFolder();
        using var friend = new DataFolder();
        var message = new TaskCompletionSource<string>();
        // New players are greeted first.
        foreach (var folder in new[] { host, friend })
            await OnlineStage.StartProgramAsync(server, folder.Path, static driver =>
            {
                driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene", "The player is not signed in.");
                driver.Live(1);
            });
        World.Of(server).Tell(
            () => OnlineStage.PlayAsync(server, host.Path, driver =>
            {
                PluginManager.I.Initialize();
                // The name holds quotes, an ampersand, an equals sign, a percent sign, a backslash
                // and Arabic letters, which have a meaning of their own in links and quoted text
                // or need encoding. The shared link must still lead into the room.
                UserManager.I.userData!.name = "\"Ben\" & محمد = 100 %\\";
                driver.Click(driver.Stage.Root.Find<Node>("PlayWithFriend")!);
                WaitForCode(driver);
                driver.Click(driver.Stage.Root.Find<IconButton>("ShareRoom")!);
                // Sharing puts the whole message on the clipboard, and the friend gets it as it
                // is.
                message.SetResult(driver.Stage.Input.Clipboard.Text);
                driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "Nobody comes.");
            }),
            () =>
            {
                World.Of(server).Until(() => message.Task.IsCompleted, "the link");
                // The link is the last line of the message. Only the new start needs it alone; the
                // other two ways paste the full message, so the program has to find the link in
                // it.
                var link = message.Task.Result.Split('\n')[^1];
                if (into == "a new start")
                    OnlineStage.StartProgramAsync(server, friend.Path, ExpectGame, link);
                else
                    OnlineStage.PlayAsync(server, friend.Path, driver =>
                    {
                        // Only the access counts and the value is dropped. It comes before the
                        // paste, so that the instance exists by then.
                        _ = DeepLinkManager.I;
                        if (into != "the window")
                        {
                            // For the field he first opens his own room and the dialog in it.
                            // Nobody clicks EnterRoom afterwards: pasting the message alone has to
                            // lead to the game.
                            driver.Click(driver.Stage.Root.Find<Node>("PlayWithFriend")!);
                            WaitForCode(driver);
                            driver.Click(driver.Stage.Root.Find<Button>("JoinRoom")!);
                            driver.Live(.5);
                        }
                        driver.Stage.Input.Clipboard.Text = message.Task.Result;
                        driver.Press(Key.V, KeyModifiers.Control);
                        ExpectGame(driver);
                    });
            });

        // Checks that the link led to the host's game, then leaves it and pastes the same message
        // again at home. The message is complete by the time this runs, because the friend's
        // callback has waited for it.
        void ExpectGame(StageDriver driver)
        {
            driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "The link leads nowhere.");
            // The message was made in the host's room, so finding this room's id in it shows that
            // it is his room and not some other game.
            Assert.Contains(GameManager.I.gameData!.roomId!, message.Task.Result);

            // A second time it would take him out of the lobby to an empty table.
            GameManager.I.GameQuit(static () => GameManager.I.MoveToLobby());
            // The QUIT button may come late or not yet take a click, so the search and the click
            // are repeated until one gets through.
            driver.LiveUntil(() => driver.Stage.Root.FindAll<Button>().FirstOrDefault(static button => button is { IsActive: true, Text: "QUIT" }) is { } quit && driver.TryClick(quit), "He cannot leave.");
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene", "He does not come home.");
            driver.Live(1);
            driver.Stage.Input.Clipboard.Text = message.Task.Result;
            driver.Press(Key.V, KeyModifiers.Control);
            // Three seconds give the used link time to act if it were going to. Nothing may have
            // changed after them.
            driver.Live(3);
            Assert.Equal((GameState.InActive, "HomeScene"), (GameManager.I.gameState, driver.Stage.Scenes.ActiveName));
        }
    }

    /// <summary>
    /// The link given at the start has to outlast the greeting: it is followed only after the new
    /// player has said that he knows the game.
    /// </summary>
    [Fact]
    public async Task ANewPlayerWhoKnowsTheGameFirstPlaysTheFriendWhoseLinkHeCameBy()
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10 });
        using var folder = new DataFolder();
        var link = new TaskCompletionSource<string>();
        World.Of(server).Tell(
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                PluginManager.I.Initialize();
                driver.Click(driver.Stage.Root.Find<Node>("PlayWithFriend")!);
                WaitForCode(driver);
                driver.Click(driver.Stage.Root.Find<IconButton>("ShareRoom")!);
                // Only the last line, the link itself, is passed on, since it is used as the
                // argument of a new start.
                link.SetResult(driver.Stage.Input.Clipboard.Text.Split('\n')[^1]);
                driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "Nobody comes.");
            }),
            () =>
            {
                World.Of(server).Until(() => link.Task.IsCompleted, "the link");
                OnlineStage.StartProgramAsync(server, folder.Path, driver =>
                {
                    // KnowIt is looked for and clicked in one condition, so the wait ends only
                    // when a click has really been taken.
                    driver.LiveUntil(() => driver.Stage.Root.Find<Button>("KnowIt") is { } knowIt && driver.TryClick(knowIt), "Nobody greets the new player.");
                    driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "No game begins.");
                    // Private tells that he has come to the friend who invited him and not into
                    // some other first game.
                    Assert.Equal(GameMode.Private, GameManager.I.gameConfiguration!.gameMode);
                }, link.Task.Result);
            });
    }

    /// <summary>
    /// The one who invites stays online and watches his InviteMeter, while the friend starts the
    /// program through the link and plays a game with somebody else.
    /// </summary>
    [Fact]
    public async Task WhoeverComesThroughAFriendsLinkFillsHisGlass()
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10, IsDevelopment = true });
        using var folder = new DataFolder();
        var link = new TaskCompletionSource<string>();
        World.Of(server).Tell(
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                PluginManager.I.Initialize();
                ModalManager.I.OpenModal(ModalNames.InviteBuddyPopup);
                driver.Live(1);
                driver.Click(driver.Stage.Root.Find<InviteBuddyPopup>()!.Find<Button>("Invite")!);
                link.SetResult(driver.Stage.Input.Clipboard.Text.Split('\n')[^1]);
                // The count comes from the server's side of the story: it must reach 1 although
                // the host himself does nothing more after sharing.
                driver.LiveUntil(static () => UserManager.I.userData!.Part<InviteMeter>().Came == 1, "The friend is not counted.");
            }),
            () =>
            {
                World.Of(server).Until(() => link.Task.IsCompleted, "the link");
                OnlineStage.StartProgramAsync(server, folder.Path, static driver =>
            {
                // He counts once he has played.
                driver.LiveUntil(() => driver.Stage.Scenes.ActiveName is "FtueScene" or "HomeScene");
                driver.Live(1);
                // This is a public game found by matching, without the inviter. What makes the
                // friend count is the link he started with, not whom he plays.
                GameManager.I.Init(new GameConfiguration
                {
                    gameMode = GameMode.Public,
                    gameType = GameType.Dudar,
                    roomType = RoomType.Classic,
                    matchType = MatchType.MatchMaking,
                    isRemoteGame = true,
                    roomCost = 100,
                    showMatchingScreen = false,
                }.Shorten(1, 7));
                driver.PlayToTheEnd();
            }, link.Task.Result);
            });
    }

    /// <summary>
    /// The two rows differ in suite and mode and have to give different reasons: a private code
    /// that leads to no game, and a table that has closed.
    /// </summary>
    [Theory]
    [InlineData(SuiteType.Regular, GameMode.Private, "There is no private game with this code.")]
    [InlineData(SuiteType.Vip, GameMode.Public, "This table has already closed.")]
    public async Task WhoeverComesTooLateIsToldSoAndLedHome(SuiteType suite, GameMode mode, string reason)
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10 });
        await OnlineStage.PlayAsync(server, null, driver =>
        {
            // The server has just been started and nobody else is on it, so no room with this id
            // can be waiting.
            GameManager.I.Init(new GameConfiguration { gameMode = mode, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = suite, roomId = "1234567", roomCost = 1000, isRemoteGame = true });
            CommonModal? notice = null;
            // The notice is kept while it is being searched for, so that the next step closes this
            // very one. It is recognised by the text shown on a label, as other modals of the same
            // type might be open.
            driver.LiveUntil(() => (notice = driver.Stage.Root.FindAll<CommonModal>().FirstOrDefault(modal => modal.IsActive && modal.FindAll<Label>().Any(label => label.ShownText == reason))) != null, "Nobody tells why there is no game.");
            // Single also demands that the notice offers exactly one active button, and fails the
            // test otherwise.
            driver.LiveUntil(() => driver.TryClick(notice!.FindAll<Button>().Single(static button => button.IsActive)), "The notice stays.");
            // Reaching the scene is not enough, since no modal may be left open above it.
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene" && !ModalManager.I.IsModalOpen(), "He stands at an empty table.");
        });
    }

    /// <summary>
    /// The first player challenges the second by his user code, and the second refuses by the code
    /// of the room. The first must be told, and then wait in a new room that is open to anybody.
    /// </summary>
    [Fact]
    public async Task WhoeverIsRefusedWaitsInARoomForAnybody()
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 10, IsDevelopment = true });
        var friend = new TaskCompletionSource<string>();
        var challenge = new TaskCompletionSource<string>();
        // Keeps the second player online until the first has made his last check, so his leaving
        // cannot affect what is checked.
        var isOver = new TaskCompletionSource();
        World.Of(server).Tell(
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                driver.WaitFor(() => friend.Task.IsCompleted);
                GamePrefs.SetBool(DebugPrefs.CustomPlay, true); // a tester's board comes before neither room
                PrivateGame.StartPrivateGame(challengedGameCode: friend.Task.Result);
                var code = WaitForCode(driver);
                // A room kept for one friend waits only for a limited time, so its countdown runs.
                // After the refusal no such countdown may run, which the last check here makes
                // sure of.
                Assert.True(driver.Stage.Root.Find<MatchingScreen>()!.Find<CountDownTimer>()!.isRunning);
                challenge.SetResult(code);
                driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody tells of the refusal.");
                // The refused room is not used again: the code must be a new one.
                Assert.NotEqual(code, WaitForCode(driver));
                Assert.False(driver.Stage.Root.Find<CountDownTimer>()!.isRunning);
                isOver.SetResult();
            }),
            () => OnlineStage.PlayAsync(server, null, driver =>
            {
                // This is the user's own code, by which he can be challenged, not the code of a
                // room.
                friend.SetResult(UserManager.I.userData!.gameCode!);
                driver.WaitFor(() => challenge.Task.IsCompleted);
                GameManager.I.RejectPrivateChallenge(challenge.Task.Result);
                driver.WaitFor(() => isOver.Task.IsCompleted);
            }));
    }

    /// <summary>
    /// Asks the button's parent whether it takes input. The button must already be in the tree, or
    /// the lookup throws.
    /// </summary>
    private static bool MayJoin(StageDriver driver) => driver.Stage.Root.Find<Button>("JoinRoom")!.Parent!.TakesInput;

    /// <summary>
    /// Waits for a room with an id that the player may also leave for another, and returns that id.
    /// The state is tested before MayJoin, so the button is only looked up once the game is
    /// matching. The id is read after the half second, not before it.
    /// </summary>
    private static string WaitForCode(StageDriver driver)
    {
        driver.LiveUntil(() => GameManager.I is { gameState: GameState.Matching, gameData.roomId: not null } && MayJoin(driver), "No room opens.");
        driver.Live(.5);
        return GameManager.I.gameData!.roomId!;
    }

    /// <summary>
    /// Goes from the current room to the one with the given code. With "1234567" it types "123",
    /// which must not be enough to enter, then "45678". The surplus 8 has to be ignored by the
    /// field, or the code would be wrong. The code must have at least three characters.
    /// </summary>
    private static void EnterRoom(StageDriver driver, string code)
    {
        driver.LiveUntil(() => driver.TryClick(driver.Stage.Root.Find<Button>("JoinRoom")!), "Nobody can enter a code.");
        driver.Live(.5);
        var enter = driver.Stage.Root.Find<JoinRoomModal>()!.Find<Button>("EnterRoom")!;
        driver.Type(code[..3]);
        Assert.False(enter.Interactable);
        driver.Type(code[3..] + "8");
        driver.Click(enter);
    }
}
