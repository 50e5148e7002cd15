using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>How much of a time is left: a ring that empties clockwise round the seconds.</summary>
public sealed class TimeRing : Node
{
    private static readonly SKColor Idle = Palette.Night300;

    private readonly Label seconds = new()
    {
        Pivot = new Vector2(.5f),
        AnchoredPosition = Vector2.Zero,
    };

    private float fill, drawnFill;

    public TimeRing()
    {
        Size = new Vector2(64);
        KeepsDirection = true;
        Children.Add(seconds);
        seconds.Color = Idle;
    }

    /// <summary>From 0 to 1. Steps too small to be seen are not drawn, so that a clock costs a few frames a second only.</summary>
    public float FillAmount
    {
        get => fill;
        set
        {
            fill = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            var step = 1 / (MathF.Tau * Radius);
            if (Math.Abs(fill - drawnFill) < step && fill > 0 == drawnFill > 0)
                return;
            drawnFill = fill;
            seconds.Color = fill > 0 ? null : Idle;
            InvalidateDrawing();
        }
    }

    private float Stroke => Width > 70 ? 8 : 6;
    private float Radius => (Width - Stroke) / 2 - 2;

    /// <summary>Null while it is not known.</summary>
    public int? Seconds { set => seconds.Text = $"{value}"; }

    public SKColor Color
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    } = Palette.Brass300;

    protected override void OnResize() =>
        seconds.Style = new TextStyle { Size = .36f * Width, LineHeight = .44f * Width, Weight = 800, Color = Palette.Ivory50 };

    protected override void Draw(SKCanvas canvas)
    {
        var middle = Width / 2;
        canvas.Disc(middle, middle, middle - 1, Palette.Night900);
        canvas.Ring(middle, middle, Radius, Palette.Night500, Stroke);
        if (drawnFill <= 0)
            return;
        using var arc = new SKPathBuilder();
        arc.AddArc(Sketch.Around(middle, middle, Radius), -90, 359.9f * drawnFill);
        using var path = arc.Detach();
        canvas.Line(path, Color, Stroke);
    }
}
