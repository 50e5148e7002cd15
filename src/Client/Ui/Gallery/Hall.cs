using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Gallery;

/// <summary>The plain night room in which the gallery shows what is not a whole screen.</summary>
public sealed class Hall : Node
{
    public static Node Hang(Sample sample)
    {
        var shown = sample();
        return shown is { Left: 0, Right: 0, Top: 0, Bottom: 0 } ? shown : new Hall { Inset = 0, Children = { shown } };
    }

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas) =>
        canvas.Box(new SKRect(0, 0, Width, Height), 0, Fill.Down(new SKColor(0xFF22356B), new SKColor(0xFF121D40), new SKColor(0xFF080E22)));
}
