/*
 * Paints a card back from the outside in: shadow, brass rim, dark line, coloured field, pattern,
 * inner frame and a medallion with a star. Each layer covers the middle of the one before, so the
 * order of calls makes the picture. Tones supplies the colours, and DrawPattern limits its own
 * drawing to the field.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The back of a collectable card.</summary>
public static class CardBack
{
    private const uint Dark = 0xFF3A1D08;

    /// <summary>120 × 168.</summary>
    public static void Draw(SKCanvas canvas, CardColor color = CardColor.Night)
    {
        var (light, middle, deep) = Tones(color);
        canvas.Box(3, 8, 114, 160, 13, SKColors.Black, .5f, blur: 4);
        // The rims are what the next box leaves uncovered: insets of 2, 5.5 and 7 give 3.5 of
        // brass and 1.5 of dark.
        canvas.Box(2, 2, 116, 164, 13, Metal.Brass);
        canvas.Box(5.5f, 5.5f, 109, 157, 10, Dark);
        canvas.Box(7, 7, 106, 154, 9, Fill.Radial(.5f, .45f, .75f, (0, light), (.6f, middle), (1, deep)));
        DrawPattern(canvas);
        canvas.Frame(SKRect.Create(12, 12, 96, 144), 6, Metal.Brass, 1.4f);

        // The same disc as the brass one below, but 1.5 lower, so that a thin shadow shows under
        // the medallion.
        canvas.Disc(60, 85.5f, 30, SKColors.Black, .35f);
        canvas.Disc(60, 84, 30, Metal.Brass);
        canvas.Disc(60, 84, 26, deep);
        Star.Draw(canvas, 60, 84, 22, Metal.Gold.Raised);
        canvas.Line("M10 4.5H110", SKColors.White, 1.5f, .7f);
    }

    /// <summary>Rays round the middle and a quarter of a rosette in every corner.</summary>
    private static void DrawPattern(SKCanvas canvas)
    {
        // Undoes the clip when the method returns. If it stayed, the highlight that Draw adds at y
        // = 4.5 would vanish, as the clip begins at y = 10.
        using var _ = new SKAutoCanvasRestore(canvas);
        using var field = new SKRoundRect(SKRect.Create(10, 10, 100, 148), 7);
        canvas.ClipRoundRect(field, antialias: true);
        using var rays = Sketch.Rosette(60, 84, 34, 112, 24, .6f);
        canvas.Shape(rays, SKColors.White, .09f);
        // These are the corners of the clipped box, so three quarters of each rosette and disc
        // fall outside it and are cut away.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(10, 10), (110, 10), (10, 158), (110, 158)])
        {
            using var corner = Sketch.Rosette(x, y, 8, 26, 12, .8f);
            canvas.Shape(corner, Palette.Brass200, .6f);
            canvas.Disc(x, y, 5, Palette.Brass200, .7f);
        }
    }

    /// <summary>
    /// Throws for a colour without an entry. Draw asks for the tones first, so nothing has been
    /// painted by then.
    /// </summary>
    private static (SKColor Light, SKColor Middle, SKColor Deep) Tones(CardColor color) => color switch
    {
        CardColor.Night => (0xFF4A66B8, 0xFF1B2B66, 0xFF0E1740),
        CardColor.Violet => (0xFF9C55EC, 0xFF4A1D8E, 0xFF260B52),
        CardColor.Garnet => (0xFFD9453C, 0xFF7A181B, 0xFF43090D),
        CardColor.Jade => (0xFF2DB77F, 0xFF0E5F41, 0xFF07331F),
        CardColor.Brass => (0xFFF5BE4A, 0xFF9A5F14, 0xFF553108),
        _ => throw new ArgumentOutOfRangeException(nameof(color)),
    };
}
