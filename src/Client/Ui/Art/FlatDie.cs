using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A die on the board, seen from straight above.</summary>
public static class FlatDie
{
    /// <summary>How visible a die stays when it has been played.</summary>
    public const float PlayedAlpha = .6f;

    /// <summary>How far the shadow of a die on the board reaches.</summary>
    public const float Bleed = 20;

    /// <summary>
    /// The die lies round (x, y). Its edge shows .085 of its size below, its shadow reaches .14 of it + 10. The face is blank for 0.
    /// </summary>
    public static void Draw(SKCanvas canvas, float x, float y, float size, int value, DieColors colors)
    {
        using var _ = canvas.At(x, y);
        var corner = size * .22f;
        var top = Sketch.Around(0, 0, size / 2);
        canvas.Box(top.Lowered(size * .14f), corner, SKColors.Black, .5f, blur: 3.4f);
        canvas.Box(top.Lowered(size * .085f), corner, colors.Edge);
        canvas.Box(top, corner, colors.Rim);
        canvas.Box(SKRect.Create(top.Left + size * .055f, top.Top + size * .05f, size * .89f, size * .88f), corner * .95f, colors.Face);
        DrawGlint(canvas, top, corner, size, colors.Glint);
        foreach (var (column, row) in Pips.On(value))
            DrawPip(canvas, column * size * .25f, row * size * .25f, size, colors);
    }

    private static void DrawGlint(SKCanvas canvas, SKRect top, float corner, float size, float alpha)
    {
        var (inset, y) = (corner * .9f, top.Top + size * .03f);
        canvas.Rule(top.Left + inset, y, top.Right - inset, y, SKColors.White, size * .03f, alpha, round: true);
    }

    /// <summary>A hollow with paint in it: light catches its lower lip.</summary>
    private static void DrawPip(SKCanvas canvas, float x, float y, float size, DieColors colors)
    {
        var radius = size * .088f;
        canvas.Disc(x, y + size * .012f, radius * 1.1f, SKColors.White, colors.Lip);
        canvas.Disc(x, y, radius, colors.Pip);
    }
}
