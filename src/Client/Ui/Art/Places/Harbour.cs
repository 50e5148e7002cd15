/*
 * Paints the bay back to front: sky, town, lighthouse, sea, two boats and, over everything, two
 * strings of lamps. The sea must follow the town and the lighthouse, because its box starts at 200
 * and cuts off the walls and rock that reach below that line. The farther, smaller boat precedes
 * the nearer one. The strings meet at (200, 14), and their outer ends lie beyond the clipped
 * sheet.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Places;

/// <summary>A bay at night: moon on the water, a lighthouse, boats with lanterns.</summary>
public static class Harbour
{
    private const uint Land = 0xFF0B2A42, Beam = 0xFFFFE9B0;

    /// <summary>400 × 340.</summary>
    public static void Draw(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(Scenery.Sheet);
        canvas.Box(Scenery.Sheet, 0, Fill.Down((0, 0xFF081B3D), (.3f, 0xFF0F4565), (.52f, 0xFF2E8C96), (.6f, 0xFFF5BE8C)));
        canvas.Stars(3, 70, 150);
        canvas.Moon(268, 66, 21);
        DrawTown(canvas);
        DrawLighthouse(canvas);
        DrawSea(canvas);
        DrawBoat(canvas, 196, 214, .55f, 0xFFF8E7C8);
        DrawBoat(canvas, 96, 232, .86f, 0xFFF3A968);
        DrawBulbs(canvas, new(-10, 20), new(200, 14), 16);
        DrawBulbs(canvas, new(200, 14), new(410, 24), 16);
    }

    private static void DrawTown(SKCanvas canvas)
    {
        canvas.Shape("M-5 196C40 168 80 160 120 172S190 190 230 184 330 160 405 178V210H-5Z", 0xFF1B5A72);
        canvas.Shape("M-5 202C30 150 70 140 104 158S150 196 190 198L-5 210Z", 0xFF103F59);
        ReadOnlySpan<(float X, float Y, float Width, float Height)> houses =
            [(16, 150, 22, 30), (42, 142, 18, 34), (64, 148, 24, 30), (92, 158, 20, 28), (114, 170, 22, 24)];
        foreach (var (x, y, width, height) in houses)
        {
            canvas.Box(x, y, width, height + 16, 0, 0xFF0C3049);
            // Moves to the eave, then stretches a unit triangle into a roof 9 high that juts out 2
            // on both sides: the first house gets one from 14 to 40. Disposal at the end of each
            // pass undoes this before the next house.
            using var _ = canvas.At(x - 2, y);
            canvas.Scale(width + 4, 9);
            canvas.Shape("M0 0L.5 -1L1 0Z", 0xFF7A3A33);
        }
        canvas.Windows(0xFFFFD27A, 4, 6,
            (21, 158), (29, 158), (21, 170), (47, 152), (53, 164), (70, 156), (79, 156), (70, 168), (98, 166), (105, 166), (120, 178), (128, 178));
    }

    private static void DrawLighthouse(SKCanvas canvas)
    {
        canvas.Shape("M338 95L420 70V112Z", Beam, .28f);
        // Repeats the RGB of Beam with its own alpha, from nothing at the far left to 0x8C, about
        // .55, at the lamp; a new Beam colour must be entered here too.
        canvas.Shape("M330 95L150 62V122Z", Fill.Across((0, 0x00FFE9B0), (1, 0x8CFFE9B0)));
        canvas.Glow(334, 95, 34, Beam, .9f);
        canvas.Shape("M308 204C312 186 322 180 334 180S358 186 364 204Z", Land);
        canvas.Shape("M327 104H341L345 184H323Z", 0xFFF3E5CC);
        canvas.Shape("M326.4 118H341.7L342.4 132H325.6ZM325 146H343L343.7 160H324.3Z", 0xFFC0453C);
        canvas.Shape("M334 104H341L345 184H334Z", Land, .25f);
        canvas.Box(325, 100, 18, 4, 1, Land);
        canvas.Box(328.5f, 90, 11, 10, 0, 0xFFFFF6DC);
        canvas.Shape("M326 90Q334 78 342 90Z", 0xFF8A2F2C);
    }

    private static void DrawSea(SKCanvas canvas)
    {
        canvas.Box(0, 200, 400, 140, 0, Fill.Down((0, 0xFF57AFAE), (.12f, 0xFF1F7486), (1, 0xFF082440)));
        var chance = new Chance(4);
        // The moon's path widens and its strokes grow towards the viewer.
        for (var i = 0; i < 64; i++)
        {
            // The power crowds strokes towards the horizon: a Next() of .5 gives a depth of about
            // 50, not 69. Depth then sets spread, thickness and fading; at its largest, 134, the
            // alpha is still about .17.
            var depth = 4 + MathF.Pow(chance.Next(), 1.5f) * 130;
            var x = 268 + (chance.Next() - .5f) * (20 + depth * .68f);
            canvas.Streak(x - 4 - chance.Next() * 9, 200 + depth, 8 + chance.Next() * 16, 0xFFFFF1CF, 1 + depth / 70, .75f - depth / 230);
        }
        for (var i = 0; i < 26; i++)
        {
            // Taken before the call so that y uses the earlier number of the sequence; inlining it
            // would swap the numbers and move the strokes.
            var y = 208 + chance.Next() * 126;
            canvas.Streak(chance.Next() * 400, y, 10 + chance.Next() * 30, 0xFF9BE0DC, 1.4f, .2f);
        }
    }

    private static void DrawBoat(SKCanvas canvas, float x, float y, float scale, SKColor sail)
    {
        // The boat is drawn in its own units around the middle of the deck, so scale also shrinks
        // the line widths and the lantern's glow.
        using var _ = canvas.At(x, y, scale);
        canvas.Oval(0, 13, 34, 4, 0xFF041627, .45f);
        canvas.Shape("M-30 0H32L24 13H-22Z", 0xFF5E2B1B);
        canvas.Shape("M-30 0H32L31 3H-29Z", 0xFFF1D9AE);
        canvas.Line("M0 0V-66", 0xFF3A1B10, 2.4f, round: false);
        canvas.Shape("M3 -62C20 -44 28 -22 29 -6H3Z", sail);
        canvas.Shape("M-3 -54C-14 -38 -20 -20 -22 -6H-3Z", sail, .75f);
        canvas.Glow(-20, -6, 18, 0xFFFFC766, .9f);
    }

    /// <summary>Lamps on a string that hangs through.</summary>
    private static void DrawBulbs(SKCanvas canvas, SKPoint from, SKPoint to, float sag)
    {
        const int parts = 9;
        // The control point of a quadratic curve pulls its middle only half way, hence the doubled
        // sag: ends at 20 and 14 with a sag of 16 put it at 49 and the curve's middle at 33.
        var low = new SKPoint((from.X + to.X) / 2, (from.Y + to.Y) / 2 + sag * 2);
        using var cord = new SKPathBuilder();
        cord.MoveTo(from);
        cord.QuadTo(low, to);
        using var path = cord.Detach();
        canvas.Line(path, Palette.Night900, 1.4f, .7f, round: false);
        // Leaves out both ends, so eight lamps hang at the inner ninths and none sits where two
        // strings meet.
        for (var i = 1; i < parts; i++)
        {
            var t = i / (float)parts;
            // The curve's own weights, which add up to 1, keep the lamps on the cord: i = 3 gives
            // 4/9, 4/9 and 1/9. The 4 added to y hangs them just below it.
            var (a, b, c) = ((1 - t) * (1 - t), 2 * t * (1 - t), t * t);
            var x = a * from.X + b * low.X + c * to.X;
            var y = a * from.Y + b * low.Y + c * to.Y + 4;
            canvas.Glow(x, y, 11, 0xFFFFD98A, .75f);
            canvas.Disc(x, y, 2.6f, 0xFFFFF6DC);
        }
    }
}
