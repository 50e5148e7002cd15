using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The night-blue cloth under the board, with the mark woven into it round the board's place. It runs on to both edges of the window.</summary>
/// <param name="IsVip">It is as violet as the club's curtain and ribbons.</param>
public sealed record TableCloth(bool IsVip = false) : Backdrop
{
    private static readonly Fill blue = Fill.Radial(.5f, .5f, .5f, (0, 0xFF2F4C94), (.5f, 0xFF182A5C), (1, 0xFF0C1533));
    private static readonly Fill violet = Fill.Radial(.5f, .5f, .5f, (0, 0xFF513089), (.5f, 0xFF2E1A5A), (1, 0xFF160C32));
    private static readonly Grain weave = new(.55f, .75f, 3, 8, 0xFF050A1F, 1.6f, .62f / 1.6f);

    public override void DrawGround(SKCanvas canvas, SKRect window) => Dye(canvas, window, new SKPoint(window.MidX, 500), IsVip);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog) =>
        Draw(canvas, window, new SKPoint(window.MidX, 500), new SKPoint(window.MidX, Tall.Y(528, .42f, window)), 1, IsVip);

    /// <summary>The plain colours.</summary>
    /// <param name="light">The brightest place.</param>
    public static void Dye(SKCanvas canvas, SKRect cloth, SKPoint light, bool isVip) => canvas.Box(cloth, 0, (isVip ? violet : blue).Over(Sketch.Around(light.X, light.Y, 760)));

    /// <param name="board">The middle of the board, from which the woven rays go out, and how much larger than usual it is.</param>
    public static void Draw(SKCanvas canvas, SKRect cloth, SKPoint light, SKPoint board, float boardScale, bool isVip)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(cloth);
        Dye(canvas, cloth, light, isVip);
        using (var rays = Sketch.Rosette(board.X, board.Y, 330 * boardScale, 860 * boardScale, 36, .6f))
            canvas.Shape(rays, Palette.Mist200, .05f);
        using var grain = weave.PaintTiles(canvas, .5f);
        canvas.DrawRect(cloth, grain);
    }
}
