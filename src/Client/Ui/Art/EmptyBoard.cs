/*
 * Paints the empty board in layers, with the measures of BoardPlan and the woods of the given
 * BoardColors. Draw lays the field first, then the frame, which leaves two rounded windows open to
 * it, and the trays last, on the frame's right side. DrawField, DrawFrame and DrawTray can also be
 * called alone; used together they need this order, since bar and rail cover the middle of the
 * field and the plank would cover the trays. Paints and paths are made for each call and disposed
 * of after it.
 */
using SkiaSharp;
using static Ruzizezare.Client.Ui.Art.BoardPlan;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The empty board from above: a wooden frame with a brass line, a field with points in two colours, bar and trays.</summary>
public sealed class EmptyBoard(BoardColors colors)
{
    private static readonly SKColor ink = 0xFF3A1A0A, warmLight = 0xFFFFD9A0, screw = 0xFF6B3F0C;
    /// <summary>
    /// Must stay above frameSides, which copies board: static fields are set in the order in which
    /// they stand.
    /// </summary>
    private static readonly SKRect board = new(0, 0, Width, Height), field = new(LeftHalf, Top, Rail, Bottom);

    /// <summary>What the field, the bar and the rail leave free of the frame's plank.</summary>
    private static readonly SKRect[] frameSides =
    [
        board with { Right = LeftHalf }, board with { Left = Tray },
        new(LeftHalf, 0, Tray, Top), new(LeftHalf, Bottom, Tray, Height),
    ];

    private static readonly Fill shadeDown = Fill.Down(SKColors.Black.Faded(.55f), SKColors.Black.Faded(0));
    private static readonly Fill shadeAcross = Fill.Across((0, SKColors.Black.Faded(.4f)), (1, SKColors.Black.Faded(0)));

    private static readonly Grain frameGrain = new(.011f, .22f, 4, 7, 0xFF1C0B03, 2.6f, .42f);
    /// <summary>
    /// The frame's grain with its two values swapped, so that it runs the other way. It has to
    /// stand below frameGrain, which it copies.
    /// </summary>
    private static readonly Grain barGrain = frameGrain with { Fx = .22f, Fy = .011f };
    private static readonly Grain broadGrain = new(.035f, .004f, 2, 5, 0xFF4A2008, 1.5f, .42f);
    private static readonly Grain fineGrain = new(.42f, .006f, 4, 11, 0xFF3A1A08, 1.9f, .44f);
    private static readonly Grain lightGrain = new(.5f, .008f, 3, 21, 0xFFFFE2B0, 1.6f, .5f);

    /// <summary>Draws the board from (0, 0) to (632, 664).</summary>
    public void Draw(SKCanvas canvas)
    {
        DrawField(canvas);
        DrawFrame(canvas);
        DrawTray(canvas, Top);
        DrawTray(canvas, Bottom - TrayHeight);
    }

    /// <summary>The wood round the field, with the bar and the rail.</summary>
    public void DrawFrame(SKCanvas canvas)
    {
        DrawPlank(canvas);
        DrawBar(canvas);
    }

    private void DrawPlank(SKCanvas canvas)
    {
        using (new SKAutoCanvasRestore(canvas))
        {
            // Cuts the windows out of what follows, or the plank would paint over the field.
            ClipToHalves(canvas, SKClipOperation.Difference);
            canvas.Box(board, 16, colors.Frame);
            using var outline = new SKRoundRect(board, 16);
            // The grain is drawn as plain rectangles, whose square corners would stick out beyond
            // the rounded board.
            canvas.ClipRoundRect(outline, antialias: true);
            // The four sides meet without overlapping, so the grain is not laid on twice at the
            // corners.
            foreach (var side in frameSides)
            {
                using var grain = frameGrain.Paint(canvas, side, .55f);
                canvas.DrawRect(side, grain);
            }
        }
        canvas.Frame(SKRect.Inflate(board, -.75f, -.75f), 15.3f, warmLight, 1.5f, .28f);
        var groove = SKRect.Inflate(board, -6.5f, -6.5f);
        canvas.Frame(groove, 10, Palette.Walnut800, 3, .7f);
        canvas.Frame(groove, 10, Metal.Brass, 1.6f);
    }

