/*
 * Draws a tier's badge as a picture with its number on top, and scales the number with the badge.
 */
using System.Globalization;
using Ruzizezare.Protocol.Progress;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>The badge of a tier, with its number. It keeps the proportions of 100 to 104.</summary>
public sealed class TierBadge : Node
{
    private const int Badges = 7;

    private readonly Sprite picture = new() { Inset = 0 };
    private readonly Label number = new() { Style = new TextStyle { Weight = 800, Color = new SKColor(0xFF3A1D08) } };

    protected override void Build() => Children.Add([picture, number]);

    public void Show(TrophyRoadTierData tier)
    {
        // Only the picture is clamped: tier 9 gets picture 7 but still reads 9, and tier 0 gets
        // picture 1.
        picture.PictureName = string.Create(CultureInfo.InvariantCulture, $"progress/tier/{Math.Clamp(tier.GetTierNumber(), 1, Badges)}");
        number.Text = $"{tier.GetTierNumber()}";
    }

    protected override void OnResize()
    {
        // Sized from the width, so a badge 100 wide has digits of 24 on a line of 30.
        number.Style = number.Style with { Size = .24f * Width, LineHeight = .3f * Width };
        number.Shift = new System.Numerics.Vector2(0, .04f * Height);
    }
}
