using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>What the pieces need besides themselves: the shadows they throw from the air, and the rings round them.</summary>
internal sealed class BoardContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        const float r = BoardPlan.CheckerRadius;
        catalog.Picture("checker/shadow", 2 * r, 2 * r, canvas => canvas.Oval(r, r * 1.17f, r * 1.02f, r, SKColors.Black, .5f, blur: 2.6f), bleed: 14);
        catalog.Picture("checker/shadow/far", 2 * r, 2 * r, canvas => canvas.Oval(r, r * 1.3f, r * 1.02f, r, SKColors.Black, .42f, blur: 7), bleed: 30);
        catalog.Picture("checker/chosen", 2 * r, 2 * r, canvas => CheckerMarks.DrawChosen(canvas, r, r, r), bleed: 24);
        catalog.Picture("checker/movable", 2 * r, 2 * r, canvas => CheckerMarks.DrawMovable(canvas, r, r, r), bleed: 6);
    }
}
