using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Whole clients with all their screens on the real server. They stand in the lobby, signed in. They live on the thread that asks for them, to
/// their end.</summary>
internal static class OnlineStage
{
    /// <summary>One client on a server of its own. Both remember their player in the folder.</summary>
    public static async Task PlayAsync(DataFolder folder, ServerSettings settings, Action<StageDriver> play)
    {
        await using var server = await World.StartAsync(settings with { DataFolder = folder.File("server") });
        await PlayAsync(server, folder.Path, play);
    }

    public static Task PlayAsync(GameServer server, string? folder, Action<StageDriver> play)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly), pixelScale: StageDriver.Coarse);
        using var life = Enter(server, driver, new() { DataFolder = folder, IsDevelopment = true });
        var isLoaded = false;
        EventManager.I.StartListening(EventType.UserGet, _ => isLoaded = true);
        // Whoever knows which tables he has waits for newer ones.
        ConfigManager.I.Initialize();
        Network.Connect();
        driver.WaitFor(() => isLoaded);
        FeaturesHelper.RegisterAllStaticFeatures();
        driver.Stage.Scenes.Load("HomeScene");
        driver.Live(1);
        play(driver);
        Assert.Empty(driver.Problems);
        return Task.CompletedTask;
    }

    /// <summary>Starts the program as a player does, and ends it without a goodbye.</summary>
    public static Task StartProgramAsync(GameServer server, string folder, Action<StageDriver> play, string? link = null)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly), pixelScale: StageDriver.Coarse);
        using var life = Enter(server, driver, new() { DataFolder = folder, Link = link });
        driver.Stage.Scenes.Load("LoadingScene");
        play(driver);
        Assert.Empty(driver.Problems);
        return Task.CompletedTask;
    }

    /// <summary>The client lives in the server's world from now on.</summary>
    public static IDisposable Enter(GameServer server, StageDriver driver, Launch launch)
    {
        var world = World.Of(server);
        var own = world.Launch(new WorldRoute(world));
        Launch.Current = launch with { Server = own.Server, Route = own.Route, Clock = own.Clock, PushSource = own.PushSource };
        return world.Join(driver);
    }

    public static void LiveUntil(this StageDriver driver, Func<bool> condition, string what = "") => driver.WaitFor(condition, what);

    public static void Live(this StageDriver driver, double seconds)
    {
        var end = driver.Stage.Time + seconds;
        driver.LiveUntil(() => driver.Stage.Time >= end);
    }

    /// <summary>Clicks through the game that is to begin until its end is told. Returns the end screen.</summary>
    public static GameEndScreen PlayToTheEnd(this StageDriver driver)
    {
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "No game begins.");
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        var nextClick = 0d;
        driver.LiveUntil(() =>
        {
            if (driver.Stage.Time > nextClick && TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
            {
                nextClick = driver.Stage.Time + .25;
                driver.Click(step);
            }
            return end.Active;
        }, "The game does not end.");
        return end;
    }

    /// <summary>Clicks beside the buttons of the end screen, which then shows everything at once, and waits until they work.</summary>
    public static void Skip(this StageDriver driver)
    {
        driver.Live(1);
        driver.Click(new Vector2(320, 200));
        driver.Live(.5);
    }

    /// <summary>Puts the players' checkers near the end of a game: each entry says how many lie on the player's ace point, the rest is borne off, and
    /// for 0 all stand in the middle of the board.</summary>
    public static GameConfiguration Shorten(this GameConfiguration config, int first, int second)
    {
        const int borneOff = (int)TokenState.BearingOff;
        config.customBoardSetup = true;
        (config.initialTokenPoints, config.initialTokenStates) = ([], []);
        foreach (var (seat, left) in new[] { first, second }.Index())
        {
            config.initialTokenPoints[seat] = [.. Enumerable.Repeat(Place.ToPoint(seat, left > 0 ? 1 : Place.Points / 2), config.GetTokenCount())];
            config.initialTokenStates[seat] = [.. Enumerable.Range(0, config.GetTokenCount()).Select(id => left > 0 && id >= left ? borneOff : 0)];
        }
        return config;
    }
}
