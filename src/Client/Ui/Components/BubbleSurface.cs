using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Behind what was said: the user's own words on ivory, the other's on night, like the checkers. The corner next to its speaker is sharp.</summary>
public sealed record BubbleSurface(bool IsOwn, bool IsAtEnd) : Surface
{
    private const float Round = 18, Sharp = 4;

    public override float Bleed => 12;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        using var outline = new SKRoundRect();
        outline.SetRectRadii(box, [new(Round, Round), new(Round, Round), Corner(IsAtEnd), Corner(!IsAtEnd)]);
        canvas.Shadow(box, Round, 3, 4, .35f);
        using var fill = (IsOwn ? Fill.Down(Palette.Ivory50, Palette.Ivory200) : Fill.Down(0xFF2D4279, 0xFF22346A)).Paint(box);
        canvas.DrawRoundRect(outline, fill);
    }

    private static SKPoint Corner(bool isSharp) => isSharp ? new(Sharp, Sharp) : new(Round, Round);
}
