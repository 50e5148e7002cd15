using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The waiting sign: the mark's eight points, each fainter than the one before it.</summary>
public sealed class Spinner : Node
{
    private const int Points = 8;
    private const float SecondsARound = .9f;

    protected override void Build() => Width = Height = 36;

    public SKColor Color { get; set; } = Palette.Mist200;

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Scale(Width / 36, Height / 36);
        for (var i = 0; i < Points; i++)
        {
            using var point = Sketch.RosettePoint(i, 18, 18, 6, 17, Points, .8f);
            canvas.Shape(point, Color, 1 - i * .115f);
        }
    }

    protected override void Update()
    {
        // It goes from point to point, as a clock's hand does, so that it turns without a new picture.
        var step = (int)(Stage.RealTime / SecondsARound * Points) % Points;
        Rotation = step * -360f / Points;
    }
}
