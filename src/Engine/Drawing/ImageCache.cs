using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>A finished drawing, kept while it is in use.</summary>
public sealed class CachedImage
{
    internal CachedImage(object key, float width, float height, bool isMagnified, float bleed, Action<SKCanvas> draw)
    {
        Key = key;
        IsMagnified = isMagnified;
        Width = width;
        Height = height;
        Bleed = bleed;
        Draw = draw;
    }

    internal object Key { get; }
    internal float Width { get; }
    internal float Height { get; }

    /// <summary>Shows in a part of the screen that is magnified as a whole; elsewhere the same picture has another resolution.</summary>
    internal bool IsMagnified { get; }
    internal float Bleed { get; }
    internal Action<SKCanvas> Draw { get; }

    /// <summary>The drawing needs nothing of the stage, and can be made on any thread.</summary>
    internal bool IsFree { get; init; }
    internal SKImage? Image { get; set; }

    /// <summary>Pixels per unit of the image that is there, and of the one that was last asked for.</summary>
    internal float Scale { get; set; }
    internal float WantedScale { get; set; }

    /// <summary>Called when the drawing that was begun beside the screen is there; null while none is under way.</summary>
    internal Action? Awaited { get; set; }

    /// <summary>False also once it had to make room for others: a node that still shows it asks the cache for it again.</summary>
    public bool IsDrawn => Image != null;
    internal long LastFrame { get; set; }
    internal long Bytes => Image?.Info.BytesSize64 ?? 0;
}

/// <summary>Drawings rendered once at the screen's resolution. Those that were shown longest ago make room for others.</summary>
public sealed class ImageCache(Stage stage) : IDisposable
{
    /// <summary>In views full of pixels. A page takes two, and at most four: a player who goes back finds the last few pages ready.</summary>
    private const int Budget = 16;
    private const int BytesPerPixel = 4;
    private const int FramesInSight = 2;
    private readonly Dictionary<(object Key, float Width, float Height, bool IsMagnified), CachedImage> images = [];
    private readonly SKPaint fade = new();
    private long bytes;
    private int underWay;

    /// <summary>Null outside of what is magnified.</summary>
    private float? magnification;

    /// <summary>The picture for this key and size. Its drawing runs when it is first painted.</summary>
    public CachedImage Get(object key, float width, float height, float bleed, Action<SKCanvas> draw) => Get(key, width, height, bleed, draw, isFree: false);

    /// <summary>A drawn picture, stretched to this size.</summary>
    public CachedImage Get(Picture picture, Vector2 size)
    {
        var scale = size / new Vector2(picture.Width, picture.Height);
        return Get(picture, size.X, size.Y, picture.Bleed * Math.Max(scale.X, scale.Y), canvas =>
        {
            canvas.Scale(scale.X, scale.Y);
            picture.Draw(canvas);
        }, isFree: true);
    }

    public CachedImage Get(Surface surface, Vector2 size)
    {
        var box = new SKRect(0, 0, size.X, size.Y);
        return Get(surface, size.X, size.Y, surface.Bleed, canvas => surface.Draw(canvas, box), isFree: true);
    }

    /// <summary>Until the result is disposed, pictures are asked for and painted for a part of the screen that shows them so much larger.</summary>
    public Magnifier Magnify(float scale)
    {
        var before = new Magnifier(this, magnification);
        magnification = scale;
        return before;
    }

    public readonly struct Magnifier(ImageCache images, float? before) : IDisposable
    {
        public void Dispose() => images.magnification = before;
    }

    /// <summary>
    /// Draws the picture on another thread, so that the frame that first shows it has no more work than others. Only for drawings that
    /// need nothing of the stage, as those of surfaces and of pictures in the catalog.
    /// </summary>
    /// <param name="drawn">Runs when it is there, unless it was already.</param>
    public void DrawAhead(CachedImage entry, Action? drawn = null)
    {
        var scale = entry.WantedScale = PixelsPerUnit;
        if (entry.Image != null && entry.Scale == scale)
            return;
        var isUnderWay = entry.Awaited != null;
        entry.Awaited += drawn ?? Nothing;
        if (isUnderWay)
            return;
        underWay++;
        stage.Beside(() => Render(entry.Width, entry.Height, entry.Bleed, scale, entry.Draw), drawn =>
        {
            underWay--;
            if (drawn.IsFaulted)
            {
                // It stays awaited, or it would fail in every frame.
                stage.Log.Write(LogLevel.Error, $"A picture cannot be drawn: {drawn.Exception.InnerException}");
                return;
            }
            var awaited = entry.Awaited;
            entry.Awaited = null;
            if (scale == entry.WantedScale && (entry.Image == null || entry.Scale != scale) && !stage.IsQuitting)
                Keep(entry, drawn.Result, scale);
            else
                drawn.Result.Dispose();
            awaited!();
        });
    }

