using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The rosette at its smallest: eight points round a dot, struck into coins, cups, cards and packs.</summary>
public static class Star
{
    public static void Draw(SKCanvas canvas, float x, float y, float radius, Fill fill, float alpha = 1)
    {
        using var points = Sketch.Rosette(x, y, radius / 3, radius, 8, .86f);
        canvas.Shape(points, fill, alpha);
        canvas.Disc(x, y, radius * .227f, fill, alpha);
    }
}
