/*
 * Paints a wheel of rays that fades outwards, then a glowing disc over its centre. Draw gets the
 * wheel from Rays as a single path, so that one gradient runs across all the rays. The given
 * colour tints the rays in either case, but the lit core has its own fixed colours.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Rays behind a prize.</summary>
public static class Burst
{
    public static readonly SKColor Periwinkle = 0xFFB7C8FF;

    /// <summary>
    /// 400 × 400, fading out towards its edge. The lit core glows gold to violet: it is for the one great prize, over blue.
    /// </summary>
    public static void Draw(SKCanvas canvas, SKColor color, int rays = 18, bool litCore = false)
    {
        using var shape = Rays(rays);
        var fading = Fill.Radial(.5f, .5f, .5f, (0, color.Faded(.75f)), (.45f, color.Faded(.28f)), (1, color.Faded(0)));
        canvas.Shape(shape, fading.Over(new(0, 0, 400, 400)), blur: 1);
        if (litCore)
            canvas.Disc(200, 200, 150, warmth);
        else
            canvas.Disc(200, 200, 130, Fill.Radial(.5f, .5f, .5f, (0, 0xD9FFF6DC), (.35f, color.Faded(.42f)), (1, color.Faded(0))));
    }

    private static SKPath Rays(int count)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            var angle = i * MathF.Tau / count;
            // Wide and narrow rays take turns, which closes up only for an even count; with an odd
            // one, the last and the first are both wide. At 18 rays the step is about .35 and a
            // neighbouring pair covers .17, so about half stays open. Above 36 rays they would
            // overlap.
            var half = i % 2 == 1 ? .06f : .11f;
            path.MoveTo(200, 200);
            // Reaches 204, past the 200 at which the gradient is fully faded, so that the straight
            // outer ends of the rays do not show.
            path.LineTo(200 + 204 * MathF.Cos(angle - half), 200 + 204 * MathF.Sin(angle - half));
            path.LineTo(200 + 204 * MathF.Cos(angle + half), 200 + 204 * MathF.Sin(angle + half));
            path.Close();
        }
        return path.Detach();
    }

    private static readonly Fill warmth = Fill.Radial(.5f, .5f, .5f,
        (0, 0xFAFFF3CF), (.2f, 0xE0FFD27A), (.45f, 0x75F08A5E), (.72f, 0x3D8A5AD6), (1, 0x005A4AC0));
}
