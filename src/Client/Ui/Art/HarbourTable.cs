using Ruzizezare.Client.Ui.Art.Places;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// What meets the player first: a lamplit table with checkers and dice, the harbour out of focus behind it. Its foot sinks into the
/// dark, where buttons stand. Made for views 640 wide.
/// </summary>
public sealed record HarbourTable : Surface
{
    private static readonly NightRoom sky = new(0xFF24386F, 0xFF131F45, 0xFF080E22, .5f);
    private static readonly Fill walnut = Fill.Down((0, 0xFF8A5630), (.25f, 0xFF5C3419), (1, 0xFF1E0F07));
    private static readonly Fill lamplight = Fill.Radial(.5f, .5f, .5f, (0, 0xBFFFDFA6), (.45f, 0x3DFFC877), (1, 0x00FFC877));
    private static readonly Grain grain = new(.006f, .14f, 4, 12, 0xFF170803, 2.6f, 1.1f / 2.6f);

    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        var edge = Tall.Y(548, .5f, box);
        using (new SKAutoCanvasRestore(canvas))
        {
            canvas.ClipRect(box with { Bottom = edge + 40 });
            sky.Draw(canvas, box);
            DrawHarbour(canvas, edge - 488);
        }
        using (canvas.At(0, edge))
        {
            DrawTable(canvas, box.Height - edge);
            SolidChecker.DrawStack(canvas, 130, 92, 66, CheckerColors.Night, 4);
            SolidChecker.DrawStack(canvas, 510, 84, 66, CheckerColors.Ivory, 5);
            SolidChecker.DrawStack(canvas, 424, 168, 50, CheckerColors.Night, 1);
            SolidDie.Draw(canvas, 300, 70, 72, DieMaterial.Ivory, 5, 3, 6);
            SolidDie.Draw(canvas, 214, 180, 48, DieMaterial.Night, 6, 2, 4);
        }
        canvas.Box(box with { Top = Tall.Y(740, .7f, box) }, 0,
            Fill.Down((0, Palette.Night950.Faded(0)), (.26f, Palette.Night950.Faded(.86f)), (1, Palette.Night950)));
    }

    /// <summary>Blurred, a little dimmed, and fading into the room's own sky.</summary>
    private static void DrawHarbour(SKCanvas canvas, float top)
    {
        // What is out of focus needs few pixels: one for four units.
        var sheet = SKRect.Create(190, 162);
        using var surface = SKSurface.Create(new SKImageInfo((int)sheet.Width, (int)sheet.Height));
        using var blur = SKImageFilter.CreateBlur(2, 2);
        using var lens = new SKPaint { ImageFilter = blur };
        surface.Canvas.SaveLayer(lens);
        using (surface.Canvas.At(0, 0, sheet.Width / Scenery.Sheet.Width))
            Harbour.Draw(surface.Canvas);
        surface.Canvas.Restore();
        using var fade = Fill.Down((.12f, 0x00000000), (.55f, SKColors.Black)).Paint(sheet);
        fade.BlendMode = SKBlendMode.DstIn;
        surface.Canvas.DrawRect(sheet, fade);
        using var view = surface.Snapshot();
        using var dusk = SKColorFilter.CreateLighting(new SKColor(204, 204, 204), SKColors.Black);
        using var dimmed = new SKPaint { ColorFilter = dusk };
        canvas.DrawImage(view, SKRect.Create(-60, top, 760, 646), new SKSamplingOptions(SKFilterMode.Linear), dimmed);
    }

    /// <summary>A round table's far edge at y 0, brass inlaid along it, a pool of light on the wood.</summary>
    private static void DrawTable(SKCanvas canvas, float height)
    {
        using var top = Sketch.Path(FormattableString.Invariant($"M-20 34Q320 -34 660 34V{height}H-20Z"));
        var wood = top.Bounds;
        canvas.Shape(top, SKColors.Black, .6f, blur: 16);
        canvas.Shape(top, walnut);
        using (var fibres = grain.Paint(canvas, wood, .75f))
            canvas.DrawPath(top, fibres);
        canvas.Shape(top, lamplight.Over(new SKRect(-10, -45, 650, 285)));
        canvas.Line("M-20 35Q320 -33 660 35", 0xFFFFE3B4, 2, .7f, round: false);
        canvas.Line("M-20 50Q320 -18 660 50", Palette.Walnut800, 4, .8f, round: false);
        canvas.Line("M-20 49Q320 -19 660 49", Palette.Brass400, 2, round: false);
    }
}
