using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A die in the round: three faces seen from above one corner.</summary>
public static class SolidDie
{
    // The three edges that meet in the middle, for an edge length of 1.
    private static readonly SKPoint rightwards = new(.8660254f, -.5f), leftwards = new(-.8660254f, -.5f), downwards = new(0, 1);

    private static readonly SKRect face = SKRect.Create(.018f, .018f, .964f, .964f);
    private const float Corner = .13f;

    /// <summary>White where the turbulence is weak.</summary>
    private static readonly SKColorFilter veins = SKColorFilter.CreateColorMatrix(
    [
        0, 0, 0, 0, 1,
        0, 0, 0, 0, 1,
        0, 0, 0, 0, 1,
        -5, 0, 0, 0, .95f,
    ]);

    /// <summary>
    /// The die covers a hexagon round (x, y): <paramref name="edge"/> up and down, .87 of it to the sides. The shadow falls a little further.
    /// </summary>
    public static void Draw(
        SKCanvas canvas, float x, float y, float edge, DieMaterial material, int top = 5, int left = 3, int right = 6, bool shadow = true)
    {
        using var _ = canvas.At(x, y, edge);
        if (shadow)
            canvas.Shape("M0 .02L1.0046 .6L0 1.18L-1.0046 .6Z", 0xFF050208, .55f, blur: (edge > 56 ? 8 : edge > 30 ? 4 : 2) / edge);
        DrawBody(canvas, material);
        // Two dice in one picture must not show the same veins.
        var seed = MathF.Round(x + y);
        DrawFace(canvas, leftwards, downwards, material, Fill.Down(material.Left.Lit, material.Left.Dim), left, seed);
        DrawFace(canvas, rightwards, downwards, material, Fill.Down(material.Right.Lit, material.Right.Dim), right, seed);
        DrawFace(canvas, rightwards, leftwards, material, Fill.Slanted((0, material.Top.Dim), (1, material.Top.Lit)), top, seed);
        canvas.Line("M-.7448 -.43L-.0866 -.05Q0 .015 .0866 -.05L.7448 -.43", material.Light, .03f, .75f);
        canvas.Line("M0 .1V.86", material.Light, .028f, .3f);
    }

    /// <summary>120 × 96: two dice of one kind, as a set is shown.</summary>
    public static void DrawPair(SKCanvas canvas, DieMaterial material)
    {
        Draw(canvas, 42, 40, 29, material);
        Draw(canvas, 82, 54, 29, material, 6, 2, 4);
    }

    /// <summary>What shows between the faces: the rounded edges and corners.</summary>
    private static void DrawBody(SKCanvas canvas, DieMaterial material)
    {
        // A smaller hexagon with a thick round line: together they have the right size and soft corners.
        using var hexagon = Sketch.Path("M0 -.885L.7664 -.4425V.4425L0 .885L-.7664 .4425V-.4425Z");
        var tones = Fill.Down((0, material.Top.Dim), (.3f, material.Top.Dim), (.36f, material.Left.Lit), (1, material.Right.Dim));
        canvas.Shape(hexagon, tones);
        canvas.Line(hexagon, tones, .2f);
    }

    /// <summary>A unit square laid along two edges of the die.</summary>
    private static void DrawFace(SKCanvas canvas, SKPoint across, SKPoint down, DieMaterial material, Fill fill, int value, float seed)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        var slant = new SKMatrix(across.X, down.X, 0, across.Y, down.Y, 0, 0, 0, 1);
        canvas.Concat(slant);
        canvas.Box(face, Corner, fill);
        if (material.Texture == DieTexture.Marble)
            DrawVeins(canvas, slant, seed);
        if (material.Texture == DieTexture.Wood)
            DrawGrain(canvas);
        foreach (var (column, row) in Pips.On(value))
        {
            var (x, y) = (.5f + column * .25f, .5f + row * .25f);
            canvas.Disc(x, y, .1f, material.Pip);
            canvas.Disc(x, y + .014f, .088f, SKColors.Black, .12f);
            canvas.Disc(x, y, .088f, material.Pip);
        }
    }

    /// <summary>Veins run on from face to face, as in a block of stone, so they are drawn without the face's slant.</summary>
    private static void DrawVeins(SKCanvas canvas, SKMatrix slant, float seed)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        using var shape = new SKRoundRect(face, Corner);
        canvas.ClipRoundRect(shape, antialias: true);
        canvas.Concat(slant.Invert());
        using var turbulence = SKShader.CreatePerlinNoiseTurbulence(1.5f, 2, 4, seed);
        using var paint = new SKPaint { Shader = turbulence, ColorFilter = veins };
        using var faint = new SKPaint { Color = SKColors.Black.Faded(.45f) };
        canvas.SaveLayer(faint);
        canvas.DrawPaint(paint);
        canvas.Restore();
    }

    private static void DrawGrain(SKCanvas canvas)
    {
        canvas.Line("M.05 .12Q.35 .07 .95 .1M.05 .41Q.35 .36 .95 .44M.05 .74Q.35 .69 .95 .72", 0xFF2A1206, .014f, .15f, round: false);
        canvas.Line("M.05 .2Q.35 .2 .95 .23M.05 .52Q.35 .52 .95 .5M.05 .83Q.35 .83 .95 .86", 0xFF2A1206, .014f, .25f, round: false);
        canvas.Line("M.05 .33Q.35 .38 .95 .31M.05 .6Q.35 .65 .95 .63M.05 .9Q.35 .95 .95 .88", 0xFF2A1206, .014f, .35f, round: false);
    }
}
