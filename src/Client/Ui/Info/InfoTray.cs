using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>A small tray of lamplit walnut, on which things are laid to show one step.</summary>
public sealed class InfoTray : Node
{
    protected override void Build()
    {
        Size = new Vector2(176, 116);
        Surface = new TraySurface();
    }

    private sealed record TraySurface : Surface
    {
        private const float Radius = 16;

        private static readonly Grain grain = new(.008f, .16f, 4, 12, new SKColor(0xFF170803), 2.6f, .42f);
        private static readonly SKColor lamp = new(0xFFFFDFA6), glow = new(0xFFFFC877);

        public override float Bleed => 40;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, Radius, 8, 8, .5f);
            canvas.Box(box, Radius, Fill.Down(new SKColor(0xFF7A4A2B), new SKColor(0xFF31190C)));
            using (var wood = grain.Paint(canvas, box, .6f))
                canvas.DrawRoundRect(box, Radius, Radius, wood);
            canvas.Box(box, Radius, Fill.Radial(.5f, .46f, .6f, (0, lamp.Faded(.8f)), (.5f, glow.Faded(.26f)), (1, glow.Faded(0))));
            canvas.Edge(box, Radius, 3, Tones.BrassEdge);
            canvas.Edge(SKRect.Inflate(box, -3, -3), Radius - 3, 2, new SKColor(0xFF1F0F07).Faded(.7f));
        }
    }
}
