namespace Ruzizezare.Engine.Synthesis;

/// <summary>Notes by name: a letter, perhaps a # or b, and the octave, as in "F#4".</summary>
public static class Melody
{
    private const string Letters = "C D EF G A B";
    private const float A4 = 440;
    private const int A4Place = 57;

    public static float Pitch(string note)
    {
        var place = Letters.IndexOf(note[0]) + (note[1] switch { '#' => 1, 'b' => -1, _ => 0 }) + 12 * (note[^1] - '0');
        return A4 * MathF.Pow(2, (place - A4Place) / 12f);
    }

    /// <summary>
    /// Plays notes at even steps: "D4 A4 . D4+F4". A dot is a rest, a plus joins notes into a chord, whatever is between them is read over.
    /// </summary>
    public static void Play(this Mix mix, string notes, Func<float, Tone> voice, float step, float at = 0, float volume = 1, float side = 0)
    {
        foreach (var place in notes.Split([' ', '\n', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (place != ".")
                foreach (var note in place.Split('+'))
                    mix.Add(voice(Pitch(note)), at, volume * (.9f + .2f * mix.Chance.NextSingle()), side);
            at += step;
        }
    }
}
