using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>What a tier of a pass gives lies on it: night-blue for all players, walnut for those with the pass; what can be taken has a jade line.</summary>
internal sealed record TierSurface(bool IsBonus, bool IsOpen, bool IsEmpty) : Surface
{
    private const float Radius = 18;

    public override float Bleed => 24;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        if (IsEmpty)
        {
            canvas.Edge(box, Radius, 1.5f, Palette.Night300.Faded(.15f));
            return;
        }
        canvas.Shadow(box, Radius, 5, 6, .4f);
        canvas.Box(box, Radius, IsBonus ? Fill.Down(0xFF553417, 0xFF2E1A0C) : Fill.Down(0xFF263A70, 0xFF182650));
        canvas.Inner(box, Radius, 2, new SKColor(0xFFD6E2FF).Faded(.12f));
        canvas.Edge(box, Radius, IsOpen ? 2.5f : 2, IsOpen ? Palette.Jade300 : IsBonus ? new SKColor(0xFFB98A3C) : Palette.Night400.Faded(.7f));
    }
}
