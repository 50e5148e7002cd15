using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Paints pictures in memory. A large one is divided among the processor's cores: a background costs one of them several frames.</summary>
internal static class Sheet
{
    private const int PixelsWorthACore = 64 * 1024;

    static Sheet() => PixelMemory.ReturnWhatIsFreed();

    public static SKImage Paint(SKImageInfo info, Action<SKCanvas> draw) =>
        CountBands(info) > 1 ? PaintBands(info, draw) : PaintAtOnce(info, draw);

    /// <summary>Paints recorded strokes over a part of these pixels.</summary>
    public static void Play(SKPicture strokes, SKImageInfo info, nint pixels, int rowBytes, SKRectI part)
    {
        var sheet = info.WithSize(part.Width, part.Height);
        var bands = CountBands(sheet);
        if (bands == 1)
            PlayBand(0);
        else
            Parallel.For(0, bands, PlayBand);

        void PlayBand(int band)
        {
            var (top, bottom) = (part.Top + part.Height * band / bands, part.Top + part.Height * (band + 1) / bands);
            using var surface = SKSurface.Create(sheet.WithSize(part.Width, bottom - top), pixels + top * rowBytes + part.Left * info.BytesPerPixel, rowBytes);
            surface.Canvas.Translate(-part.Left, -top);
            surface.Canvas.DrawPicture(strokes);
        }
    }

    private static int CountBands(SKImageInfo info) => Math.Clamp(info.Width * info.Height / PixelsWorthACore, 1, Environment.ProcessorCount);

    private static SKImage PaintAtOnce(SKImageInfo info, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(info);
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>The drawing code runs once, here; only its strokes are painted elsewhere.</summary>
    private static SKImage PaintBands(SKImageInfo info, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(info.Rect));
        using var strokes = recorder.EndRecording();
        using var pixels = new SKBitmap(info);
        pixels.Erase(SKColors.Transparent);
        Play(strokes, info, pixels.GetPixels(), pixels.RowBytes, info.Rect);
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }
}
