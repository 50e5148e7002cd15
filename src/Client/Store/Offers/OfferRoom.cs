using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>An empty lamplit table that fills the page, with one of the places behind it: for the case that is set on it.</summary>
/// <param name="Place">An arena's name in small letters.</param>
/// <param name="Edge">Where the table begins.</param>
internal sealed record OfferRoom(string Place, float Edge = 420) : Backdrop
{
    private static readonly NightRoom sky = new(0xFF24386F, 0xFF131F45, 0xFF080E22, .5f) { Company = Company.None };
    private static readonly Fill appearing = Fill.Down((.1f, 0x00000000), (.44f, SKColors.Black));

    public override void DrawGround(SKCanvas canvas, SKRect window) => sky.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        var edge = Tall.Y(Edge, .4f, window);
        sky.Draw(canvas, window, catalog);
        FarPlace.Draw(canvas, catalog, Place, window with { Top = edge - 520, Bottom = edge + 280 }, scale: 1.9f, sigma: 8, appearing);
        canvas.Box(window with { Bottom = 230 }, 0, Fill.Down(Palette.Night950.Faded(.8f), Palette.Night950.Faded(0)));
        using (canvas.At(0, edge))
            RoundTable.Draw(canvas, window.Width / 2 + 20, window.Height - edge);
        canvas.Box(window with { Top = Tall.Y(620, .5f, window) }, 0,
            Fill.Down((0, Palette.Night950.Faded(0)), (.26f, Palette.Night950.Faded(.86f)), (1, Palette.Night950)));
    }
}
