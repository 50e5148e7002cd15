/*
 * Checks playing sounds, from the catalog that describes them to what is heard, and the pitch of
 * notes and strings. Most tests play short sounds from Driver's catalog, let the driver's time
 * pass and look at the handles that Play returned. Others mix the samples and measure them.
 * Samples lie in pairs, one value for each of two channels, which the measuring has to take into
 * account.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Engine.Tests;

public class SoundTests
{
    private static StageDriver Driver()
    {
        var catalog = new Catalog();
        catalog.Sound("tock", .5f, mix => mix.Add(new Struck(Body.Board, 300)));
        catalog.Sound("song", new Patch(2, mix => mix.Play("D4 A4 . F#4+A4", pitch => new Plucked(pitch), .5f), loops: true));
        catalog.Sound("broken", 1, _ => throw new InvalidOperationException("no such string"));
        return new StageDriver(catalog);
    }

    [Fact]
    public void SoundsMixAndEndByThemselvesAndUnknownOnesAreReportedOnce()
    {
        using var driver = Driver();
        var sound = driver.Stage.Sound;
        var (first, second) = (sound.Play("tock"), sound.Play("tock", after: .3));
        // An unknown name gives a handle too, which is simply not playing, so callers need no
        // check.
        var unknown = sound.Play("tick");
        sound.Play("tick");
        driver.Run(.2);
        Assert.Equal(["tock"], driver.Heard);
        driver.Run(.4);
        Assert.Equal(["tock", "tock"], driver.Heard);
        // After .6 the first, .5 long, is over. The second began at .3 and lasts until .8.
        Assert.Equal((false, true, false), (first.IsPlaying, second.IsPlaying, unknown.IsPlaying));
        driver.Run(.4);
        Assert.Empty(sound.Playing);
        Assert.Single(driver.Problems);
    }

    /// <summary>Ten coins that land together are no louder than two.</summary>
    [Fact]
    public void ACrowdOfOneSoundIsNoRoar()
    {
        using var driver = Driver();
        var sound = driver.Stage.Sound;
        for (var i = 0; i < 10; i++)
            sound.Play("tock");
        driver.Run(.05);
        sound.Play("tock");
        // Of eleven, only two are playing: the first at full loudness, one more at half. The
        // others are left out.
        Assert.Equal([1, .5f], sound.Playing.Select(static tock => tock.Loudness));
        driver.Run(.2);
        // A quarter of a second after the crowd a new one is at full loudness again, although the
        // first still sounds.
        Assert.Equal(1, sound.Play("tock").Loudness);
    }

    /// <summary>No two touches are alike, and the ear notices at once when two are.</summary>
    [Fact]
    public void WhatVariesNeverSoundsTheSameTwiceInARow()
    {
        var catalog = new Catalog();
        catalog.Sound("knock", .2f, mix => mix.Add(new Struck(Body.Board, mix.About(300, .1f))), varies: true);
        using var driver = new StageDriver(catalog);
        var recorder = new Recorder(driver.Stage);
        driver.Stage.Sound.Output = recorder;
        // So often that none of the takes is left out by chance.
        for (var i = 0; i < 60; i++)
        {
            driver.Stage.Sound.Play("knock");
            driver.Run(.5);
        }
        // Each knock begins half a second after the last. With two channels that is Tone.Rate
        // values, so each chunk holds one knock, and the sum of its strengths serves as its mark.
        var knocks = recorder.Mix(0, 30).Chunk(Tone.Rate).Select(static knock => knock.Sum(MathF.Abs)).ToArray();
        Assert.All(knocks.Zip(knocks.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second, tolerance: 1e-3f));
        // There are five takes in all; rounding makes the same take count once.
        Assert.Equal(5, knocks.Select(static knock => MathF.Round(knock, 1)).Distinct().Count());
    }

    [Fact]
    public void ALoopGoesOnUntilItIsStoppedAndFadesWithItsGroupsVolume()
    {
        using var driver = Driver();
        var sound = driver.Stage.Sound;
        sound.Music.Volume = .5f;
        sound.Effects.On = false;
        var song = sound.Play("song", loops: true, group: sound.Music);
        sound.Play("tock");
        driver.Run(10);
        // The loop outlasts its 2 seconds, and the effects are off, so the tock is not heard.
        Assert.Equal(["song"], driver.Heard);
        song.FadeTo(0, 1).OnDone(song.Stop);
        driver.Run(.5);
        // Halfway through the fade, with the group at .5, about .25 is left: Loudness includes the
        // volume of the group.
        Assert.InRange(song.Loudness, .05f, .45f);
        driver.Run(.6);
        Assert.False(song.IsPlaying);
    }

    [Fact]
    public void APausedSoundKeepsWhatIsLeftOfIt()
    {
        using var driver = Driver();
        var tock = driver.Stage.Sound.Play("tock");
        driver.Run(.3);
        tock.Pause();
        driver.Run(5);
        // A paused sound still counts as playing. Of its .5 seconds .2 are left, which the .3
        // after Resume use up.
        Assert.True(tock.IsPlaying);
        tock.Resume();
        driver.Run(.3);
        Assert.False(tock.IsPlaying);
    }

    [Fact]
    public void NotesHaveTheirPitches()
    {
        foreach (var (note, pitch) in new[] { ("A4", 440f), ("C4", 261.63f), ("F#5", 739.99f), ("Bb2", 116.54f) })
            Assert.Equal(pitch, Melody.Pitch(note), .01);
    }

    /// <summary>Strings and bars are in tune with each other; counted in waves over a second.</summary>
    [Theory]
    [InlineData(220)]
    [InlineData(987.77f)]
    public void APluckedStringIsInTune(float pitch)
    {
        var samples = new Patch(1.5f, mix => mix.Add(new Plucked(pitch, 6, softness: 1))).Takes[0].Value.Values;
        // The strongest match of the wave with itself lies one whole round further on.
        var (best, bestMatch) = (0, double.MinValue);
        // Over twenty rounds a shift by whole samples measures the pitch finely enough. It starts
        // half a second in, and the 2 steps over the second channel.
        const int rounds = 20, from = 2 * Tone.Rate / 2;
        var expected = rounds * Tone.Rate / pitch;
        // 3% of twenty rounds is .6 of a round, so the matches one round earlier or later lie
        // outside the search.
        for (var shift = (int)(expected * .97); shift <= expected * 1.03; shift++)
        {
            var match = 0d;
            for (var i = 0; i < 4000; i++)
                match += (double)samples[from + 2 * i] * samples[from + 2 * (i + shift)];
            if (match > bestMatch)
                (best, bestMatch) = (shift, match);
        }
        Assert.InRange(best / expected, .997, 1.003);
    }
}
