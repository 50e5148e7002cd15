/*
 * Composes the event's sounds from notes and registers each under its clip name, with a length, a
 * recipe and a level. A recipe lays voices into a mix, at a given step and start, and some add a
 * room at the end. Apart from the two lengths below, the recipes share nothing, so one can be
 * changed without touching another.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Coop;

/// <summary>A musical box in the glade, wood on wood, and a small bell on top of the tower.</summary>
internal sealed class CoopSounds : IContent
{
    /// <summary>
    /// A bar of 2 has eight steps of .25, so each group between the strokes in the music below
    /// holds eight signs.
    /// </summary>
    private const float Bar = 2, Step = Bar / 8;

    public void AddTo(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.landingPageBGM, new Patch(16 * Bar, static mix =>
        {
            mix.Play("E3 B3 G4 B3 E4 B3 G4 B3 | C3 G3 E4 G3 C4 G3 E4 G3 | G2 D3 B3 D3 G3 D3 B3 D3 | D3 A3 F#4 A3 D4 A3 F#4 A3", static pitch => new Plucked(pitch, 1.1f, .7f), Step, volume: .45f, side: -.2f);
            // The accompaniment is four bars long and sounds four times, which fills the 16 bars
            // of the loop. The tune is added only afterwards, at rounds 0 and 2, so it starts at 0
            // and at 2 * 4 * 2 = 16.
            mix.Repeat(4 * Bar, 4);
            // The tune rests every other time.
            foreach (var round in new[] { 0, 2 })
                mix.Play("B5 . E6 . G6 . E6 . | C6 . E6 . G5 . . . | D6 . B5 . G5 . B5 . | A5 . F#5 . A5 . . .", static pitch => new Struck(Body.Kalimba, pitch, .5f), Step, round * 4 * Bar, .4f, .25f);
            mix.Room(.35f, 1.4f);
        }, level: .3f, loops: true));
        catalog.Sound(AudioClipNames.castleTransition, 2, static mix =>
        {
            // Three checkers come to lie on each other.
            mix.Play("D4 F#4 A4", static pitch => new Struck(Body.Board, pitch, .3f), .12f, at: .22f, volume: .7f);
            // Comes in at .6, after the last of the three checkers at .22 + 2 * .12 = .46.
            mix.Play("D5 A5", static pitch => new Struck(Body.Kalimba, pitch, .6f), .1f, at: .6f, volume: .4f);
            mix.Room(.25f, .7f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.crab_castle_complete, 2.4f, static mix =>
        {
            mix.Play("G4 B4 D5 G5 B5 D6", static pitch => new Struck(Body.Kalimba, pitch, .8f), .09f, volume: .5f);
            // The six notes before start .09 apart, the last at .45, so the bells at .6 crown the
            // run.
            mix.Play("G6 D7", static pitch => new Struck(Body.Bell, pitch, .3f), .16f, at: .6f, volume: .3f);
            mix.Room(.35f, 1.4f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.crabEntry, 1, static mix => mix.Play("D5 F#5 A5 D6", static pitch => new Struck(Body.Marimba, pitch, .7f), .07f, volume: .6f), level: .5f);
        catalog.Sound(AudioClipNames.buddyAdded, 1.2f, static mix =>
        {
            mix.Play("G5 D6", static pitch => new Struck(Body.Kalimba, pitch, .6f), .14f, volume: .6f);
            mix.Room(.3f, .9f);
        }, level: .55f);
        catalog.Sound(AudioClipNames.buddyPoke, 1.4f, static mix => mix.Play("E6 E6", static pitch => new Struck(Body.Bell, pitch, .25f), .13f, volume: .4f), level: .5f);
        // One short click of the wheel. Its pitch lies around 900 and may vary, so that a row of
        // clicks sounds less even.
        catalog.Sound(AudioClipNames.SlotWheelRotateSound, .12f, static mix => mix.Add(new Struck(Body.Ivory, mix.About(900, .1f), .4f), volume: .6f), level: .4f, varies: true);
        catalog.Sound(AudioClipNames.zovuvIridezeIntroPopup, 2, static mix =>
        {
            mix.Play("E5 G5 B5 E6", static pitch => new Struck(Body.Kalimba, pitch, .7f), .12f, volume: .5f);
            mix.Room(.35f, 1.3f);
        }, level: .55f);
    }
}
