using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>What the winner will be paid, as a heap of coins between the two players. It does not move while they play.</summary>
public sealed class Pot : Column
{
    private const float HeapWidth = 270, HeapHeight = 138.6f, Rays = 184;

    private readonly Label amount = new() { Style = Styles.Display with { Size = 62, LineHeight = 66 } };

    public string Amount { set => amount.Text = value; }

    protected override void Build()
    {
        Gap = 2;
        Children.Add([
            new Sprite("wide/pot") { Size = new Vector2(HeapWidth, HeapHeight) },
            amount,
            new Locale("FOR_THE_WINNER") { Style = Styles.Small with { Size = 20, LineHeight = 26, Color = Palette.Mist200 } },
        ]);
    }

    /// <summary>The mark, woven into the cloth under the pot.</summary>
    internal sealed class Rosette : Node
    {
        public Rosette() => Size = new Vector2(2 * Rays);

        protected override void Draw(SKCanvas canvas)
        {
            using var points = Sketch.Rosette(Rays, Rays, 128, Rays, 24, .62f);
            canvas.Shape(points, Palette.Mist200, .07f);
            canvas.Ring(Rays, Rays, 120, Palette.Mist200, 4, .07f);
        }
    }
}
