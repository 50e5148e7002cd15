/*
 * Takes a client through signing in: the user record, the tables it names, refusals, forced
 * updates and files that cannot be read. Most tests set server.User, start a client and run frames
 * until the UserGet event sets isLoaded. While server.User is null the server leaves the sign-in
 * unanswered, and a test sends the answer itself or lets it stay out. The server outlives its
 * clients, so what it heard adds up over all starts within a test. The last test needs no server
 * and hands a record straight to UserManager.
 */
using System.Text;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Session;

public sealed class SignInTests : IDisposable
{
    private readonly ScriptedServer server = new();
    private bool isLoaded;

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The flag is cleared and the listener added before the test runs any frames. The client signs
    /// in only as frames run, so the event cannot be missed.
    /// </summary>
    private StageDriver StartClient(string? folder = null)
    {
        var driver = server.StartClient(folder);
        isLoaded = false;
        EventManager.I.StartListening(EventType.UserGet, _ => isLoaded = true);
        return driver;
    }

    /// <summary>
    /// Two levels of 10 each, so 15 points fill the first and reach into the second.
    /// GetLevelForXp(15) gives 2 once this table is in use.
    /// </summary>
    private void SendTable(int version) => server.Send(RouterHeader.User, ConfigURI.LevelConfig,
        new ConfigMessage<LevelConfig> { Payload = new() { version = version, levels = [new() { max = 10 }, new() { max = 10 }] } });

    [Fact]
    public void ANewAccountCleansTheDeviceAndTheNextStartIsThatPlayer()
    {
        using var folder = new DataFolder();
        server.User = new UserPayload { userId = "42", newlyCreated = true, coins = 5000, bypassFBAuth = true, experimentData = new() { [Experiment.NewBoardSetup] = 1, [Experiment.Ftue] = 1 } };
        string device;
        using (var driver = StartClient(folder.Path))
        {
            device = DeviceManager.GetDeviceId();
            // Three settings from before the account: the seen quests must go because they belong
            // to another player, while the token and the first opening time belong to the device
            // and must stay.
            GamePrefs.SetString(Prefs.SeenQuests, "of somebody else");
            GamePrefs.SetString(Prefs.FbToken, "token");
            GamePrefs.SetLong(Prefs.FirstOpenTime, 7);
            driver.WaitFor(() => isLoaded);
            Assert.Equal(7, GamePrefs.GetLong(Prefs.FirstOpenTime));
            Assert.Equal(server.Find<UserGetMessage>().Payload!.pnToken, GamePrefs.GetString(Prefs.PnToken));
            Assert.Equal(("42", 5000), (UserManager.I.userData!.id, UserManager.I.userData.gold));
        }
        using (var driver = StartClient(folder.Path))
        {
            // Read before any frame of this start has been waited for, so the values come from the
            // folder and not from a new answer of the server.
            Assert.Equal(("", "token", true, true), (GamePrefs.GetString(Prefs.SeenQuests), GamePrefs.GetString(Prefs.FbToken),
                GamePrefs.GetBool(Prefs.BypassFBAuth), GamePrefs.GetBool(Prefs.NewBoardSetup)));
            driver.WaitFor(() => isLoaded);
            // The first start joined without knowing its user. This one must name "42" at the
            // join, from the same device as before.
            Assert.Equal(("42", device), (server.Find<RouterJoinMessage>().Payload!.userId, server.Find<RouterJoinMessage>().Payload!.deviceId));
        }
    }

