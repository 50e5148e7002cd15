/*
 * Adds a sound's name to the given list when it starts louder than zero, and serves as the voice
 * of each one.
 */
namespace Ruzizezare.Engine;

/// <summary>Hears what a player would have heard.</summary>
internal sealed class Listener(List<string> heard) : ISoundOutput, ISoundVoice
{
    public ISoundVoice Start(PlayingSound sound)
    {
        if (sound.Loudness > 0)
            heard.Add(sound.Name);
        return this;
    }

    public void Feed()
    {
    }

    public void SetLoudness(float loudness)
    {
    }

    public void Hold(bool held)
    {
    }

    public void Stop()
    {
    }
}
