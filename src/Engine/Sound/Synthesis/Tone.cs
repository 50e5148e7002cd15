namespace Ruzizezare.Engine.Synthesis;

/// <summary>One voice in a sound: something struck, plucked, held or blown.</summary>
public abstract class Tone
{
    /// <summary>Samples a second. What sound cards use themselves, so nothing is converted.</summary>
    public const int Rate = 48000;

    /// <summary>Until nothing is heard of it any more.</summary>
    public abstract float Seconds { get; }

    /// <summary>Writes the voice from its beginning, at most about 1 loud.</summary>
    protected internal abstract void Play(Span<float> samples, Random chance);

    /// <summary>What is left of a level after one sample if it falls to a thousandth in this time.</summary>
    protected static float FallOver(float seconds) => MathF.Exp(-6.908f / (seconds * Rate));
}
