namespace Ruzizezare.Engine.Synthesis;

/// <summary>A finished sound: samples for left and right in turn.</summary>
public sealed record Samples(short[] Values);

/// <summary>The recipe of a sound. It is played once, when the sound is first wanted; after that only its samples are.</summary>
/// <param name="level">How loud it is beside other sounds: 1 is a plain effect.</param>
/// <param name="loops">It has no end: what still rings at the end of a round is heard at the beginning of the next.</param>
public sealed class Patch(float seconds, Action<Mix> play, float level = 1, bool loops = false)
{
    private const float LongestRing = 4, FadeSeconds = .03f, HighestPeak = .85f;
    private const float PlainLoudness = .16f, LoudnessWindow = .06f, DeafBelow = 180;
    private readonly Lazy<Samples> samples = new(() => Render(seconds, play, level, loops));

    public float Seconds => seconds;
    public bool Loops => loops;

    /// <summary>Made on the thread that first asks.</summary>
    public Samples Samples => samples.Value;

    private static Samples Render(float seconds, Action<Mix> play, float level, bool loops)
    {
        var mix = new Mix(loops ? seconds + LongestRing : seconds, seed: (int)(seconds * 1000));
        play(mix);
        var length = (int)(seconds * Tone.Rate);
        foreach (var side in new[] { mix.Left, mix.Right })
            if (loops)
                JoinEnds(side, length);
            else
                FadeOut(side);
        var gain = Gain(mix, length, level);
        var values = new short[2 * length];
        for (var i = 0; i < length; i++)
        {
            values[2 * i] = (short)MathF.Round(mix.Left[i] * gain * short.MaxValue);
            values[2 * i + 1] = (short)MathF.Round(mix.Right[i] * gain * short.MaxValue);
        }
        return new Samples(values);
    }

    private static void JoinEnds(float[] side, int length)
    {
        for (var i = length; i < side.Length; i++)
            side[i - length] += side[i];
    }

    private static void FadeOut(float[] side)
    {
        var length = Math.Min(side.Length, (int)(FadeSeconds * Tone.Rate));
        for (var i = 1; i <= length; i++)
            side[^i] *= (i - 1f) / length;
    }

    /// <summary>Brings the loudest moment to the wanted loudness, as far as no sample goes beyond what can be played.</summary>
    private static float Gain(Mix mix, int length, float level)
    {
        var window = (int)(LoudnessWindow * Tone.Rate);
        var keep = MathF.Exp(-MathF.Tau * DeafBelow / Tone.Rate);
        float peak = 1e-6f, loudest = 1e-6f, energy = 0, lowLeft = 0, lowRight = 0;
        for (var i = 0; i < length; i++)
        {
            var (left, right) = (mix.Left[i], mix.Right[i]);
            peak = Math.Max(peak, Math.Max(MathF.Abs(left), MathF.Abs(right)));
            // Ears hardly count what is very low.
            lowLeft = left + keep * (lowLeft - left);
            lowRight = right + keep * (lowRight - right);
            energy += ((left - lowLeft) * (left - lowLeft) + (right - lowRight) * (right - lowRight)) / 2;
            if (i % window < window - 1)
                continue;
            loudest = Math.Max(loudest, MathF.Sqrt(energy / window));
            energy = 0;
        }
        loudest = Math.Max(loudest, MathF.Sqrt(energy / window));
        return Math.Min(level * PlainLoudness / loudest, HighestPeak / peak);
    }
}

public static class Sounds
{
    public static void Sound(this Catalog catalog, string name, Patch patch) => catalog.Add(name, patch);

    /// <summary>Adds a sound that plays once.</summary>
    public static void Sound(this Catalog catalog, string name, float seconds, Action<Mix> play, float level = 1) =>
        catalog.Sound(name, new Patch(seconds, play, level));
}
