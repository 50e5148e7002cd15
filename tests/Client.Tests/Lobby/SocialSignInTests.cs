/*
 * Signs players in, out and over to other accounts through the client's buttons and screens,
 * against a game server or a scripted one, and checks which player is there afterwards. Press
 * takes one account button from the click to the answer in the test network's modal, and Visit
 * plays one run of the client on a device whose memory is a DataFolder. A player is recognised by
 * his gameCode, while fbid and apid name the accounts that lead to him. UserManager.I, GamePrefs
 * and Launch.Current are static, so a test builds its driver first.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Lobby;

public sealed class SocialSignInTests
{
    [Fact]
    public async Task AGuestTakesHisGameToHisAccountAndSignsOutOfIt()
    {
        List<string> faults = [];
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true, Log = faults.Add });
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        using var life = OnlineStage.Enter(server, driver, new() { SocialNetwork = new TestNetwork(Task.FromResult(server.Address)) });
        // Without a screen nothing comes up over the button.
        Network.Connect();
        driver.WaitFor(static () => UserManager.I.userData != null);
        var guest = UserManager.I.userData!.gameCode;

        // An empty choice leaves the modal without an account, and Trouble makes the sign-in fail.
        // Neither may change the player, but the failure is also announced in the common modal.
        Press("");
        Assert.Equal("", GamePrefs.GetString(Prefs.Fbid));
        Press(TestNetworkModal.Trouble);
        driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        Assert.Equal(guest, UserManager.I.userData.gameCode);
        ModalManager.I.CloseCommonModal();

        Press("1001");
        driver.WaitFor(static () => UserManager.I.userData?.fbid == "1001");
        Assert.Equal((guest, "Ada"), (UserManager.I.userData.gameCode, UserManager.I.userData.name));

        // A tester clears the settings, and then the line breaks.
        GamePrefs.DeleteAll();
        ((WorldRoute)Launch.Current.Route).Cut();
        // The break has to be seen first. Right after Cut the client may still count as connected,
        // and the second wait would then be over before the line had gone.
        driver.WaitFor(static () => !Network.IsConnected);
        driver.WaitFor(static () => Network.IsConnected);
        driver.Run(1);
        Assert.Empty(faults);

        // Signing out leaves userData null even after lingering, so nobody comes in by himself. It
        // takes Connect to bring the next player, and he is a new guest with another code.
        UserManager.I.SignOut();
        driver.Linger();
        Assert.Null(UserManager.I.userData);
        Network.Connect();
        driver.WaitFor(static () => UserManager.I.userData != null);
        Assert.NotEqual(guest, UserManager.I.userData!.gameCode);

        void Press(string choice) => SocialSignInTests.Press<FacebookLoginBtn>(driver, choice);
    }

    /// <summary>
    /// Adds a fresh button, clicks it and answers the modal with an account's id, an empty text or
    /// Trouble. It returns once the button has stopped waiting, which doesn't say that the player
    /// has changed: callers that expect him wait for userData themselves.
    /// </summary>
    private static void Press<T>(StageDriver driver, string choice) where T : AccountButton, new()
    {
        var button = driver.Add(new T { Width = 300 });
        driver.Run(1); // what was open has gone, and the hand was there already
        driver.Click(button);
        driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(nameof(TestNetworkModal)));
        driver.Stage.Root.Find<TestNetworkModal>()!.Choose(choice);
        // A sign-in can take the button away meanwhile. IsAlive is asked first, so a button that
        // has gone ends the wait and Waits isn't read from it.
        driver.WaitFor(() => !button.IsAlive || !button.Waits);
        button.Destroy();
    }

    /// <summary>Also beside one of the network: each of them leads to the same player.</summary>
    [Fact]
    public async Task AnAppleAccountBringsThePlayerToAnotherDeviceAndSignsHimInAgain()
    {
        List<string> faults = [];
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true, Log = faults.Add });
        // The two folders are two devices. What the client remembers stays in its folder, and the
        // server with its players is the same for both.
        using var phone = new DataFolder();
        using var desk = new DataFolder();
        var guest = "";
        Visit(server, phone, driver =>
        {
            guest = UserManager.I.userData!.gameCode!;
            Press<AppleBtn>(driver, "");
            Press<AppleBtn>(driver, TestNetworkModal.Trouble);
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
            Assert.Equal(("", guest), (GamePrefs.GetString(Prefs.Apid), UserManager.I.userData.gameCode));
            ModalManager.I.CloseCommonModal();
            Press<AppleBtn>(driver, "2001");
            driver.WaitFor(static () => UserManager.I.userData?.apid == "2001");
            Assert.Equal((guest, "Elif"), (UserManager.I.userData.gameCode, UserManager.I.userData.name));
        });
        Visit(server, phone, driver =>
        {
            Assert.Equal((guest, "2001"), (UserManager.I.userData!.gameCode, UserManager.I.userData.apid));
            Press<FacebookLoginBtn>(driver, "1001");
            driver.WaitFor(static () => UserManager.I.userData?.fbid == "1001");
            Assert.Equal((guest, "2001"), (UserManager.I.userData.gameCode, UserManager.I.userData.apid));
            Assert.False(driver.Add(new AppleBtn()).Interactable);
        });
        Visit(server, desk, driver =>
        {
            Assert.NotEqual(guest, UserManager.I.userData!.gameCode);
            UserManager.I.SignOut();
            // Press would add a button of its own. Here the one on the first screen is meant, so
            // the scene is loaded and run for a moment until its Apple button can be found.
            driver.Stage.Scenes.Load(SceneNames.Loading);
            driver.Run(2);
            driver.Click(driver.Stage.Scenes.Active!.Find<Button>("Apple")!);
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(nameof(TestNetworkModal)));
            driver.Stage.Root.Find<TestNetworkModal>()!.Choose("2001");
            driver.WaitFor(() => UserManager.I.userData?.gameCode == guest);
            UserManager.I.SignOut();
            Assert.Equal("", GamePrefs.GetString(Prefs.Apid) + GamePrefs.GetString(Prefs.ApIdToken) + GamePrefs.GetString(Prefs.AppleEmail));
        });
        Assert.Empty(faults);
    }

    /// <summary>Two accounts elsewhere can lead to two players here. The player is the one that was chosen last, and the other one's account doesn't stand in the way.</summary>
    [Fact]
    public async Task WhoeverTurnsToThePlayerOfAnotherAccountIsThatPlayerTheNextTimeToo()
    {
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true });
        using var phone = new DataFolder();
        using var desk = new DataFolder();
        var ada = "";
        Visit(server, phone, driver =>
        {
            Press<FacebookLoginBtn>(driver, "1001");
            driver.WaitFor(static () => UserManager.I.userData?.fbid == "1001");
            Press<AppleBtn>(driver, "2001");
            driver.WaitFor(static () => UserManager.I.userData?.apid == "2001");
            ada = UserManager.I.userData!.gameCode!;
        });
        Visit(server, desk, driver =>
        {
            // The desk gets a player of its own through 1002. The account 2001 belongs to the
            // phone's player already, so pressing it doesn't tie it to this one but changes over
            // to that player, which the wait for his code shows.
            Press<FacebookLoginBtn>(driver, "1002");
            driver.WaitFor(static () => UserManager.I.userData?.fbid == "1002");
            Press<AppleBtn>(driver, "2001");
            driver.WaitFor(() => UserManager.I.userData?.gameCode == ada);
        });
        Visit(server, desk, _ => Assert.Equal(ada, UserManager.I.userData!.gameCode));
    }

    /// <summary>The server was away at the start, for instance, and somebody else sits down. He is not taken for the player who was here, and gets no way to him.</summary>
    [Theory]
    [InlineData("1001", "Apple", "2001", "Elif")]
    [InlineData("2001", "Account", "1001", "Ada")]
    public async Task WhoeverSignsInOnTheFirstScreenIsNotThePlayerWhoWasThere(string first, string button, string second, string name)
    {
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true });
        using var folder = new DataFolder();
        Visit(server, folder, driver =>
        {
            if (first == "1001")
                Press<FacebookLoginBtn>(driver, first);
            else
                Press<AppleBtn>(driver, first);
            driver.WaitFor(() => UserManager.I.userData is { } user && (user.fbid == first || user.apid == first));
            var former = UserManager.I.userData!.gameCode;
            var route = (WorldRoute)Launch.Current.Route;
            // Broken before the client starts over. Otherwise the loading scene would reach the
            // server and bring the former player back, and the first screen with its buttons
            // wouldn't stay.
            route.IsBroken = true;
            UserManager.I.Reload();
            driver.Stage.Scenes.Load(SceneNames.Loading);
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
            ModalManager.I.CloseModalByName(ModalNames.CommonModal);
            driver.Run(1);
            driver.Click(driver.Stage.Scenes.Active!.Find<Button>(button)!);
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(nameof(TestNetworkModal)));
            // Mended before the choice, because what follows it needs the server; the modal for
            // choosing came up without.
            route.IsBroken = false;
            driver.Stage.Root.Find<TestNetworkModal>()!.Choose(second);
            driver.WaitFor(static () => UserManager.I.userData != null);
            Assert.NotEqual(former, UserManager.I.userData!.gameCode);
            Assert.Equal(name, UserManager.I.userData.name);
        });
    }

    /// <summary>
    /// One run of the client, from the loading scene to its end. When play begins there is a
    /// player, known from the folder or a new guest. At the end life is disposed before driver,
    /// also if play throws, while server and folder belong to the caller and outlast the visit.
    /// </summary>
    private static void Visit(GameServer server, DataFolder folder, Action<StageDriver> play)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var address = Task.FromResult(server.Address);
        using var life = OnlineStage.Enter(server, driver, new() { DataFolder = folder.Path, IsDevelopment = true, SocialNetwork = new TestNetwork(address), AppleAuth = new TestApple(address) });
        driver.Stage.Scenes.Load(SceneNames.Loading);
        driver.WaitFor(static () => UserManager.I.userData != null);
        driver.Stage.Scenes.Show(new Scene(), "nowhere"); // where nothing comes up over the button
        play(driver);
    }

    /// <summary>Where the game may not follow him, the network answers no more questions, and the player is a member all the same.</summary>
    [Fact]
    public async Task AMemberWhoIsNotToBeFollowedStaysSignedIn()
    {
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true });
        using var folder = new DataFolder();
        Visit(server, folder, static driver =>
        {
            GamePrefs.SetBool(DebugPrefs.LimitedLogin, true);
            Press<FacebookLoginBtn>(driver, "1001");
            driver.WaitFor(static () => UserManager.I.userData?.fbid == "1001");
            Assert.Equal("Ada", UserManager.I.userData!.name);
        });
        Visit(server, folder, static driver =>
        {
            Assert.Equal("1001", UserManager.I.userData!.fbid);
            Assert.True(UserManager.I.IsFacebookLimitedLoggedIn());
            UserManager.I.SignOut();
            Assert.False(UserManager.I.IsFbConnected(checkUser: false));
        });
    }

    /// <summary>What the machine says of a player whom it knows, and as whom he goes on.</summary>
    [Theory]
    [InlineData(CredentialState.Authorized, true)]
    [InlineData(CredentialState.Unknown, true)]
    [InlineData(CredentialState.Revoked, false)]
    [InlineData(CredentialState.NotFound, false)]
    [InlineData(CredentialState.Transferred, false)]
    public void WhoeverTakesHisAppleAccountBackChoosesAnew(CredentialState state, bool isKnown)
    {
        // Authorized and Unknown let the stored player go on, so a machine that can't tell costs
        // nobody his account. The other three count as a lost one.
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
        // Replaces the Apple service alone and leaves the rest of Launch.Current as StartClient
        // made it. It must come before the loading scene, where the stored id is checked.
        Launch.Current = Launch.Current with { AppleAuth = new Machine { State = state } };
        foreach (var key in new[] { Prefs.Apid, Prefs.ApIdToken, Prefs.UserId })
            GamePrefs.SetString(key, "elif");
        GamePrefs.SetBool(Prefs.FirstLogin, false);
        driver.Stage.Scenes.Load(SceneNames.Loading);
        if (isKnown)
        {
            driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) > 0);
            var request = server.Find<UserGetMessage>().Payload!;
            Assert.Equal(("elif", "elif"), (request.apid, request.apToken));
            return;
        }
        // A request is not to come here, so there is nothing to wait for. The client gets a little
        // time, and then the count must still be 0, the stored id gone and the Play button there
        // for a new choice.
        driver.Run(3);
        Assert.Equal((0, ""), (server.Count(UserPayloadURI.UserGet), GamePrefs.GetString(Prefs.Apid)));
        Assert.True(driver.Stage.Scenes.Active!.Find<Button>("Play")!.IsActive);
    }

    /// <summary>A machine that knows the player may still have to ask him, but not once he has said no.</summary>
    [Theory]
    [InlineData(AuthorizationError.Canceled, 0)]
    [InlineData(AuthorizationError.InvalidResponse, 1)]
    public async Task AQuickLoginThatFailsAsksThePlayer(AuthorizationError error, int asked)
    {
        using var driver = new StageDriver();
        var machine = new Machine { QuickError = error };
        Launch.Current = Launch.Current with { AppleAuth = machine };
        GamePrefs.SetString(Prefs.Apid, "elif");
        GamePrefs.SetString(Prefs.Name, "Leyla");
        // Canceled ends it: LogIn gives false and Asked stays 0. After InvalidResponse the player
        // is asked once, Machine answers with a credential, and LogIn gives true. The name stored
        // before stays Leyla, although that credential says Elif.
        Assert.Equal(asked > 0, await AppleLoginManager.LogIn());
        Assert.Equal((asked, "Leyla"), (machine.Asked, GamePrefs.GetString(Prefs.Name)));
    }

    /// <summary>
    /// Plays the device's Apple service and answers at once. The quick login gives no credential
    /// but QuickError, and the full one succeeds and is counted in Asked, so a test can tell which
    /// way LogIn went.
    /// </summary>
    private sealed class Machine : IAppleAuth
    {
        public CredentialState State { get; init; }
        public AuthorizationError QuickError { get; init; }
        public int Asked { get; private set; }

        public Task<AppleAnswer> QuickLogin() => Task.FromResult(new AppleAnswer(null, QuickError));

        public Task<AppleAnswer> LoginWithAppleId()
        {
            Asked++;
            return Task.FromResult(new AppleAnswer(new("elif", "token", "Elif")));
        }

        public Task<CredentialState> GetCredentialState(string user) => Task.FromResult(State);
    }

    /// <summary>Their tab would stay empty until the next sign-in.</summary>
    [Fact]
    public void TheGamesServerNamesTheFriendsOfANetworkThatIsSilent()
    {
        using var server = new ScriptedServer { User = new() { userId = "1", gameCode = "ME", fbid = "12" } };
        using var driver = server.StartClient();
        // The player has an fbid, but his network gives no answer. The game's server must then be
        // asked for those friends, which the flag getFBFriends in the request shows.
        Launch.Current = Launch.Current with { SocialNetwork = new SilentNetwork(new Uri("https://network.example/")) };
        driver.WaitFor(() => server.Count(UserPayloadURI.FriendsAndBuddiesGet) > 0);
        Assert.True(server.Find<FriendsAndBuddiesGetMessage>().Payload!.getFBFriends);
    }

    [Fact]
    public void WhoeverSignsOutLeavesNothingOfHimselfBehind()
    {
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
        // The list is kept by hand: a new setting that says who the player is has to be added
        // here, or this test won't notice that SignOut leaves it.
        string[] identity =
        [
            Prefs.Fbid, Prefs.Apid, Prefs.FbToken, Prefs.FbLimitedToken, Prefs.ApIdToken, Prefs.Name, Prefs.Email, Prefs.AppleEmail, Prefs.UserId, Prefs.FbPicUrl, Prefs.PnToken,
            Prefs.BranchReferrer,
        ];
        foreach (var key in identity)
            GamePrefs.SetString(key, "former");
        UserManager.I.userData = new UserData(new UserPayload { userId = "former", name = "former", fbid = "former", gameCode = "former" });
        UserManager.I.SignOut();
        Assert.All(identity, static key => Assert.Equal("", GamePrefs.GetString(key)));

        Network.Connect();
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) > 0);
        // Both messages are written out whole and searched as text, so the marker can turn up in
        // fields this test doesn't name. The wait above is for UserGetMessage alone, so
        // RouterJoinMessage must have been sent by then.
        Assert.DoesNotContain("former", System.Text.Encoding.UTF8.GetString(WireCodec.Write(server.Find<UserGetMessage>())) + System.Text.Encoding.UTF8.GetString(WireCodec.Write(server.Find<RouterJoinMessage>())));
    }
}
