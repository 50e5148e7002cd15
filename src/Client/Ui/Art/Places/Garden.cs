/*
 * Paints back to front, so each later call covers what came before: sky, trees, pavilion, pool,
 * then bushes and fireflies. Draw clips to the sheet, and the helpers work in its fixed
 * coordinates, letting hills and ground run past the edges for the clip to cut. Parts meet at
 * shared heights, such as 226, where the pavilion's lower step ends and DrawPool's ground begins,
 * so moving one means moving its neighbour.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Places;

/// <summary>A walled garden at dusk: a lit pavilion at the head of a long pool.</summary>
public static class Garden
{
    private const uint Marble = 0xFFFFF9EA, Stone = 0xFFD8BE8C, Curb = 0xFFFFF3DC, Umber = 0xFF8A6A3E;
    private static readonly Fill column = Fill.Down(Marble, Stone);

    /// <summary>400 × 340.</summary>
    public static void Draw(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(Scenery.Sheet);
        canvas.Box(Scenery.Sheet, 0, Fill.Down((0, 0xFF06222E), (.28f, 0xFF14504F), (.5f, 0xFF63A477), (.62f, 0xFFF8DB93)));
        canvas.Stars(9, 60, 130);
        canvas.Moon(96, 62, 17);
        DrawTrees(canvas);
        DrawPavilion(canvas);
        DrawPool(canvas);
        DrawBushes(canvas);
    }

    private static void DrawTrees(SKCanvas canvas)
    {
        canvas.Shape("M-5 208C50 170 120 178 170 190S300 168 405 190V230H-5Z", 0xFF3C7D65);
        canvas.Shape("M-5 216C60 196 130 204 200 206S330 190 405 206V236H-5Z", 0xFF245C50);
        foreach (var (x, height) in (ReadOnlySpan<(int, int)>)[(22, 92), (46, 112), (70, 84), (332, 86), (356, 118), (382, 96)])
            canvas.Cypress(x, 222, height, 0xFF0F3B38);
        foreach (var (x, height) in (ReadOnlySpan<(int, int)>)[(112, 58), (130, 46), (274, 46), (292, 60)])
            canvas.Cypress(x, 218, height, 0xFF1B4E47);
    }

    private static void DrawPavilion(SKCanvas canvas)
    {
        canvas.Glow(200, 186, 74, 0xFFFFE2A0, .85f);
        canvas.Shape("M156 146C156 116 180 104 200 96C220 104 244 116 244 146Z", column);
        canvas.Shape("M200 96C214 106 222 122 224 146H244C244 116 220 104 200 96Z", Umber, .35f);
        canvas.Line("M200 96V84", Palette.Brass300, 2.5f, round: false);
        canvas.Disc(200, 83, 3, Palette.Brass300);
        canvas.Box(148, 146, 104, 9, 2, Marble);
        canvas.Box(148, 152, 104, 3, 0, 0xFFB0925C);
        // Each shaft runs from 155 to 212, from the lintel's underside to the upper step. Its
        // shadow takes the last 3 of the 8 units, and the capital comes last to cover the top of
        // both.
        foreach (var x in (ReadOnlySpan<int>)[154, 177, 216, 239])
        {
            canvas.Box(x, 155, 8, 57, 0, column);
            canvas.Box(x + 5, 155, 3, 57, 0, Umber, .4f);
            canvas.Box(x - 2, 155, 12, 4, 0, Marble);
        }
        canvas.Box(142, 212, 116, 7, 0, Curb);
        canvas.Box(134, 219, 132, 7, 0, Stone);
    }

    private static void DrawPool(SKCanvas canvas)
    {
        canvas.Shape("M-5 226H405V345H-5Z", 0xFF1B4A40);
        canvas.Shape("M112 228H288L344 345H56Z", Fill.Down((0, 0xFFEBD79A), (.2f, 0xFF4F8F74), (1, 0xFF0A2F33)));
        canvas.Shape("M112 228H288L291 234H109Z", Curb);
        // The rims share the water's slanting sides, 112 to 56 and 288 to 344, so all three
        // outlines must change together.
        canvas.Shape("M112 228L56 345H46L104 228ZM288 228L344 345H354L296 228Z", Stone);
        canvas.Shape("M166 236H234V276C234 296 214 306 200 314C186 306 166 296 166 276Z", 0xFFFFF0C8, .3f, blur: 2);
        foreach (var (x, y, length) in (ReadOnlySpan<(int, int, int)>)[(150, 250, 40), (212, 262, 50), (130, 286, 60), (230, 300, 56), (170, 320, 70)])
            canvas.Streak(x, y, length, 0xFFFFF6DC, 1.6f, .35f);
    }

    /// <summary>Bushes on both banks, with a blossom on every third, and fireflies above.</summary>
    private static void DrawBushes(SKCanvas canvas)
    {
        ReadOnlySpan<uint> leaves = [0xFF123A35, 0xFF1F5A4A, 0xFF2C7259];
        var chance = new Chance(12);
        foreach (var right in (ReadOnlySpan<bool>)[false, true])
            for (var i = 0; i < 22; i++)
            {
                var y = 236 + chance.Next() * 104;
                // Needs y first, because the bank narrows towards the viewer: at y 288 the factor
                // is 104 - 30 = 74, while the water begins near 83. The right bank mirrors the
                // result about 200.
                var x = chance.Next() * (104 - (y - 228) * .5f);
                if (right)
                    x = 400 - x;
                canvas.Disc(x, y, 5 + chance.Next() * 8, leaves[i % 3]);
                // Only the darkest leaves, at i % 3 == 0, carry a blossom; odd i, such as 3 or 9,
                // takes the first colour and even i, such as 0 or 6, the second.
                if (i % 3 == 0)
                    canvas.Disc(x, y - 4, 2.4f, i % 2 == 1 ? 0xFFFF9C8C : 0xFFFFE3C2);
            }
        for (var i = 0; i < 12; i++)
            canvas.Glow(chance.Next() * 400, 170 + chance.Next() * 130, 7, 0xFFFFF1A0, .9f);
    }
}
