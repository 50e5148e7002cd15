using Ruzizezare.Client.Ui.Gallery;
using SkiaSharp;

namespace Ruzizezare.Bench;

/// <summary>
/// A frame of the full game table, drawn by its nodes and as the bare Skia calls that come out of them; beside a narrow window a wide one, which the
/// board fills.
/// </summary>
internal sealed class TableBenchmark : IBenchmark
{
    private const string Table = "table/game";

    public void Run()
    {
        var narrow = Measure("a page", side: 0);
        var wide = Measure("a wide window", side: 690);
        Timing.Print("A pixel of a wide window against one of a page", wide / narrow, "times (at most 1)");
    }

    /// <summary>Returns what a pixel takes.</summary>
    private static double Measure(string window, float side)
    {
        var catalog = Catalog.From(typeof(Sample).Assembly);
        using var driver = new StageDriver(catalog, side: side);
        driver.Stage.Scenes.Show(new Scene { Children = { catalog.Find<Sample>(Table)!() } }, Table);
        driver.Run(3);
        // All that is drawn beside the frames has come.
        driver.Picture().Dispose();

        var stage = driver.Stage;
        var info = new SKImageInfo((int)(stage.Size.X + 2 * side), (int)stage.Size.Y);
        using var surface = SKSurface.Create(info);
        var canvas = surface.Canvas;
        canvas.Translate(side, 0);
        stage.Draw(canvas);
        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(info.Rect);
        recording.Translate(side, 0);
        stage.Draw(recording);
        using var calls = recorder.EndRecording();
        canvas.Translate(-side, 0);

        var times = Timing.Microseconds(() => DrawStage(), () => canvas.DrawPicture(calls));
        Timing.Print($"The table in {window} as {stage.Root.FindAll<Node>().Count(node => node.IsActive)} nodes", times[0], "µs");
        Timing.Print("The same as bare Skia calls", times[1], "µs");
        Timing.Print("Nodes against bare calls", times[0] / times[1], "times (at most 1.2)");
        return times[0] / info.Width / info.Height;

        void DrawStage()
        {
            canvas.Save();
            canvas.Translate(side, 0);
            stage.Draw(canvas);
            canvas.Restore();
        }
    }
}
