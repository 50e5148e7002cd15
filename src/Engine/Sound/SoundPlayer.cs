using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Engine;

/// <summary>Plays sounds by their names. They keep real time, whatever the game's speed, and all that play at once are mixed.</summary>
public sealed class SoundPlayer(Stage stage)
{
    // What follows itself so soon is heard as one sound that grows ever louder.
    private const double Crowded = .075;
    private const float CrowdedVolume = .5f;

    private readonly List<PlayingSound> sounds = [];
    private readonly Dictionary<string, (PlayingSound Sound, double Due)> latest = [];
    private double now;

    public SoundGroup Effects { get; } = new();
    public SoundGroup Music { get; } = new();

    /// <summary>How loud everything together leaves the program. Above 1 where single sounds leave room for others.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>None until a window has brought one; sounds then run their time unheard.</summary>
    public ISoundOutput? Output { get; set; }

    public IEnumerable<PlayingSound> Playing => sounds.Where(sound => sound.IsPlaying);

    /// <summary>
    /// Starts a sound, at once or after some seconds. An unknown one is reported once and has ended before it began. The same one twice in
    /// a moment sounds once, and right after itself it is softer: ten coins are a stream, not a roar.
    /// </summary>
    /// <param name="group">The effects, unless another one is given.</param>
    /// <param name="startsAt">Leaves out so many seconds of it, as when it goes on where it was, see <see cref="PlayingSound.Place"/>.</param>
    public PlayingSound Play(string name, float volume = 1, bool loops = false, SoundGroup? group = null, double after = 0, double startsAt = 0)
    {
        var patch = stage.Catalog.Find<Patch>(name);
        var due = now + after;
        var isKnown = latest.TryGetValue(name, out var last);
        if (!loops && isKnown && last.Sound.IsPlaying)
        {
            if (due == last.Due)
                return last.Sound;
            if (Math.Abs(due - last.Due) < Crowded)
                volume *= CrowdedVolume;
        }
        var take = isKnown ? NextTake(patch!, last.Sound.Take) : 0;
        var sound = new PlayingSound(name, patch, take, group ?? Effects, loops, after, startsAt) { Volume = volume };
        if (patch != null)
        {
            sounds.Add(sound);
            latest[name] = (sound, due);
        }
        else
            stage.Log.Once(LogLevel.Warning, $"No sound is called \"{name}\".");
        return sound;
    }

    /// <summary>Any but the last one. It is not the game's own chance that decides, so a game is the same with and without sounds.</summary>
    private static int NextTake(Patch patch, int last) =>
        patch.Takes.Count > 1 ? (last + Random.Shared.Next(1, patch.Takes.Count)) % patch.Takes.Count : 0;

    internal void Step(double seconds)
    {
        now += seconds;
        for (var i = 0; i < sounds.Count; i++)
        {
            try
            {
                sounds[i].Step(Output, Volume, seconds);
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
        latest.Clear();
    }
}
