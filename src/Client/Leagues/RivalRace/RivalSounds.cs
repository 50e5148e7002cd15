/*
 * Synthesises the race's looping tune and the short calls of its two animals. The calls are built
 * from Bark and Meow, which differ in instrument, step and volume; Both lets the two answer one
 * another in one sound. The tune is laid out in bars of eight steps, where a dot takes up a step
 * without a note.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Leagues;

/// <summary>A bazaar tune, and two small voices: the dog's is wood, the cat's is a plucked string.</summary>
internal sealed class RivalSounds : IContent
{
    /// <summary>
    /// A step is 1.92 / 8 = .24 seconds.
    /// </summary>
    private const float Bar = 1.92f, Step = Bar / 8;

    public void AddTo(Catalog catalog)
    {
        // 16 bars of 1.92 make 30.72 seconds, after which it begins again; the layers below have
        // to fill just this length.
        catalog.Sound(AudioClipNames.rrBgm1, new Patch(16 * Bar, static mix =>
        {
            mix.Play("D3 . A3 . D4 . A3 . | G2 . D3 . A#3 . D3 . | D3 . A3 . D4 . A3 . | A2 . E3 . C#4 . E3 .", static pitch => new Plucked(pitch, 1, .6f), Step, volume: .5f, side: -.2f);
            // Four beats to a bar over four bars; the first of each bar is struck at 190 instead
            // of 300, which marks the measure.
            for (var beat = 0; beat < 16; beat++)
                mix.Add(new Struck(Body.Board, beat % 4 == 0 ? 190 : 300, .5f), beat * Bar / 4, .16f, .3f);
            // Bass and beat are written for four bars and repeated to fill the 16. The melody
            // comes after this line, or it would be repeated in each round too.
            mix.Repeat(4 * Bar, 4);
            // The melody plays in the first and third round, from 0 and from 15.36 seconds, and
            // leaves the others to the accompaniment.
            foreach (var round in new[] { 0, 2 })
                mix.Play("A4 . D5 E5 F5 . E5 D5 | A#4 . D5 . G5 . F5 . | E5 F5 E5 D5 C#5 . D5 . | A4 . . C#5 E5 . . .", static pitch => new Struck(Body.Kalimba, pitch, .6f), Step, round * 4 * Bar, .4f, .2f);
            mix.Room(.25f, .9f);
        }, level: .8f, loops: true));
        Add(AudioClipNames.rrDogHappy1, static mix => Bark(mix, "D4 A4", 0));
        Add(AudioClipNames.rrCatHappy1, static mix => Meow(mix, "A5 D6", 0));
        Add(AudioClipNames.rrDogAngry, static mix => Bark(mix, "A3 G#3 A3", 0));
        Add(AudioClipNames.rrCatAngry, static mix => Meow(mix, "D5 C#5", 0));
        Both(AudioClipNames.rrDogHappyCatAngry, "D4 A4", "D5 C#5");
        Both(AudioClipNames.rrCatHappyDogAngry, "A3 G#3", "A5 D6");
        Both(AudioClipNames.rrDogSadCatHappy, "A3 F3", "A5 D6");
        Both(AudioClipNames.rrCatSadDogHappy, "D4 A4", "A5 F5");

        void Add(string name, Action<Mix> play) => catalog.Sound(name, 1.3f, play, level: .5f);

        // The dog is always first. Its two notes begin at 0 and .13, so the cat at .35 answers
        // after both have been struck.
        void Both(string name, string dog, string cat) => Add(name, mix =>
        {
            Bark(mix, dog, 0);
            Meow(mix, cat, .35f);
        });
    }

    private static void Bark(Mix mix, string notes, float at) => mix.Play(notes, static pitch => new Struck(Body.Marimba, pitch, .9f), .13f, at, .8f);

    private static void Meow(Mix mix, string notes, float at) => mix.Play(notes, static pitch => new Plucked(pitch, .8f, .3f), .16f, at, .7f);
}
