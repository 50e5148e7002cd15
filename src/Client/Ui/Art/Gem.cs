using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

public enum GemColor { Violet, Sky, Jade, Garnet }

/// <summary>A cut stone, seen from above: a table within six facets that grow darker from the lamp to the foot.</summary>
public static class Gem
{
    /// <summary>.8 of <paramref name="size"/> wide and .94 high, round (x, y).</summary>
    public static void Draw(SKCanvas canvas, float x, float y, float size, GemColor color = GemColor.Violet)
    {
        var (glint, light, bright, middle, deep, dark) = Tones(color);
        using var _ = canvas.At(x, y, size / 100);
        using var outline = Sketch.Path("M0 -46L40 -24V20L0 48L-40 20V-24Z");
        canvas.Line(outline, dark, 3.5f);
        canvas.Shape(outline, middle);
        Facet(canvas, "M0 -46L40 -24L22 -13.5L0 -26Z", light);
        Facet(canvas, "M40 -24V20L22 10V-13.5Z", bright);
        Facet(canvas, "M40 20L0 48V23.5L22 10Z", deep);
        Facet(canvas, "M0 48L-40 20L-22 10L0 23.5Z", dark);
        Facet(canvas, "M-40 20V-24L-22 -13.5V10Z", middle);
        Facet(canvas, "M-40 -24L0 -46V-26L-22 -13.5Z", glint);
        canvas.Shape("M0 -26L22 -13.5V10L0 23.5L-22 10V-13.5Z", Fill.Down((0, glint), (.45f, bright), (1, middle)));
        canvas.Shape("M-22 -13.5L0 -26L22 -13.5L2 -4Z", SKColors.White, .38f);
        canvas.Line("M-40 -24L0 -46L40 -24", SKColors.White, 1.8f, .8f);
        Sparkle.Draw(canvas, -20, -26, 12);
    }

    /// <summary>The line in the facet's own colour closes the seam to its neighbours.</summary>
    private static void Facet(SKCanvas canvas, string shape, SKColor color)
    {
        using var path = Sketch.Path(shape);
        canvas.Shape(path, color);
        canvas.Line(path, color, .4f);
    }

    private static (SKColor Glint, SKColor Light, SKColor Bright, SKColor Middle, SKColor Deep, SKColor Dark) Tones(GemColor color) =>
        color switch
        {
            GemColor.Violet => (0xFFF6E2FF, 0xFFDDA8FF, 0xFFB770F7, 0xFF8C45DB, 0xFF6527B0, 0xFF431782),
            GemColor.Sky => (0xFFE9FAFF, 0xFFA9E6FF, 0xFF5CC2F2, 0xFF2C93D0, 0xFF1A689F, 0xFF0E4370),
            GemColor.Jade => (0xFFE6FFF3, 0xFFA2F2CC, 0xFF4CCF96, 0xFF219C68, 0xFF136F49, 0xFF0A4A30),
            GemColor.Garnet => (0xFFFFE6E1, 0xFFFFACA0, 0xFFF2675A, 0xFFC93A34, 0xFF94211F, 0xFF640F13),
            _ => throw new ArgumentOutOfRangeException(nameof(color)),
        };
}
