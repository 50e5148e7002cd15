using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Checkers as they lie on the board and as they stand in a tray. Their inlays tell the sides apart without colour.</summary>
public static class FlatChecker
{
    /// <summary>A checker from above, lying round (x, y). Its edge shows .085 r below the rim, its shadow reaches .17 r + 8.</summary>
    public static void DrawTop(SKCanvas canvas, float x, float y, float r, CheckerColors colors, bool shadow = true)
    {
        if (shadow)
            canvas.Oval(x, y + r * .17f, r * 1.02f, r, SKColors.Black, .5f, blur: 2.6f);
        canvas.Disc(x, y + r * .085f, r, Down(colors.Edge));
        canvas.Disc(x, y, r, Down(colors.Rim));
        DrawGlint(canvas, x, y, r, colors.Glint);
        canvas.Disc(x, y, r * .73f, Down(colors.Dish));
        canvas.Ring(x, y, r * .73f, colors.Line, r * .05f, .8f);
        DrawInlay(canvas, x, y, r, colors);
    }

    /// <summary>The brass in the dish: a star for night, a ring for ivory.</summary>
    public static void DrawInlay(SKCanvas canvas, float x, float y, float r, CheckerColors colors)
    {
        var brass = Down(colors.Inlay);
        if (colors == CheckerColors.Night)
        {
            using var star = Sketch.Rosette(x, y, r * .2f, r * .56f, 8, .8f);
            canvas.Shape(star, brass);
            canvas.Disc(x, y, r * .11f, brass);
        }
        else
        {
            canvas.Ring(x, y, r * .47f, brass, r * .075f);
            canvas.Disc(x, y, r * .12f, brass);
        }
    }

    /// <summary>A checker standing on its edge, seen from the side.</summary>
    public static void DrawSide(SKCanvas canvas, SKRect box, CheckerColors colors)
    {
        var (x, y, w, h) = (box.Left, box.Top, box.Width, box.Height);
        canvas.Box(box, h * .32f, Fill.Down((0, colors.Rim.Top), (.55f, colors.Rim.Foot), (1, colors.Edge.Top)));
        canvas.Box(SKRect.Create(x + 1, y + h * .4f, w - 2, h * .16f), 0, colors.Line, .55f);
        canvas.Box(SKRect.Create(x + 3, y + h * .1f, w - 6, h * .14f), h * .07f, SKColors.White, colors.Glint * .6f);
    }

    /// <summary>Lamp light along the upper rim.</summary>
    private static void DrawGlint(SKCanvas canvas, float x, float y, float r, float alpha)
    {
        using var arc = new SKPathBuilder();
        arc.MoveTo(x - r * .83f, y - r * .5f);
        arc.ArcTo(r * .97f, r * .97f, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, x + r * .83f, y - r * .5f);
        using var path = arc.Detach();
        canvas.Line(path, SKColors.White, r * .055f, alpha);
    }

    private static Fill Down((SKColor Top, SKColor Foot) pair) => Fill.Down(pair.Top, pair.Foot);
}
