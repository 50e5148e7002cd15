using System.Diagnostics;
using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Bench;

/// <summary>The frames of a game against the computer near its end, where it tries out every move before it chooses.</summary>
internal sealed class ThinkingBenchmark : IBenchmark
{
    private const double Seconds = 12, FrameTime = 1 / 60d;

    public void Run()
    {
        var catalog = new Catalog();
        catalog.Add<SceneSource>("GameScene", static () => new InstantBoard());
        using var driver = new StageDriver(catalog);
        // All of both are spread where they meet, so that there is much to choose from.
        List<int> points = [2, 4, 6, 8, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20];
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Offline,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            againstAI = true,
            customBoardSetup = true,
            initialTokenPoints = new() { [0] = points, [1] = [1, 3, 5, 7, 9, 9, 7, 5, 3, 1, 5, 3, 1, 7, 9] },
            initialTokenStates = new() { [0] = [.. new int[15]], [1] = [.. new int[15]] },
        });
        var frames = new List<double>();
        for (var total = Stopwatch.StartNew(); total.Elapsed.TotalSeconds < Seconds;)
        {
            var watch = Stopwatch.StartNew();
            driver.Frame(FrameTime);
            frames.Add(watch.Elapsed.TotalMilliseconds);
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, FrameTime - watch.Elapsed.TotalSeconds)));
        }
        Timing.Print("The slowest frame while the computer thinks", frames.Skip(60).Max(), "ms (under 16)");
    }
}
