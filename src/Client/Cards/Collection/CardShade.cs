/*
 * Darkens a card with a rounded box, drawn in from each edge by an eightieth of the card's width,
 * at the given Strength.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>Lies on a card that stands back.</summary>
internal sealed record CardShade(float Strength) : Surface
{
    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box) => canvas.Box(SKRect.Inflate(box, -box.Width / 80, -box.Width / 80), box.Width / 10, new SKColor(0xFF080E22), Strength);
}
