using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A round walnut table's far half, brass inlaid along its edge, with a pool of light on the wood.</summary>
internal static class RoundTable
{
    private static readonly Fill walnut = Fill.Down((0, 0xFF8A5630), (.25f, 0xFF5C3419), (1, 0xFF1E0F07));
    private static readonly Fill lamplight = Fill.Radial(.5f, .5f, .5f, (0, 0xBFFFDFA6), (.45f, 0x3DFFC877), (1, 0x00FFC877));
    private static readonly Grain grain = new(.006f, .14f, 4, 12, 0xFF170803, 2.6f, 1.1f / 2.6f);

    /// <summary>Half of how far the edge bends down so far from its middle.</summary>
    public static float BowOf(float reach) => 34 * reach * reach / (340 * 340);

    /// <summary>The middle of the edge lies at (320, 0).</summary>
    /// <param name="reach">How much of it is seen to each side.</param>
    public static void Draw(SKCanvas canvas, float reach, float height)
    {
        var bow = BowOf(reach);
        using var top = Edge(0, FormattableString.Invariant($"V{height}H{320 - reach}Z"));
        var wood = top.TightBounds;
        canvas.Shape(top, SKColors.Black, .6f, blur: 16);
        canvas.Shape(top, walnut);
        using (var fibres = grain.Paint(canvas, wood, .75f))
            canvas.DrawPath(top, fibres);
        canvas.Shape(top, lamplight.Over(new SKRect(-10, -45, 650, 285)));
        DrawInlay(1, 0xFFFFE3B4, 2, .7f);
        DrawInlay(16, Palette.Walnut800, 4, .8f);
        DrawInlay(15, Palette.Brass400, 2, 1);

        SKPath Edge(float y, string end = "") =>
            Sketch.Path(FormattableString.Invariant($"M{320 - reach} {y + bow}Q320 {y - bow} {320 + reach} {y + bow}{end}"));

        void DrawInlay(float y, SKColor color, float width, float alpha)
        {
            using var line = Edge(y);
            canvas.Line(line, color, width, alpha, round: false);
        }
    }
}
