using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// What meets the player first: a lamplit table with checkers and dice, the harbour out of focus behind it. Its foot sinks into the
/// dark, where buttons stand.
/// </summary>
public sealed record HarbourTable : Backdrop
{
    private static readonly NightRoom sky = new(0xFF24386F, 0xFF131F45, 0xFF080E22, .5f) { Company = Company.None };
    private static readonly Fill appearing = Fill.Down((.1f, 0x00000000), (.44f, SKColors.Black));

    public override void DrawGround(SKCanvas canvas, SKRect window) => sky.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        var edge = Tall.Y(548, .5f, window);
        sky.Draw(canvas, window, catalog);
        FarPlace.Draw(canvas, catalog, "harbour", window with { Top = edge - 488, Bottom = edge + 312 }, scale: 1.9f, sigma: 8, appearing);
        using (canvas.At(0, edge))
        {
            RoundTable.Draw(canvas, window.Width / 2 + 20, window.Height - edge);
            SolidChecker.DrawStack(canvas, 130, 92, 66, CheckerColors.Night, 4);
            SolidChecker.DrawStack(canvas, 510, 84, 66, CheckerColors.Ivory, 5);
            SolidChecker.DrawStack(canvas, 424, 168, 50, CheckerColors.Night, 1);
            SolidDie.Draw(canvas, 300, 70, 72, DieMaterial.Ivory, 5, 3, 6);
            SolidDie.Draw(canvas, 214, 180, 48, DieMaterial.Night, 6, 2, 4);
        }
        canvas.Box(window with { Top = Tall.Y(740, .7f, window) }, 0,
            Fill.Down((0, Palette.Night950.Faded(0)), (.26f, Palette.Night950.Faded(.86f)), (1, Palette.Night950)));
    }
}