    /// <summary>Both halves at once, so that the grain runs on behind the bar. The frame throws its shadow on them.</summary>
    public void DrawField(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(field);
        // The light is centred a little above the middle, at .46 × 664 ≈ 305, and reaches .62 ×
        // 664 ≈ 412 from there.
        canvas.Box(field, 0, colors.Field.Over(Sketch.Around(Width / 2, Height * .46f, Height * .62f)));
        using (var broad = broadGrain.Paint(canvas, field, colors.FieldGrain))
            canvas.DrawRect(field, broad);
        using var fine = fineGrain.Paint(canvas, field, colors.FieldGrain);
        canvas.DrawRect(field, fine);

        using SKPath dark = DrawEverySecondPoint(canvas, 1, colors.DarkPoint), light = DrawEverySecondPoint(canvas, 2, colors.LightPoint);
        // Only the dark points get this light grain; the fine one then goes over both colours.
        using (var shine = lightGrain.Paint(canvas, field, .16f))
            canvas.DrawPath(dark, shine);
        canvas.DrawPath(dark, fine);
        // Changes the paint that the field and the dark points were drawn with, so it has to come
        // after them.
        fine.Color = SKColors.Black.Faded(.42f);
        canvas.DrawPath(light, fine);
        canvas.Line(dark, ink, 1.4f, .65f, round: false);
        canvas.Line(light, ink, 1.4f, .65f, round: false);
        DrawPearls(canvas);

        canvas.Box(field with { Bottom = Top + 12 }, 0, shadeDown);
        // The shadows are taller than the field; the clip set at the start cuts them off at its
        // lower edge.
        canvas.Box(SKRect.Create(LeftHalf, Top, 8, Height), 0, shadeAcross);
        canvas.Box(SKRect.Create(RightHalf, Top, 8, Height), 0, shadeAcross);
    }

    /// <summary>The field shows through the frame in two halves with rounded corners.</summary>
    private static void ClipToHalves(SKCanvas canvas, SKClipOperation operation)
    {
        using var halves = new SKPathBuilder();
        foreach (var left in (ReadOnlySpan<float>)[LeftHalf, RightHalf])
            halves.AddRoundRect(SKRect.Create(left, Top, 6 * PointWidth, Bottom - Top), 4, 4);
        using var path = halves.Detach();
        canvas.ClipPath(path, operation, antialias: true);
    }

    /// <summary>A drop of brass before each point's tip.</summary>
    private static void DrawPearls(SKCanvas canvas)
    {
        for (var n = 1; n <= 24; n++)
        {
            var (x, tip, inwards) = (PointCentre(n), Tip(n), Inwards(n));
            canvas.Disc(x, tip + inwards * 5, 3.4f, ink, .6f);
            canvas.Disc(x, tip + inwards * 4.6f, 2.9f, Metal.Brass);
        }
    }

    /// <summary>Fills twelve points, each growing lighter towards its tip, and returns their common shape.</summary>
    private static SKPath DrawEverySecondPoint(SKCanvas canvas, int first, (SKColor Foot, SKColor Tip) wood)
    {
        using var all = new SKPathBuilder();
        // Starting at 1 this takes the odd points up to 23, starting at 2 the even ones up to 24.
        for (var n = first; n <= 24; n += 2)
        {
            using var point = Point(n);
            // A fill runs downwards, so a point that hangs from the top begins with its foot, and
            // one that stands at the bottom with its tip.
            canvas.Shape(point, HangsFromTop(n) ? Fill.Down(wood.Foot, wood.Tip) : Fill.Down(wood.Tip, wood.Foot));
            all.AddPath(point);
        }
        // The caller owns this path and must dispose of it; grain and outline are drawn along it.
        return all.Detach();
    }

