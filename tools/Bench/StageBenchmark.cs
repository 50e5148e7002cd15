/*
 * Measures three things, each on a stage of its own: bytes allocated by a frame in which twenty
 * nodes move, frames that ask for drawing while nothing moves, and the time of a step through a
 * crowded tree. Mark is a node that draws a square, Busy one whose only work is its Update.
 */
using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Bench;

/// <summary>What the stage costs while it moves, while it rests, and when it is crowded.</summary>
internal sealed class StageBenchmark : IBenchmark
{
    private const int Frames = 1000;

    public void Run()
    {
        MeasureAnimation();
        MeasureRest();
        MeasureCrowd();
    }

    private static void MeasureAnimation()
    {
        using var driver = new StageDriver();
        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        for (var i = 0; i < 20; i++)
        {
            var mark = driver.Add(new Mark { Width = 40, Height = 40 });
            mark.MoveTo(new Vector2(200, i * 10), 1).With(Eases.InOutQuad).Loop(swing: true);
            mark.TurnTo(180, 2).Loop();
            mark.FadeTo(.5f, 1).Loop(swing: true);
        }
        void Live(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                driver.Frame();
                driver.Stage.Draw(surface.Canvas);
            }
        }
        // The first thousand frames go unmeasured, so that what is allocated once, at the start,
        // does not count against the frames that follow.
        Live(Frames);
        // The counter covers this thread alone, so allocations on other threads do not show in the
        // figure.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Live(Frames);
        Timing.Print("Bytes allocated by a frame of 20 moving nodes", (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames, "(0)");
    }

    private static void MeasureRest()
    {
        using var driver = new StageDriver();
        driver.Add(new Mark { Width = 40, Height = 40 });
        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        // The new node is drawn once before counting, or its first appearance would count as
        // movement.
        driver.Stage.Draw(surface.Canvas);
        var drawn = Enumerable.Range(0, Frames).Count(_ =>
        {
            driver.Frame();
            return driver.Stage.NeedsDraw;
        });
        Timing.Print($"Frames drawn of {Frames} while nothing moves", drawn, "(0)");
    }

    private static void MeasureCrowd()
    {
        using var driver = new StageDriver();
        // Each of the 50 parents has 99 children, which makes 50 × 100 = 5,000 nodes. Children 0,
        // 10, up to 90 are Busy, ten to a parent, hence 500.
        for (var i = 0; i < 50; i++)
            driver.Add(new Node { Children = { Enumerable.Range(0, 99).Select(j => j % 10 == 0 ? new Busy() : new Node { Width = 10, Height = 10 }) } });
        Timing.Print("A step of 5,000 nodes, 500 of them with work", Timing.Microseconds(() => driver.Frame())[0], "µs (under 500)");
    }

    private sealed class Mark : Node
    {
        protected override void Draw(SKCanvas canvas)
        {
            using var paint = new SKPaint { Color = SKColors.Gold };
            canvas.DrawRect(0, 0, Width, Height, paint);
        }
    }

    private sealed class Busy : Node
    {
        private float sum;

        protected override void Update() => sum += Stage.Delta;
    }
}
