using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Bench;

/// <summary>A frame of a full game table, as nodes and as the same drawing done with bare Skia calls.</summary>
internal sealed class TableBenchmark : IBenchmark
{
    private const int Width = 640, Height = 1136, Points = 24, Checkers = 30, Texts = 40;
    private const float Radius = 21;

    public void Run()
    {
        using var driver = new StageDriver(height: Height);
        foreach (var (x, y) in Spots(Points, 12, 90, 420))
            driver.Add(new Point { Left = x, Top = y, Width = 42, Height = 246 });
        foreach (var (x, y) in Spots(Checkers, 12, 100, 90))
            driver.Add(new Checker { Left = x, Top = y, Width = 2 * Radius, Height = 2 * Radius });
        foreach (var (x, y) in Spots(2, 1, 20, 960))
            driver.Add(new Node { Surface = new PanelSurface(), Left = x, Top = y, Width = 600, Height = 92 });
        foreach (var (x, y) in Spots(Texts, 5, 400, 40))
            driver.Add(new Label { Text = Text(x, y), Style = style, Left = x, Top = y });

        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        using var bare = new BareTable();
        var canvas = surface.Canvas;
        var times = Timing.Microseconds(() => driver.Stage.Draw(canvas), () => bare.Draw(canvas));
        Timing.Print("A full table as nodes", times[0], "µs");
        Timing.Print("The same with bare Skia calls", times[1], "µs");
        Timing.Print("Nodes against bare calls", times[0] / times[1], "times (at most 1.2)");
    }

    private static readonly TextStyle style = new() { Size = 16, Weight = 400 };

    private static string Text(float x, float y) => $"{x:0} of {y:0}";

    private static IEnumerable<(float X, float Y)> Spots(int count, int columns, float top, float step)
    {
        for (var i = 0; i < count; i++)
            yield return (20 + i % columns * (600f / columns), top + i / columns * step);
    }

    private static void DrawPoint(SKCanvas canvas) => canvas.Shape("M2 0H40L21 240Z", Fill.Down(Palette.Ivory100, Palette.Ivory400));

    private static void DrawChecker(SKCanvas canvas) => FlatChecker.DrawTop(canvas, Radius, Radius, Radius, CheckerColors.Night);

    private sealed class Point : Node
    {
        protected override Caching Caching => Caching.Picture;
        protected override object SharedLook => typeof(Point);
        protected override void Draw(SKCanvas canvas) => DrawPoint(canvas);
    }

    private sealed class Checker : Node
    {
        protected override Caching Caching => Caching.Picture;
        protected override object SharedLook => typeof(Checker);
        protected override float Bleed => 12;
        protected override void Draw(SKCanvas canvas) => DrawChecker(canvas);
    }

    /// <summary>What somebody would write who knows exactly what is to be seen: pictures made once, texts shaped once.</summary>
    private sealed class BareTable : IDisposable
    {
        private readonly SKImage point = Render(42, 246, 0, DrawPoint);
        private readonly SKImage checker = Render(2 * Radius, 2 * Radius, 12, DrawChecker);
        private readonly SKImage panel = Render(600, 92, 40, canvas => new PanelSurface().Draw(canvas, new SKRect(0, 0, 600, 92)));
        private readonly SKFont font = new(SKTypeface.Default, 16) { Subpixel = true };
        private readonly SKPaint ink = new() { IsAntialias = true, Color = SKColors.White };
        private readonly List<(SKTextBlob Blob, float X, float Y)> texts = [];

        public BareTable()
        {
            foreach (var (x, y) in Spots(Texts, 5, 400, 40))
                texts.Add((SKTextBlob.Create(Text(x, y), font)!, x, y + 17));
        }

        public void Draw(SKCanvas canvas)
        {
            foreach (var (x, y) in Spots(Points, 12, 90, 420))
                canvas.DrawImage(point, x, y, SKSamplingOptions.Default);
            foreach (var (x, y) in Spots(Checkers, 12, 100, 90))
                canvas.DrawImage(checker, x - 12, y - 12, SKSamplingOptions.Default);
            foreach (var (x, y) in Spots(2, 1, 20, 960))
                canvas.DrawImage(panel, x - 40, y - 40, SKSamplingOptions.Default);
            foreach (var (blob, x, y) in texts)
                canvas.DrawText(blob, x, y, ink);
        }

        public void Dispose()
        {
            point.Dispose();
            checker.Dispose();
            panel.Dispose();
            font.Dispose();
            ink.Dispose();
            foreach (var (blob, _, _) in texts)
                blob.Dispose();
        }

        private static SKImage Render(float width, float height, float bleed, Action<SKCanvas> draw)
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width + 2 * bleed), (int)MathF.Ceiling(height + 2 * bleed)));
            surface.Canvas.Translate(bleed, bleed);
            draw(surface.Canvas);
            return surface.Snapshot();
        }
    }
}
