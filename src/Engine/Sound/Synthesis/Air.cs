namespace Ruzizezare.Engine.Synthesis;

/// <summary>Moving air: a swoosh, a breath, a shaken pod. Noise round a pitch that glides from one height to another.</summary>
/// <param name="top">Share of the time after which it is loudest.</param>
/// <param name="width">How far the noise spreads round its pitch: .2 whistles, 2 rushes.</param>
public sealed class Air(float seconds, float from, float to, float top = .5f, float width = 1) : Tone
{
    public override float Seconds => seconds;

    protected internal override void Play(Span<float> samples, Random chance)
    {
        var (low, band) = (0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            var share = Math.Min(1, (float)i / Rate / seconds);
            var bend = 2 * MathF.Sin(MathF.PI * from * MathF.Pow(to / from, share) / (2 * Rate));
            // Twice a sample, which keeps the filter steady up to high pitches.
            var noise = chance.NextSingle() * 2 - 1;
            for (var half = 0; half < 2; half++)
            {
                low += bend * band;
                band += bend * (noise - low - width * band);
            }
            samples[i] += band * width * Level(share);
        }
    }

    private float Level(float share)
    {
        var level = share < top ? share / top : (1 - share) / (1 - top);
        return level * level;
    }
}
