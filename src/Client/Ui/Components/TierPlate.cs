/*
 * Shows a tier's number on a rounded plate, whose edge is brass if the tier is reached and night
 * blue if not.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The number of a tier at an end of the bar that leads to it.</summary>
internal sealed class TierPlate : Node
{
    private readonly Label number = new() { Style = Styles.Number };

    /// <summary>
    /// The flag goes straight into the surface and isn't kept, so Show can change the number later
    /// but not the edge.
    /// </summary>
    public TierPlate(bool isReached)
    {
        Size = new Vector2(60, 44);
        Surface = new PlateSurface(isReached);
        Children.Add(number);
    }

    public void Show(int tier) => number.Text = $"{tier}";
}

internal sealed record PlateSurface(bool IsReached) : Surface
{
    public override float Bleed => 4;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(box, 14, Fill.Down(0xFF22356B, 0xFF16244E));
        canvas.Edge(box, 14, 2, IsReached ? Palette.Brass300 : Palette.Night400);
    }
}
