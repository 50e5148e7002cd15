namespace Ruzizezare.Engine.Synthesis;

/// <summary>A soft, steady tone that swells and fades: strings far away, the air of a room.</summary>
/// <param name="warmth">Strength of each overtone against the one below it.</param>
public sealed class Held(float pitch, float seconds, float swell = .8f, float fade = 1.2f, float warmth = .4f) : Tone
{
    private const int Overtones = 6;

    // Two players are never quite in tune with each other, and that is what makes it live.
    private const float Apart = 1.0022f;

    public override float Seconds => seconds + fade;

    protected internal override void Play(Span<float> samples, Random chance)
    {
        for (var i = 1; i <= Overtones; i++)
        {
            var level = MathF.Pow(warmth, i - 1) * .5f * (1 - warmth);
            Hum(samples, pitch * i, level, chance.NextSingle());
            Hum(samples, pitch * i * Apart, level, chance.NextSingle());
        }
        Shape(samples);
    }

    private static void Hum(Span<float> samples, float pitch, float level, float phase)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * pitch / Rate);
        var (y, x) = MathF.SinCos(MathF.Tau * phase);
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] += level * y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    private void Shape(Span<float> samples)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (float)i / Rate;
            var level = Math.Clamp(Math.Min(time / swell, (Seconds - time) / fade), 0, 1);
            samples[i] *= level * level * (3 - 2 * level);
        }
    }
}
