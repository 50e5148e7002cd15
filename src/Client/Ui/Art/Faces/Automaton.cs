/*
 * Paints one fixed portrait on a field of 120 × 120 units; for another size the canvas is scaled
 * beforehand. Draw lays down the backdrop, then body, head and features, and the later layers hide
 * the joints of the earlier ones, so the order matters. No state is kept between calls.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Faces;

/// <summary>The computer's portrait: brass and ivory in a walnut coat.</summary>
public static class Automaton
{
    private const uint Coil = 0xFFD2922A, Lens = 0xFF8EE8FF;

    /// <summary>120 × 120.</summary>
    public static void Draw(SKCanvas canvas)
    {
        // Takes the clip off again when Draw returns. The clip cuts the coat level at 120, as its
        // outline runs on to 124.
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(new(0, 0, 120, 120));
        canvas.Box(0, 0, 120, 120, 0, Fill.Radial(.5f, .35f, .75f, (0, 0xFF4E6BC0), (1, 0xFF101C48)));
        DrawBody(canvas);
        DrawHead(canvas);
        DrawFeatures(canvas);
    }

    private static void DrawBody(SKCanvas canvas)
    {
        canvas.Shape("M14 124C16 102 34 98 48 95H72C86 98 104 102 106 124Z", Wood.Walnut);
        canvas.Line("M60 100V124M30 104Q60 116 90 104", Palette.Brass300, 2, round: false);
        canvas.Box(50, 80, 20, 18, 0, Palette.Brass600);
        canvas.Line("M50 85H70M50 90H70", Palette.Brass700, 1, round: false);
    }

    private static void DrawHead(SKCanvas canvas)
    {
        canvas.Line("M60 24V12", Coil, 4, round: false);
        canvas.Disc(60, 11, 5, Palette.Garnet300);
        canvas.Box(27, 46, 8, 20, 4, Metal.Brass);
        canvas.Box(85, 46, 8, 20, 4, Metal.Brass);
        // Comes after antenna and ears to cover their inner ends: the antenna's foot is at 24 and
        // this box starts at 23; each ear reaches 2 units under it.
        canvas.Box(33, 23, 54, 61, 20, Metal.Brass);
        canvas.Box(37.5f, 27, 45, 53, 16.5f, Fill.Down(0xFFFFFDF6, 0xFFE6D2AA));
        canvas.Line("M46 32Q60 27 74 32", SKColors.White, 2.5f, .9f);
    }

    private static void DrawFeatures(SKCanvas canvas)
    {
        canvas.Box(41, 42, 38, 18, 9, 0xFF14204A);
        foreach (var x in (ReadOnlySpan<int>)[51, 69])
        {
            canvas.Disc(x, 51, 5, Lens);
            canvas.Disc(x + 1.5f, 49.5f, 1.6f, SKColors.White);
        }
        canvas.Line("M50 68Q60 75 70 68", Palette.Brass600, 2.6f);
    }
}
