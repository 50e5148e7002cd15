using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Engine;

/// <summary>Sounds that are switched and turned down together.</summary>
public sealed class SoundGroup
{
    public bool On { get; set; } = true;
    public float Volume { get; set; } = 1;

    internal float Loudness => On ? Volume : 0;
}

/// <summary>The handle of a sound that was started, or is about to.</summary>
public sealed class PlayingSound
{
    // The sound card is a little behind; its last samples must not be cut off.
    private const double Afterwards = .5;
    private double time;
    private float loudness = float.NaN;
    private ISoundVoice? voice;

    internal PlayingSound(string name, Patch? patch, int take, SoundGroup group, bool loops, double after, double startsAt)
    {
        StartsAt = startsAt;
        Name = name;
        Patch = patch!;
        Take = take;
        Group = group;
        Loops = loops;
        time = -after;
        IsPlaying = patch != null;
    }

    public string Name { get; }
    public SoundGroup Group { get; }
    public bool Loops { get; }

    /// <summary>Also while it is paused or waits for its time; false once it has ended or was stopped.</summary>
    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public float Volume { get; set; } = 1;

    /// <summary>What is heard of it, its group's switch and volume included.</summary>
    public float Loudness => Volume * Group.Loudness;

    /// <summary>How much of it has been heard, in seconds from the beginning of its present round.</summary>
    public double Place => Patch == null ? 0 : (StartsAt + Math.Max(0, time)) % Patch.Seconds;

    internal Patch Patch { get; }

    /// <summary>Which of the patch's takes is heard.</summary>
    internal int Take { get; }

    internal Lazy<Samples> Samples => Patch.Takes[Take];

    internal double StartsAt { get; }

    /// <summary>Whether the sound card may still have some of it.</summary>
    internal bool IsGone => !IsPlaying && (voice == null || time > Patch.Seconds + Afterwards);

    public void Pause() => Hold(true);

    public void Resume() => Hold(false);

    public void Stop()
    {
        IsPlaying = false;
        voice?.Stop();
        voice = null;
    }

    /// <summary>Changes the volume over time.</summary>
    public Tween FadeTo(float volume, float seconds) => Tween.Value(() => Volume, volume, seconds, now => Volume = now).For(this);

    internal void Step(ISoundOutput? output, float volume, double seconds)
    {
        if (IsPaused)
            return;
        time += seconds;
        if (time < 0)
            return;
        IsPlaying &= Loops || StartsAt + time < Patch.Seconds;
        if (voice == null && IsPlaying)
            voice = output?.Start(this);
        if (voice == null)
            return;
        if (loudness != volume * Loudness)
            voice.SetLoudness(loudness = volume * Loudness);
        voice.Feed();
    }

    private void Hold(bool held)
    {
        IsPaused = held;
        voice?.Hold(held);
    }
}
