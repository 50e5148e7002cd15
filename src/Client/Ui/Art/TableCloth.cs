using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The night-blue cloth under the board, with the mark woven into it round the board's place. Made for views 640 wide.</summary>
public sealed record TableCloth : Surface
{
    private static readonly Fill blue = Fill.Radial(.5f, .5f, .5f, (0, 0xFF2F4C94), (.5f, 0xFF182A5C), (1, 0xFF080F26));
    private static readonly Grain weave = new(.55f, .75f, 3, 8, 0xFF050A1F, 1.6f, .62f / 1.6f);

    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(box, 0, blue.Over(Sketch.Around(box.MidX, 500, 700)));
        using (var rays = Sketch.Rosette(box.MidX, Tall.Y(528, .42f, box), 330, 860, 36, .6f))
            canvas.Shape(rays, Palette.Mist200, .05f);
        using var grain = weave.PaintTiles(canvas, .5f);
        canvas.DrawRect(box, grain);
    }
}