    /// <summary>Paints the picture at (0, 0), drawing it first if need be.</summary>
    public void Paint(SKCanvas canvas, CachedImage entry, float alpha = 1)
    {
        Prepare(entry);
        fade.Color = SKColors.Black.WithAlpha((byte)MathF.Round(255 * Math.Clamp(alpha, 0, 1)));
        var scale = entry.Scale;
        var matrix = canvas.TotalMatrix;
        if (IsSame(matrix.ScaleX, scale) && IsSame(matrix.ScaleY, scale) && matrix.SkewX == 0 && matrix.SkewY == 0)
        {
            // Pixel on pixel: a picture that lies between two pixels would blur.
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(entry.Image, MathF.Round(matrix.TransX - entry.Bleed * scale), MathF.Round(matrix.TransY - entry.Bleed * scale), Crisp, fade);
            canvas.Restore();
            return;
        }
        var box = SKRect.Create(-entry.Bleed, -entry.Bleed, entry.Image!.Width / scale, entry.Image.Height / scale);
        // Only a picture that is shown much smaller than it was drawn gains from the dearer way.
        var area = Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY);
        canvas.DrawImage(entry.Image, box, stage.PaintsRoughly || area > .7f * scale * scale ? Rough : Smooth, fade);
    }

    /// <summary>Renders the picture now, so that the frame that first shows it has no more work than others.</summary>
    public void Prepare(CachedImage entry)
    {
        entry.LastFrame = stage.DrawnFrames;
        var scale = PixelsPerUnit;
        if (entry.Image == null || entry.Scale != scale && !IsGoodForNow(entry))
            Keep(entry, Render(entry.Width, entry.Height, entry.Bleed, scale, entry.Draw), scale);
    }

    private float PixelsPerUnit => stage.PixelScale * (magnification ?? 1);

    /// <summary>
    /// An image of another resolution serves, stretched, while the user drags the window's edge; and after that until the right one has been
    /// drawn beside the screen.
    /// </summary>
    private bool IsGoodForNow(CachedImage entry)
    {
        if (stage.PaintsRoughly)
            return true;
        if (stage.IsBeingResized)
        {
            stage.ViewChanged();
            return true;
        }
        if (entry.IsFree && entry.Awaited == null)
            DrawAhead(entry, stage.ViewChanged);
        return entry.IsFree;
    }

    private CachedImage Get(object key, float width, float height, float bleed, Action<SKCanvas> draw, bool isFree)
    {
        var isMagnified = magnification != null;
        var place = (key, width, height, isMagnified);
        return images.TryGetValue(place, out var image) ? image : images[place] = new CachedImage(key, width, height, isMagnified, bleed, draw) { IsFree = isFree };
    }

    private void Keep(CachedImage entry, SKImage image, float scale)
    {
        var place = (entry.Key, entry.Width, entry.Height, entry.IsMagnified);
        if (images.TryGetValue(place, out var twin) && (twin != entry || entry.Image != null))
            Drop(twin);
        images[place] = entry;
        entry.Image = image;
        entry.Scale = scale;
        entry.LastFrame = stage.DrawnFrames;
        bytes += entry.Bytes;
        var budget = (long)(Budget * BytesPerPixel * stage.Size.X * stage.Size.Y * stage.PixelScale * stage.PixelScale);
        if (bytes <= budget)
            return;
        MakeRoom(budget - budget / 4);
        Task.Run(PixelMemory.Trim);
    }

    internal void Drop(CachedImage entry)
    {
        bytes -= entry.Bytes;
        entry.Image?.Dispose();
        entry.Image = null;
        images.Remove((entry.Key, entry.Width, entry.Height, entry.IsMagnified));
    }

    public void Dispose()
    {
        foreach (var image in images.Values.ToArray())
            Drop(image);
        fade.Dispose();
    }

    /// <summary>Scales that were multiplied in another order differ by a hair.</summary>
    private static bool IsSame(float one, float other) => MathF.Abs(one - other) < 1e-4f * other;

    /// <summary>Pictures are being drawn beside the screen.</summary>
    internal bool IsBusy => underWay > 0;

    private static void Nothing()
    {
    }

    private static readonly SKSamplingOptions Crisp = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions Rough = new(SKFilterMode.Linear);
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    internal static SKImage Render(float width, float height, float bleed, float scale, Action<SKCanvas> draw)
    {
        var info = new SKImageInfo(
            Math.Max(1, (int)MathF.Ceiling((width + 2 * bleed) * scale)),
            Math.Max(1, (int)MathF.Ceiling((height + 2 * bleed) * scale)));
        return Sheet.Paint(info, canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(bleed, bleed);
            draw(canvas);
        });
    }

    private void MakeRoom(long most)
    {
        var unseen = images.Values.Where(image => image.Awaited == null && stage.DrawnFrames - image.LastFrame >= FramesInSight).OrderBy(static image => image.LastFrame);
        foreach (var image in unseen.ToArray())
        {
            if (bytes <= most)
                return;
            Drop(image);
        }
    }
}
