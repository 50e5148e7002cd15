/*
 * Scales the canvas by the radius, so that one path of unit size, its sides drawn inwards, serves
 * every glint.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A white glint with four points.</summary>
public static class Sparkle
{
    public static void Draw(SKCanvas canvas, float x, float y, float radius, float alpha = 1)
    {
        using var _ = canvas.At(x, y, radius);
        canvas.Shape("M0 -1Q.12 -.12 1 0Q.12 .12 0 1Q-.12 .12 -1 0Q-.12 -.12 0 -1Z", SKColors.White, alpha);
    }
}
