/*
 * Times writing three kinds of label (Latin, Arabic and wrapped), then drawing forty unchanged
 * labels in three styles. Both parts use one stage; the second empties it first, so that only its
 * own labels are drawn.
 */
using SkiaSharp;

namespace Ruzizezare.Bench;

/// <summary>What a text costs when it is written and when it is drawn again.</summary>
internal sealed class TextBenchmark : IBenchmark
{
    private const int Labels = 40;

    public void Run()
    {
        using var stage = new Stage();
        var latin = new Label();
        var arabic = new Label();
        var wrapped = new Label { MaxWidth = 300 };
        stage.Root.Children.Add([latin, arabic, wrapped]);
        var number = 0;
        void Write(Label label, string text)
        {
            // The last digit runs from 0 to 9 and round again, so a label never gets the same text
            // twice running and setting it is always a real change.
            label.Text = text + number++ % 10;
            // The height is read only so that the layout it depends on falls within the measured
            // time.
            _ = label.Height;
        }
        var writing = Timing.Microseconds(
            () => Write(latin, "Find an opponent "),
            () => Write(arabic, "سعر 100 نقطة جديدة "),
            () => Write(wrapped, "A text that is long enough to be broken into three or four lines, as rules and news often are "));
        Timing.Print("Write and lay out a Latin label", writing[0], "µs");
        Timing.Print("Write and lay out an Arabic label with figures", writing[1], "µs");
        Timing.Print("Write and lay out a paragraph", writing[2], "µs");

        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        var plain = new TextStyle();
        foreach (var (what, style) in new[]
        {
            ("Draw a label again, plain", plain),
            ("Draw a label again, outlined", plain with { Outline = new TextOutline(SKColors.Black, 3) }),
            ("Draw a label again, with a soft shadow", plain with { SoftShadow = new TextShadow(SKColors.Black, 2, 4) }),
        })
        {
            stage.Root.Children.Clear();
            // Even labels stand at the left edge, odd ones 300 further right, each 25 lower than
            // the one before. The last has its top at 975, still inside the surface of 1136.
            for (var i = 0; i < Labels; i++)
                stage.Root.Children.Add(new Label($"Opponent {i} of many") { Style = style, Left = i % 2 * 300, Top = i * 25 });
            Timing.Print(what, Timing.Microseconds(() => stage.Draw(surface.Canvas))[0] / Labels, "µs");
        }
    }
}
