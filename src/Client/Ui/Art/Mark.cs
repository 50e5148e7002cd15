using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The game's emblem: the points of the board set round a checker, in a brass rim.</summary>
public static class Mark
{
    private static readonly Fill ivory = Fill.Down(0xFFFFFDF6, 0xFFE6D2AA);
    private static readonly Fill night = Fill.Radial(.5f, .5f, .5f, (0, Palette.Night500), (.7f, 0xFF14204A), (1, Palette.Night900));

    /// <summary>200 × 200; the shadow reaches 14 below.</summary>
    public static void Draw(SKCanvas canvas)
    {
        canvas.Disc(100, 106, 92, SKColors.Black, .5f, blur: 8);
        canvas.Disc(100, 102, 94, Palette.Brass700);
        canvas.Disc(100, 98, 94, Metal.Brass);
        canvas.Disc(100, 98, 84, 0xFF3A1D08);
        canvas.Disc(100, 99, 82.5f, night);
        canvas.Ring(100, 98, 76, Metal.Brass, 1.4f, .7f);

        using var shadow = Sketch.Rosette(100, 100, 30, 70, 12, .8f);
        canvas.Shape(shadow, SKColors.Black, .5f);
        for (var i = 0; i < 12; i++)
        {
            using var point = Sketch.RosettePoint(i, 100, 98, 30, 70, 12, .8f);
            canvas.Shape(point, i % 2 == 1 ? ivory : Metal.Brass);
        }
        FlatChecker.DrawTop(canvas, 100, 98, 25, CheckerColors.Ivory, shadow: false);
        canvas.Line("M28 54A82 82 0 0 1 172 54", SKColors.White, 2.4f, .55f);
    }

    /// <summary>Fills a square with sides of this many pixels.</summary>
    public static void DrawIcon(SKCanvas canvas, int side)
    {
        canvas.Clear();
        canvas.Scale(side / 200f);
        Draw(canvas);
    }
}
