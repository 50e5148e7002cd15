using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The game's money, seen from the front or lying on a table.</summary>
public static class Coin
{
    private const float Thickness = .3f;

    /// <summary>The edge below the face reaches a tenth of the radius further down.</summary>
    /// <param name="struck">A coin bears the star; one without it has room for a number.</param>
    public static void Draw(SKCanvas canvas, float x, float y, float radius, Metal? metal = null, bool struck = true)
    {
        metal ??= Metal.Gold;
        using var _ = canvas.At(x, y, radius);
        canvas.Disc(0, .1f, 1, metal.Edge);
        canvas.Disc(0, 0, 1, metal.Rim);
        canvas.Dashes(0, 0, .9f, metal.Dark, .07f, .045f, .0692f, .35f);
        canvas.Disc(0, 0, .79f, metal.Dish);
        canvas.Line("M-.79 0A.79 .79 0 0 1 .79 0", metal.Dark, .055f, .75f, round: false);
        canvas.Line("M-.79 0A.79 .79 0 0 0 .79 0", SKColors.White, .04f, .75f, round: false);
        if (struck)
        {
            Star.Draw(canvas, 0, .045f, .66f, metal.Dark, .6f);
            Star.Draw(canvas, 0, 0, .66f, metal.Raised);
        }
        Glint(canvas);
        canvas.Line("M-.78 -.56A.955 .955 0 0 1 .78 -.56", SKColors.White, .05f, .85f);
    }

    private static void Glint(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        using var face = Sketch.Path("M-1 0A1 1 0 0 1 1 0A1 1 0 0 1 -1 0Z");
        canvas.ClipPath(face, antialias: true);
        canvas.Shape("M-1.1 .15L.15 -1.1H.57L-1.1 .6Z", SKColors.White, .3f);
    }

    /// <summary>Lying flat; (x, y) is the middle of its upper face.</summary>
    public static void DrawLying(SKCanvas canvas, float x, float y, float radius)
    {
        using var _ = canvas.At(x, y, radius);
        // Outlines stay hairlines on large coins.
        var hair = 1 / radius;
        canvas.Shape("M-1 0V.3A1 .5 0 0 0 1 .3V0Z", side);
        canvas.Line("M-1 .165A1 .5 0 0 0 1 .165", 0xFF7A4208, .048f, .35f, round: false);
        canvas.Line("M-1 .3A1 .5 0 0 0 1 .3", 0xFF5A2E06, hair, .6f, round: false);
        canvas.Oval(0, 0, 1, .5f, Metal.Gold.Rim);
        canvas.Oval(0, 0, .78f, .39f, Metal.Gold.Dish);
        canvas.Line("M-.78 0A.78 .39 0 0 1 .78 0A.78 .39 0 0 1 -.78 0Z", 0xFFA5600B, hair * .8f, .55f);
        canvas.Scale(1, .5f);
        using var points = Sketch.Rosette(0, 0, .18f, .6f, 8, .86f);
        canvas.Shape(points, Metal.Gold.Raised);
    }

    /// <summary>A stack that was put down by hand; (x, y) is the middle of the lowest coin's face.</summary>
    public static void DrawStack(SKCanvas canvas, float x, float y, float radius, int count)
    {
        var chance = new Chance((uint)(x * 31 + count * 7));
        for (var i = 0; i < count; i++)
            DrawLying(canvas, x + (chance.Next() - .5f) * radius * .16f, y - i * radius * Thickness, radius);
    }

    private static readonly Fill side = Fill.Across(
        (0, 0xFF9C560A), (.16f, 0xFFF7B52C), (.34f, 0xFFFFF6C4), (.55f, 0xFFF7B52C), (.8f, 0xFFD9860F), (1, 0xFF63330A));
}
