/*
 * Registers the league's four sounds with the catalogue as recipes that are synthesised, not read
 * from a recording. Each recipe lays notes and rushes of air into a mix and then calls Room, and
 * the catalogue gets a length and a level beside it. Inside Play the notes follow one another at a
 * fixed step from the starting time given by "at".
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeagueSounds : IContent
{
    public void AddTo(Catalog catalog)
    {
        // The flag runs up its cord, stays in the wind, or sinks.
        catalog.Sound(AudioClipNames.leaguePromote, 2.2f, static mix =>
        {
            mix.Add(new Air(.6f, 500, 2600, .35f, .8f), volume: .4f);
            // Five notes .12 apart from .1 on: the last begins at .58, just before the two low
            // plucked notes at .6.
            mix.Play("A4 D5 F#5 A5 D6", static pitch => new Struck(Body.Kalimba, pitch, .8f), .12f, at: .1f, volume: .6f);
            mix.Play("D4 A4", static pitch => new Plucked(pitch, 1.6f), .3f, at: .6f, volume: .5f);
            mix.Room(.35f, 1.4f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.leagueSafe, 1.3f, static mix =>
        {
            mix.Play("F#4 A4 F#5", static pitch => new Struck(Body.Kalimba, pitch, .6f), .14f, volume: .55f);
            mix.Room(.3f, 1.1f);
        }, level: .55f);
        catalog.Sound(AudioClipNames.leagueDemote, 1.6f, static mix =>
        {
            mix.Add(new Air(.7f, 1800, 300, .3f, .8f), volume: .35f);
            // The same three tones as the promotion's chord, but falling and slower: they begin at
            // .1, .3 and .5.
            mix.Play("A4 F#4 D4", static pitch => new Struck(Body.Marimba, pitch, .5f), .2f, at: .1f, volume: .6f);
            mix.Room(.3f, 1.2f);
        }, level: .55f);
        catalog.Sound(AudioClipNames.leagueRewards, 2.2f, static mix =>
        {
            mix.Add(new Struck(Body.Board, 300, .5f), volume: .5f);
            mix.Play("D5 F#5 A5 C#6 D6 F#6", static pitch => new Struck(Body.Bell, pitch, .6f), .08f, at: .15f, volume: .35f);
            mix.Room(.4f, 1.5f);
        }, level: .55f);
    }
}
