using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>A text that runs clockwise round its own middle, as on a coin. The middle of each line stands at the top.</summary>
public sealed class CircularText : Label
{
    public float Radius { get; set => Reshape(ref field, value); } = 10;

    protected override Vector2 MeasureContent(float available) => new(2 * Radius + LayoutFor(float.PositiveInfinity).Height);

    private protected override TextLayout Placed() => LayoutFor(float.PositiveInfinity).PlaceRound(Width, Height, Radius);
}
