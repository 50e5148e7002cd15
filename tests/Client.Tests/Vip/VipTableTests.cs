/*
 * Covers the VIP rooms: the list, the tour that explains it, the way to a table as player or
 * watcher, and the page for hosting. Tests that need a real table start a server and play through
 * OnlineStage; the others use a StageDriver alone and hand made-up lists straight to
 * VipRooms.I.OnMessage. In the modal, tab 0 holds the tables to challenge and tab 1 those to
 * watch. Choose gets a player from the lobby to a table, and FindTourSentence tells where the tour
 * stands.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Vip;

/// <summary>From the list of the VIP rooms behind the curtain to a table, and back.</summary>
public sealed class VipTableTests
{
    [Fact]
    public async Task TheWayToATableAndFromItLeadsThroughTheRooms()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 10 });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            Choose(driver, "Challenge", tab: 0);
            GameManager.I.SendGameQuit();
            // The screen is looked up before it shows, and its Active tells later whether the game
            // has ended in the usual way.
            var end = driver.Stage.Root.Find<GameEndScreen>()!;
            // When the answer is lost with the line he stands in the lobby at once.
            driver.LiveUntil(() => end.Active || driver.Stage.Scenes.ActiveName == "HomeScene", "The game does not end.");
            if (end.Active)
            {
                driver.Skip();
                // Nobody else comes to this table: the rooms have the next one.
                Assert.False(end.Find<Button>("Next")!.IsActive);
                driver.Click(end.Find<Button>("Close")!);
            }
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene" && !ScreenState.I.IsMatching, "Nothing leads back.");
            // Choose opens the rooms only when no modal is open, so whatever the lobby shows has
            // to go before the second round.
            ModalManager.I.CloseAllModals();

            Choose(driver, "Watch", tab: 1);
            Assert.True(GameManager.I.gameConfiguration!.isSpectator);
            // Between the end of a game and its screen there is nothing to leave.
            var next = 0d;
            driver.LiveUntil(() =>
            {
                if (driver.Stage.Time > next)
                {
                    // One attempt may fall into that gap and do nothing, so he tries again every
                    // two seconds until the lobby is there.
                    next = driver.Stage.Time + 2;
                    GameManager.I.GameQuit();
                }
                return driver.Stage.Scenes.ActiveName == "HomeScene";
            }, "Whoever watches cannot leave.");
        });
    }

    [Fact]
    public async Task WhoeverWatchesHasHisSeatAgainAfterARestart()
    {
        // Both sessions use this folder, and what the first has left in it is all that the second
        // client has to go by.
        using var folder = new DataFolder();
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        await OnlineStage.PlayAsync(server, folder.Path, static driver => Choose(driver, "Watch", tab: 1));
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            // Nobody chooses a table in this session. The client has to find the way back alone,
            // and as a watcher, not as a player.
            driver.LiveUntil(static () => GameManager.I is { gameState: GameState.Active, gameConfiguration.isSpectator: true }, "He does not come back to the table.");
            driver.Live(1);
            Assert.Contains(driver.Stage.Root.FindAll<Sprite>(), static sprite => sprite is { IsActive: true, PictureName: "vip/theatre" });
        });
    }

    /// <summary>Made-up rooms stand in for those that are not there. Nobody gets to them, and with the tour they are gone.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void TheTourNeedsNobodyWhoWaitsOrPlays(bool waits, bool plays)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { showEntryAnimation = true });
        driver.Run(2);
        // Until the server has sent a list, the tour must not begin: nobody knows yet which rooms
        // there are.
        Assert.Null(GetSentence());
        VipRooms.I.OnMessage(new VipRoomsDataMessage
        {
            Payload = new()
            {
                OpenRoomsData = waits ? [new() { roomInfo = new() { roomID = "waits" } }] : null,
                LiveRoomsData = plays ? [new() { roomInfo = new() { roomID = "plays" } }] : null,
            },
        });
        driver.Run(2);
        // The stops are the same in all three cases, whether the rooms are real or made up.
        foreach (var (sentence, button) in new[] { ("VIP_TOUR_OPEN", "Challenge"), ("VIP_TOUR_LIVE", "Watch") })
        {
            Assert.Equal(sentence, GetSentence());
            // The whole list comes again meanwhile.
            VipRooms.I.OnMessage(new VipRoomsDataMessage { Payload = new() });
            // The hand taps there. Whoever follows it is led on, and has put down no gold.
            driver.Click(StageDriver.MiddleOf(Find(button)[0]));
            driver.Run(1);
            // The modal of the rooms is the one that counts. A tap that reached the button below
            // would have opened something else or led away.
            Assert.Equal(1, ModalManager.I.OpenCount);
        }
        // The panel that tells how many games are left opens nothing, and neither does its button: a tap there leads on, too.
        driver.Click(StageDriver.MiddleOf(Find("SeeVip")[0]));
        driver.Run(1);
        Assert.NotNull(FindText("VIP_STORE_INFO"));
        // Two more taps beside everything end the tour. With the three on the buttons that makes
        // five.
        for (var stop = 0; stop < 2; stop++)
        {
            driver.Click(new Vector2(320, 60));
            driver.Run(1);
        }
        Assert.Null(GetSentence());
        // The lists sent during the tour were empty, so even where both rooms were real at first
        // no button may be left: Watch is looked for on tab 1, then Challenge on tab 0. Any that
        // remained would be made up.
        foreach (var tab in new[] { 1, 0 })
        {
            driver.Stage.Root.Find<VipModal>()!.Find<SlidingTabsHandler>()!.OnTabSelection(tab);
            driver.Run(1);
            Assert.Empty(Find(tab == 0 ? "Challenge" : "Watch"));
        }

        string? GetSentence() => FindTourSentence(driver);

        Locale? FindText(string tag) => driver.Stage.Root.FindAll<Locale>().FirstOrDefault(text => text.IsActive && text.LocaleTag == tag);

        Button[] Find(string name) => [.. driver.Stage.Root.FindAll<Button>().Where(button => button.IsActive && button.Name == name)];
    }

    /// <summary>He has not seen all of it. It does not begin anew as soon as the friend has been answered, either.</summary>
    [Fact]
    public void ATourThatAFriendsCallHasEndedComesAgainAtTheNextVisit()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        // The second round shows that the interrupted tour was not counted as seen. The empty list
        // at its beginning also clears away the room of the first, so that there is one Challenge
        // again.
        foreach (var room in new[] { "first", "second" })
        {
            ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { showEntryAnimation = true });
            VipRooms.I.OnMessage(new VipRoomsDataMessage { Payload = new() });
            driver.Run(4);
            Assert.Equal("VIP_TOUR_OPEN", FindTourSentence(driver));
            // A real room must come in while the tour runs. Otherwise no button would be left to
            // check once the made-up ones are gone.
            VipRooms.I.OnMessage(new VipRoomCreateMessage { Payload = new() { roomInfo = new() { roomID = room } } });
            ModalManager.I.OpenModal(ModalNames.GameToast, new GameToastParams { uniqueId = "ada", playerName = "Ada", message = "IS_ONLINE_CHALLENGE" });
            driver.Run(1);
            ModalManager.I.CloseModalByName(ModalNames.GameToast);
            // The toast is closed by now. This wait would give the tour time to begin anew, which
            // it may do only at the next visit.
            driver.Run(2);
            Assert.Null(FindTourSentence(driver));
            var challenge = Assert.Single(driver.Stage.Root.FindAll<Button>(), static button => button is { IsActive: true, Name: "Challenge" });
            // It is not enough that the button is there: the topmost node at its middle must
            // belong to it, so nothing of the tour may still lie over it and catch the tap.
            Assert.True(driver.Stage.Input.NodeAt(StageDriver.MiddleOf(challenge))?.IsInside(challenge));
            ModalManager.I.CloseModalByName(ModalNames.VipModal);
            driver.Run(1);
        }
    }

    /// <summary>He taps on before what is shown has grown to its full size.</summary>
    [Fact]
    public void AHastyHandLeavesNothingLargerThanItWas()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { showEntryAnimation = true });
        VipRooms.I.OnMessage(new VipRoomsDataMessage { Payload = new() });
        // Nothing runs between the taps, so each stop is left while its growth is still under way.
        // 200 are far more than the five that end the tour elsewhere.
        for (var taps = 0; taps < 200; taps++)
            driver.Click(new Vector2(320, 60));
        driver.Run(1);
        Assert.True(GamePrefs.GetBool(Prefs.VipScreenFtueShown));
        // Had a broken-off growth been taken for the usual size, the scale would not come back to
        // exactly one.
        Assert.Equal(Vector2.One, driver.Stage.Root.Find<VipModal>()!.FindAll<IconButton>().Single(static button => button.Name == "Store").Scale);
    }

    /// <summary>
    /// Gives the tag and not the translated words, or null when no sentence of the tour is shown.
    /// Texts of the tour with another tag, such as VIP_STORE_INFO, count as null too.
    /// </summary>
    private static string? FindTourSentence(StageDriver driver) =>
        driver.Stage.Root.FindAll<Locale>().FirstOrDefault(static text => text is { IsActive: true, Balances: true } && text.LocaleTag.StartsWith("VIP_TOUR", StringComparison.Ordinal))?.LocaleTag;

    [Fact]
    public void ATableThatComesIntoTheListHasNotStoodThereBefore()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        ModalManager.I.OpenModal(ModalNames.VipModal);
        VipRooms.I.OnMessage(new VipRoomsDataMessage { Payload = new() { OpenRoomsData = [new() { roomInfo = new() }] } });
        var seen = 0f;
        // Every frame of a whole second is looked at, since a row that shows at once and then
        // starts to fade in would be seen for a single frame only.
        for (var frame = 0; frame < 60; frame++)
        {
            driver.Frame(1 / 60d);
            // As long as there is no row it counts as unseen, so the first appearance can only be
            // a rise.
            var sees = driver.Stage.Root.FindAll<Button>().FirstOrDefault(static button => button is { IsActive: true, Name: "Challenge" }) is { } challenge ? GetAlpha(challenge) : 0;
            Assert.True(sees >= seen, $"In frame {frame} it vanishes.");
            seen = sees;
        }
        Assert.Equal(1, seen);

        // A node is only as visible as all those above it let it be, so the alphas are multiplied
        // up to the root: .5 within a parent of .5 makes .25.
        static float GetAlpha(Node node) => node.Alpha * (node.Parent is { } parent ? GetAlpha(parent) : 1);
    }

    /// <summary>He has challenged a friend in a profile, and the way to that table begins behind the rooms.</summary>
    [Fact]
    public async Task WhoeverWatchesAfterAllHearsNoSearch()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { defaultTabIndex = 1 });
            driver.LiveUntil(() => Find() != null, "There is no game to watch.");
            driver.Live(2);
            // Both ways to a table have to overlap: the friend's has begun, and .2 seconds later
            // he taps on Watch. That one must win and silence the search of the other.
            FriendsManager.Challenge(new FriendScrollData { gameCode = "friend" });
            driver.Live(.2);
            driver.Click(Find()!);
            driver.LiveUntil(static () => GameManager.I is { gameState: GameState.Active, gameConfiguration.isSpectator: true }, "He does not come to the table.");
            driver.Live(2);
            Assert.DoesNotContain(driver.Stage.Sound.Playing, static sound => sound.Name == MatchingScreen.SearchSound);

            // The button is looked up anew for the click, as the list may have been built again
            // since the wait.
            Button? Find() => driver.Stage.Root.FindAll<Button>().FirstOrDefault(static button => button is { IsActive: true, InvitesClick: true, Name: "Watch" });
        });
    }

    /// <summary>The curtain is closing when he turns to a friend, and would hide the room in which he waits for him.</summary>
    [Fact]
    public async Task WhoeverTurnsToAFriendOnTheWayToATableWaitsInHisOwnRoom()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData());
            driver.LiveUntil(() => Find("Challenge") != null, "Nobody waits at a table.");
            driver.Live(2);
            driver.Click(Find("Challenge")!);
            // Long enough for the way to the table to have begun, and too short for it to be
            // finished.
            driver.Live(.2);
            FriendsManager.Challenge(new FriendScrollData { gameCode = "friend" });
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "GameScene" && Find("CancelSearch") != null, "He does not come into his room.");
            // A curtain that closes late has its chance here. If it hid the room, the click on
            // CancelSearch would not get through and TryClick would say so.
            driver.Live(3);
            Assert.True(driver.TryClick(Find("CancelSearch")!));

            Button? Find(string name) => driver.Stage.Root.FindAll<Button>().FirstOrDefault(button => button is { IsActive: true, InvitesClick: true } && button.Name == name);
        });
    }

    [Fact]
    public async Task AfterTheLastOfHisThreeGamesAGuestReadsWhyThereIsNoRematch()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 10, IsDevelopment = true });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            // The table is set up directly, without the list, so that all three games are certain
            // to be VIP games.
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip, roomCost = 1000, isRemoteGame = true }.Shorten(1, 7));
            for (var game = 1; game <= 3; game++)
            {
                // From the second round on this judges the rematch of the game before: after games
                // 1 and 2 it must be granted, and only after the third does the refusal stand
                // there.
                Assert.False(IsRefused(driver));
                var end = driver.PlayToTheEnd();
                driver.Skip();
                driver.Click(end.Find<Button>("Rematch")!);
            }
            driver.Live(1);
            Assert.True(IsRefused(driver));
        });

        static bool IsRefused(StageDriver driver) => driver.Stage.Root.FindAll<Locale>().Any(static text => text is { IsActive: true, LocaleTag: "VIP_MEMBERS_ONLY" });
    }

    [Fact]
    public async Task WhoeverPlaysWithoutTheCubeNeedNotSaySoAtEveryTable()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            // A single click has to switch it off, so the test relies on its being on for a new
            // player.
            driver.Click(OpenSwitch(driver));
            // The scene is loaded anew so that the page is built again. The toggle found
            // afterwards can only know the choice from what was stored.
            driver.Stage.Scenes.Load("HomeScene");
            driver.Live(1);
            Assert.False(OpenSwitch(driver).IsOn);
        });

        static Toggle OpenSwitch(StageDriver driver)
        {
            ModalManager.I.OpenModal(ModalNames.VipHostModal);
            driver.Live(2);
            return driver.Stage.Root.Find<VipHostModal>()!.Find<Toggle>("Doubling")!;
        }
    }

    [Fact]
    public void TheCardsTurnOnlyForWhoeverChoosesTheOtherGame()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        // The second visit matters as much as the first, for opening the page sets a mode as well
        // and must not sound like a choice.
        for (var visit = 0; visit < 2; visit++)
        {
            ModalManager.I.OpenModal(ModalNames.VipHostModal);
            // The sound would begin with the opening, so it is looked for after one frame, before
            // it could have ended.
            driver.Frame();
            Assert.DoesNotContain(driver.Stage.Sound.Playing, static sound => sound.Name == AudioClipNames.arenaCardFlip);
            driver.Run(1);
            ModalManager.I.CloseModalByName(ModalNames.VipHostModal);
            driver.Run(1);
        }
        ModalManager.I.OpenModal(ModalNames.VipHostModal);
        driver.Run(1);
        var modes = driver.Stage.Root.Find<VipHostModal>()!.Find<SlidingTabsHandler>()!;
        // The second 1 chooses what is chosen already and must count for nothing: three calls, but
        // only two reports below.
        foreach (var mode in new[] { 1, 1, 0 })
            modes.OnTabSelection(mode);
        Assert.Contains(driver.Stage.Sound.Playing, static sound => sound.Name == AudioClipNames.arenaCardFlip);
        // The list must match exactly, in its order. A report sent by merely opening the page
        // would show up here as well.
        Assert.Equal(["Hyper_click", "Classic_click"], UsageReports.Current.Latest.Select(static report => report.Name).Where(static name => name.EndsWith("_click", StringComparison.Ordinal)));
    }

    /// <summary>The list is put in order again while the player aims at a row. The next table may be much dearer.</summary>
    [Fact]
    public async Task APressThatWasMeantForOneTableNeverReachesAnother()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false, HasCompanions = false });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            // He can afford even the table for 5,000, so a lack of gold cannot be the reason why a
            // button does not answer.
            UserManager.I.userData!.Take(new() { gold = 10_000 });
            ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData());
            driver.Live(2);
            Tell(100, 200);
            driver.Live(1);
            // The same list again moves no row, and the buttons must go on working in the very
            // next frame. Otherwise each message from the server would cost him a tap.
            Tell(100, 200);
            driver.Frame();
            Assert.True(CanChallenge());
            // A third table changes the list. For a moment no tap may get through, as the row
            // under his finger may be another one now; a second later it works again.
            Tell(100, 200, 5_000);
            driver.Frame();
            Assert.False(CanChallenge());
            driver.Live(1);
            Assert.True(CanChallenge());

            // The stake is the room's ID as well, so the table for 100 is the same one in each
            // list and only that for 5,000 is new.
            void Tell(params long[] stakes) => VipRooms.I.OnMessage(new VipRoomsDataMessage
            {
                Payload = new() { OpenRoomsData = [.. stakes.Select(static stake => new OpenRoomInfo { roomInfo = new() { roomID = $"{stake}", roomCost = stake }, hostInfo = new() })] },
            });

            bool CanChallenge()
            {
                var button = driver.Stage.Root.FindAll<Button>().First(static button => button is { IsActive: true, Name: "Challenge" });
                var hit = driver.Stage.Input.NodeAt(StageDriver.MiddleOf(button));
                // The tap may hit a label or picture within the button, so the way up through the
                // parents decides. If it ends at null, something else lies there.
                while (hit != null && hit != button)
                    hit = hit.Parent;
                return hit != null;
            }
        });
    }

    /// <summary>Somebody else may be quicker, a game be over, or a table too dear: then the next one will do.</summary>
    private static void Choose(StageDriver driver, string button, int tab)
    {
        // He acts at most once a second of stage time, at once the first time. A refusal is
        // answered first, then a row is tried, and only when nothing is open or under way does he
        // open the rooms. Because tries goes up even when a tap fails, three rows are tried as 0,
        // 1, 2 and 0 again.
        var (next, tries) = (0d, 0);
        driver.LiveUntil(() =>
        {
            if (driver.Stage.Time > next)
            {
                next = driver.Stage.Time + 1;
                if (Find("OKAY") is [var refusal, ..])
                    driver.TryClick(refusal);
                else if (Find(button) is { Length: > 0 } rows)
                {
                    // What lies over the list is an offer of gold.
                    if (!driver.TryClick(rows[tries++ % rows.Length]))
                        driver.Press(Key.Escape);
                }
                else if (!ScreenState.I.IsMatching && !ModalManager.I.IsModalOpen() && driver.Stage.Scenes.ActiveName == "HomeScene")
                    ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { defaultTabIndex = tab });
            }
            // The pattern binds more tightly than the &&, so an active game counts, too, only when
            // the matching is over.
            return GameManager.I.gameState is GameState.Active or GameState.Toss && !ScreenState.I.IsMatching;
        }, $"{button} leads nowhere.");

        // Both name and text are compared, so that a button can be found by what stands on it,
        // such as OKAY.
        Button[] Find(string name) => [.. driver.Stage.Root.FindAll<Button>().Where(found => found is { IsActive: true, Interactable: true } && (found.Name == name || found.Text == name))];
    }
}
