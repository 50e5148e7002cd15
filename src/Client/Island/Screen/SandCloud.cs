/*
 * Paints a puff of sand as nine blurred discs on a flattened ring, which an empty chest spreads
 * and fades as it crumbles.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>Sand in the air, for a moment.</summary>
internal sealed class SandCloud : Node
{
    private const int Puffs = 9;

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        var chance = new Random(5);
        for (var i = 0; i < Puffs; i++)
        {
            // The discs stand 40 degrees apart; at a width of 200 their radii run from 24 to just
            // under 36.
            var (angle, size) = (i * MathF.Tau / Puffs, Width * (.12f + .06f * chance.NextSingle()));
            canvas.Disc(Width / 2 + MathF.Cos(angle) * Width * .24f, Height / 2 + MathF.Sin(angle) * Height * .13f, size, new SKColor(0xFFE9D6AE), .75f, blur: 5);
        }
    }
}
