using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The doubling cube, seen from straight above: a brass block with a garnet face.</summary>
public static class FlatCube
{
    private static readonly Fill face = Fill.Down(0xFF8E2B22, 0xFF5A1414);

    /// <summary>The cube lies round (x, y). Its face is blank: the figure is a text.</summary>
    public static void Draw(SKCanvas canvas, float x, float y, float size)
    {
        var corner = size * .2f;
        var top = Sketch.Around(x, y, size / 2);
        canvas.Box(top.Lowered(size * .14f), corner, SKColors.Black, .5f, blur: 3.4f);
        canvas.Box(top.Lowered(size * .08f), corner, 0xFF5A340B);
        canvas.Box(top, corner, Metal.Brass);
        var inlay = SKRect.Create(top.Left + size * .09f, top.Top + size * .085f, size * .82f, size * .82f);
        canvas.Box(inlay, corner * .7f, face);
        canvas.Frame(inlay, corner * .7f, 0xFF3A1D08, 1, .55f);
    }
}
