using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>What the board tells about checkers: which one is chosen, where it can go, where it came from.</summary>
public static class CheckerMarks
{
    private static readonly SKColor shade = 0xFF2A1206, glow = 0xFFFFE9A8;

    /// <summary>A bright ring round a checker of radius <paramref name="r"/>; its glow reaches 20 further.</summary>
    public static void DrawChosen(SKCanvas canvas, float x, float y, float r)
    {
        canvas.Ring(x, y, r + 4, glow, 9, .55f, blur: 4);
        canvas.Ring(x, y + 1, r + 1.5f, 0xFFFFD766, 4);
    }

    /// <summary>A quieter ring: one of those that may be chosen.</summary>
    public static void DrawMovable(SKCanvas canvas, float x, float y, float r)
    {
        canvas.Ring(x, y + 1, r + 1, shade, 6, .45f);
        canvas.Ring(x, y + 1, r + 1, Palette.Brass300, 3);
    }

    /// <summary>A disc in a checker's place, jade or, over a checker that would be hit, garnet. The chevron points to the edge that the
    /// checker will lie at, and leaves room for a number.</summary>
    public static void DrawTarget(SKCanvas canvas, float x, float y, float r, bool up, bool hits = false)
    {
        canvas.Disc(x, y, r, hits ? Palette.Garnet600 : Palette.Jade600, hits ? .92f : .82f);
        canvas.Ring(x, y, r - 2, hits ? Palette.Garnet200 : Palette.Jade200, 3.5f);
        using var _ = canvas.At(x, y);
        canvas.Scale(1, up ? -1 : 1);
        canvas.Line("M-5 9.5L0 13.5L5 9.5", 0xFFF3FFF9, 2.8f);
    }

    /// <summary>A dashed ring where a checker lay.</summary>
    public static void DrawOrigin(SKCanvas canvas, float x, float y, float r)
    {
        canvas.Disc(x, y, r - 4, shade, .2f);
        canvas.Ring(x, y, r - 4, shade, 5, .5f);
        canvas.Dashes(x, y, r - 4, glow, 2.5f, 5.7f, 5, .95f);
    }

    /// <summary>A bowed line from the ring where a checker lay to the checker where it lies now; both ends stop short of them.</summary>
    public static void DrawTrace(SKCanvas canvas, SKPoint from, SKPoint to, float r)
    {
        var bend = Bend(from, to);
        using var builder = new SKPathBuilder();
        builder.MoveTo(Towards(from, bend, r));
        builder.QuadTo(bend, Towards(to, bend, r + 5));
        using var path = builder.Detach();
        canvas.Line(path, shade, 7, .4f);
        canvas.Line(path, Palette.Brass200, 3.5f);
    }

    /// <summary>Within one half the line swings out to the middle; from half to half it starts steeply and runs in from the side, as it does
    /// into a tray.</summary>
    private static SKPoint Bend(SKPoint from, SKPoint to)
    {
        if (to.X > BoardPlan.Tray)
            return new(from.X, to.Y);
        var aside = to.X < from.X ? -1 : 1;
        bool fromTop = from.Y < BoardPlan.Middle, toTop = to.Y < BoardPlan.Middle;
        if (fromTop != toTop)
            return new(from.X + 40 * aside, to.Y + (toTop ? 150 : -150));
        var climb = fromTop ? to.Y - from.Y : from.Y - to.Y;
        // A steep way needs no bow, and would end in a hook.
        if (Math.Abs(climb) > Math.Max(1.9f * BoardPlan.CheckerRadius, .45f * Math.Abs(to.X - from.X)))
            return climb > 0 ? new(from.X, to.Y) : new(to.X, from.Y);
        return new((from.X + to.X) / 2 + 10 * aside, fromTop ? Math.Max(from.Y, to.Y) + 62 : Math.Min(from.Y, to.Y) - 62);
    }

    private static SKPoint Towards(SKPoint start, SKPoint goal, float distance)
    {
        var way = goal - start;
        var share = distance / way.Length;
        return new(start.X + way.X * share, start.Y + way.Y * share);
    }
}
