/*
 * Paints a rounded box in layers, shadow first, then fill, then border, all clipped to the part
 * that fillStyle and fillAmount leave visible. Each property setter goes through Look, which asks
 * for a new drawing. Taps are tested against the whole rounded shape, however little of it is
 * filled.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Forward keeps the left or the lower part, Backwards the right or the upper one. With None,
/// fillAmount has no effect.
/// </summary>
public enum FillStyle
{
    None = 0,
    HorizontalForward = 1,
    HorizontalBackwards = 2,
    VerticalForward = 3,
    VerticalBackwards = 4,
}

/// <summary>A plain shape with round corners, a border and a shadow, as a whole or filled from one side. Its corners take no taps.</summary>
public class RoundedRect : Node
{
    public SKColor fillColor { get; set => Look(ref field, value); } = SKColors.White;
    public SKColor borderColor { get; set => Look(ref field, value); } = SKColors.Black;

    /// <summary>0 leaves the border out.</summary>
    public float borderThickness { get; set => Look(ref field, value); } = 3;
    public float roundedValue { get; set => Look(ref field, value); } = 10;

    /// <summary>Without a colour there is no shadow.</summary>
    public SKColor? shadowColor { get; set => Look(ref field, value); }
    public float shadowBlur { get; set => Look(ref field, value); } = 10;

    /// <summary>Rightwards and upwards.</summary>
    public Vector2 shadowOffset { get; set => Look(ref field, value); } = new(5, -5);
    public FillStyle fillStyle { get; set => Look(ref field, value); }

    /// <summary>The part that shows, from 0 to 1.</summary>
    public float fillAmount { get; set => Look(ref field, Math.Clamp(value, 0, 1)); } = 1;

    protected override Caching Caching => Caching.Picture;

    /// <summary>
    /// The larger offset counts for all four sides: blur 10 with offset (5, -5) gives 15.
    /// </summary>
    protected override float Bleed => shadowColor == null ? 0 : shadowBlur + Math.Max(Math.Abs(shadowOffset.X), Math.Abs(shadowOffset.Y));

    protected override void Draw(SKCanvas canvas)
    {
        var whole = new SKRect(0, 0, Width, Height);
        canvas.Save();
        canvas.ClipRect(FilledPart());
        if (shadowColor is { } shadow)
        {
            var box = whole;
            // The canvas counts downwards, so the upward offset changes its sign: -5 moves the
            // shadow 5 down.
            box.Offset(shadowOffset.X, -shadowOffset.Y);
            canvas.Box(box, roundedValue, shadow, blur: shadowBlur / 2);
        }
        canvas.Box(whole, roundedValue, fillColor);
        // A stroke lies half on either side of its path. Thickness 3 and radius 10 give a path 1.5
        // further in with radius 8.5, which keeps the outer edge on the box.
        if (borderThickness > 0)
            canvas.Frame(SKRect.Inflate(whole, -borderThickness / 2, -borderThickness / 2), Math.Max(0, roundedValue - borderThickness / 2), borderColor, borderThickness);
        canvas.Restore();
    }

    protected override bool Contains(Vector2 local)
    {
        if (!base.Contains(local))
            return false;
        var radius = Math.Min(roundedValue, Math.Min(Width, Height) / 2);
        // The nearest point of the box without its rounded rim. With radius 10, a tap at (2, 2)
        // gets (10, 10), is about 11.3 away and misses.
        var corner = Vector2.Clamp(local, new Vector2(radius), Size - new Vector2(radius));
        return Vector2.Distance(local, corner) <= radius;
    }

    /// <summary>With what the shadow needs beyond the sides that are not cut.</summary>
    private SKRect FilledPart()
    {
        // A cut replaces one side, which then loses its Bleed: at width 200 and amount .25,
        // HorizontalBackwards starts at 150.
        var (left, top, right, bottom) = (-Bleed, -Bleed, Width + Bleed, Height + Bleed);
        return fillAmount == 1 ? new(left, top, right, bottom) : fillStyle switch
        {
            FillStyle.HorizontalForward => new(left, top, Width * fillAmount, bottom),
            FillStyle.HorizontalBackwards => new(Width * (1 - fillAmount), top, right, bottom),
            FillStyle.VerticalForward => new(left, Height * (1 - fillAmount), right, bottom),
            FillStyle.VerticalBackwards => new(left, top, right, Height * fillAmount),
            _ => new(left, top, right, bottom),
        };
    }

    /// <summary>
    /// Stores straight into the property's backing field, and redraws even when the value is the
    /// same.
    /// </summary>
    private void Look<T>(ref T field, T value)
    {
        field = value;
        InvalidateDrawing();
    }
}
