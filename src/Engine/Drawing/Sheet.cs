using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Paints pictures in memory. A large one is divided among the processor's cores: a background costs one of them several frames.</summary>
internal static class Sheet
{
    private const int PixelsWorthACore = 64 * 1024;

    public static SKImage Paint(SKImageInfo info, Action<SKCanvas> draw)
    {
        var bands = Math.Min(Environment.ProcessorCount, info.Width * info.Height / PixelsWorthACore);
        return bands > 1 ? PaintBands(info, draw, bands) : PaintAtOnce(info, draw);
    }

    private static SKImage PaintAtOnce(SKImageInfo info, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(info);
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>The drawing code runs once, here; only its strokes are painted elsewhere.</summary>
    private static SKImage PaintBands(SKImageInfo info, Action<SKCanvas> draw, int bands)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(info.Rect));
        using var strokes = recorder.EndRecording();
        using var pixels = new SKBitmap(info);
        var (start, rowBytes) = (pixels.GetPixels(), pixels.RowBytes);
        Parallel.For(0, bands, band =>
        {
            var (top, bottom) = (info.Height * band / bands, info.Height * (band + 1) / bands);
            using var surface = SKSurface.Create(info.WithSize(info.Width, bottom - top), start + top * rowBytes, rowBytes);
            surface.Canvas.Clear();
            surface.Canvas.Translate(0, -top);
            surface.Canvas.DrawPicture(strokes);
        });
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }
}
