using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Light and shadow of boxes with round corners: what makes a flat rectangle a panel, a well or a button.</summary>
internal static class Relief
{
    /// <summary>A shadow below the box.</summary>
    public static void Shadow(this SKCanvas canvas, SKRect box, float radius, float down, float sigma, float alpha, SKColor? color = null) =>
        canvas.Box(Moved(box, down), radius, (color ?? Palette.Shadow).Faded(alpha), blur: sigma);

    /// <summary>A shadow or a light that falls into the box from its edge: downwards by <paramref name="down"/>, all round by <paramref name="spread"/>.</summary>
    public static void Inner(this SKCanvas canvas, SKRect box, float radius, float down, SKColor color, float sigma = 0, float spread = 0)
    {
        var hole = Moved(SKRect.Inflate(box, -spread, -spread), down);
        using var shape = new SKRoundRect(box, radius);
        using var outline = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        outline.AddRect(SKRect.Inflate(box, 40, 40));
        using (var inner = new SKRoundRect(hole, Math.Max(0, radius - spread)))
            outline.AddRoundRect(inner);
        using var path = outline.Detach();
        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        canvas.Shape(path, color, blur: sigma);
        canvas.Restore();
    }

    /// <summary>A line along the inside of the edge.</summary>
    public static void Edge(this SKCanvas canvas, SKRect box, float radius, float width, Fill fill) =>
        canvas.Frame(SKRect.Inflate(box, -width / 2, -width / 2), Math.Max(0, radius - width / 2), fill, width);

    public static SKRect Moved(SKRect box, float down) => new(box.Left, box.Top + down, box.Right, box.Bottom + down);
}
