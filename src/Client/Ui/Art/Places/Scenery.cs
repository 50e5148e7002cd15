using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Places;

/// <summary>What stands about in several places: lights in the dark, trees and oriental roofs.</summary>
internal static class Scenery
{
    /// <summary>Every place is painted on a sheet of this size.</summary>
    public static readonly SKRect Sheet = new(0, 0, 400, 340);

    public static void Glow(this SKCanvas canvas, float x, float y, float radius, SKColor color, float alpha) =>
        canvas.Disc(x, y, radius, Fill.Radial(.5f, .5f, .5f, (0, color.Faded(alpha)), (.25f, color.Faded(alpha / 2)), (1, color.Faded(0))));

    /// <summary>Stars over the upper part of the sheet, fainter towards the horizon.</summary>
    public static void Stars(this SKCanvas canvas, uint seed, int count, float height, float brightest = 1.5f)
    {
        var chance = new Chance(seed);
        for (var i = 0; i < count; i++)
        {
            var y = chance.Next() * height;
            var x = chance.Next() * Sheet.Width;
            var radius = .4f + chance.Next() * chance.Next() * brightest;
            canvas.Disc(x, y, radius, SKColors.White, (.35f + chance.Next() * .65f) * (1 - y / height * .7f));
        }
    }

    public static void Moon(this SKCanvas canvas, float x, float y, float radius)
    {
        const uint light = 0xFFFFF3D6, crater = 0xFFC9A97A;
        canvas.Glow(x, y, radius * 4.2f, light, .42f);
        using var _ = canvas.At(x, y, radius);
        canvas.Disc(0, 0, 1, light);
        canvas.Disc(-.3f, .15f, .22f, crater, .28f);
        canvas.Disc(.35f, -.3f, .14f, crater, .25f);
        canvas.Disc(.2f, .45f, .16f, crater, .22f);
    }

    /// <summary>A horizontal stroke, as of light on water.</summary>
    public static void Streak(this SKCanvas canvas, float x, float y, float length, SKColor color, float width, float alpha) =>
        canvas.Rule(x, y, x + length, y, color, width, alpha, round: true);

    public static void Windows(this SKCanvas canvas, SKColor color, float width, float height, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
            canvas.Box(x, y, width, height, width / 2.4f, color);
    }

    /// <summary>A cypress whose foot stands at (x, y).</summary>
    public static void Cypress(this SKCanvas canvas, float x, float y, float height, SKColor color, float slimness = .17f)
    {
        using var _ = canvas.At(x, y, height);
        canvas.Scale(slimness, 1);
        canvas.Shape("M0 -1C1 -.62 1.15 -.2 .55 0H-.55C-1.15 -.2 -1 -.62 0 -1Z", color);
    }

    /// <summary>An onion dome with its point; (x, y) is the middle of its foot.</summary>
    public static void Dome(this SKCanvas canvas, float x, float y, float width, float height, Fill fill)
    {
        using var _ = canvas.At(x, y);
        canvas.Save();
        canvas.Scale(width, height);
        canvas.Shape("M-.5 0C-.62 -.55 -.2 -.75 0 -1C.2 -.75 .62 -.55 .5 0Z", fill);
        canvas.Restore();
        canvas.Rule(0, -height, 0, -height * 1.24f, 0xFFFFD27A, 1.8f, round: true);
    }

    /// <summary>A pointed arch; (x, y) is the middle of its foot.</summary>
    public static SKPath Arch(float x, float y, float width, float height)
    {
        using var arch = Sketch.Path("M-.5 0V-.5C-.5 -.8 -.16 -.88 0 -1C.16 -.88 .5 -.8 .5 -.5V0Z");
        var place = new SKMatrix(width, 0, x, 0, height, y, 0, 0, 1);
        var placed = new SKPath();
        arch.Transform(in place, placed);
        return placed;
    }

    public static void Door(this SKCanvas canvas, float x, float y, float width, float height, SKColor color)
    {
        using var door = Arch(x, y, width, height);
        canvas.Shape(door, color);
    }
}
