using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Checkers in the round, lying on a table.</summary>
public static class SolidChecker
{
    private const float Thickness = .42f, Flatness = .55f;

    /// <summary>(x, y) is the middle of the upper face, which is .55 as high as wide; the side reaches .42 of the radius below it.</summary>
    /// <param name="covered">Another one lies on it, so its face is left out.</param>
    public static void Draw(SKCanvas canvas, float x, float y, float radius, CheckerColors colors, bool covered = false)
    {
        using var _ = canvas.At(x, y, radius);
        var (lit, dim, dark) = (colors.Rim.Top, colors.Rim.Foot, colors.Edge.Foot);
        canvas.Shape("M-1 0V.42A1 .55 0 0 0 1 .42V0Z", Fill.Across((0, dark), (.18f, dim), (.4f, lit), (.62f, dim), (1, dark)));
        canvas.Line("M-1 .21A1 .55 0 0 0 1 .21", dark, .05f, .38f, round: false);
        canvas.Line("M-1 .395A1 .55 0 0 0 1 .395", colors == CheckerColors.Ivory ? 0xFF5A431F : 0xFF02040E, .035f, .7f, round: false);
        if (!covered)
            DrawFace(canvas, colors);
    }

    /// <summary>A stack that was put down by hand, with its shadow on the table; (x, y) is the middle of the lowest one's face.</summary>
    public static void DrawStack(SKCanvas canvas, float x, float y, float radius, CheckerColors colors, int count)
    {
        canvas.Oval(x, y + radius * .5f, radius * 1.14f, radius * .56f, 0xFF120602, .6f, blur: 8);
        ReadOnlySpan<float> shifts = [0, 1.5f, -1.2f, 2, -.6f];
        for (var i = 0; i < count; i++)
            Draw(canvas, x + shifts[i % shifts.Length], y - i * radius * Thickness, radius, colors, covered: i < count - 1);
    }

    private static void DrawFace(SKCanvas canvas, CheckerColors colors)
    {
        canvas.Oval(0, 0, 1, Flatness, Fill.Down(colors.Rim.Top, colors.Rim.Foot));
        canvas.Line("M-.93 -.11A.96 .528 0 0 1 .93 -.11", SKColors.White, .03f, colors.Glint * .9f);
        canvas.Scale(1, Flatness);
        canvas.Disc(0, 0, .73f, Fill.Down(colors.Dish.Top, colors.Dish.Foot));
        canvas.Ring(0, 0, .73f, colors.Line, .05f);
        FlatChecker.DrawInlay(canvas, 0, 0, 1, colors);
    }
}
