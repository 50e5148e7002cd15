using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Passes;

/// <summary>What the ammo passes sound like.</summary>
internal sealed class PassSounds : IContent
{
    public const string Knock = "pass_dice_knock";

    public void AddTo(Catalog catalog)
    {
        // Five dice leave the cup, and each knocks where it touches the wood.
        catalog.Sound(AudioClipNames.reroZurerRolling, .4f, static mix => mix.Add(new Air(.35f, 500, 1800, .1f, .3f)), level: .35f);
        catalog.Sound(Knock, .25f, static mix =>
        {
            mix.Add(new Struck(Body.Board, mix.About(520, .4f), .14f), volume: .6f);
            mix.Room(.2f, .2f);
        }, level: .6f, varies: true);
        catalog.Sound(AudioClipNames.reroZurerTierUnlock, 1.4f, static mix =>
        {
            // The way leads one step up.
            mix.Play("D5 F#5 A5 D6", static pitch => new Struck(Body.Kalimba, pitch, .9f), .07f, volume: .6f);
            mix.Room(.3f, .8f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.multiplierClick, .25f, static mix => mix.Play("E5 B5", static pitch => new Struck(Body.Board, pitch, .1f), .05f, volume: .6f), level: .43f);
    }
}
