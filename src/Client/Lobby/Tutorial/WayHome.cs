/*
 * Draws an arrow that grows along a fixed path with two rounded bends. Enabling the node starts a
 * tween that writes the share reached into shown and asks for a new drawing at each step. Draw
 * cuts that share off the path and sets a head on its end, so the arrow runs from the start
 * whenever the node is enabled again.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>An arrow over the board that runs the way of the user's checkers, from the far corner round to his home.</summary>
internal sealed class WayHome : Node
{
    private const float Seconds = 2.2f, Corner = 70, HeadLength = 34;
    /// <summary>
    /// The way ends at Rail - 40 because the head reaches 34 beyond it, to Rail - 6.
    /// </summary>
    private const float Upper = 150, Lower = BoardPlan.Height - Upper, Far = BoardPlan.Rail - 26, Near = 60, Home = BoardPlan.Rail - 40;

    private readonly SKPath way = MakeWay();
    private float shown;

    protected override float Bleed => 20;

    protected override void OnEnable() => Tween.Run(Seconds, t =>
    {
        shown = t;
        InvalidateDrawing();
    }).With(Eases.InOutQuad).For(this);

    protected override void Draw(SKCanvas canvas)
    {
        using var measure = new SKPathMeasure(way);
        var length = measure.Length * shown;
        using var part = new SKPathBuilder();
        // At the start the length is 0, and there is neither a piece to draw nor a direction for
        // the head.
        if (length <= 0 || !measure.GetSegment(0, length, part, startWithMoveTo: true) || !measure.GetPositionAndTangent(length, out var tip, out var direction))
            return;
        using var line = part.Detach();
        using var head = MakeHead(tip, direction);
        // Shadows come first, then dark, then brass: 18 under 12 leaves a dark rim of 3 on either
        // side, and the head's outline of 6 shows its outer 3.
        canvas.Line(line, Palette.Shadow, 20, .5f, blur: 4);
        canvas.Shape(head, Palette.Shadow, .5f, blur: 4);
        canvas.Line(line, Palette.Night900, 18);
        canvas.Line(head, Palette.Night900, 6);
        canvas.Line(line, Palette.Brass300, 12);
        canvas.Shape(head, Palette.Brass300);
    }

    private static SKPath MakeWay()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(Far, Upper);
        path.LineTo(Near + Corner, Upper);
        path.QuadTo(Near, Upper, Near, Upper + Corner);
        path.LineTo(Near, Lower - Corner);
        path.QuadTo(Near, Lower, Near + Corner, Lower);
        path.LineTo(Home, Lower);
        return path.Detach();
    }

    private static SKPath MakeHead(SKPoint tip, SKPoint direction)
    {
        // The direction has length 1, so HeadLength and the offsets below are true distances. The
        // base lies 4 behind the tip of the line and covers its end.
        var across = new SKPoint(-direction.Y, direction.X);
        using var path = new SKPathBuilder();
        path.MoveTo(At(HeadLength, 0));
        path.LineTo(At(-4, 22));
        path.LineTo(At(-4, -22));
        path.Close();
        return path.Detach();

        SKPoint At(float along, float aside) => new(tip.X + along * direction.X + aside * across.X, tip.Y + along * direction.Y + aside * across.Y);
    }
}
