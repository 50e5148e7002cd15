/*
 * Paints a crown in the given metal from its shadow upwards: the body, the band along its foot, a
 * ball over each point, and the gems last, so that they lie on the metal.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>For the first three of a ranking.</summary>
public static class Crown
{
    /// <summary>120 × 96.</summary>
    public static void Draw(SKCanvas canvas, Metal metal, GemColor middle = GemColor.Garnet, GemColor sides = GemColor.Sky)
    {
        canvas.Oval(60, 84, 40, 5, SKColors.Black, .4f, blur: 3);
        using var front = Sketch.Path("M24 80L14 30Q30 46 37 50L60 16L83 50Q90 46 106 30L96 80Q60 90 24 80Z");
        canvas.Shape(front, metal.Round);
        canvas.Line(front, metal.Dark, 1.5f, .8f);
        canvas.Line("M37 50L60 16L83 50", SKColors.White, 2, .6f);
        // The band's upper corners lie on the slanting sides: from (24, 80) to (14, 30) the edge
        // has reached 24 - 10 × 8 / 50 = 22.4 at y = 72.
        canvas.Shape("M22.4 72Q60 82 97.6 72L96 80Q60 90 24 80Z", metal.Rim);
        canvas.Line("M22.4 72Q60 82 97.6 72", metal.Dark, 1.2f, .6f, round: false);
        foreach (var (x, y, radius) in (ReadOnlySpan<(int, int, int)>)[(14, 28, 6), (60, 13, 7), (106, 28, 6)])
        {
            canvas.Disc(x, y + 1, radius, metal.Dark);
            canvas.Disc(x, y, radius, metal.Rim);
        }
        Gem.Draw(canvas, 60, 58, 24, middle);
        Gem.Draw(canvas, 36, 63, 13, sides);
        Gem.Draw(canvas, 84, 63, 13, sides);
    }
}
