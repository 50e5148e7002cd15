/*
 * Turns the wheel's angle into the number of the segment under the pointer once a frame, and
 * compares it with the number from the frame before. Only a change starts a flap and runs the
 * callback, so a resting wheel stays silent, and a frame that skips several segments still gives
 * one flap.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>The pointer over a wheel: it flaps each time another segment comes under it.</summary>
public class WheelFlapper : Node
{
    private const float BounceDegrees = 10, BounceSeconds = .1f;
    /// <summary>
    /// No segment has this number, so the first LateUpdate counts as a change: it flaps and runs
    /// the callback even if the wheel has not moved.
    /// </summary>
    private int previousSegment = -1;

    public required Node wheel { get; init; }
    public int totalSegments { get; init; } = 8;

    /// <summary>At every flap: the moment for a sound.</summary>
    public Action? CallbackAfterFlapperFlaps { get; init; }

    protected override float Bleed => 12;

    protected override void Build()
    {
        Width = 44;
        Height = 60;
        Pivot = new Vector2(.5f, .8f);
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var outline = new SKPathBuilder();
        outline.MoveTo(0, Width / 2);
        outline.ArcTo(new SKRect(0, 0, Width, Width), -180, 180, forceMoveTo: false);
        outline.LineTo(Width / 2, Height);
        outline.Close();
        using var wedge = outline.Detach();
        canvas.Shape(wedge, SKColors.Black.Faded(.5f), blur: 4);
        canvas.Shape(wedge, Tones.BrassEdge);
        canvas.Disc(Width / 2, Width / 2, 9, Palette.Brass600);
    }

    protected override void LateUpdate()
    {
        // The half moves the change to the edge between segments. With 8 of them, 45 degrees each,
        // 22 degrees still gives 0 and 23 gives 1; -23 gives -1, which the next line wraps to 7.
        var turned = (int)MathF.Floor(wheel.Rotation / 360 * totalSegments + .5f);
        var segment = (turned % totalSegments + totalSegments) % totalSegments;
        if (segment == previousSegment)
            return;
        previousSegment = segment;
        // On a fast wheel the next segment can come before the last flap is over. Without the kill
        // and the reset, two flaps would pull at the same rotation.
        Stage.Tweens.KillAll(this);
        Rotation = 0;
        new Sequence()
            .Append(this.TurnTo(BounceDegrees, BounceSeconds / 2).With(Eases.OutBounce))
            .Append(this.TurnTo(0, BounceSeconds / 2).With(Eases.OutBounce))
            .For(this);
        CallbackAfterFlapperFlaps?.Invoke();
    }
}
