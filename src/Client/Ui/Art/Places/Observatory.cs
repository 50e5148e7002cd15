/*
 * Paints the mountain scene back to front: sky, three ridges, dome, path, cypresses and a dark
 * foreground ridge that hides the foot of the path. Trees and foreground share the colour Night,
 * so they merge into one silhouette where they touch. The helpers use fixed sheet coordinates, and
 * the building, its plateau and the path's upper end are matched by number only.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Places;

/// <summary>A dome on a mountain, its telescope turned to the milky way.</summary>
public static class Observatory
{
    private const uint Night = 0xFF170A33, Brass = 0xFFF2C56B, Lamp = 0xFFFFD27A;

    /// <summary>400 × 340.</summary>
    public static void Draw(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(Scenery.Sheet);
        DrawSky(canvas);
        DrawMountains(canvas);
        DrawDome(canvas);
        DrawPath(canvas);
        foreach (var (x, y, height) in (ReadOnlySpan<(int, int, int)>)
            [(40, 300, 62), (70, 292, 46), (104, 280, 40), (316, 286, 46), (346, 296, 60), (376, 304, 70), (12, 318, 78)])
            canvas.Cypress(x, y, height, Night, .2f);
        canvas.Shape("M-5 318C80 296 140 318 200 322S330 300 405 316V345H-5Z", Night);
    }

    private static void DrawSky(SKCanvas canvas)
    {
        canvas.Box(Scenery.Sheet, 0, Fill.Down((0, 0xFF0D0830), (.3f, 0xFF34207A), (.52f, 0xFF9A4FA6), (.66f, 0xFFFFAE8E)));
        // The tilt turns about (180, 70) and has to end with this block, or the stars and sparkles
        // would be turned as well.
        using (canvas.At(180, 70))
        {
            canvas.RotateDegrees(-24);
            canvas.Oval(0, 0, 260, 34, 0xFFC9A4FF, .3f, blur: 16);
        }
        // The last argument widens the range of star radii from the default 1.5; it leaves their
        // alpha alone.
        canvas.Stars(5, 170, 190, 1.9f);
        canvas.Line("M52 40L112 66", SKColors.White, 1.8f, .85f);
        Sparkle.Draw(canvas, 114, 67, 8);
        Sparkle.Draw(canvas, 330, 50, 7);
        Sparkle.Draw(canvas, 30, 92, 5);
        Sparkle.Draw(canvas, 262, 24, 5);
    }

    private static void DrawMountains(SKCanvas canvas)
    {
        canvas.Shape("M-5 260L-5 214L40 180L70 196L120 156L160 192L204 168L250 200L300 160L350 196L405 170V260Z", 0xFF7A4096);
        canvas.Shape("M-5 300L-5 244L50 214L96 236L140 212L186 240L405 214V300Z", 0xFF4C2A78);
        // The flat top at 214, from 178 to 250, carries the dome's wall, whose foot is at 216.
        // Both have to move together.
        canvas.Shape("M-5 345L-5 300L60 262L110 250L150 226L178 214L250 214L282 232L330 262L405 286V345Z", 0xFF2A1650);
    }

    private static void DrawDome(SKCanvas canvas)
    {
        canvas.Glow(214, 150, 90, 0xFFFFE2A0, .3f);
        canvas.Shape("M172 160H256V216H172Z", 0xFF4A2F86);
        canvas.Shape("M172 160H200V216H172Z", 0xFF6A4CB0);
        canvas.Shape("M164 160C164 128 186 112 214 112S264 128 264 160Z", Fill.Across((0, 0xFFE9DEFF), (1, 0xFF7C62BE)));
        canvas.Shape("M204 113C210 111.5 222 111.5 228 114L232 160H206Z", 0xFF1A0D3A);
        canvas.Shape("M214 146L244 92L254 98L228 152Z", Brass);
        canvas.Shape("M244 92L254 98L258 91L248 85Z", 0xFFFFF0C0);
        // Comes after dome, slit and telescope, so that the ring covers the line at 160 where dome
        // and slit end on the wall.
        canvas.Box(160, 157, 108, 8, 2, Brass);
        canvas.Line("M160 163H268", 0xFF7A4A12, 2, .5f, round: false);
        canvas.Door(214, 216, 20, 36, 0xFFFFE2A0);
        canvas.Windows(Lamp, 7, 13, (182, 178), (194, 178), (234, 178), (246, 178));
        canvas.Glow(214, 206, 40, Lamp, .6f);
    }

    private static void DrawPath(SKCanvas canvas)
    {
        canvas.Shape("M206 216H222L258 345H150Z", 0xFF5A3A92);
        using var steps = new SKPathBuilder();
        for (var i = 0; i < 7; i++)
        {
            // The square makes the gaps grow towards the viewer: 224, 229.4, 239.6 and so on to
            // 328.4. The ends move out by 6 on the left and 4 on the right, since the path spreads
            // more to the left.
            var y = 224 + i * i * 2.4f + i * 3;
            // Starts a separate contour for each step; without it the lines would join into a
            // zigzag.
            steps.MoveTo(205 - i * 6, y);
            steps.LineTo(223 + i * 4, y);
        }
        using var path = steps.Detach();
        canvas.Line(path, 0xFFC9A4FF, 1.5f, .35f, round: false);
    }
}
