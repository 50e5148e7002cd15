/*
 * Paints the palace back to front: sky and sun, towers with their domes, doors and windows,
 * stairs, then cypresses beside the steps. The line at 250 holds it together: towers and doors end
 * there, and the ground and stairs begin there. Nearly everything mirrors about x = 200, so a
 * change on one side needs its twin on the other.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Places;

/// <summary>Golden domes before the rising sun, with a red carpet down the stairs.</summary>
public static class Palace
{
    private const uint Shade = 0xFF8A3A22;
    private static readonly Fill plaster = Fill.Down(0xFFFFF3D6, 0xFFE0A766);
    private static readonly Fill gold = Fill.Down(0xFFFFF2B0, 0xFFF5B431, 0xFFB0640E);

    /// <summary>400 × 340.</summary>
    public static void Draw(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(Scenery.Sheet);
        DrawSky(canvas);
        DrawTowers(canvas);
        DrawDoors(canvas);
        DrawStairs(canvas);
        foreach (var (x, y, height) in (ReadOnlySpan<(int, int, int)>)[(26, 286, 92), (374, 286, 92), (58, 276, 60), (342, 276, 60)])
            canvas.Cypress(x, y, height, 0xFF5A1F2E, .16f);
    }

    private static void DrawSky(SKCanvas canvas)
    {
        canvas.Box(Scenery.Sheet, 0, Fill.Down((0, 0xFF3A1038), (.3f, 0xFFA33A3C), (.52f, 0xFFF59A4A), (.7f, 0xFFFFE6A6)));
        using var rays = Sketch.Rosette(200, 170, 70, 230, 24, .5f);
        canvas.Shape(rays, 0xFFFFE9B0, .2f);
        canvas.Glow(200, 160, 150, 0xFFFFF3C8, .85f);
        canvas.Disc(200, 150, 62, 0xFFFFF6D8, .85f);
        canvas.Shape("M-5 236C60 214 120 220 200 222S340 208 405 226V250H-5Z", 0xFFC8613A);
    }

    private static void DrawTowers(SKCanvas canvas)
    {
        foreach (var (x, width, top, dome) in (ReadOnlySpan<(int, int, int, int)>)
            [(60, 16, 150, 26), (340, 16, 150, 26), (100, 24, 178, 30), (300, 24, 178, 30)])
        {
            DrawTower(canvas, x, width, top);
            // The dome's foot rests on the top of the cornice, which DrawTower sets 3 above the
            // wall; the domes at 147 and 179 below follow the same rule for tops of 150 and 182.
            canvas.Dome(x, top - 3, width + 6, dome, gold);
        }
        // The broad block precedes the narrower, taller middle tower, which would otherwise lose
        // its lower part behind it.
        DrawTower(canvas, 200, 150, 182);
        DrawTower(canvas, 200, 82, 150);
        canvas.Dome(200, 147, 90, 66, gold);
        canvas.Line("M170 146C166 120 184 108 194 96", SKColors.White, 4, .7f);
        canvas.Dome(140, 179, 30, 28, gold);
        canvas.Dome(260, 179, 30, 28, gold);
    }

    private static void DrawTower(SKCanvas canvas, float x, float width, float top)
    {
        canvas.Box(x - width / 2, top, width, 250 - top, 0, plaster);
        // .12 and .38 add up to half the width, so the shade ends exactly at the wall's right
        // edge.
        canvas.Box(x + width * .12f, top, width * .38f, 250 - top, 0, Shade, .22f);
        canvas.Box(x - width / 2 - 2, top - 3, width + 4, 4.5f, 1, 0xFFFFF9EA);
    }

    private static void DrawDoors(SKCanvas canvas)
    {
        foreach (var (x, width, height) in (ReadOnlySpan<(int, int, int)>)[(200, 34, 62), (152, 16, 36), (248, 16, 36), (128, 12, 28), (272, 12, 28)])
        {
            canvas.Door(x, 250, width, height, 0xFF7A2A2E);
            // The lit opening shares the frame's foot and middle, so the frame shows only at the
            // sides and above: 34 by 62 leaves about 21 by 48 lit.
            canvas.Door(x, 250, width * .62f, height * .78f, 0xFFFFD27A);
        }
        // Windows takes left edges, whereas Door takes the middle. So 178 to 184 mirrors 216 to
        // 222, and 196 with a width of 8 is centred on 200.
        canvas.Windows(0xFF9A3A2E, 6, 12, (178, 160), (216, 160));
        canvas.Windows(0xFF9A3A2E, 8, 14, (196, 160));
        canvas.Windows(0xFF9A3A2E, 6, 11, (97, 190), (297, 190));
    }

    private static void DrawStairs(SKCanvas canvas)
    {
        canvas.Shape("M-5 250H405V345H-5Z", 0xFFA84632);
        for (var i = 0; i < 8; i++)
        {
            // Each step is 12 lower and 30 wider on both sides; from i = 5 on, half is at least
            // 220 and the clip trims the ends.
            var (y, half) = (250 + i * 12, 70 + i * 30);
            canvas.Box(200 - half, y, half * 2, 12, 0, i % 2 == 1 ? 0xFFF0C58C : 0xFFFFE3B4);
            // Ends at 11.75 of the step's 12, so the next step does not paint over it.
            canvas.Box(200 - half, y + 10.25f, half * 2, 1.5f, 0, 0xFF9A4A2A, .55f);
        }
        canvas.Shape("M186 250H214L250 345H150Z", 0xFFB5322E);
        canvas.Line("M189 250L158 345M211 250L242 345", Palette.Brass300, 2.5f, round: false);
    }
}
