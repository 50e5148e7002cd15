using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The walnut of small things: pedestals and chests.</summary>
public static class Wood
{
    public static readonly Fill Walnut = Fill.Down(0xFFA9713F, 0xFF7A4726, 0xFF4E2A14);

    private static readonly Grain grain = new(.02f, .35f, 3, 4, 0xFF1A0A03, 2.2f, .43f);

    /// <summary>Dark grain along a board that lies across.</summary>
    public static void DrawGrain(SKCanvas canvas, SKRect board, float corner, float alpha)
    {
        using var paint = grain.Paint(canvas, board, alpha);
        canvas.DrawRoundRect(board, corner, corner, paint);
    }
}
