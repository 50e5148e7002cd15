/*
 * Drives AudioManager on a StageDriver and checks which sounds are audible, how loud they are and
 * where they stand. xUnit makes a new instance for each test, so none inherits sounds from
 * another. A test calls the manager, lets time pass with Run or Frame, and compares the result.
 * Heard covers what a player would notice, while Stage.Sound.Playing also holds paused and mute
 * sounds, so an empty Playing means that a sound is really gone.
 */
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Tests.Core;

public sealed class AudioTests : IDisposable
{
    /// <summary>
    /// Initializers run from top to bottom, so the stage exists before AudioManager.I is read for
    /// the next field.
    /// </summary>
    private readonly StageDriver driver = new(Catalog.From(typeof(AudioManager).Assembly));
    private readonly AudioManager audio = AudioManager.I;

    public void Dispose() => driver.Dispose();

    /// <summary>
    /// Queried anew on each read, so it shows the moment of the assertion.
    /// </summary>
    private IEnumerable<(string Name, float Loudness)> Heard =>
        driver.Stage.Sound.Playing.Where(sound => !sound.IsPaused && sound.Loudness > 0).Select(sound => (sound.Name, sound.Loudness));

    [Fact]
    public void EffectsFollowTheirSwitchAndVolume()
    {
        audio.PlayClickEffect();
        audio.PlayEffect("swoosh", .5f);
        // A volume of 0 counts as none given: ping comes out at .5 like the click, while .5 gives
        // .5 × .5 = .25.
        audio.PlayEffect("ping", 0);
        Assert.Equal([("click", .5f), ("swoosh", .25f), ("ping", .5f)], Heard);
        audio.StopEffect();
        audio.SoundToggle(false);
        // An effect asked for while the switch is off is dropped, not kept until the switch is on
        // again.
        audio.PlayClickEffect();
        audio.SoundToggle(true);
        Assert.Empty(Heard);

        audio.PlayEffectInLoop("coin_flow");
        audio.StopEffect();
        driver.Run(5);
        Assert.Equal([("coin_flow", .5f)], Heard);
        audio.StopEffectInLoop();
        // Effects are switched on here, yet the loop stays mute: looped effects obey the music
        // switch.
        audio.MusicToggle(false);
        audio.PlayEffectInLoop("coin_flow");
        Assert.Empty(Heard);
    }

    [Fact]
    public void AnEntranceRingsOutAndItsHumEnds()
    {
        audio.PlayEntryEffectAudioClip(1, AudioClipNames.entryEffectEntry);
        driver.Run(.5);
        audio.PlayEntryEffectAudioClip(1, AudioClipNames.entryEffectLoop, loop: true);
        Assert.Equal([(AudioClipNames.entryEffectEntry, .5f), (AudioClipNames.entryEffectLoop, .5f)], Heard);
        // Ends only the loop of entrance 1; its opening clip goes on ringing.
        audio.StopEntryEffectInLoop(1);
        Assert.Equal([(AudioClipNames.entryEffectEntry, .5f)], Heard);
    }

    /// <summary>Screens that search say so whenever something changes on them.</summary>
    [Fact]
    public void WhatGoesOnIsNotBegunAnew()
    {
        audio.PlayEffectInLoop("matching_reel");
        driver.Run(.3);
        // The same name again starts no second sound but takes over the new volume, .5 × .5 = .25.
        audio.PlayEffectInLoop("matching_reel", .5f);
        driver.Frame();
        Assert.Equal(["matching_reel"], driver.Heard);
        Assert.Equal([("matching_reel", .25f)], Heard);
    }

    [Fact]
    public void MusicDoesNotBreakOff()
    {
        audio.PlayMusic("lobby_sfx");
        driver.Run(1);
        // Even without fadeOut the music sinks briefly: still audible after .2 seconds, gone after
        // .5.
        audio.StopMusic();
        driver.Run(.2);
        Assert.InRange(Assert.Single(Heard).Loudness, .1f, .9f);
        driver.Run(.3);
        Assert.Empty(driver.Stage.Sound.Playing);
    }

    [Fact]
    public void NewMusicOutlivesTheFadeOfTheOld()
    {
        audio.PlayMusic("lobby_sfx");
        driver.Run(1);
        audio.StopMusic(fadeOut: true);
        driver.Run(.5);
        Assert.InRange(Assert.Single(Heard).Loudness, .01f, .9f);
        // Begins while the old music is still fading; the end of that fade must not stop the new
        // one.
        audio.PlayMusic("betscreen_ingame_sfx", .8f, fadeIn: true);
        driver.Run(2);
        Assert.Equal([("betscreen_ingame_sfx", .8f)], Heard);
        audio.StopMusic(fadeOut: true);
        driver.Run(2);
        Assert.Empty(driver.Stage.Sound.Playing);
    }

    [Fact]
    public void MusicGoesOnWhereItWasLeft()
    {
        audio.PlayMusic("lobby_sfx");
        driver.Run(7);
        audio.StopMusic();
        audio.PlayMusic("betscreen_ingame_sfx");
        driver.Run(3);
        audio.PlayMusic("lobby_sfx");
        driver.Run(1);
        // 7 seconds before the break and 1 after it make 8; the 3 seconds of other music don't
        // count.
        Assert.Equal(8, Assert.Single(driver.Stage.Sound.Playing).Place, .1);
        Assert.Equal([("lobby_sfx", 1)], Heard);
    }

    [Fact]
    public void MusicComesBackWithItsSwitch()
    {
        audio.PlayMusic("lobby_sfx");
        var first = Assert.Single(driver.Stage.Sound.Playing);
        audio.MusicToggle(false);
        Assert.Empty(Heard);
        audio.MusicToggle(true);
        Assert.Same(first, Assert.Single(driver.Stage.Sound.Playing));

        audio.MusicToggle(false);
        // Music chosen while the switch is off is remembered with its volume and starts when it is
        // switched on.
        audio.PlayMusic("betscreen_ingame_sfx", .7f);
        driver.Frame();
        Assert.Empty(Heard);
        audio.MusicToggle(true);
        Assert.Equal([("betscreen_ingame_sfx", .7f)], Heard);

        audio.StopMusic();
        audio.MusicToggle(false);
        audio.MusicToggle(true);
        Assert.Empty(Heard);
    }

    [Fact]
    public void TheSwitchesAreRemembered()
    {
        using var folder = new DataFolder();
        using (folder.Start())
        {
            // The fresh folder has no value, so the default true turns into false. Nothing is
            // flushed by hand, yet the next run must find it.
            GameHelper.ToggleState(Prefs.Music, true);
            Assert.True(AudioManager.I.IsAlive);
        }
        using var later = folder.Start();
        Assert.True(AudioManager.I.IsAlive);
        Assert.Equal((true, false), (later.Stage.Sound.Effects.On, later.Stage.Sound.Music.On));
    }
}
