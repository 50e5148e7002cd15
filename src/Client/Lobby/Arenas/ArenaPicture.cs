using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>An arena in the upper part of a brass frame. It fills its box, and melts into the panel below.</summary>
internal sealed class ArenaPicture(string? arenaName) : Node
{
    public const float Frame = 3, Radius = 28;

    private readonly Picture? place = Pictures.Find($"Sprites/Arena/{arenaName}/card_base");

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        if (place == null)
            return;
        var box = new SKRect(0, 0, Width, Height);
        using var outline = new SKRoundRect(box);
        outline.SetRectRadii(box, [new(Radius - Frame, Radius - Frame), new(Radius - Frame, Radius - Frame), new(0, 0), new(0, 0)]);
        canvas.ClipRoundRect(outline, antialias: true);
        canvas.SaveLayer();
        var scale = Math.Max(Width / place.Width, Height / place.Height);
        using (canvas.At((Width - place.Width * scale) / 2, (Height - place.Height * scale) / 2, scale))
            place.Draw(canvas);
        using var fade = Fill.Down((0, SKColors.Black), (.55f, SKColors.Black), (1, SKColors.Transparent)).Paint(box);
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(box, fade);
        canvas.Restore();
    }
}
