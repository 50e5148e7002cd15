/*
 * Moves one medal from a checker to a goal and draws a beam back to where it set out. The node
 * needs a parent before Fly, which divides by the parent's world scale. Fly keeps the checker's
 * position in start; each step of its tween moves, scales and redraws the node, and Draw measures
 * the beam from start.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>A medal on its way from a checker to where it is counted, with a beam of light behind it.</summary>
internal sealed class FlyingMedal : Node
{
    private const float FlightSeconds = .5f, FullWidth = 58, BoardScale = 1.4f, Beam = 380, BeamWidth = 5;

    private static readonly SKColor light = new(0xFFFFF4D2);
    private static readonly Fill beam = Fill.Across((0, Palette.Brass200.Faded(0)), (1, light.Faded(.9f)));

    private Vector2 start;

    public FlyingMedal(string picture)
    {
        Size = new Vector2(FullWidth);
        IgnoreLayout = true;
        Layer = 5;
        Children.Add(new Sprite(picture) { Inset = 0 });
    }

    protected override Caching Caching => Caching.None;

    protected override float Bleed => Beam;

    /// <param name="goal">Asked for in every frame: the table may be laid out anew meanwhile.</param>
    public void Fly(Node from, Func<Vector2> goal, Action landed)
    {
        start = from.WorldPosition;
        // At first the medal is 1.4 times MedalWidth at the checker's own scale. The factor then
        // runs to 1, so .5 has become .75 half way.
        var size = from.WorldScale.X / Parent!.WorldScale.X * BoardScale * CheckerFigure.MedalWidth / FullWidth;
        Show(0);
        Tween.Run(FlightSeconds, Show).With(Eases.Linear).For(this).OnDone(() =>
        {
            Destroy();
            landed();
        });

        void Show(float share)
        {
            WorldPosition = Vector2.Lerp(start, goal(), share);
            Scale = new Vector2(size + (1 - size) * share);
            InvalidateDrawing();
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = new Vector2(Width, Height) / 2;
        // World points count from the middle of the stage with y upwards: on a stage of 1000 by
        // 600, (0, 0) becomes (500, 300).
        var way = middle - FromStage(new Vector2(start.X + Stage.Size.X / 2, Stage.Size.Y / 2 - start.Y));
        var length = Math.Min(way.Length(), Beam);
        canvas.Disc(middle.X, middle.Y, Width * .6f, Palette.Brass200, .6f, blur: 8);
        if (length < 1)
            return;
        canvas.Save();
        canvas.Translate(middle.X, middle.Y);
        canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        using var shape = Sketch.Path(FormattableString.Invariant($"M{-length} 0L0 {-BeamWidth}V{BeamWidth}Z"));
        canvas.Shape(shape, beam);
        canvas.Restore();
    }
}
