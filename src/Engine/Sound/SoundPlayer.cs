using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Engine;

/// <summary>Plays sounds by their names. They keep real time, whatever the game's speed, and all that play at once are mixed.</summary>
public sealed class SoundPlayer(Stage stage)
{
    private readonly List<PlayingSound> sounds = [];

    public SoundGroup Effects { get; } = new();
    public SoundGroup Music { get; } = new();

    /// <summary>None until a window has brought one; sounds then run their time unheard.</summary>
    public ISoundOutput? Output { get; set; }

    public IEnumerable<PlayingSound> Playing => sounds.Where(sound => sound.IsPlaying);

    /// <summary>Starts a sound, at once or after some seconds. One that nobody knows is reported once and has ended before it began.</summary>
    /// <param name="group">The effects, unless another one is given.</param>
    public PlayingSound Play(string name, float volume = 1, bool loops = false, SoundGroup? group = null, double after = 0)
    {
        var patch = stage.Catalog.Find<Patch>(name);
        var sound = new PlayingSound(name, patch, group ?? Effects, loops, after) { Volume = volume };
        if (patch != null)
            sounds.Add(sound);
        else
            stage.Log.Once(LogLevel.Warning, $"No sound is called \"{name}\".");
        return sound;
    }

    internal void Step(double seconds)
    {
        for (var i = 0; i < sounds.Count; i++)
        {
            try
            {
                sounds[i].Step(Output, seconds);
            }
            catch (Exception error)
            {
                stage.Log.Write(LogLevel.Error, $"The sound \"{sounds[i].Name}\" cannot be played: {error.Message}", error);
                sounds[i].Stop();
            }
            if (!sounds[i].IsGone)
                continue;
            sounds[i].Stop();
            sounds.RemoveAt(i--);
        }
    }

    internal void StopAll()
    {
        foreach (var sound in sounds)
            sound.Stop();
        sounds.Clear();
    }
}
