/*
 * Paints a foil pack whose zigzag outline, made by Foil, serves three times: as the coloured
 * sheet, as the clip for the print and as the shape of the gloss. The medallion goes on after the
 * print and before the gloss, so the shine runs over it as well. Tones picks three shades for the
 * colour, the deepest of which also fills the medallion.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A sealed pack of cards in shining foil.</summary>
public static class CardPack
{
    /// <summary>
    /// Two slanting streaks, a strong one at .5 and a weak one at .62, with a dip between them. The
    /// clear stops are white with no alpha, so the streaks fade out without turning grey.
    /// </summary>
    private static readonly Fill gloss = Fill.Slanted(
        (0, 0x00FFFFFF), (.42f, 0x00FFFFFF), (.5f, 0x80FFFFFF), (.56f, 0x14FFFFFF), (.62f, 0x33FFFFFF), (.68f, 0x00FFFFFF), (1, 0x00FFFFFF));

    /// <summary>120 × 160.</summary>
    public static void Draw(SKCanvas canvas, CardColor color = CardColor.Violet)
    {
        var (light, middle, deep) = Tones(color);
        canvas.Box(14, 22, 92, 134, 4, SKColors.Black, .5f, blur: 4);
        using var foil = Foil();
        canvas.Shape(foil, Fill.Down((0, light), (.4f, middle), (1, deep)));
        // The rays and seams are drawn larger than the sheet, and the clip trims them to its
        // teeth. Save and Restore must stay paired, or the clip would remain on the caller's
        // canvas.
        canvas.Save();
        canvas.ClipPath(foil, antialias: true);
        DrawPrint(canvas);
        canvas.Restore();

        canvas.Disc(60, 81, 31, SKColors.Black, .3f);
        canvas.Disc(60, 79.5f, 31, Metal.Brass);
        canvas.Disc(60, 79.5f, 26.5f, deep);
        Star.Draw(canvas, 60, 79.5f, 22, Metal.Gold.Raised);
        canvas.Shape(foil, gloss);
        canvas.Line("M13 24H107", SKColors.White, 1, .4f, round: false);
    }

    /// <summary>Rays, and the welded seams at both ends.</summary>
    private static void DrawPrint(SKCanvas canvas)
    {
        using var rays = Sketch.Rosette(60, 80, 26, 88, 16, .5f);
        canvas.Shape(rays, SKColors.White, .1f);
        canvas.Box(12, 8, 96, 15, 0, SKColors.White, .16f);
        canvas.Box(12, 137, 96, 15, 0, SKColors.Black, .2f);
        // Gives 16 lines, at 15, 21 and so on to 105. These are the x positions of the corners in
        // Foil, so each crease meets a tooth or a notch; change both together.
        for (var x = 15; x <= 105; x += 6)
        {
            canvas.Rule(x, 8, x, 22, SKColors.Black, 1.6f, .13f);
            canvas.Rule(x, 138, x, 152, SKColors.Black, 1.6f, .13f);
        }
    }

    /// <summary>A sheet cut in zigzag at both ends.</summary>
    private static SKPath Foil()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(12, 14);
        // Even steps are teeth at y = 9, odd ones notches at 14: (15, 9), (21, 14) and so on to
        // (105, 14).
        for (var i = 0; i < 16; i++)
            path.LineTo(15 + i * 6, i % 2 == 1 ? 14 : 9);
        path.LineTo(108, 14);
        path.LineTo(108, 146);
        // Runs from right to left, so that the outline goes on round the sheet without crossing
        // itself. Here the teeth point down, to 151.
        for (var i = 0; i < 16; i++)
            path.LineTo(105 - i * 6, i % 2 == 1 ? 146 : 151);
        path.LineTo(12, 146);
        path.Close();
        // Hands the path over to the caller, and Draw disposes of it.
        return path.Detach();
    }

    /// <summary>
    /// A separate table from the one in CardBack, with brighter shades for the same colours.
    /// </summary>
    private static (SKColor Light, SKColor Middle, SKColor Deep) Tones(CardColor color) => color switch
    {
        CardColor.Night => (0xFF8CA6F2, 0xFF3D56AC, 0xFF16244F),
        CardColor.Violet => (0xFFD79BFF, 0xFF8C45DB, 0xFF451B84),
        CardColor.Garnet => (0xFFFF9A8B, 0xFFC0332F, 0xFF5E1014),
        CardColor.Jade => (0xFF8CEBC0, 0xFF23986A, 0xFF0A4A33),
        CardColor.Brass => (0xFFFFF0B0, 0xFFEFAE35, 0xFF8F4E08),
        _ => throw new ArgumentOutOfRangeException(nameof(color)),
    };
}
