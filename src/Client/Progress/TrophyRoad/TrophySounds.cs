/*
 * Composes the looping music of the trophy road and the two short sounds of its introduction from
 * notes written as text. AddTo registers them in the catalog, and PlayMusic fills the loop's mix.
 * Its voices share the timing constants, so a change to the bars or the length has to keep them
 * all in step.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Progress;

/// <summary>A song for walking: the steps, a plucked string beside them, and a tune that comes along from the second round on.</summary>
internal sealed class TrophySounds : IContent
{
    private const int Bars = 8;
    /// <summary>
    /// In seconds: a beat is .6 and a step .3, so a bar holds four beats or eight steps.
    /// </summary>
    private const float Bar = 2.4f, Beat = Bar / 4, Step = Bar / 8;

    public void AddTo(Catalog catalog)
    {
        // Two rounds of 8 bars at 2.4 seconds make a loop of 38.4 seconds, the length that
        // PlayMusic fills.
        catalog.Sound(AudioClipNames.trophyRoadBg, new Patch(2 * Bars * Bar, PlayMusic, level: .5f, loops: true));
        catalog.Sound(AudioClipNames.trophyRoadFtueIntro, 4, static mix =>
        {
            // The map rolls open, and the way runs down it to its beginning.
            mix.Add(new Air(.9f, 400, 2200, .4f, 1), volume: .4f);
            // Eight falling notes .26 apart, the last at .2 + 7 * .26 = 2.02, just before the
            // chord at 2.3.
            mix.Play("D6 B5 A5 F#5 E5 D5 B4 A4", static pitch => new Struck(Body.Kalimba, pitch, .7f), .26f, at: .2f, volume: .5f);
            mix.Play("D4+A4+F#5", static pitch => new Plucked(pitch, 1.4f), 0, at: 2.3f, volume: .5f);
            mix.Room(.35f, 1.4f);
        }, level: .55f);
        catalog.Sound(AudioClipNames.trophyRoadFtueOutro, 2.4f, static mix =>
        {
            mix.Add(new Struck(Body.Board, 260, .6f), volume: .6f);
            mix.Play("A4 D5 F#5 A5", static pitch => new Struck(Body.Kalimba, pitch, .8f), .12f, at: .1f, volume: .55f);
            mix.Room(.35f, 1.3f);
        }, level: .55f);
    }

    private static void PlayMusic(Mix mix)
    {
        // Four notes to a bar, one to each beat. The other two texts have eight places to a bar,
        // one to each step. A bar with a place too many or too few would shift all that follows in
        // its voice.
        const string steps = """
            D3  A3  F#3 A3  | C#3 A3  E3  A3  | B2  F#3 D3  F#3 | G2  D3  B2  D3
            D3  A3  F#3 A3  | G2  D3  B2  D3  | E3  B3  G3  B3  | A2  E3  C#3 E3
            """;
        // The notes stand on every second place, so they fall between the footsteps.
        const string plucked = """
            .  F#4  .  A4   .  F#4  .  D4  | .  E4  .  A4   .  E4  .  C#4 | .  D4  .  F#4  .  D4  .  B3  | .  D4  .  G4   .  D4  .  B3
            .  F#4  .  A4   .  F#4  .  D4  | .  D4  .  G4   .  B4  .  G4  | .  G4  .  B4   .  G4  .  E4  | .  E4  .  A4   .  G4  .  E4
            """;
        const string tune = """
            F#5 .   A5  .   D6  .   .   A5 | C#6 .   A5  .   E5  .   .   .  | D5  .   F#5 .   B5  .   A5  F#5 | G5  .   .   .   D5  .   .   .
            F#5 .   A5  .   D6  .   E6  .  | D6  .   B5  .   G5  .   .   .  | B5  .   A5  G5  E5  .   G5  .   | A5  .   .   .   E5  .   .   .
            """;
        for (var round = 0; round < 2; round++)
        {
            var start = round * Bars * Bar;
            mix.Play(steps, static pitch => new Struck(Body.Marimba, pitch, .7f), Beat, start, .34f, -.1f);
            mix.Play(plucked, static pitch => new Plucked(pitch, .9f), Step, start, .2f, .25f);
        }
        // Starts after 19.2 seconds, with the second round.
        mix.Play(tune, static pitch => new Struck(Body.Kalimba, pitch, .9f), Step, Bars * Bar, .3f, -.2f);
        // A soft knock on every second beat, 1.2 seconds apart, through both rounds; the last
        // falls at 37.2, inside the loop.
        for (var beat = 0; beat < 2 * Bars * 4; beat += 2)
            mix.Add(new Struck(Body.Board, 150, .3f), beat * Beat, .16f);
        mix.Room(.35f, 1.4f);
    }
}
