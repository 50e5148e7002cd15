/*
 * Builds four sounds for each of the two race themes: looping music, a looping clockwork, and one
 * sound each for leaving and passing. AddTo gives AddTheme the voice, the tune and the pitch of
 * the ticking, and AddTheme registers the sounds under names that RaceTheme uses, too. Tick
 * supplies the clockwork for all but the music.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Leagues;

/// <summary>Clockwork, and two tunes to which it runs.</summary>
internal sealed class RaceSounds : IContent
{
    /// <summary>
    /// A step is an eighth of a bar, .21 seconds. Rest is the length of the whole music loop, 16
    /// bars or 26.88 seconds.
    /// </summary>
    private const float Bar = 1.68f, Step = Bar / 8, Rest = 16 * Bar;

    public void AddTo(Catalog catalog)
    {
        // Each bar between the strokes has eight entries, dots included, and so fills eight steps.
        // A tune is four bars long, like the strings below it.
        AddTheme(catalog, Body.Kalimba, "G5 . B5 . D6 . B5 G5 | A5 . C6 . E6 . C6 . | B5 . D6 . G6 . D6 B5 | A5 . F#5 . D5 . . .", height: 760,
            AudioClipNames.airShowBGM, AudioClipNames.airShowPropLoop, AudioClipNames.airShowPropOutro, AudioClipNames.airShowGameScreenEntry);
        AddTheme(catalog, Body.Marimba, "G4 G4 . B4 D5 . B4 . | C5 C5 . E5 G5 . E5 . | D5 . B4 G4 . B4 D5 . | A4 . D5 . F#5 . D5 .", height: 430,
            AudioClipNames.roadStarBGM, AudioClipNames.roadStarEngineLoop, AudioClipNames.roadStarEngineOutro, AudioClipNames.roadStarGameScreenEntry);
    }

    /// <param name="height">At which the clockwork ticks.</param>
    private static void AddTheme(Catalog catalog, Body voice, string tune, float height, string music, string running, string leaving, string passing)
    {
        catalog.Sound(music, new Patch(Rest, mix =>
        {
            const string strings = "G2 D3 B3 D3 G3 D3 B3 D3 | C3 G3 E4 G3 C4 G3 E4 G3 | G2 D3 B3 D3 G3 D3 B3 D3 | D3 A3 F#4 A3 D4 A3 F#4 A3";
            mix.Play(strings, static pitch => new Plucked(pitch, .8f, .6f), Step, volume: .5f, side: -.2f);
            // Sixteen beats of .42 seconds fill the four bars, and the first of each four is
            // struck lower.
            for (var beat = 0; beat < 16; beat++)
                mix.Add(new Struck(Body.Board, beat % 4 == 0 ? 220 : 340, .5f), beat * Bar / 4, .14f, -.3f);
            // Four rounds of four bars fill the loop. The tune is added only afterwards, at bars 0
            // and 8, so that it isn't repeated with the strings and the beat.
            mix.Repeat(4 * Bar, 4);
            // The tune rests every other time.
            foreach (var round in new[] { 0, 2 })
                mix.Play(tune, pitch => new Struck(voice, pitch, .6f), Step, round * 4 * Bar, .45f, .25f);
            mix.Room(.25f, .9f);
        }, level: .34f, loops: true));
        catalog.Sound(running, new Patch(.96f, mix => Tick(mix, height, seconds: .96f, everySecond: 12), level: .22f, loops: true));
        catalog.Sound(leaving, 1.5f, mix =>
        {
            Tick(mix, height, seconds: 1, everySecond: 24);
            mix.Add(new Air(1.2f, 260, 2600, .7f, 1), volume: .8f);
        }, level: .5f);
        catalog.Sound(passing, 2.4f, mix =>
        {
            Tick(mix, height, seconds: 1.5f, everySecond: 18);
            mix.Add(new Air(1.5f, 300, 1400, .5f, 1), volume: .7f);
            mix.Play("D6 G6", static pitch => new Struck(Body.Bell, pitch, .3f), .09f, at: .9f, volume: .3f);
        }, level: .5f);
    }

    /// <summary>
    /// Strikes at even distances from zero on, alternating between the height and 1.2 times the
    /// height. For 1 second at 24 there are 24 ticks, and at a height of 760 they change between
    /// 760 and 912.
    /// </summary>
    private static void Tick(Mix mix, float height, float seconds, float everySecond)
    {
        for (var tick = 0; tick < seconds * everySecond; tick++)
            mix.Add(new Struck(Body.Ivory, tick % 2 == 0 ? height : height * 1.2f, .4f), tick / everySecond, .5f);
    }
}
