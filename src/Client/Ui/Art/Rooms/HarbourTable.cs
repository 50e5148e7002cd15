using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// What meets the player first: a lamplit table with checkers and dice, the harbour out of focus behind it. Its foot sinks into the
/// dark, where buttons stand.
/// </summary>
public sealed record HarbourTable : Backdrop
{
    private static readonly NightRoom sky = new(0xFF24386F, 0xFF131F45, 0xFF080E22, .5f) { Company = Company.None };
    private static readonly Fill walnut = Fill.Down((0, 0xFF8A5630), (.25f, 0xFF5C3419), (1, 0xFF1E0F07));
    private static readonly Fill lamplight = Fill.Radial(.5f, .5f, .5f, (0, 0xBFFFDFA6), (.45f, 0x3DFFC877), (1, 0x00FFC877));
    private static readonly Grain grain = new(.006f, .14f, 4, 12, 0xFF170803, 2.6f, 1.1f / 2.6f);

    public override void DrawGround(SKCanvas canvas, SKRect window) => sky.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        var edge = Tall.Y(548, .5f, window);
        sky.Draw(canvas, window, catalog);
        DrawHarbour(canvas, window, edge - 488, catalog);
        using (canvas.At(0, edge))
        {
            DrawTable(canvas, window.Width / 2 + 20, window.Height - edge);
            SolidChecker.DrawStack(canvas, 130, 92, 66, CheckerColors.Night, 4);
            SolidChecker.DrawStack(canvas, 510, 84, 66, CheckerColors.Ivory, 5);
            SolidChecker.DrawStack(canvas, 424, 168, 50, CheckerColors.Night, 1);
            SolidDie.Draw(canvas, 300, 70, 72, DieMaterial.Ivory, 5, 3, 6);
            SolidDie.Draw(canvas, 214, 180, 48, DieMaterial.Night, 6, 2, 4);
        }
        canvas.Box(window with { Top = Tall.Y(740, .7f, window) }, 0,
            Fill.Down((0, Palette.Night950.Faded(0)), (.26f, Palette.Night950.Faded(.86f)), (1, Palette.Night950)));
    }

    /// <summary>Blurred, a little dimmed, and fading into the room's own sky.</summary>
    private static void DrawHarbour(SKCanvas canvas, SKRect window, float top, Catalog catalog)
    {
        // What is out of focus needs few pixels: one for four units.
        const float density = .25f, scale = 1.9f, height = 800, sigma = 8;
        var view = new SKRect(window.Left - 60, top, window.Right + 60, top + height);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(view.Width * density), (int)(height * density)));
        using var blur = SKImageFilter.CreateBlur(sigma, sigma);
        using var lens = new SKPaint { ImageFilter = blur };
        surface.Canvas.Scale(density);
        surface.Canvas.Translate(-view.Left, -view.Top);
        surface.Canvas.SaveLayer(lens);
        Panorama.Draw(surface.Canvas, catalog, "harbour", window.MidX, top, scale);
        surface.Canvas.Restore();
        using var fade = Fill.Down((.1f, 0x00000000), (.44f, SKColors.Black)).Paint(view);
        fade.BlendMode = SKBlendMode.DstIn;
        surface.Canvas.DrawRect(view, fade);
        using var harbour = surface.Snapshot();
        using var dusk = SKColorFilter.CreateLighting(new SKColor(204, 204, 204), SKColors.Black);
        using var dimmed = new SKPaint { ColorFilter = dusk };
        canvas.DrawImage(harbour, view, new SKSamplingOptions(SKFilterMode.Linear), dimmed);
    }

    /// <summary>A round table's far edge with its middle at (320, 0), brass inlaid along it, a pool of light on the wood.</summary>
    /// <param name="reach">How much of it is seen to each side.</param>
    private static void DrawTable(SKCanvas canvas, float reach, float height)
    {
        var bow = 34 * reach * reach / (340 * 340);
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
