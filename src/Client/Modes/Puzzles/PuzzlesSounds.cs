/*
 * Composes the event's sounds in code and registers them under their clip names: looping music and
 * two short effects. PlayMusic writes the loop as two rounds of the same eight bars, and the
 * melody joins in the second.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>A music box for a quiet hour over a picture, and lacquered wood that comes off it.</summary>
internal static class PuzzlesSounds
{
    private const int Bars = 8;
    /// <summary>
    /// A step is 3.2 / 8 = .4 s, so eight bars last 25.6 s and the loop, twice as long, 51.2 s.
    /// </summary>
    private const float Bar = 3.2f, Step = Bar / 8;

    public static void AddTo(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.puzzlesBgm, new Patch(2 * Bars * Bar, PlayMusic, level: .2f, loops: true));
        catalog.Sound(AudioClipNames.puzzlesPopupEntrySfx, 3.2f, static mix =>
        {
            // Four pieces lie down, one after the other, and then the picture is whole.
            for (var piece = 0; piece < 4; piece++)
            {
                // Each piece is a rush of air and, .36 s later, a knock on wood, a little higher
                // each time. The last knock falls at .66 + .75 = 1.41 s, just before the notes at
                // 1.6 s.
                mix.Add(new Air(.3f, 500, 1600, .4f, 1), .3f + .25f * piece, .4f);
                mix.Add(new Struck(Body.Board, 300 + 40 * piece, .6f), .66f + .25f * piece, .7f);
            }
            mix.Play("G4 B4 D5 G5", static pitch => new Struck(Body.Kalimba, pitch, .9f), .1f, at: 1.6f, volume: .6f);
            mix.Room(.35f, 1.1f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.puzzlesTileBreakSfx, 1.4f, static mix =>
        {
            // The knock comes at once, the air at .05 s, and the three notes at .12, .20 and .28
            // s, so they overlap as one event.
            mix.Add(new Struck(Body.Board, 420, .5f), 0, .7f);
            mix.Add(new Air(.4f, 700, 2400, .5f, 1.1f), .05f, .5f);
            mix.Play("D5 G5 B5", static pitch => new Struck(Body.Kalimba, pitch, .8f), .08f, at: .12f, volume: .5f);
            mix.Room(.3f, .9f);
        }, level: .6f);
    }

    private static void PlayMusic(Mix mix)
    {
        // Eight entries to a bar, eight bars in all. Each bar must keep its eight, or the notes
        // drift away from the chords below, which last a whole bar each.
        const string box = """
            G4  D5  B4  D5  G5  D5  B4  D5  | E4  B4  G4  B4  E5  B4  G4  B4
            C4  G4  E4  G4  C5  G4  E4  G4  | D4  A4  F#4 A4  D5  A4  F#4 A4
            G4  D5  B4  D5  G5  D5  B4  D5  | B3  F#4 D4  F#4 B4  F#4 D4  F#4
            C4  G4  E4  G4  C5  G4  E4  G4  | D4  A4  F#4 A4  C5  A4  F#4 D4
            """;
        // A dot takes up a step without a new note, which keeps this in time with the box.
        const string tune = """
            B5  .   .   .   A5  .   G5  .   | G5  .   .   .   .   .   .   .
            E5  .   .   .   G5  .   C6  .   | A5  .   .   .   .   .   .   .
            B5  .   .   .   D6  .   B5  .   | F#5 .   .   .   .   .   .   .
            E5  .   G5  .   A5  .   G5  .   | F#5 .   .   .   .   .   .   .
            """;
        const string air = "G3+D4+B4 E3+B3+G4 C3+G3+E4 D3+A3+F#4 G3+D4+B4 B2+F#3+D4 C3+G3+E4 D3+A3+C4";
        for (var round = 0; round < 2; round++)
        {
            var start = round * Bars * Bar;
            mix.Play(box, static pitch => new Struck(Body.Kalimba, pitch, 1.2f), Step, start, .26f, -.2f);
            mix.Play(air, static pitch => new Held(pitch, Bar, 1, 1.4f, .3f), Bar, start, .11f, .2f);
        }
        // Starts at 25.6 s, with the second round, so the first is accompaniment alone.
        mix.Play(tune, static pitch => new Struck(Body.Marimba, pitch, 1.6f), Step, Bars * Bar, .3f, .2f);
        mix.Room(.4f, 1.6f);
    }
}
