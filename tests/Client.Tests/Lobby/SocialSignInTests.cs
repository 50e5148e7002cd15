using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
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
        driver.WaitFor(static () => !Network.IsConnected);
        driver.WaitFor(static () => Network.IsConnected);
        driver.Run(1);
        Assert.Empty(faults);

        UserManager.I.SignOut();
        driver.Linger();
        Assert.Null(UserManager.I.userData);
        Network.Connect();
        driver.WaitFor(static () => UserManager.I.userData != null);
        Assert.NotEqual(guest, UserManager.I.userData!.gameCode);

        void Press(string choice)
        {
            driver.Run(.5); // what was open has gone
            var button = driver.Add(new FacebookLoginBtn { Width = 300 });
            driver.Click(button);
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(nameof(TestNetworkModal)));
            driver.Stage.Root.Find<TestNetworkModal>()!.Choose(choice);
            driver.WaitFor(() => !button.IsAlive || !button.Waits);
            button.Destroy();
        }
    }

    /// <summary>Their tab would stay empty until the next sign-in.</summary>
    [Fact]
    public void TheGamesServerNamesTheFriendsOfANetworkThatIsSilent()
    {
        using var server = new ScriptedServer { User = new() { userId = "1", gameCode = "ME", fbid = "12" } };
        using var driver = server.StartClient();
        Launch.Current = Launch.Current with { SocialNetwork = new SilentNetwork(new Uri("https://network.example/")) };
        driver.WaitFor(() => server.Count(UserPayloadURI.FriendsAndBuddiesGet) > 0);
        Assert.True(server.Find<FriendsAndBuddiesGetMessage>().Payload!.getFBFriends);
    }

    [Fact]
    public void WhoeverSignsOutLeavesNothingOfHimselfBehind()
    {
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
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
        Assert.DoesNotContain("former", System.Text.Encoding.UTF8.GetString(WireCodec.Write(server.Find<UserGetMessage>())) + System.Text.Encoding.UTF8.GetString(WireCodec.Write(server.Find<RouterJoinMessage>())));
    }
}
