using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Paper snippets in the air, for wins only.</summary>
public static class Confetti
{
    private static readonly SKColor[] papers = [Palette.Brass200, Palette.Brass300, Palette.Ivory100, 0xFF7FA0FF, Palette.Garnet300];

    /// <summary>Scatters snippets over a box of this size; some reach 20 beyond it.</summary>
    public static void Draw(SKCanvas canvas, float width, float height, int count, uint seed)
    {
        var chance = new Chance(seed);
        for (var i = 0; i < count; i++)
        {
            using var _ = canvas.At(chance.Next() * width, chance.Next() * height);
            canvas.RotateDegrees(chance.Next() * 360);
            var size = 5 + chance.Next() * 8;
            var alpha = .55f + chance.Next() * .45f;
            canvas.Skew(MathF.Tan(chance.Next() * MathF.PI / 6), 0);
            canvas.Scale(size);
            canvas.Shape("M0 -1.4L.5 .8H-.5Z", papers[i % papers.Length], alpha);
        }
    }
}
