/*
 * Plays whole visits of a guest against a server started for the test: a lost game, a broken
 * connection, signing out and a server that does not answer. WithServer starts the server and gets
 * the first greeting out of the way, Visit runs the client once from its beginning, and Purse
 * waits for the lobby in between. Client and server keep their data under one temporary folder, so
 * a later visit, or a later server, goes on with the same guest. The remaining helpers press what
 * a player would press and let the stage's time pass.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>A guest who needs no lesson, on the server that comes with the program, by pointer and keys alone.</summary>
public sealed class FirstVisitTests : IDisposable
{
    /// <summary>
    /// Shared by the visits and servers of one test; with another folder the guest would be a
    /// stranger again.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task ANewGuestLosesHisFirstGameAndFindsThePurseAsHeLeftIt()
    {
        string before = "", after = "";
        await WithServer(async server =>
        {
            await Visit(server, driver =>
            {
                before = Purse(driver);
                StartGame(driver);
                // Escape in a running game asks whether to quit, and at the end it closes the
                // result, which leads back to the lobby where the purse is read.
                driver.Press(Key.Escape);
                driver.Live(1);
                Press(driver, "QUIT");
                driver.LiveUntil(() => driver.Stage.Root.Find<GameEndScreen>()!.Find<Button>("Close") is { IsActive: true }, "The game does not end.");
                driver.Live(3);
                driver.Press(Key.Escape);
                after = Purse(driver);
            });
        });
        Assert.NotEqual(before, after);
        // The first server has been disposed by now. This one starts from the same folder, so the
        // amount must come from what was stored and not from memory.
        await WithServer(server => Visit(server, driver => Assert.Equal(after, Purse(driver))));
    }

    /// <summary>The server that comes with the program ends with the program, and the game waits.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public Task WhoeverIsCutOffComesBackToHisGame(bool endsServer) => WithServer(async server =>
    {
        string? room = null;
        await Visit(server, driver =>
        {
            StartGame(driver);
            room = GameManager.I.gameConfiguration!.roomId;
        });
        if (endsServer)
            await server.DisposeAsync();
        await using var next = endsServer ? await StartServerAsync() : null;
        await Visit(next ?? server, driver =>
        {
            // The client goes straight into the game. Visit is therefore told not to expect the
            // lobby, for which it would wait in vain.
            driver.LiveUntil(() => GameManager.I.gameState == GameState.Active);
            Assert.Equal(("GameScene", room), (driver.Stage.Scenes.ActiveName, GameManager.I.gameConfiguration!.roomId));
        }, expectsLobby: false);
    });

    [Fact]
    public Task SigningOutLeavesTheAccountAndDeletingItDoesNot() => WithServer(server => Visit(server, driver =>
    {
        var first = UserManager.I.userData!.gameCode;
        Leave("SIGN_OUT");
        Press(driver, "PLAY_AS_GUEST");
        Purse(driver);
        // The same code means that the guest button has found the account again; after the
        // deletion it has to make another.
        Assert.Equal(first, UserManager.I.userData!.gameCode);

        Leave("DELETE_ACCOUNT", "DELETE");
        Press(driver, "PLAY_AS_GUEST");
        Purse(driver);
        Assert.NotEqual(first, UserManager.I.userData!.gameCode);

        void Leave(params string[] buttons)
        {
            driver.Click(driver.Stage.Scenes.Active!.Find<Headup>()!.Find<IconButton>("Settings")!);
            driver.Live(1);
            // The buttons for leaving are clicked where they stand in the scrolled area, so it is
            // moved to their end first.
            driver.Stage.Root.Find<SettingsModal>()!.Find<ScrollArea>()!.NormalizedPosition = 0;
            foreach (var button in buttons)
                Press(driver, button);
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "LoadingScene");
            // Nobody is signed in who has just left.
            driver.Live(3);
            Assert.Null(UserManager.I.userData);
        }
    }));

    [Fact]
    public void AFriendsServerThatIsSwitchedOffIsNamedAfterItsFirstRefusals()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var wantsToPlayHere = false;
        var world = World.With(static _ => Task.CompletedTask);
        // The route and the server's name have to be in Launch.Current before the loading scene
        // starts, for that is where it tries to connect.
        Launch.Current = world.Launch(new WorldRoute(world) { IsBroken = true }) with { ServerName = "anna.example", PlayHere = () => wantsToPlayHere = true };
        using var life = world.Join(driver);
        driver.Stage.Scenes.Load("LoadingScene");
        driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody says that the server is away.");
        Assert.InRange(driver.Stage.RealTime, 0, 10);
        driver.Run(1);
        Assert.Contains(driver.Stage.Root.FindAll<Label>(), static label => label.Text.Contains("anna.example", StringComparison.Ordinal));
        // However long he reads it, the next answer comes as soon.
        driver.Run(15);
        // Three seconds must be enough for the question to come back. Press throws if there is no
        // such button by then.
        Press(driver, "TRY_AGAIN");
        driver.Run(3);
        Press(driver, "PLAY_HERE");
        Assert.True(wantsToPlayHere);
    }

    /// <summary>He reads that the server doesn't answer, or has turned to the screen behind that.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("anna.example")]
    public Task WhoeverBeginsOnASilentLineIsCalledByHisNameAndGoesOnByHimself(string? serverName) => WithServer(async server =>
    {
        var name = "";
        // This visit is there to learn the guest's name, with which the later start has to greet
        // him from the folder, while the server is silent.
        await Visit(server, driver => name = UserManager.I.userData!.name!);
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly), pixelScale: StageDriver.Coarse);
        using var life = OnlineStage.Enter(server, driver, new() { DataFolder = folder.Path, ServerName = serverName });
        var route = (WorldRoute)Launch.Current.Route;
        // Set before the scene loads, so that even the first attempt gets no answer. The silence
        // ends by the route's own clock, without anyone pressing anything.
        route.SilentUntil = route.Now + TimeSpan.FromSeconds(40);
        driver.Stage.Scenes.Load("LoadingScene");
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody says why nothing happens.");
        driver.Live(1);
        driver.Press(Key.Escape);
        driver.Live(1);
        Assert.Equal($"Play as {name}", driver.Stage.Scenes.Active!.Find<Button>("Play")!.Find<Label>()!.ShownText);
        Assert.Null(UserManager.I.userData);
        // Play is never pressed: the wait for the lobby succeeds only if the client tries again by
        // itself once the line speaks.
        Purse(driver);
        Assert.Equal(name, UserManager.I.userData!.name);
        Assert.Empty(driver.Problems);
    });

    private static void StartGame(StageDriver driver)
    {
        driver.Click(driver.Stage.Root.FindAll<ArenaCard>().First().Find<Button>("Start")!);
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active);
    }

    /// <summary>Waits for the lobby, and reads the gold there.</summary>
    private static string Purse(StageDriver driver)
    {
        // Holds what the last try in the condition found, so the button that is read is the one
        // that was active. A further second passes before its text is taken.
        ConsumableButton? gold = null;
        driver.LiveUntil(() => (gold = driver.Stage.Scenes.Active?.Find<ConsumableButton>("Gold")) is { IsActive: true }, "There is no lobby.");
        driver.Live(1);
        return gold!.Find<Counter>()!.Text;
    }

    private static void Press(StageDriver driver, string text)
    {
        // The last match is taken, since the same text may occur more than once. Buttons that
        // cannot be used are passed over, and without a match Last throws.
        driver.Click(driver.Stage.Root.FindAll<Button>().Last(button => button is { IsActive: true, Interactable: true } && button.Text == text));
        driver.Live(1);
    }

    private async Task WithServer(Func<GameServer, Task> use)
    {
        await using var server = await StartServerAsync();
        // A new player is greeted with his first gold, and led on into a game.
        await Visit(server, static _ => { });
        await use(server);
    }

    /// <summary>
    /// The folder is the same at every call, so a server started after another has ended carries on
    /// with its accounts and games.
    /// </summary>
    private Task<GameServer> StartServerAsync() => World.StartAsync(new ServerSettings
    {
        DataFolder = folder.File("server"),
        Haste = 10,
        Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
    });

    private Task Visit(GameServer server, Action<StageDriver> play, bool expectsLobby = true) => OnlineStage.StartProgramAsync(server, folder.Path, driver =>
    {
        // Getting to the lobby first means that play begins with a guest who is signed in.
        if (expectsLobby)
            Purse(driver);
        play(driver);
    });
}
