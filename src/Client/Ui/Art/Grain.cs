using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// The grain of a material: fractal noise in one colour. Its frequencies are per design unit, so it looks the same at every size;
/// <paramref name="Gain"/> and <paramref name="Cut"/> turn the noise's red channel into alpha: gain × (red − cut).
/// </summary>
public sealed record Grain(float Fx, float Fy, int Octaves, float Seed, SKColor Color, float Gain, float Cut)
{
    /// <summary>Steps within the finest wave; straight lines between them cannot be told from the curve.</summary>
    private const float StepsPerWave = 6;
    private const int TileSize = 256;

    /// <summary>
    /// A paint that lays the grain over whatever it fills within <paramref name="area"/>. Noise is dear and wood is long: along its
    /// fibres it is computed coarsely and stretched.
    /// </summary>
    public SKPaint Paint(SKCanvas canvas, SKRect area, float alpha)
    {
        var finest = (1 << (Octaves - 1)) * StepsPerWave;
        var matrix = canvas.TotalMatrix;
        var across = Math.Min(Math.Abs(matrix.ScaleX), Fx * finest);
        var down = Math.Min(Math.Abs(matrix.ScaleY), Fy * finest);
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(Fx, Fy, Octaves, Seed);
        return Paint(noise, area, across, down, SKShaderTileMode.Clamp, SKFilterMode.Linear, alpha);
    }

    /// <summary>
    /// A paint for any area, of a tile that repeats without a seam: for cloth and dust, too fine for the eye to find a spot twice.
    /// </summary>
    public SKPaint PaintTiles(SKCanvas canvas, float alpha)
    {
        // Whole pixels, or the tile's edge would show as a line.
        var density = MathF.Ceiling(TileSize * Math.Abs(canvas.TotalMatrix.ScaleX)) / TileSize;
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(Fx, Fy, Octaves, Seed, new SKSizeI(TileSize, TileSize));
        return Paint(noise, SKRect.Create(TileSize, TileSize), density, density, SKShaderTileMode.Repeat, SKFilterMode.Nearest, alpha);
    }

    /// <summary>Renders the noise over an area with so many samples a unit, and lays that picture back in its place.</summary>
    private SKPaint Paint(SKShader noise, SKRect area, float across, float down, SKShaderTileMode beyond, SKFilterMode between, float alpha)
    {
        var size = new SKSizeI((int)MathF.Ceiling(area.Width * across), (int)MathF.Ceiling(area.Height * down));
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Scale(across, down);
        surface.Canvas.Translate(-area.Left, -area.Top);
        using var tint = SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, Color.Red / 255f,
            0, 0, 0, 0, Color.Green / 255f,
            0, 0, 0, 0, Color.Blue / 255f,
            Gain, 0, 0, 0, -Gain * Cut,
        ]);
        using var fill = new SKPaint { Shader = noise, ColorFilter = tint };
        surface.Canvas.DrawPaint(fill);
        using var image = surface.Snapshot();
        var place = SKMatrix.CreateScale(1 / across, 1 / down).PostConcat(SKMatrix.CreateTranslation(area.Left, area.Top));
        return new SKPaint
        {
            IsAntialias = true,
            Shader = image.ToShader(beyond, beyond, new SKSamplingOptions(between), place),
            Color = SKColors.Black.Faded(alpha),
        };
    }
}
