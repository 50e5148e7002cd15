namespace Ruzizezare.Engine.Synthesis;

/// <summary>Where the voices of one sound come together, each at its time, strength and side.</summary>
public sealed class Mix
{
    private readonly float[] left, right;

    internal Mix(float seconds, int seed)
    {
        left = new float[(int)(seconds * Tone.Rate)];
        right = new float[left.Length];
        Chance = new Random(seed);
    }

    /// <summary>Small differences, the same ones every time the sound is made.</summary>
    public Random Chance { get; }

    /// <summary>A value that is a little different in every take.</summary>
    /// <param name="spread">How far the lowest and the highest are from each other, as a share of it.</param>
    public float About(float value, float spread) => value * (1 + spread * (Chance.NextSingle() - .5f));

    internal float[] Left => left;
    internal float[] Right => right;

    /// <param name="side">-1 is left, 1 is right.</param>
    public void Add(Tone tone, float at = 0, float volume = 1, float side = 0)
    {
        var start = (int)(at * Tone.Rate);
        var length = Math.Min((int)(tone.Seconds * Tone.Rate), left.Length - start);
        if (length <= 0)
            return;
        var samples = new float[length];
        tone.Play(samples, Chance);
        var (toRight, toLeft) = MathF.SinCos((side + 1) * MathF.PI / 4);
        for (var i = 0; i < length; i++)
        {
            left[start + i] += samples[i] * volume * toLeft;
            right[start + i] += samples[i] * volume * toRight;
        }
    }

    /// <summary>Plays what was added so far so many times in all, each time so many seconds after the last.</summary>
    public void Repeat(float seconds, int times)
    {
        var round = (int)(seconds * Tone.Rate);
        foreach (var side in new[] { left, right })
        {
            // The end of one round still rings in the next.
            var once = side.AsSpan(0, Math.Min(side.Length, 2 * round)).ToArray();
            for (var start = round; start < times * round; start += round)
                for (var i = 0; i < once.Length && start + i < side.Length; i++)
                    side[start + i] += once[i];
        }
    }

    /// <summary>Puts all that was added so far into a room.</summary>
    /// <param name="share">How much of the room is heard.</param>
    /// <param name="seconds">How long it echoes: .3 is a furnished room, 2 a hall.</param>
    public void Room(float share, float seconds) => new Room(seconds).Fill(left, right, share);
}
