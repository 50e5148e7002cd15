using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>How wide a font's letters are cut. Narrower cuts give longer languages room without smaller letters.</summary>
public enum FontCut { Normal, SemiCondensed, Condensed }

/// <summary>A line round the letters, half of it under their fill.</summary>
public sealed record TextOutline(SKColor Color, float Width);

/// <summary>A copy of the letters below them. Without blur it is a hard edge.</summary>
public sealed record TextShadow(SKColor Color, float Down, float Blur = 0, float Across = 0)
{
    internal float Reach => Math.Max(Math.Abs(Down), Math.Abs(Across)) + 3 * Blur;
}

/// <summary>Colours from the top of a line of text to its foot, in place of one colour.</summary>
public sealed class TextGradient(params (float At, SKColor Color)[] stops)
{
    private readonly SKColor[] colors = Array.ConvertAll(stops, stop => stop.Color);
    private readonly float[] places = Array.ConvertAll(stops, stop => stop.At);

    internal SKShader Over(float top, float bottom) =>
        SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom), colors, places, SKShaderTileMode.Clamp);

    /// <param name="top">How far the top of the line is from the middle.</param>
    internal SKShader Round(SKPoint middle, float top, float height) => SKShader.CreateRadialGradient(
        middle, top, [.. colors.Reverse()], [.. places.Reverse().Select(place => 1 - place * height / top)], SKShaderTileMode.Clamp);
}

/// <summary>How a text looks. Styles are shared; a variation is <c>style with { Size = 18 }</c>.</summary>
public sealed record TextStyle
{
    /// <summary>A family that the program brings along, or a name that the catalog leads to one.</summary>
    public string Font { get; init; } = Fonts.Standard;
    public int Weight { get; init; } = 600;
    public FontCut Cut { get; init; }
    public bool Italic { get; init; }
    public float Size { get; init; } = 20;

    /// <summary>From one line to the next, in units; 0 leaves it to the font.</summary>
    public float LineHeight { get; init; }

    /// <summary>Extra space between letters. Joined scripts take none.</summary>
    public float Spacing { get; init; }
    public SKColor Color { get; init; } = SKColors.White;
    public TextGradient? Gradient { get; init; }
    public TextOutline? Outline { get; init; }
    public TextShadow? HardShadow { get; init; }
    public TextShadow? SoftShadow { get; init; }

    internal float Bleed => Math.Max((Outline?.Width ?? 0) / 2, Math.Max(HardShadow?.Reach ?? 0, SoftShadow?.Reach ?? 0)) + Size / 4;
}
