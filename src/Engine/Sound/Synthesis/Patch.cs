namespace Ruzizezare.Engine.Synthesis;

/// <summary>A finished sound: samples for left and right in turn.</summary>
public sealed record Samples(short[] Values);

/// <summary>The recipe of a sound. It is played once, when the sound is first wanted; after that only its samples are.</summary>
public sealed class Patch
{
    // Seeds that follow each other begin almost alike. From so far apart the first differences of five takes are spread evenly.
    private const int TakesOfWhatVaries = 5, SeedsApart = 745;
    private const float LongestRing = 4, FadeSeconds = .03f, Unheard = .0005f;

    // A short hit has one peak far above the rest of it. Rounded off, it lets all of the sound be louder, and the difference is not heard.
    private const float HighestPeak = .85f, RoundsFrom = .5f, Excess = 1.6f;
    private const float PlainLoudness = .16f, LoudnessWindow = .06f, DeafBelow = 180;

    /// <param name="level">How loud it is beside other sounds: 1 is a plain effect.</param>
    /// <param name="loops">It has no end: what still rings at the end of a round is heard at the beginning of the next.</param>
    /// <param name="varies">No two touches of wood or metal are alike: there are some takes of it. Not for what has a pitch in the music, nor for
    /// what is long.</param>
    public Patch(float seconds, Action<Mix> play, float level = 1, bool loops = false, bool varies = false)
    {
        (Seconds, Loops) = (seconds, loops);
        Takes = [.. Enumerable.Range(0, varies ? TakesOfWhatVaries : 1).Select(take => new Lazy<Samples>(() => Render(play, level, take)))];
    }

    public float Seconds { get; }
    public bool Loops { get; }

    /// <summary>Each is made on the thread that first asks.</summary>
    public IReadOnlyList<Lazy<Samples>> Takes { get; }

    /// <summary>Where its small differences come from.</summary>
    internal int Seed { get; set; }

    private Samples Render(Action<Mix> play, float level, int take)
    {
        var mix = new Mix(Loops ? Seconds + LongestRing : Seconds, Seed + take * SeedsApart);
        play(mix);
        var length = (int)(Seconds * Tone.Rate);
        if (Loops)
        {
            JoinEnds(mix.Left, length);
            JoinEnds(mix.Right, length);
        }
        var gain = Gain(mix, length, level);
        if (!Loops)
        {
            length = FindEnd(mix, Unheard / gain);
            FadeOut(mix.Left.AsSpan(0, length));
            FadeOut(mix.Right.AsSpan(0, length));
        }
        var values = new short[2 * length];
        for (var i = 0; i < length; i++)
        {
            values[2 * i] = ToSample(mix.Left[i] * gain);
            values[2 * i + 1] = ToSample(mix.Right[i] * gain);
        }
        return new Samples(values);
    }

    private static short ToSample(float value)
    {
        const float room = HighestPeak - RoundsFrom;
        var size = MathF.Abs(value);
        if (size > RoundsFrom)
            size = RoundsFrom + room * MathF.Tanh((size - RoundsFrom) / room);
        return (short)MathF.Round(MathF.CopySign(size, value) * short.MaxValue);
    }

    private static void JoinEnds(float[] side, int length)
    {
        for (var i = length; i < side.Length; i++)
            side[i - length] += side[i];
    }

    /// <summary>Silence after the end needs no memory.</summary>
    private static int FindEnd(Mix mix, float unheard)
    {
        var last = mix.Left.Length - 1;
        while (last > 0 && MathF.Abs(mix.Left[last]) < unheard && MathF.Abs(mix.Right[last]) < unheard)
            last--;
        return Math.Min(mix.Left.Length, last + (int)(FadeSeconds * Tone.Rate));
    }

    private static void FadeOut(Span<float> side)
    {
        var length = Math.Min(side.Length, (int)(FadeSeconds * Tone.Rate));
        for (var i = 1; i <= length; i++)
            side[^i] *= (i - 1f) / length;
    }

    /// <summary>Brings the loudest moment to the wanted loudness, as far as the highest peak allows.</summary>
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
        return Math.Min(level * PlainLoudness / loudest, Excess * HighestPeak / peak);
    }
}

public static class Sounds
{
    public static void Sound(this Catalog catalog, string name, Patch patch)
    {
        patch.Seed = name.Aggregate(0, static (seed, letter) => unchecked(seed * 31 + letter));
        catalog.Add(name, patch);
    }

    /// <summary>Adds a sound that plays once.</summary>
    public static void Sound(this Catalog catalog, string name, float seconds, Action<Mix> play, float level = 1, bool varies = false) =>
        catalog.Sound(name, new Patch(seconds, play, level, varies: varies));
}
