using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>A backdrop drawn for a window of one size.</summary>
internal sealed class BackdropImage(SKRect window, float scale)
{
    public SKRect Window { get; } = window;

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; } = scale;
    public SKImage? Pixels { get; set; }
    public bool IsUnderWay { get; set; }
    public long LastFrame { get; set; }
}

/// <summary>One image for each backdrop and size, drawn outside the frames. What was not shown for a while makes room for others.</summary>
public sealed class BackdropStore(Stage stage) : IDisposable
{
    private const long Budget = 48L << 20;
    private const int FramesOfRest = 60;

    private readonly Dictionary<(Backdrop Backdrop, SKRect Window, float Scale), BackdropImage> images = [];
    private int underWay;

    internal bool IsBusy => underWay > 0;

    /// <summary>What has appeared until then need not fade in any more.</summary>
    internal double SettledAt { get; private set; } = double.NegativeInfinity;

    internal void Settle()
    {
        SettledAt = stage.RealTime;
        stage.ViewChanged();
    }

    /// <summary>Has it drawn before a page shows it.</summary>
    public void DrawAhead(Backdrop backdrop) => Find(backdrop.On(stage), WindowOf(stage.Size.X, stage.Size.Y));

    /// <summary>All that the window shows, for a page of this size.</summary>
    internal SKRect WindowOf(float width, float height)
    {
        var side = width == stage.Size.X ? stage.Side : 0;
        return new SKRect(-side, 0, width + side, height);
    }

    /// <summary>The image for this window, whose pixels may still have to come.</summary>
    internal BackdropImage Find(Backdrop backdrop, SKRect window)
    {
        var key = (backdrop, window, stage.PixelScale);
        if (!images.TryGetValue(key, out var image))
            images[key] = image = new BackdropImage(window, stage.PixelScale);
        image.LastFrame = stage.DrawnFrames;
        if (image.Pixels != null || image.IsUnderWay)
            return image;
        if (stage.DrawnFrames == 1)
            // Before the first frame there is none to wait for.
            Keep(image, Render(backdrop, image));
        else if (stage.IsBeingResized)
            // While the window is dragged its size is not worth a drawing; the next frame asks again.
            stage.Post(stage.RoomChanged);
        else
            Begin(backdrop, image);
        return image;
    }

    public void Dispose()
    {
        foreach (var image in images.Values)
            image.Pixels?.Dispose();
        images.Clear();
    }

    private void Begin(Backdrop backdrop, BackdropImage image)
    {
        image.IsUnderWay = true;
        underWay++;
        stage.Beside(() => Render(backdrop, image), drawn =>
        {
            underWay--;
            if (drawn.IsFaulted)
                // It stays under way, or it would fail in every frame.
                stage.Log.Write(LogLevel.Error, $"A backdrop cannot be drawn: {drawn.Exception.InnerException}");
            else if (stage.IsQuitting)
                drawn.Result.Dispose();
            else
                Keep(image, drawn.Result);
        });
    }

    private SKImage Render(Backdrop backdrop, BackdropImage image)
    {
        var (window, scale) = (image.Window, image.Scale);
        var size = new SKImageInfo((int)MathF.Ceiling(window.Width * scale), (int)MathF.Ceiling(window.Height * scale), SKImageInfo.PlatformColorType, SKAlphaType.Opaque);
        return Sheet.Paint(size, canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(-window.Left, 0);
            backdrop.Draw(canvas, window, stage.Catalog);
        });
    }

    private void Keep(BackdropImage image, SKImage pixels)
    {
        image.IsUnderWay = false;
        image.Pixels = pixels;
        stage.RoomChanged();
        if (images.Values.Sum(static kept => (long)(kept.Pixels?.Info.BytesSize ?? 0)) > Budget)
            MakeRoom();
    }

    private void MakeRoom()
    {
        foreach (var (key, image) in images.ToArray())
        {
            if (image.IsUnderWay || stage.DrawnFrames - image.LastFrame <= FramesOfRest)
                continue;
            image.Pixels?.Dispose();
            image.Pixels = null;
            images.Remove(key);
        }
    }
}
