using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The walnut of small things: pedestals and chests.</summary>
public static class Wood
{
    public static readonly Fill Walnut = Fill.Down(0xFFA9713F, 0xFF7A4726, 0xFF4E2A14);

    /// <summary>Dark grain along a board that lies across.</summary>
    public static void Grain(SKCanvas canvas, SKRect board, float corner, float alpha)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        using var shape = new SKRoundRect(board, corner);
        canvas.ClipRoundRect(shape, antialias: true);
        canvas.Noise(board, .02f, .35f, 3, 4, 0xFF1A0A03, 2.2f, .43f, alpha);
    }
}
