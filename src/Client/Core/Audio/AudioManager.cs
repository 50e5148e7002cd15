namespace Ruzizezare.Client.Core;

/// <summary>Effects and music by name, with the player's two switches.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    // Together they are as loud as what else people listen to: -24 LUFS.
    private const float WholeVolume = 1.8f;
    private const float EffectVolume = .5f, ResumeSeconds = .6f, EndSeconds = .4f;
    private readonly PlayingSound?[] entryEffects = new PlayingSound?[2];
    private PlayingSound? loopedEffect, music;
    private Tween? musicFade;

    // Where each piece was left: a player who comes back from a game hears how it goes on.
    private readonly Dictionary<string, double> musicPlaces = [];

    // What plays, or would if music were on.
    private (string Name, float Volume)? wantedMusic;

    private SoundGroup Effects => Stage.Sound.Effects;
    private SoundGroup Music => Stage.Sound.Music;

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Sound.Volume = WholeVolume;
        Effects.On = GamePrefs.GetBool(Prefs.Sound, true);
        Music.On = GamePrefs.GetBool(Prefs.Music, true);
    }

    public void SoundToggle(bool on) => Effects.On = on;

    /// <summary>Music goes on where it was, or begins with what the present scene asked for meanwhile.</summary>
    public void MusicToggle(bool on)
    {
        Music.On = on;
        if (!on)
        {
            foreach (var ending in Stage.Sound.Playing.Where(sound => sound.Group == Music && sound != music).ToArray())
                ending.Stop();
            music?.Pause();
        }
        else if (music is { IsPlaying: true })
            music.Resume();
        else if (wantedMusic is var (name, volume))
            PlayMusic(name, volume);
    }

    public void PlayClickEffect() => PlayEffect(AudioClipNames.click);

    public void PlayEffect(string clipName, float vol = 1) => StartEffect(clipName, vol, loops: false);

    /// <summary>Ends every effect that is still heard, loops excepted.</summary>
    public void StopEffect()
    {
        foreach (var sound in Stage.Sound.Playing.Where(sound => sound.Group == Effects && !sound.Loops).ToArray())
            sound.Stop();
    }

    /// <summary>One effect at a time can go on and on. It counts as background, so it needs both switches.</summary>
    public void PlayEffectInLoop(string clipName, float vol = 1)
    {
        if (Music.On && loopedEffect is { IsPlaying: true } && loopedEffect.Name == clipName)
        {
            loopedEffect.Volume = OrFull(vol) * EffectVolume;
            return;
        }
        StopEffectInLoop();
        if (Music.On)
            loopedEffect = StartEffect(clipName, vol, loops: true);
    }

    public void StopEffectInLoop() => loopedEffect?.Stop();

    /// <summary>Each of the two players at a table has an entrance of his own, in which one sound follows another. What has an end comes to it.</summary>
    public void PlayEntryEffectAudioClip(int clipSource, string name, float vol = 1, bool loop = false)
    {
        StopEntryEffectInLoop(clipSource);
        entryEffects[EntryOf(clipSource)] = StartEffect(name, vol, loop);
    }

    public void StopEntryEffectInLoop(int clipSource)
    {
        if (entryEffects[EntryOf(clipSource)] is { Loops: true } endless)
            endless.Stop();
    }

    public void PlayMusic(string clipName, float vol = 1, bool fadeIn = false, float delay = 0) => StartMusic(clipName, vol, fadeIn ? 1 : 0, delay);

    /// <summary>Brings the music that plays to another volume, or another piece in its place.</summary>
    public void TransitionAudio(string clipName, float vol, float dur)
    {
        if (music is not { IsPlaying: true, IsPaused: false } || music.Name != clipName)
        {
            StartMusic(clipName, vol, dur, 0);
            return;
        }
        wantedMusic = (clipName, vol);
        FadeMusic(vol, dur);
    }

    public void StopMusic(float vol = 1, bool fadeOut = false, float fadeOutDuration = 1)
    {
        wantedMusic = null;
        KeepPlace();
        if (!fadeOut || music is not { IsPlaying: true, IsPaused: false } fading)
        {
            EndMusic();
            return;
        }
        fading.Volume = Math.Min(fading.Volume, vol);
        FadeMusic(0, fadeOutDuration).OnDone(fading.Stop);
    }

    public void PlayLobbyBGM() => PlayBackground(AudioClipNames.lobbyBGM);

    public void PlayGameSceneBGM() => PlayBackground(AudioClipNames.gameBGM);

    private void PlayBackground(string clipName)
    {
        if (SignedInPlayer.I is { HasBackgroundMusic: true })
            PlayMusic(clipName);
        else
            StopMusic(fadeOut: true); // that of the page which the player leaves
    }

    private static int EntryOf(int clipSource) => clipSource == 1 ? 0 : 1;

    private PlayingSound? StartEffect(string name, float volume, bool loops) =>
        Effects.On ? Stage.Sound.Play(name, OrFull(volume) * EffectVolume, loops) : null;

    private void StartMusic(string name, float volume, float fadeSeconds, float delay)
    {
        EndMusic();
        volume = OrFull(volume);
        wantedMusic = (name, volume);
        if (!Music.On)
            return;
        var place = musicPlaces.GetValueOrDefault(name);
        if (place > 0)
            fadeSeconds = Math.Max(fadeSeconds, ResumeSeconds);
        music = Stage.Sound.Play(name, fadeSeconds > 0 ? 0 : volume, loops: true, Music, delay, place);
        if (fadeSeconds > 0)
            FadeMusic(volume, fadeSeconds);
    }

    /// <summary>Music that breaks off sounds like a fault, so what is heard of it fades.</summary>
    private void EndMusic()
    {
        KeepPlace();
        musicFade?.Kill();
        if (music is { IsPlaying: true, IsPaused: false } ending)
            ending.FadeTo(0, EndSeconds).InRealTime().OnDone(ending.Stop);
        else
            music?.Stop();
        music = null;
    }

    private void KeepPlace()
    {
        if (music is { IsPlaying: true })
            musicPlaces[music.Name] = music.Place;
    }

    private Tween FadeMusic(float volume, float seconds)
    {
        musicFade?.Kill();
        return musicFade = music!.FadeTo(volume, seconds).InRealTime();
    }

    // Callers that say nothing about the volume say 0.
    private static float OrFull(float volume) => volume == 0 ? 1 : volume;
}
