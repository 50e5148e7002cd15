using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>An ivory plate with a tail that points at what it explains. Its texts are written in <see cref="Text"/>.</summary>
public class Tip : Row
{
    private const float TailWidth = 26, TailHeight = 12, Margin = 16;

    private float tail = float.NaN;
    private bool isBelow;
    private (Node? Node, bool IsUnder) target;
    private (Vector2 Size, float Side) window; // in which the tip points at it

    /// <summary>Stands over a node, or under it if there is no room, and within the screen. The tail finds the node in any case.</summary>
    /// <param name="under">What lies over the node must stay readable.</param>
    public void PointAt(Node node, bool under = false)
    {
        (target, window) = ((node, under), (Stage.Size, Stage.Side));
        var place = node.WorldPosition;
        var half = node.Size * node.WorldScale / 2;
        var room = Stage.Size / 2 - new Vector2(Margin);
        // A table that fills a wide window explains itself there too.
        if (Math.Abs(place.X) > room.X)
            room.X += Stage.Side;
        var away = half.Y + Height / 2 + TailHeight;
        isBelow = under || place.Y + away + Height / 2 > room.Y;
        var x = Math.Clamp(place.X, -room.X + Width / 2, room.X - Width / 2);
        tail = Math.Clamp(Width / 2 + place.X - x, TailWidth, Width - TailWidth);
        // It grows out of the tail's point.
        Pivot = new Vector2(tail / Width, isBelow ? 1 : 0);
        WorldPosition = new Vector2(x + tail - Width / 2, place.Y + (isBelow ? -half.Y - TailHeight : half.Y + TailHeight));
        InvalidateDrawing();
    }

    /// <summary>In a window of another shape the node may lie elsewhere.</summary>
    protected override void LateUpdate()
    {
        if (target.Node is { IsAlive: true } node && window != (Stage.Size, Stage.Side))
            PointAt(node, target.IsUnder);
    }

    protected override float Bleed => TailHeight + 2;

    protected override void Build()
    {
        Padding = (18, 12);
        Gap = 14;
        MaxWidth = 440;
        IgnoreLayout = true;
        CatchesPointer = true;
        Surface = new TipSurface();
    }

    protected override void Draw(SKCanvas canvas)
    {
        var x = float.IsNaN(tail) ? Width / 2 : tail;
        var (foot, tip) = isBelow ? (1f, -TailHeight) : (Height - 1, Height + TailHeight);
        using var outline = new SKPathBuilder();
        outline.MoveTo(x - TailWidth / 2, foot);
        outline.LineTo(x, tip);
        outline.LineTo(x + TailWidth / 2, foot);
        outline.Close();
        using var path = outline.Detach();
        canvas.Shape(path, isBelow ? Palette.Ivory50 : Palette.Ivory200);
    }
}
