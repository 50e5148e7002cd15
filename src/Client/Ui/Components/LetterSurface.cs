using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>An ivory card on which another player asks for something. One that came to nothing has aged.</summary>
public sealed record LetterSurface(bool IsOld = false) : Surface
{
    private const float Radius = 14;

    /// <summary>What is written on it.</summary>
    public static readonly SKColor Ink = 0xFF2A1810, PaleInk = 0xFF6B5137;

    public override float Bleed => 40;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius, 8, 10, .5f);
        canvas.Box(box, Radius, IsOld ? Fill.Down(0xFFB7A179, 0xFF9C8660) : Fill.Down(0xFFFFFBF1, 0xFFF1E3C6));
        canvas.Edge(SKRect.Inflate(box, -6, -6), Radius - 5, 1.5f, new SKColor(0xFFC08A3C).Faded(IsOld ? .35f : .7f));
    }
}
