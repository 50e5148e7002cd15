using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>An arena inside a brass frame. It fills its box, and melts into a panel below if there is one.</summary>
internal sealed class ArenaPicture(string? arenaName) : Node
{
    public const float Frame = 3, Radius = 28;

    private readonly Picture? place = Pictures.Find($"Sprites/Arena/{arenaName}/card_base");

    /// <summary>Nothing follows below.</summary>
    public bool FillsFrame { get; init; }

    /// <summary>Far away, and out of focus.</summary>
    public float Blur { get; init; }

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        if (place == null)
            return;
        var box = new SKRect(0, 0, Width, Height);
        using var outline = new SKRoundRect(box);
        SKPoint corner = new(Radius - Frame, Radius - Frame), foot = FillsFrame ? corner : SKPoint.Empty;
        outline.SetRectRadii(box, [corner, corner, foot, foot]);
        canvas.ClipRoundRect(outline, antialias: true);
        using var blur = Blur > 0 ? SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp) : null;
        using var focus = new SKPaint { ImageFilter = blur };
        canvas.SaveLayer(focus);
        var scale = Math.Max(Width / place.Width, Height / place.Height);
        using (canvas.At((Width - place.Width * scale) / 2, (Height - place.Height * scale) / 2, scale))
            place.Draw(canvas);
        if (!FillsFrame)
        {
            using var fade = Fill.Down((0, SKColors.Black), (.55f, SKColors.Black), (1, SKColors.Transparent)).Paint(box);
            fade.BlendMode = SKBlendMode.DstIn;
            canvas.DrawRect(SKRect.Inflate(box, 4, 4), fade); // or a line stays at its edge
        }
        canvas.Restore();
    }
}
