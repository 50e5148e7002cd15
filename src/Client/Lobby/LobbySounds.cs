/*
 * Describes three lobby sounds as recipes, each a delegate that adds struck, held or blown voices
 * to the mix it is given.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Lobby;

/// <summary>What is heard on the way to a game.</summary>
internal sealed class LobbySounds : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sound("splashScreen_sfx", 3.2f, mix =>
        {
            // A checker is put down, and the lamp comes on.
            mix.Add(new Struck(Body.Board, 240, .8f));
            // Play reads the written notes and hands each pitch to the delegate, which makes the
            // voice for it, whereas Add takes one finished voice.
            mix.Play("D4+A4", pitch => new Held(pitch, 1.2f, .3f, 1.4f), 0, at: .1f, volume: .3f);
            mix.Play("D5 A5 D6 F#6", pitch => new Struck(Body.Kalimba, pitch, .5f), .11f, at: .16f, volume: .7f);
            mix.Room(.35f, 1.3f);
        }, level: .7f);
        catalog.Sound("hyper_mode_click", 1.1f, mix =>
        {
            mix.Add(new Struck(Body.Board, 520, .7f));
            // A single voice needs its pitch worked out by Melody.Pitch; the knock before it is
            // given a plain number.
            mix.Add(new Struck(Body.Kalimba, Melody.Pitch("A5"), .5f), .05f, .6f);
        }, level: .6f);
        catalog.Sound("arena_card_flip", .4f, mix =>
        {
            mix.Add(new Air(.24f, 500, 1800, .5f, 1.1f), volume: .6f);
            mix.Add(new Struck(Body.Ivory, 900, .5f), .2f, .5f);
        }, level: .5f);
    }
}
