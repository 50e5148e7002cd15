/*
 * Paints the cup from back to front in fixed coordinates: shadow, handles, bowl, star, then foot
 * and plate. The order matters, since later parts cover the ends and edges of earlier ones.
 * Another place or size needs a transformed canvas.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A cup with two handles on a walnut foot.</summary>
public static class Trophy
{
    /// <summary>140 × 160.</summary>
    public static void Draw(SKCanvas canvas, Metal? metal = null)
    {
        metal ??= Metal.Gold;
        canvas.Oval(70, 150, 50, 8, SKColors.Black, .45f, blur: 4);

        // The lighter line is 3 narrower and lies 1 higher, so the dark one shows mostly below it,
        // as a shaded underside.
        canvas.Line("M36 34C8 28 6 72 44 80M104 34C132 28 134 72 96 80", metal.Dark, 11);
        canvas.Line("M36 33C8 27 6 71 44 79M104 33C132 27 134 71 96 79", metal.Rim, 8);

        canvas.Shape("M30 20H110C110 66 98 92 78 98V112H62V98C42 92 30 66 30 20Z", metal.Round);
        canvas.Shape("M62 98C66 100 74 100 78 98V104H62Z", metal.Dark, .5f);
        // At 41 to each side the rim is slightly wider than the bowl's 40 and hides its flat upper
        // edge.
        canvas.Oval(70, 20, 41, 8.5f, metal.Rim);
        canvas.Oval(70, 20.5f, 35, 6, metal.Dark);
        canvas.Oval(70, 22, 31, 4, SKColors.Black, .25f);

        Star.Draw(canvas, 70, 59.4f, 19, metal.Dark, .75f);
        Star.Draw(canvas, 70, 58, 19, 0xFFFFF9E0);
        canvas.Line("M40 30C42 60 48 78 58 88", SKColors.White, 5, .6f);

        canvas.Shape("M52 112H88L92 122H48Z", metal.Round);
        var foot = SKRect.Create(36, 121, 68, 27);
        canvas.Box(foot, 5, Wood.Walnut);
        Wood.DrawGrain(canvas, foot, 5, .7f);
        canvas.Line("M40 122.5H100", 0xFFFFD9A0, 1.5f, .6f, round: false);
        var plate = SKRect.Create(52, 128, 36, 12);
        canvas.Box(plate, 2.5f, Metal.Brass);
        canvas.Frame(plate, 2.5f, 0xFF3A1E0E, 1, .6f);
    }
}