    [Fact]
    public void AStaleTableIsThereBeforeTheLobbyEvenIfTheConnectionBreaks()
    {
        // Set against the versions stored below, the level table is stale (1 against 7), the
        // unlock table is current (1 against 1) and the store table has no stored version. That
        // makes two requests.
        server.User = new UserPayload { configVersions = new() { [ConfigMap.Of<LevelConfig>().Type] = 7, [ConfigMap.Of<UnlockLevelConfig>().Type] = 1, [ConfigMap.Of<StoreConfig>().Type] = 3 } };
        using var driver = StartClient();
        GamePrefs.SetInt(nameof(LevelConfig), 1);
        GamePrefs.SetInt(nameof(UnlockLevelConfig), 1);
        // The one that is stale and the one that was never there.
        driver.WaitFor(() => server.Count(ConfigURI.GetConfig) == 2);
        server.Cut();
        // Only the level table is asked for again on the new line, which makes three. The store
        // table is not sent at all in this test, and it does not hold up the sign-in.
        driver.WaitFor(() => server.Count(ConfigURI.GetConfig) == 3);
        Assert.Equal(ConfigMap.Of<LevelConfig>().Type, server.Find<GetConfigMessage>().Payload!.type);
        // Gives the client time to let the player in too early, before the next line denies that
        // it did.
        driver.Linger();
        Assert.False(isLoaded);
        SendTable(version: 7);
        driver.WaitFor(() => isLoaded);
        // The user record that came before the break is kept, so the new connection does not ask
        // for it a second time.
        Assert.Equal(1, server.Count(UserPayloadURI.UserGet));
        Assert.Equal(2, ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(15));

        // A table that never comes keeps nobody out for ever, and another sign-in starts afresh.
        isLoaded = false;
        UserManager.I.Reload();
        // Changed before the client connects, so the next answer names version 8 while the client
        // holds 7. Both the level table and the store table are asked for again: 3 + 2 = 5.
        server.User.configVersions![ConfigMap.Of<LevelConfig>().Type] = 8;
        Network.Connect();
        driver.WaitFor(() => server.Count(ConfigURI.GetConfig) == 5);
        // The wait for a table ends at about 30 seconds. After 29 frames of one second the player
        // is still outside, and two more let him in with the old table.
        for (var second = 0; second < 29; second++)
            driver.Frame(1);
        Assert.False(isLoaded);
        driver.Frame(1);
        driver.Frame(1);
        Assert.True(isLoaded);

        // When the line is back, the server hears that the client still plays by the old one.
        var told = server.Count(ConfigURI.TableVersions);
        server.Cut();
        driver.WaitFor(() => server.Count(ConfigURI.TableVersions) > told);
        // Still 7, because version 8 was never sent. The client must report what it really plays
        // by, not what the server named.
        Assert.Equal(7, server.Find<TableVersionsMessage>().Payload![ConfigMap.Of<LevelConfig>().Type]);
    }

    [Fact]
    public void ATableThatThisProgramCannotReadIsAskedForOnceAndNotAwaited()
    {
        using var folder = new DataFolder();
        var levels = ConfigMap.Of<LevelConfig>().Type;
        server.User = new UserPayload { configVersions = new() { [levels] = 7 } };
        using (var driver = StartClient(folder.Path))
        {
            ConfigManager.I.Initialize();
            driver.WaitFor(() => server.Count(ConfigURI.GetConfig) == 1);
            // Written by hand, because a typed message could not carry text where the list of
            // levels belongs. The frame is the Base64 form of the JSON.
            server.SendFrame(Encoding.UTF8.GetBytes(Convert.ToBase64String("""{"RH":"us","PU":"LC","SQ":0,"PY":{"version":7,"levels":"of a newer kind"}}"""u8)));
            driver.WaitFor(() => isLoaded);
            // The player gets in, and a usable level table is still there: no points give level 1.
            Assert.Equal(1, ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(0));
        }
        using (var driver = StartClient(folder.Path))
        {
            ConfigManager.I.Initialize();
            driver.WaitFor(() => isLoaded);
            // The total is still 1 after two starts, so the client remembers across a restart that
            // version 7 was of no use to it.
            Assert.Equal(1, server.Count(ConfigURI.GetConfig));
        }
        // A new version is worth another question. This one can be read, so it is awaited and
        // used.
        server.User.configVersions![levels] = 8;
        using (var driver = StartClient(folder.Path))
        {
            ConfigManager.I.Initialize();
            driver.WaitFor(() => server.Count(ConfigURI.GetConfig) == 2);
            SendTable(version: 8);
            driver.WaitFor(() => isLoaded);
            Assert.Equal(2, ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(15));
        }
    }

