using System.Diagnostics;
using Ruzizezare.Client.Table;
using SkiaSharp;

namespace Ruzizezare.Bench;

/// <summary>
/// The frames of a whole game at the table, drawn into memory as on a machine without a graphics card. The same game is played several
/// times, and each frame counts with its quietest time.
/// </summary>
internal sealed class WholeGameBenchmark : IBenchmark
{
    private const int Plays = 4;

    public void Run()
    {
        var frames = Play();
        for (var i = 1; i < Plays; i++)
            frames = [.. frames.Zip(Play(), Math.Min)];
        var drawn = frames.Where(time => time > .1).Order().ToArray();
        Timing.Print("Frames that something moved in", 100d * drawn.Length / frames.Count, "%");
        Timing.Print("Such a frame, on average", drawn.Average(), "ms");
        Timing.Print("The slowest of the game", drawn[^1], "ms (under 16)");
    }

    private static List<double> Play()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed: 3);
        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        var frames = new List<double>();
        // A player looks at the first screen for a moment; the table is drawn meanwhile.
        driver.Stage.Scenes.Load("LoadingScene");
        driver.Run(1);
        Thread.Sleep(1000);
        driver.Frame();
        WholeGame.Play(driver, Frame);
        for (var i = 0; i < 120; i++)
            Frame();
        return frames;

        void Frame()
        {
            var watch = Stopwatch.StartNew();
            driver.Frame();
            if (driver.Stage.NeedsDraw)
                driver.Stage.Draw(surface.Canvas);
            frames.Add(watch.Elapsed.TotalMilliseconds);
        }
    }
}
