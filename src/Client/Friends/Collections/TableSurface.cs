/*
 * Paints a wooden table top in three layers whose order matters: a brown gradient, the grain over
 * it, and a dark fade on top.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>Walnut under a lamp, growing dark towards the reader, where words stand.</summary>
internal sealed record TableSurface : Surface
{
    private static readonly Grain grain = new(.006f, .14f, 4, 12, 0xFF170803, 2.6f, .42f);

    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(box, 0, Fill.Down(0xFF6B3E20, 0xFF492814, 0xFF31190C));
        using (var wood = grain.Paint(canvas, box, .8f))
            canvas.DrawRect(box, wood);
        // Covers only the lowest 150 units and starts fully transparent, so no edge shows.
        canvas.Box(box with { Top = box.Bottom - 150 }, 0, Fill.Down((0, Palette.Walnut800.Faded(0)), (.6f, Palette.Walnut800.Faded(.9f)), (1, Palette.Walnut800.Faded(.95f))));
    }
}
