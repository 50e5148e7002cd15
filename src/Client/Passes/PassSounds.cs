using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Passes;

/// <summary>What the ammo passes sound like.</summary>
internal sealed class PassSounds : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.reroZurerRolling, 1.6f, static mix =>
        {
            // Five dice leave the cup and hop over the wood, slower and slower.
            mix.Add(new Air(.35f, 500, 1800, .1f, .3f), volume: .35f);
            mix.Play("D5 G4 E5 A4 F#5", static pitch => new Struck(Body.Board, pitch, .12f), .06f, at: .18f, volume: .5f);
            mix.Play("C#5 F#4 D5", static pitch => new Struck(Body.Board, pitch, .14f), .13f, at: .55f, volume: .4f);
            mix.Play("A4 E4", static pitch => new Struck(Body.Board, pitch, .16f), .2f, at: 1, volume: .3f);
            mix.Room(.2f, .5f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.reroZurerTierUnlock, 1.4f, static mix =>
        {
            // The way leads one step up.
            mix.Play("D5 F#5 A5 D6", static pitch => new Struck(Body.Kalimba, pitch, .9f), .07f, volume: .6f);
            mix.Room(.3f, .8f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.multiplierClick, .25f, static mix => mix.Play("E5 B5", static pitch => new Struck(Body.Board, pitch, .1f), .05f, volume: .6f), level: .5f);
    }
}
