using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A sheet that stands on the lower edge of the screen, with its content in a column under a handle.</summary>
public class SheetFrame : Column
{
    /// <summary>What stays free above a sheet that takes all the room it can.</summary>
    public const float FreeAbove = 148;

    /// <summary>A brass line along its upper edge, in place of the handle, for a sheet with a picture that stands over it.</summary>
    public bool HasBrassEdge { set => Surface = new SheetSurface(value); }

    protected override void Build()
    {
        Left = Right = Bottom = 0;
        Padding = (24, 40, 24, 24);
        Gap = 16;
        Align = Align.Stretch;
        CatchesPointer = true;
        Surface = new SheetSurface(HasBrassEdge: false);
    }

    private sealed record SheetSurface(bool HasBrassEdge) : Surface
    {
        private const float Radius = 34;

        // Sheets swing a little beyond their place as they come in, and must not come off the edge then.
        private const float Below = 160;

        public override float Bleed => Below;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            box.Bottom += Below;
            canvas.Shadow(box, Radius, -4, 18, .6f);
            canvas.Box(box, Radius, Fill.Down(Tones.PanelTop, Tones.PanelFoot));
            canvas.Inner(box, Radius, 2, Tones.TopLight.Faded(.2f));
            if (HasBrassEdge)
            {
                canvas.Inner(box, Radius, 3, Palette.Brass200);
                return;
            }
            canvas.Edge(box, Radius, 1.5f, Tones.Line.Faded(.15f));
            canvas.Box(SKRect.Create(box.MidX - 28, box.Top + 14, 56, 6), 3, Palette.Mist300.Faded(.5f));
        }
    }
}
