/*
 * Paints a treasure chest, from its shadow on the ground up to the lock. Draw is the way in: it
 * takes four tones for the kind, paints either the open lid with the treasure or the closed lid,
 * and sets body, bands, rivets and lock over it. Later shapes cover earlier ones, so the order of
 * calls hides the foot of the treasure behind the body and the joints behind the brass. The parts
 * share fixed coordinates, so one that moves must be followed by its neighbours.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// A new kind needs its own arm in Tones, or Draw throws for it.
/// </summary>
public enum ChestKind { Walnut, Night, Violet, Garnet }

/// <summary>A treasure chest with brass bands, closed or open and full.</summary>
public static class Chest
{
    private const uint Seam = 0xFF5A2E06;

    /// <summary>160 × 140.</summary>
    public static void Draw(SKCanvas canvas, ChestKind kind = ChestKind.Walnut, bool open = false)
    {
        // Taken before the first stroke, so that an undefined kind throws while the canvas is
        // still untouched.
        var (light, middle, deep, dark) = Tones(kind);
        canvas.Oval(80, 130, 70, 9, SKColors.Black, .5f, blur: 4);
        if (open)
        {
            // Lid and treasure precede the body, whose upper edge at 60 then hides the lower part
            // of the foremost coins, which reach down to about 68.
            DrawOpenLid(canvas, middle);
            DrawTreasure(canvas);
            canvas.Box(14, 60, 132, 66, 7, Fill.Down(light, middle, deep));
        }
        else
        {
            DrawClosedLid(canvas, Fill.Down(light, middle, deep), dark);
            canvas.Box(14, 62, 132, 64, 7, Fill.Down(middle, dark));
        }
        canvas.Line("M16 84H144M16 105H144", dark, 1.4f, .6f, round: false);
        // The grain must be on before the brass, or it would run over bands and lock.
        if (kind == ChestKind.Walnut)
            Wood.DrawGrain(canvas, SKRect.Create(14, open ? 60 : 62, 132, 64), 7, .6f);
        if (!open)
            DrawLidBands(canvas);
        // A band is 14 wide, so the middles are at 28 + 7 = 35 and 118 + 7 = 125, where the rivets
        // sit.
        DrawBand(canvas, 28);
        DrawBand(canvas, 118);
        DrawRivets(canvas, (35, 76), (35, 116), (125, 76), (125, 116));
        // Comes last: its rail, from 57 to 67, covers the closed lid's foot at 62 and the tops of
        // the bands at 64.
        DrawLock(canvas);
    }

    private static void DrawOpenLid(SKCanvas canvas, SKColor lining)
    {
        canvas.Shape("M20 52C18 18 34 4 80 4S142 18 140 52Z", Fill.Down(0xFF1A0A04, 0xFF4A2408));
        canvas.Line("M20 52C18 18 34 4 80 4S142 18 140 52", Metal.Brass, 6, round: false);
        canvas.Line("M24 30C34 14 50 10 80 10s46 4 56 20", lining, 5, .8f, round: false);
    }

    private static void DrawTreasure(SKCanvas canvas)
    {
        canvas.Oval(80, 46, 66, 34, 0xFFFFD25E, .55f, blur: 8);
        ReadOnlySpan<(float X, float Y, float Radius)> coins =
        [
            (42, 50, 13), (118, 50, 13), (62, 42, 14), (98, 42, 14), (80, 36, 14),
            (52, 56, 13), (108, 56, 13), (80, 50, 15), (68, 58, 13), (94, 58, 13),
        ];
        foreach (var (x, y, radius) in coins)
            Coin.DrawLying(canvas, x, y, radius);
        Gem.Draw(canvas, 60, 38, 24);
        Gem.Draw(canvas, 104, 46, 20, GemColor.Sky);
        Sparkle.Draw(canvas, 84, 22, 9);
        Sparkle.Draw(canvas, 40, 36, 6);
    }

    private static void DrawClosedLid(SKCanvas canvas, Fill wood, SKColor dark)
    {
        canvas.Shape("M14 62C14 26 26 12 80 12S146 26 146 62Z", wood);
        canvas.Line("M15 40H145M22 26H138", dark, 1.4f, .45f, round: false);
        canvas.Line("M24 28C34 17 50 15 80 15s46 2 56 13", SKColors.White, 2.4f, .4f);
    }

    /// <summary>
    /// The two bands mirror each other about x = 80: 28 answers to 132, and 50 to 110. Their feet
    /// span 28 to 42 and 118 to 132, in line with the bands on the body.
    /// </summary>
    private static void DrawLidBands(SKCanvas canvas)
    {
        using var bands = Sketch.Path(
            "M28 62C28 34 32 22 38 18.5L50 15.5C45 24 42 38 42 62Z" +
            "M132 62C132 34 128 22 122 18.5L110 15.5C115 24 118 38 118 62Z");
        canvas.Shape(bands, Metal.Brass);
        canvas.Line(bands, Seam, 1, .5f, round: false);
        DrawRivets(canvas, (35, 50), (125, 50), (39, 28), (121, 28));
    }

    private static void DrawBand(SKCanvas canvas, float x)
    {
        using var _ = canvas.At(x, 64);
        canvas.Box(0, 0, 14, 62, 0, Metal.Brass);
        canvas.Line("M.5 0V62M13.5 0V62", Seam, 1, .6f, round: false);
    }

    private static void DrawRivets(SKCanvas canvas, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
        {
            canvas.Disc(x, y + .7f, 2, Seam);
            canvas.Disc(x, y, 1.8f, 0xFFFFF0C0);
        }
    }

    private static void DrawLock(SKCanvas canvas)
    {
        var rail = SKRect.Create(11, 57, 138, 10);
        canvas.Box(rail, 3, Metal.Brass);
        canvas.Frame(rail, 3, Seam, 1, .6f);
        canvas.Line("M14 59H146", SKColors.White, 1, .6f, round: false);

        // The plate's own outline, 2 lower, so that a dark rim shows below it.
        canvas.Shape("M62 56H98V80C98 92 88 97 80 100C72 97 62 92 62 80Z", 0xFF4A2606, .6f);
        using var plate = Sketch.Path("M62 54H98V78C98 90 88 95 80 98C72 95 62 90 62 78Z");
        canvas.Shape(plate, Metal.Gold.Rim);
        canvas.Line(plate, Metal.Gold.Dark, 1, round: false);
        canvas.Disc(80, 72, 5, 0xFF3A1D08);
        canvas.Shape("M78 74H82L84 86H76Z", 0xFF3A1D08);
        canvas.Line("M66 57.5H94", SKColors.White, 1.6f, .8f);
    }

    private static (SKColor Light, SKColor Middle, SKColor Deep, SKColor Dark) Tones(ChestKind kind) => kind switch
    {
        ChestKind.Walnut => (0xFFA9713F, 0xFF7A4726, 0xFF4E2A14, 0xFF2E160A),
        ChestKind.Night => (0xFF5670BE, 0xFF2F4792, 0xFF1B2B66, 0xFF0B1434),
        ChestKind.Violet => (0xFFB578F0, 0xFF7A3BC8, 0xFF4A1D8E, 0xFF260B52),
        ChestKind.Garnet => (0xFFE0685C, 0xFFAE2A28, 0xFF6E1518, 0xFF3A080C),
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