    /// <summary>A point's long sides are slightly bowed, as if cut with a knife from veneer.</summary>
    private static SKPath Point(int n)
    {
        // Leaves 1.6 free on either side, so that the feet of neighbours stand 3.2 apart.
        const float half = PointWidth / 2 - 1.6f;
        var (x, tip, inwards) = (PointCentre(n), Tip(n), Inwards(n));
        // The tip lies PointLength - 2 from the field's edge, so the foot falls 2 outside it,
        // where the clip hides the outline along the foot.
        var foot = tip - inwards * PointLength;
        float wide = foot + inwards * PointLength * .42f, narrow = foot + inwards * PointLength * .82f;
        using var path = new SKPathBuilder();
        path.MoveTo(x - half, foot);
        path.CubicTo(x - half + 1, wide, x - 5, narrow, x, tip);
        path.CubicTo(x + 5, narrow, x + half - 1, wide, x + half, foot);
        path.Close();
        return path.Detach();
    }

    private static float Inwards(int n) => HangsFromTop(n) ? 1 : -1;

    private static float Tip(int n) => (HangsFromTop(n) ? Top : Bottom) + Inwards(n) * (PointLength - 2);

    private void DrawBar(SKCanvas canvas)
    {
        DrawStrip(canvas, Bar, BarWidth);
        DrawStrip(canvas, Rail, RailWidth);
        const float middle = Bar + BarWidth / 2;
        // Moved in by half its width, so that the dark line lies wholly on the bar. It follows the
        // strips, whose wood would cover it.
        canvas.Rule(Bar + .5f, Top, Bar + .5f, Bottom, Palette.Walnut800, 1, .8f);
        canvas.Rule(RightHalf - .5f, Top, RightHalf - .5f, Bottom, Palette.Walnut800, 1, .8f);
        canvas.Rule(middle, Top - 2, middle, Bottom + 2, Palette.Walnut800, 2, .6f);
        DrawHinge(canvas, middle, Top + 34);
        DrawHinge(canvas, middle, Bottom - 34);
    }

    private void DrawStrip(SKCanvas canvas, float left, float width)
    {
        var strip = new SKRect(left, Top - 4, left + width, Bottom + 4);
        canvas.Box(strip, 0, colors.Bar);
        using var grain = barGrain.Paint(canvas, strip, .5f);
        canvas.DrawRect(strip, grain);
    }

    private static void DrawHinge(SKCanvas canvas, float x, float y)
    {
        // The plate reaches from y - 14 to y + 13, so its middle is y - .5, which the screws below
        // are placed around.
        var plate = SKRect.Create(x - 11, y - 14, 22, 27);
        canvas.Box(plate.Lowered(1), 4, Palette.Walnut800, .6f);
        canvas.Box(plate, 4, Metal.Brass);
        canvas.Rule(x, plate.Top, x, plate.Bottom, screw, 1.6f);
        foreach (var (dx, dy) in (ReadOnlySpan<(int, int)>)[(-6, -8), (6, -8), (-6, 8), (6, 8)])
            canvas.Disc(x + dx, y - .5f + dy, 1.5f, screw);
    }

    /// <summary>One of the two trays, with its upper edge at this height.</summary>
    public void DrawTray(SKCanvas canvas, float top)
    {
        var tray = SKRect.Create(Tray, top, TrayWidth, TrayHeight);
        canvas.Box(tray, 4, colors.Tray);
        canvas.Box(tray with { Bottom = top + 10 }, 4, shadeDown);
        canvas.Frame(SKRect.Inflate(tray, -.5f, -.5f), 4, Palette.Walnut800, 1, .8f);
        canvas.Rule(Tray + 3, tray.Bottom + .6f, Tray + TrayWidth - 3, tray.Bottom + .6f, warmLight, 1, .3f);
        // Starts at 1 because the tray's own edge bounds the first place: n places need n - 1
        // lines. The faint light 1.2 below each dark line makes it look like a groove.
        for (var i = 1; i < CheckersOfASide; i++)
        {
            var y = top + TrayHeight * i / CheckersOfASide;
            canvas.Rule(Tray + 5, y, Tray + TrayWidth - 5, y, SKColors.Black, 1.2f, .32f);
            canvas.Rule(Tray + 5, y + 1.2f, Tray + TrayWidth - 5, y + 1.2f, warmLight, 1, .1f);
        }
    }
}
