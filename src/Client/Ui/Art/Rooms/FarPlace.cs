using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The place of an arena out of focus, and a little dimmed, behind what stands on a table.</summary>
internal static class FarPlace
{
    /// <summary>What is out of focus needs few pixels: one for four units.</summary>
    private const float Density = .25f;

    /// <param name="view">The place begins at its upper edge and runs on to both sides.</param>
    /// <param name="fade">Where the place can be seen, from the view's upper edge to its foot.</param>
    public static void Draw(SKCanvas canvas, Catalog catalog, string place, SKRect view, float scale, float sigma, Fill fade)
    {
        var beyond = SKRect.Inflate(view, 60, 0);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(beyond.Width * Density), (int)(beyond.Height * Density)));
        using var blur = SKImageFilter.CreateBlur(sigma, sigma);
        using var lens = new SKPaint { ImageFilter = blur };
        surface.Canvas.Scale(Density);
        surface.Canvas.Translate(-beyond.Left, -beyond.Top);
        surface.Canvas.SaveLayer(lens);
        Panorama.Draw(surface.Canvas, catalog, place, beyond.MidX, beyond.Top, scale);
        surface.Canvas.Restore();
        using var mask = fade.Paint(beyond);
        mask.BlendMode = SKBlendMode.DstIn;
        surface.Canvas.DrawRect(beyond, mask);
        using var image = surface.Snapshot();
        using var dusk = SKColorFilter.CreateLighting(new SKColor(204, 204, 204), SKColors.Black);
        using var dimmed = new SKPaint { ColorFilter = dusk };
        canvas.DrawImage(image, beyond, new SKSamplingOptions(SKFilterMode.Linear), dimmed);
    }
}
