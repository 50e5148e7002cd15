/*
 * Draws each entry of the frames table as a vector picture and registers it under its number. A
 * picture is built from the back to the front: rays, dark ring, metal band, pearls.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>The frames that a leaderboard wins, from a sun to a plain ring with pearls. All players see them round the player's picture.</summary>
internal sealed class LeaderboardFrames : IContent
{
    /// <summary>
    /// Rays reach 47 + 14 = 61 from the middle, 11 beyond the 100-wide picture, which the bleed of
    /// 20 leaves room for.
    /// </summary>
    private const float Portrait = 100, Middle = Portrait / 2, Ring = 47, Thickness = 7, Reach = 14;

    /// <summary>
    /// The position decides the number: the first entry becomes frame 1, so reordering would change
    /// what players wear.
    /// </summary>
    private static readonly (Metal Metal, int Rays, int Pearls)[] frames = [(Metal.Gold, 24, 5), (Metal.Silver, 16, 5), (Metal.Bronze, 0, 10), (Metal.Bronze, 0, 5)];

    public void AddTo(Catalog catalog)
    {
        foreach (var (i, frame) in frames.Index())
            catalog.Picture(Addresses.GetFrameAddress($"{i + 1}"), Portrait, Portrait, canvas => Draw(canvas, frame.Metal, frame.Rays, frame.Pearls), bleed: 20);
    }

    private static void Draw(SKCanvas canvas, Metal metal, int rays, int pearls)
    {
        for (var i = 0; i < rays; i++)
        {
            // Save and Restore keep the turns from adding up. With 24 rays they stand 15 degrees
            // apart, long (14) and short (8.4) in turn.
            canvas.Save();
            canvas.RotateDegrees(i * 360f / rays, Middle, Middle);
            var reach = i % 2 == 0 ? Reach : Reach * .6f;
            canvas.Shape(FormattableString.Invariant($"M{Middle - 5} {Middle - Ring}L{Middle} {Middle - Ring - reach}L{Middle + 5} {Middle - Ring}Z"), i % 2 == 0 ? metal.Rim : metal.Dish);
            canvas.Restore();
        }
        // Two wider than the band, which leaves a dark edge of 1 on either side.
        canvas.Ring(Middle, Middle, Ring, metal.Dark, Thickness + 2);
        canvas.Save();
        using (var band = new SKPathBuilder { FillType = SKPathFillType.EvenOdd })
        {
            // Under the even-odd rule the circles of 50.5 and 43.5 leave just the band between
            // them.
            band.AddCircle(Middle, Middle, Ring + Thickness / 2);
            band.AddCircle(Middle, Middle, Ring - Thickness / 2);
            using var shape = band.Detach();
            canvas.Shape(shape, metal.Rim);
        }
        canvas.Restore();
        for (var i = 0; i < pearls; i++)
        {
            // Sine for X and minus cosine for Y put the first pearl at the top and the rest
            // clockwise, 72 degrees apart for five.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / pearls);
            canvas.Disc(Middle + sin * Ring, Middle - cos * Ring, 6.5f, metal.Dark);
            canvas.Disc(Middle + sin * Ring, Middle - cos * Ring, 5.5f, metal.Dish);
        }
    }
}
