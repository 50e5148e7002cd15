using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Shows the backdrop of one page. When it changes, or the window does, the new image fades in over the old one; nothing is stretched.</summary>
internal sealed class BackdropView(Stage stage)
{
    private const double FadeSeconds = .24;
    private readonly SKPaint fade = new();
    private BackdropImage? shown, before;
    private double shownAt = double.NegativeInfinity;
    private bool hasPainted;

    public void Paint(SKCanvas canvas, Backdrop backdrop, float width, float height)
    {
        var window = stage.Backdrops.WindowOf(width, height);
        var wanted = stage.Backdrops.Find(backdrop.On(stage), window);
        if (wanted.Pixels != null && wanted != shown)
        {
            (before, shown) = (shown, wanted);
            // What is there from the start need not appear.
            shownAt = hasPainted ? stage.RealTime : double.NegativeInfinity;
        }
        hasPainted = true;
        // What is painted only once, out of focus, must not be caught half faded.
        var strength = stage.PaintsRoughly || shownAt <= stage.Backdrops.SettledAt ? 1 : (float)Math.Min(1, (stage.RealTime - shownAt) / FadeSeconds);
        if (strength < 1 || shown != wanted)
        {
            canvas.Save();
            canvas.ClipRect(window);
            backdrop.DrawGround(canvas, window);
            if (strength < 1)
            {
                Paint(canvas, before, window, 1);
                stage.ViewChanged();
            }
            Paint(canvas, shown, window, strength);
            canvas.Restore();
            return;
        }
        before = null;
        Paint(canvas, shown, window, 1);
    }

    /// <summary>In the middle of the window, pixel on pixel, also while the window has another size than the image.</summary>
    private void Paint(SKCanvas canvas, BackdropImage? image, SKRect window, float alpha)
    {
        if (image?.Pixels is not { } pixels)
            return;
        image.LastFrame = stage.DrawnFrames;
        fade.Color = SKColors.Black.WithAlpha((byte)MathF.Round(255 * alpha));
        var scale = stage.PixelScale;
        var left = image.Scale == scale ? image.Window.Left : window.MidX - pixels.Width / scale / 2;
        var top = (window.Height - image.Window.Height * image.Scale / scale) / 2;
        var matrix = canvas.TotalMatrix;
        if (matrix.ScaleX != scale || matrix.ScaleY != scale || matrix.SkewX != 0 || matrix.SkewY != 0)
        {
            canvas.DrawImage(pixels, SKRect.Create(left, top, pixels.Width / scale, pixels.Height / scale), new SKSamplingOptions(SKFilterMode.Linear), fade);
            return;
        }
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(pixels, MathF.Round(matrix.TransX + left * scale), MathF.Round(matrix.TransY + top * scale), new SKSamplingOptions(SKFilterMode.Nearest), fade);
        canvas.Restore();
    }
}