    /// <summary>An older server plays by the table that it came with, and that is no other host's.</summary>
    [Fact]
    public void AServerThatDoesNotNameATableIsPlayedOnByTheShippedOne()
    {
        using var folder = new DataFolder();
        server.User = new UserPayload { configVersions = new() { [ConfigMap.Of<LevelConfig>().Type] = 7 } };
        using (var driver = StartClient(folder.Path))
        {
            ConfigManager.I.Initialize();
            driver.WaitFor(() => server.Count(ConfigURI.GetConfig) == 1);
            SendTable(version: 7);
            driver.WaitFor(() => isLoaded);
            // Makes sure that the sent table of two levels was in use, or the return to the
            // shipped one would prove nothing.
            Assert.Equal(2, ConfigManager.I.GetConfig<LevelConfig>().levels!.Count);
        }
        // The record now names no versions, so the table kept in the folder must give way to the
        // shipped one.
        server.User.configVersions = null;
        using (var driver = StartClient(folder.Path))
        {
            ConfigManager.I.Initialize();
            driver.WaitFor(() => isLoaded);
            var shipped = ConfigManager.GetShippedConfig<LevelConfig>();
            // The stored version has to go back together with the table. Otherwise a later server
            // that names 7 would seem to be satisfied already.
            Assert.Equal((shipped.levels!.Count, shipped.Version), (ConfigManager.I.GetConfig<LevelConfig>().levels!.Count, GamePrefs.GetInt(nameof(LevelConfig))));
        }
    }

