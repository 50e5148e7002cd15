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

    /// <summary>
    /// A paint that lays the grain over whatever it fills within <paramref name="area"/>. Noise is dear and wood is long: along its
    /// fibres it is computed coarsely and stretched.
    /// </summary>
    public SKPaint Paint(SKCanvas canvas, SKRect area, float alpha)
    {
        float across = Density(Fx, canvas.TotalMatrix.ScaleX), down = Density(Fy, canvas.TotalMatrix.ScaleY);
        var size = new SKImageInfo((int)MathF.Ceiling(area.Width * across), (int)MathF.Ceiling(area.Height * down));
        using var surface = SKSurface.Create(size);
        surface.Canvas.Scale(across, down);
        surface.Canvas.Translate(-area.Left, -area.Top);
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(Fx, Fy, Octaves, Seed);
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
            Shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), place),
            Color = SKColors.Black.Faded(alpha),
        };
    }

    /// <summary>Samples per design unit along one axis: never more than the canvas has pixels.</summary>
    private float Density(float frequency, float pixels) => Math.Min(Math.Abs(pixels), frequency * (1 << (Octaves - 1)) * StepsPerWave);
}
