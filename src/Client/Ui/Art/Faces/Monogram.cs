using System.Globalization;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Faces;

/// <summary>Stands in for a player without a picture: the first letter of the name on a tinted rosette.</summary>
public static class Monogram
{
    private static readonly (SKColor Middle, SKColor Edge)[] tints =
    [
        (0xFF5F7FDB, 0xFF22356B), (0xFFC88BFF, 0xFF5A249F), (0xFF5FDDA2, 0xFF0E5F41),
        (0xFFFF9A8B, 0xFF8E1E1F), (0xFFFACB63, 0xFF8A5411), (0xFF6FCBF7, 0xFF11456F),
    ];

    /// <summary>120 × 120. A name has the same tint everywhere and always.</summary>
    /// <param name="typeface">A bold one that has the letter.</param>
    public static void Draw(SKCanvas canvas, string name, SKTypeface typeface)
    {
        DrawGround(canvas, tints[Sum(name) % tints.Length]);
        using var font = new SKFont(typeface, 62);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.Black.Faded(.3f) };
        var letter = FirstLetter(name);
        canvas.DrawText(letter, 60, 82, SKTextAlign.Center, font, ink);
        ink.Color = Palette.Ivory50;
        canvas.DrawText(letter, 60, 79.5f, SKTextAlign.Center, font, ink);
    }

    private static void DrawGround(SKCanvas canvas, (SKColor Middle, SKColor Edge) tint)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(new(0, 0, 120, 120));
        canvas.Box(0, 0, 120, 120, 0, Fill.Radial(.5f, .35f, .75f, (0, tint.Middle), (1, tint.Edge)));
        using var rays = Sketch.Rosette(60, 60, 40, 84, 16, .6f);
        canvas.Shape(rays, SKColors.White, .14f);
    }

    /// <summary>What a reader takes for one letter, even if it is made of several characters.</summary>
    private static string FirstLetter(string name) => StringInfo.GetNextTextElement(name.TrimStart()).ToUpperInvariant();

    private static int Sum(string name)
    {
        var sum = 0;
        foreach (var letter in name)
            sum += letter;
        return sum;
    }
}
