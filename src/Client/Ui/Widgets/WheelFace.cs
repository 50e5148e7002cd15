using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>The disc of a wheel: segments in two blues under a brass rim, each with its prize. The first prize is at the top.</summary>
public class WheelFace : Node
{
    private const float PrizeAt = .62f;
    private readonly int segments;

    public WheelFace(params Node[] prizes)
    {
        segments = prizes.Length;
        foreach (var prize in prizes)
            Children.Add(prize);
    }

    protected override Caching Caching => Caching.Picture;
    protected override float Bleed => 30;

    protected override void Build() => Width = Height = 420;

    protected override void ArrangeChildren()
    {
        var radius = Width / 2;
        for (var i = 0; i < Children.Count; i++)
        {
            var prize = Children[i];
            var size = prize.Measure(Width);
            // Turning the wheel counterclockwise brings the next one to the top, so they lie clockwise.
            var (sin, cos) = MathF.SinCos(i * 2 * MathF.PI / segments);
            Place(prize, radius + sin * radius * PrizeAt - size.X / 2, radius - cos * radius * PrizeAt - size.Y / 2, size.X, size.Y);
            prize.Rotation = -360f / segments * i;
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var radius = Width / 2;
        var box = new SKRect(0, 0, Width, Height);
        canvas.Shadow(box, radius, 10, 10, .55f);
        // The same all round, for light does not turn with the wheel.
        canvas.Box(box, radius, Fill.Radial(.5f, .5f, .5f, (.94f, Palette.Brass600), (.965f, Palette.Brass200), (.985f, Palette.Brass400), (1, Palette.Brass600)));
        var step = 360f / segments;
        var inner = SKRect.Inflate(box, -12, -12);
        for (var i = 0; i < segments; i++)
        {
            using var outline = new SKPathBuilder();
            outline.MoveTo(radius, radius);
            outline.ArcTo(inner, -90 - step / 2 + i * step, step, forceMoveTo: false);
            outline.Close();
            using var segment = outline.Detach();
            canvas.Shape(segment, i % 2 == 0 ? Fill.Radial(.5f, .5f, .6f, (0, 0xFF3A539E), (1, 0xFF263A70)) : Fill.Radial(.5f, .5f, .6f, (0, 0xFF22356B), (1, 0xFF16224A)));
        }
        canvas.Inner(inner, radius - 12, 4, SKColors.Black.Faded(.5f), sigma: 4);
        canvas.Disc(radius, radius + 3, 34, SKColors.Black, .5f, blur: 4);
        canvas.Disc(radius, radius, 34, Fill.Radial(.5f, .5f, .5f, (0, Palette.Brass200), (.8f, Palette.Brass300), (1, Palette.Brass500)));
        using var rosette = Sketch.Rosette(radius, radius, 8, 26, 8, .8f);
        canvas.Shape(rosette, Palette.Brass600);
    }
}