    [Fact]
    public void OnlyTheFirstAnswerSignsIn()
    {
        using var driver = StartClient();
        // The server has no record to give, so the line breaks with the question open and the
        // client asks again on the next one. Two answers can then arrive for one sign-in.
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) == 1);
        server.Cut();
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) == 2);
        server.Send(RouterHeader.User, UserPayloadURI.UserGet, new UserPayloadMessage { Payload = new() { coins = 100 } });
        driver.WaitFor(() => isLoaded);
        // The purse changes after the sign-in. A second record of 100 coins that was taken as a
        // new sign-in would undo this.
        UserManager.I.userData!.Take(new() { gold = 70 });
        server.Send(RouterHeader.User, UserPayloadURI.UserGet, new UserPayloadMessage { Payload = new() { coins = 100 } });
        driver.Linger();
        Assert.Equal(70, UserManager.I.userData.gold);
    }

    [Fact]
    public void AnOlderServerIsAskedWhatIsInThePurse()
    {
        server.User = new() { coins = 100 };
        using var driver = StartClient();
        driver.WaitFor(() => isLoaded);
        driver.Stage.Scenes.Load(SceneNames.Home);
        driver.WaitFor(() => driver.Stage.Scenes.ActiveName == SceneNames.Home);
        // In the lobby a heartbeat makes the client ask about its room. The answer that the game
        // is over carries 70 coins, which replace the 100 from the sign-in.
        server.Send(RouterHeader.Heartbeat);
        driver.WaitFor(() => server.Count(GamePayloadURI.RoomCheck) == 1);
        server.Send(RouterHeader.Game, GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = new() { errorCode = Absence.GameOver, coins = 70 } });
        driver.WaitFor(static () => UserManager.I.userData!.gold == 70);
    }

    [Fact]
    public void ASignInThatIsNeverAnsweredCanBeTriedAgain()
    {
        using var driver = StartClient();
        driver.Stage.Scenes.Load("LoadingScene");
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) > 0);
        // Each turn passes one second, but only after the server has heard something new in reply
        // to its heartbeat. The line is thus plainly alive, and the popup comes from the missing
        // answer and not from a lost connection.
        while (!ModalManager.I.IsModalOpen())
        {
            var beats = server.Count("");
            server.Send(RouterHeader.Heartbeat);
            driver.WaitFor(() => server.Count("") > beats);
            driver.Frame(1);
        }
        var asked = server.Count(UserPayloadURI.UserGet);
        driver.Run(1);
        // Set before the click, so the server can answer the new attempt. One click must ask
        // exactly once more.
        server.User = new UserPayload();
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(static button => button.Text == "TRY_AGAIN"));
        driver.WaitFor(() => isLoaded);
        Assert.Equal(asked + 1, server.Count(UserPayloadURI.UserGet));
    }

    /// <summary>Started once as another user, the program leaves files that the player may not open.</summary>
    [Fact]
    public void DataThatMayNotBeReadKeepNobodyOutAndStayAsTheyAre()
    {
        using var folder = new DataFolder();
        var settings = folder.File("AdvancedGamePrefs.txt");
        // Folders stand where the two files should be, so opening them as files fails.
        Directory.CreateDirectory(settings);
        Directory.CreateDirectory(folder.File("device-id.txt"));
        // Keeps the folder from being empty, and shows at the end that the client did not clear it
        // away.
        File.WriteAllText(Path.Combine(settings, "kept"), "");
        server.User = new UserPayload();
        using var driver = StartClient(folder.Path);
        driver.Stage.Scenes.Load("LoadingScene");
        // The player is told, and the sign-in goes on by itself without a click on the popup.
        driver.WaitFor(() => ModalManager.I.IsModalOpenByName(ModalNames.GenericPopup));
        driver.WaitFor(() => isLoaded);
        GamePrefs.SetBool(Prefs.Sound, false);
        GamePrefs.Flush();
        // The default is true, so false can only come from the value set above. The setting works
        // during this run although it cannot be written, and Flush must not throw.
        Assert.False(GamePrefs.GetBool(Prefs.Sound, true));
        Assert.True(File.Exists(Path.Combine(settings, "kept")));
    }

    [Fact]
    public void APlayerWhoIsSignedOutLearnsWhy()
    {
        using var driver = StartClient();
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) == 1);
        // Stored after the client has asked, so it is the refusal that has to clear it.
        GamePrefs.SetString(Prefs.Fbid, "member");
        server.Send(RouterHeader.User, UserPayloadURI.UserGetError, new UserGetError { Payload = new() { errorCode = SignInError.IdentityRefused, msg = "Who are you?" } });
        // A refusal leads back to the loading scene, with the server's own text in a popup, and
        // ends the connection.
        driver.WaitFor(() => driver.Stage.Scenes.ActiveName == "LoadingScene" && ModalManager.I.IsModalOpen());
        Assert.Contains(driver.Stage.Root.Find<CommonModal>()!.FindAll<Label>(), static label => label.Text == "Who are you?");
        Assert.Equal("", GamePrefs.GetString(Prefs.Fbid));
        Assert.False(Network.IsConnected);
    }

    [Fact]
    public void AForcedUpdateCanBePressedAgainAndLetsNobodyIn()
    {
        server.User = new UserPayload { updateType = 1 };
        using var driver = StartClient();
        var addresses = ConfigManager.I.GetConfig<AppConfig>().addresses!;
        addresses.game = "https://store.example/0";
        driver.WaitFor(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        foreach (var page in new[] { "https://store.example/1", "https://store.example/2" })
        {
            // The address changes before each click, so the button must read it when pressed. The
            // second round also needs the popup to be still open.
            addresses.game = page;
            driver.Run(1);
            driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(static button => button.Text == "UPDATE"));
            Assert.Equal(page, driver.Stage.Machine.LastPage?.AbsoluteUri);
        }
        // A record that demands an update is not taken as a sign-in.
        Assert.Null(UserManager.I.userData);
    }

    /// <summary>The friend who keeps the server has the newest version, and perhaps no page to get it from.</summary>
    [Fact]
    public void WhoIsTooOldForAFriendsServerPlaysOnHisOwn()
    {
        server.User = new UserPayload { updateType = 1 };
        using var driver = StartClient();
        var playsHere = false;
        // Set before frames are waited for, so the way to play here is known when the popup is
        // built.
        Launch.Current = Launch.Current with { PlayHere = () => playsHere = true };
        driver.WaitFor(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        driver.Run(1);
        // Exactly one button with a text may be there, and it must lead to the player's own game
        // although the record demands an update.
        driver.Click(Assert.Single(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>(), static button => button.Text != ""));
        Assert.True(playsHere);
    }

    [Fact]
    public void AFeaturesMistakeKeepsNobodyOut()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        var read = new List<string>();
        // The numbers give the order, not the sequence of these calls: "first" runs at 0, "broken"
        // at 1 and "later" at 2. "later" also notes the gold, to show that the user's data are
        // filled before any handler runs.
        catalog.UserRecord("later", 2, record => read.Add($"later {record.coins} {UserManager.I.userData!.gold}"));
        catalog.UserRecord("broken", 1, _ => throw new InvalidOperationException("broken"));
        catalog.UserRecord("first", 0, _ => read.Add("first"));
        using var driver = new StageDriver(catalog);
        UserManager.I.OnMessage(new UserPayloadMessage { PayloadURI = UserPayloadURI.UserGet, Payload = new() { coins = 3 } });
        // "later 3 3" after a handler that threw shows that one failure does not stop the next.
        // The error itself ends up in the driver's problems.
        Assert.Equal(["first", "later 3 3"], read);
        Assert.Contains(driver.Problems, static problem => problem.Contains("broken", StringComparison.Ordinal));
    }
}
