using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>What a shape is filled with: one colour or a gradient laid over the shape's own bounds (0 to 1 both ways), whatever its size.</summary>
public sealed class Fill
{
    private readonly SKColor[] colors;
    private readonly float[] positions;
    private readonly Kind kind;
    private readonly SKPoint from, to;
    private readonly float radius;
    private readonly SKRect? box;

    private enum Kind { Solid, Linear, Radial }

    private Fill(Kind kind, SKPoint from, SKPoint to, float radius, (float At, SKColor Color)[] stops)
    {
        this.kind = kind;
        this.from = from;
        this.to = to;
        this.radius = radius;
        colors = Array.ConvertAll(stops, s => s.Color);
        positions = Array.ConvertAll(stops, s => s.At);
    }

    private Fill(Fill like, SKRect box)
    {
        (kind, from, to, radius, colors, positions) = (like.kind, like.from, like.to, like.radius, like.colors, like.positions);
        this.box = box;
    }

    /// <summary>Downwards, through evenly spaced colours.</summary>
    public static Fill Down(params SKColor[] colors) => Down(Even(colors));
    public static Fill Down(params (float At, SKColor Color)[] stops) => new(Kind.Linear, new(0, 0), new(0, 1), 0, stops);
    public static Fill Across(params (float At, SKColor Color)[] stops) => new(Kind.Linear, new(0, 0), new(1, 0), 0, stops);
    public static Fill Slanted(params (float At, SKColor Color)[] stops) => new(Kind.Linear, new(0, 0), new(1, 1), 0, stops);

    /// <summary>From the middle (<paramref name="x"/>, <paramref name="y"/>) outwards; on a shape that is not square it becomes an ellipse.</summary>
    public static Fill Radial(float x, float y, float radius, params (float At, SKColor Color)[] stops) =>
        new(Kind.Radial, new(x, y), default, radius, stops);

    public static implicit operator Fill(SKColor color) => new(Kind.Solid, default, default, 0, [(0, color)]);

    /// <summary>A plain colour written as 0xAARRGGBB.</summary>
    public static implicit operator Fill(uint color) => (SKColor)color;

    /// <summary>The same gradient laid over one box in the canvas's own units, whatever shape it fills.</summary>
    public Fill Over(SKRect box) => new(this, box);

    /// <summary>A paint for a shape with these bounds. The caller disposes it.</summary>
    public SKPaint Paint(SKRect bounds, float alpha = 1)
    {
        bounds = box ?? bounds;
        var paint = new SKPaint { IsAntialias = true, IsDither = true };
        if (kind == Kind.Solid)
        {
            paint.Color = colors[0].Faded(alpha);
            return paint;
        }
        var place = SKMatrix.CreateScale(bounds.Width, bounds.Height).PostConcat(SKMatrix.CreateTranslation(bounds.Left, bounds.Top));
        paint.Shader = kind == Kind.Linear
            ? SKShader.CreateLinearGradient(from, to, colors, positions, SKShaderTileMode.Clamp, place)
            : SKShader.CreateRadialGradient(from, radius, colors, positions, SKShaderTileMode.Clamp, place);
        paint.Color = SKColors.Black.Faded(alpha);
        return paint;
    }

    private static (float, SKColor)[] Even(SKColor[] colors)
    {
        var stops = new (float, SKColor)[colors.Length];
        for (var i = 0; i < colors.Length; i++)
            stops[i] = (colors.Length == 1 ? 0 : i / (colors.Length - 1f), colors[i]);
        return stops;
    }
}
