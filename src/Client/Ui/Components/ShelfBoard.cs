using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>
/// The walnut board under <see cref="ShelfThing"/>s, from one edge of the window to the other. Its top lies <see cref="AboveFoot"/> over the line
/// on which the things stand.
/// </summary>
public sealed class ShelfBoard : Node
{
    public const float AboveFoot = 8;

    protected override void Build()
    {
        Left = Right = 0;
        Height = 60;
        Surface = new Board(Pictures.Find("lobby/shelf"));
    }

    // The picture is found beforehand: after a change of the window's size it is drawn on a thread that has no stage.
    private sealed record Board(Picture? Walnut) : Surface
    {
        private const float Wood = 38, ColumnBegins = 1120;

        private static readonly SKColor dark = new(0xFF03050E);

        public override float Bleed => 0;

        public override bool RunsOn => true;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            var side = (box.Width - ViewFit.Width) / 2;
            using (canvas.At(side - ColumnBegins, 0))
                Walnut?.Draw(canvas);
            if (side > 0)
                canvas.Box(box with { Bottom = box.Top + Wood }, 0, Fill.Across((0, dark.Faded(.72f)), (.3f, dark.Faded(0)), (.7f, dark.Faded(0)), (1, dark.Faded(.72f))));
        }
    }
}
