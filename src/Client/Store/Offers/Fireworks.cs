/*
 * Draws five bursts that repeat every 3.2 seconds, each a fifth of a round apart from the next.
 * Update only moves time on and asks for a redraw. Draw works out places and ages from time alone,
 * so no spark is stored between frames.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>Rockets that burst over the place, one after the other.</summary>
internal sealed class Fireworks : Node
{
    private const int Rockets = 5, Sparks = 16;
    private const float Seconds = 3.2f, Reach = 110, Fall = 36;

    /// <summary>
    /// Indexed by rocket, so it needs at least as many entries as Rockets.
    /// </summary>
    private static readonly SKColor[] colors = [Palette.Brass300, Palette.Garnet300, Palette.Jade300, Palette.Violet200, Palette.Ivory100];

    private float time = 1;

    protected override void Update()
    {
        base.Update();
        time += Stage.Delta;
        InvalidateDrawing();
    }

    protected override void Draw(SKCanvas canvas)
    {
        for (var i = 0; i < Rockets; i++)
        {
            // The whole part counts the rocket's rounds, and the fraction is the burst's age. At
            // time 1, rocket 4 has .3125 + .8 = 1.1125: round 1, age .1125, seed 1 × 5 + 4 + 1 =
            // 10. The seed holds for the whole round, so the burst stays put.
            var at = time / Seconds + i / (float)Rockets;
            // Each burst has a place of its own.
            var chance = new Chance((uint)((int)at * Rockets + i + 1));
            using var _ = canvas.At((.1f + .8f * chance.Next()) * Width, (.1f + .6f * chance.Next()) * Height);
            DrawBurst(canvas, at % 1, colors[i]);
        }
    }

    private static void DrawBurst(SKCanvas canvas, float age, SKColor color)
    {
        var spread = 1 - MathF.Pow(1 - age, 3);
        // Steady for the first half, then a straight fade: at age .75 the factor is .5 × .9 = .45.
        using var paint = new SKPaint { IsAntialias = true, Color = color.Faded(MathF.Min(1, 2 * (1 - age)) * .9f) };
        for (var i = 0; i < Sparks; i++)
        {
            var (sin, cos) = MathF.SinCos(2 * MathF.PI * i / Sparks);
            var far = Reach * spread * (i % 2 == 0 ? 1 : .62f);
            canvas.DrawCircle(far * cos, far * sin + Fall * age * age, 3.6f * (1 - .6f * age), paint);
        }
    }
}
