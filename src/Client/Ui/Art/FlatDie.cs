using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A die on the board, seen from straight above.</summary>
public static class FlatDie
{
    /// <summary>
    /// The die lies round (x, y); its edge shows .085 of its size below, the shadow reaches about .14 of it + 10 further.
    /// The face is blank for 0; a die that was played is dim.
    /// </summary>
    public static void Draw(SKCanvas canvas, float x, float y, float size, int value, DieColors colors, bool used = false, bool shadow = true)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.Translate(x, y);
        using var dim = new SKPaint { Color = SKColors.Black.Faded(used ? .6f : 1) };
        if (used)
            canvas.SaveLayer(dim);
        var corner = size * .22f;
        var top = Sketch.Around(0, 0, size / 2);
        if (shadow)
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
