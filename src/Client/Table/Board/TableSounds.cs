using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Table;

/// <summary>What is heard exactly when the eye sees it: dice that touch the board, and checkers that arrive on it together.</summary>
internal sealed class TableSounds : IContent
{
    private const int Arriving = 8;
    private const float Scatter = .03f;

    private static readonly float[] force = [1, .6f, .35f];

    /// <summary>D major, up and down again.</summary>
    private static readonly float[] sparkPitches = [1174.7f, 1480, 1760, 2349.3f, 2960, 2349.3f, 1760, 1480];

    public void AddTo(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.diceRoll, .85f, static mix =>
        {
            Shake(mix);
            Tumble(mix, DiceAnimator.FirstSeconds, -.25f);
            Tumble(mix, DiceAnimator.SecondSeconds, .25f);
            mix.Room(.18f, .25f);
        }, level: .8f, varies: true);
        catalog.Sound(AudioClipNames.tokenEntry, .3f, static mix =>
        {
            for (var i = 0; i < Arriving; i++)
                mix.Put(Scatter * mix.Chance.NextSingle(), 300 + 60 * mix.Chance.NextSingle(), .4f + .2f * mix.Chance.NextSingle(), side: 2f * i / Arriving - 1);
            mix.Room(.15f, .25f);
        }, level: .7f, varies: true);
        // Sparks fly up from a premium die, and fall.
        catalog.Sound("dice_sparks", 1.6f, static mix =>
        {
            mix.Add(new Air(.5f, 900, 4200, .5f, .8f), volume: .25f);
            foreach (var (i, pitch) in sparkPitches.Index())
                mix.Add(new Struck(Body.Bell, pitch, .5f), .05f + .075f * i, .5f - .03f * i, .5f * MathF.Sin(i));
            mix.Room(.3f, .4f);
        }, level: .5f);
    }

    /// <summary>Until they touch the board the dice are heard in the hand, so that the player hears that the button was pressed.</summary>
    private static void Shake(Mix mix)
    {
        mix.Add(new Air(.26f, 700, 1500, .35f, 1.3f), volume: .2f);
        foreach (var at in (float[])[0, .075f])
            mix.Add(new Struck(Body.Ivory, mix.About(1700, .3f), .6f), at, .4f);
    }

    /// <summary>After each touch the die runs on over an edge or two.</summary>
    private static void Tumble(Mix mix, float seconds, float side)
    {
        foreach (var (i, share) in TumblingDie.Touches.Index())
        {
            var at = share * seconds;
            Hit(at, force[i]);
            Hit(at + .035f + .01f * mix.Chance.NextSingle(), .3f * force[i]);
            Hit(at + .075f + .015f * mix.Chance.NextSingle(), .15f * force[i]);
        }

        void Hit(float at, float strength)
        {
            mix.Add(new Struck(Body.Ivory, 1900 + 900 * mix.Chance.NextSingle(), .5f + .5f * strength), at, strength * .8f, side);
            mix.Add(new Struck(Body.Board, 260 + 90 * mix.Chance.NextSingle(), .6f), at, strength * .7f, side);
        }
    }
}
