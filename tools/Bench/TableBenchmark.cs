using Ruzizezare.Client.Ui.Gallery;
using SkiaSharp;

namespace Ruzizezare.Bench;

/// <summary>A frame of the full game table, drawn by its nodes and as the bare Skia calls that come out of them.</summary>
internal sealed class TableBenchmark : IBenchmark
{
    private const string Table = "table/game";

    public void Run()
    {
        var catalog = Catalog.From(typeof(Sample).Assembly);
        using var driver = new StageDriver(catalog);
        driver.Stage.Scenes.Show(new Scene { Children = { catalog.Find<Sample>(Table)!() } }, Table);
        driver.Run(3);

        var stage = driver.Stage;
        var info = new SKImageInfo((int)stage.Size.X, (int)stage.Size.Y);
        using var surface = SKSurface.Create(info);
        var canvas = surface.Canvas;
        stage.Draw(canvas);
        using var recorder = new SKPictureRecorder();
        stage.Draw(recorder.BeginRecording(info.Rect));
        using var calls = recorder.EndRecording();

        var times = Timing.Microseconds(() => stage.Draw(canvas), () => canvas.DrawPicture(calls));
        Timing.Print($"The table as {stage.Root.FindAll<Node>().Count(node => node.IsActive)} nodes", times[0], "µs");
        Timing.Print("The same as bare Skia calls", times[1], "µs");
        Timing.Print("Nodes against bare calls", times[0] / times[1], "times (at most 1.2)");
    }
}
