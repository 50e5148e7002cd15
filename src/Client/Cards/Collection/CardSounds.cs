/*
 * Registers the sounds of the card screens, each mixed in code from air noises, struck boards and
 * kalimba notes. The functions place every part by its start in seconds and its volume, so moving
 * one part means checking the times of those around it. The two sounds that ask mix.About for
 * their values are the ones registered with varies: true.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Cards;

/// <summary>Paper, foil, and a few notes of the kalimba.</summary>
internal sealed class CardSounds : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.availablePacksOpenTab, 1.3f, static mix =>
        {
            // One pack stirs on the others.
            mix.Add(new Air(.14f, 1800, 4400, .5f, 1.3f), volume: .4f);
            mix.Add(new Struck(Body.Board, 300, .35f), at: .16f, volume: .4f);
            mix.Play("A4 E5", static pitch => new Struck(Body.Kalimba, pitch, .4f), .07f, at: .1f, volume: .4f);
        }, level: .45f);
        catalog.Sound(AudioClipNames.ccPacksOnScreen, .7f, static mix =>
        {
            // Five rustles, .06 apart, the last one at .24.
            for (var i = 0; i < 5; i++)
                mix.Add(new Air(.12f, 2200, 5200, .5f, 1.4f), at: i * .06f, volume: .35f);
            mix.Add(new Struck(Body.Board, 240, .5f), at: .05f, volume: .4f);
        }, level: .5f);
        // The volume climbs from .3 to .7 over the six rustles. About is asked anew in each step,
        // so their distances are uneven, while the first one starts at 0.
        catalog.Sound(AudioClipNames.ccPackAfterTap, .5f, static mix =>
        {
            // Foil between two fingers.
            for (var i = 0; i < 6; i++)
                mix.Add(new Air(.05f, mix.About(3400, .2f), mix.About(7800, .2f), .5f, 1.8f), at: i * mix.About(.045f, .2f), volume: .3f + .08f * i);
        }, level: .5f, varies: true);
        catalog.Sound(AudioClipNames.ccCardReveal, 1.3f, static mix =>
        {
            mix.Add(new Air(.1f, 1800, 4600, .5f, 1.2f), volume: .3f);
            mix.Play("E5 B5", static pitch => new Struck(Body.Kalimba, pitch, .5f), .05f, at: .03f, volume: .6f);
            mix.Room(.25f, .8f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.ccDuplicateCard, .4f, static mix =>
        {
            mix.Add(new Air(.1f, 1400, 3200, .5f, 1.2f), volume: .3f);
            mix.Add(new Struck(Body.Board, mix.About(330, .1f), .4f), at: .03f, volume: .6f);
        }, level: .45f, varies: true);
        catalog.Sound(AudioClipNames.ccWildCardReveal, 1.4f, static mix =>
        {
            mix.Add(new Air(.4f, 700, 4200, .5f, 1.1f), volume: .35f);
            mix.Play("D5 F#5 A5 C#6 E6 A6", static pitch => new Struck(Body.Kalimba, pitch, .6f), .06f, at: .05f, volume: .65f);
            mix.Room(.35f, 1.2f);
        }, level: .65f);
        // The nine knocks start between .63 and 1.35 and rise from 260 to 404. The notes come in
        // at 1.48, after the last knock; with more knocks or a longer step they would overlap.
        catalog.Sound(AudioClipNames.ccSetCompleted, 3.3f, static mix =>
        {
            // A knock for each card that is laid down.
            for (var i = 0; i < 9; i++)
                mix.Add(new Struck(Body.Board, 260 + 18 * i, .3f), at: .63f + i * .09f, volume: .4f);
            mix.Play("A4 D5 F#5 A5 D6", static pitch => new Struck(Body.Kalimba, pitch, .8f), .09f, at: 1.48f, volume: .7f);
            mix.Room(.35f, 1.3f);
        }, level: .65f);
    }
}
