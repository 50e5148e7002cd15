/*
 * Writes two looping pieces into the catalog as scores of note names, which the mix plays at fixed
 * steps counted in seconds. AddTo registers a patch for each piece, giving its length as bars
 * times seconds per bar and the method that fills the mix. Lengths, steps and note tables hang
 * together through the constants, so whoever changes one of them has to check the others.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Core;

/// <summary>Music that can play for an hour: a small evening band for the lobby, and almost nothing for the table, where people think.</summary>
internal sealed class CommonMusic : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sound("lobby_sfx", new Patch(LobbyBars * LobbyBar, PlayLobby, level: .21f, loops: true));
        catalog.Sound("betscreen_ingame_sfx", new Patch(TableBars * TableBar, PlayTable, level: .2f, loops: true));
    }

    /// <summary>
    /// A tune takes two rounds of 8 bars, one to be heard in and one of rest, so three tunes need 6
    /// rounds: 48 bars, or 138.24 s. A fourth tune would start only where the piece ends, unless
    /// the 6 became 8.
    /// </summary>
    private const int LobbyRound = 8, LobbyBars = 6 * LobbyRound;
    private const float LobbyBar = 2.88f, LobbyStep = LobbyBar / 8;

    /// <summary>The lobby's band plays a tune, then the accompaniment alone, then the next one.</summary>
    private static readonly (string Notes, Body Bars, float Volume)[] lobbyTunes =
    [
        ("""
            .   .   A5  .   F#5 .   E5  .   | D5  .   .   .   F#5 .   .   .
            .   .   B5  .   A5  .   F#5 .   | E5  .   .   .   .   .   .   .
            .   .   A5  .   C#6 .   B5  .   | A5  .   F#5 .   .   .   D5  .
            .   .   G5  .   F#5 .   E5  .   | .   .   E5  .   C#5 .   .   .
            """, Body.Kalimba, .32f),
        ("""
            F#5 .   .   E5  D5  .   A4  .   | B4  .   .   D5  .   .   F#5 .
            B5  .   .   A5  F#5 .   D5  .   | A4  .   .   B4  E5  .   .   .
            F#5 .   .   E5  C#5 .   A4  .   | B4  .   D5  .   F#5 .   A5  .
            G5  .   F#5 .   E5  .   B4  .   | C#5 .   .   .   E5  .   .   .
            """, Body.Marimba, .34f),
        ("""
            .   A5  .   F#5 .   .   A5  .   | .   B5  .   F#5 .   .   .   .
            .   D6  .   B5  .   .   A5  .   | .   B5  .   .   A5  .   .   .
            .   C#6 .   A5  .   .   E5  .   | .   F#5 .   A5  .   .   .   .
            .   G5  .   B5  .   .   E5  .   | .   E5  .   C#5 .   .   .   .
            """, Body.Kalimba, .32f),
    ];

    private static void PlayLobby(Mix mix)
    {
        // Eight notes to a bar: 64 steps of .36 s fill one round of 23.04 s. The upright strokes
        // only part the bars and take no step.
        const string strings = """
            D3  A3  E4  F#4 A4  F#4 E4  A3  | B2  F#3 D4  F#4 A4  F#4 D4  F#3
            G2  D3  B3  D4  F#4 D4  B3  D3  | A2  E3  B3  D4  E4  D4  B3  E3
            F#2 C#3 A3  C#4 E4  C#4 A3  C#3 | B2  F#3 C#4 D4  F#4 D4  C#4 F#3
            E2  B2  G3  B3  D4  F#4 D4  B3  | A2  E3  G3  B3  D4  B3  C#4 E3
            """;
        // One chord for each bar of the strings above, so both must keep 8 bars.
        const string air = "D3+A3+F#4 B2+A3+D4 G3+B3+F#4 A3+B3+E4 F#3+A3+E4 B2+F#3+B3 E3+B3+D4 A3+E4+G4";
        for (var round = 0; round < 2; round++)
        {
            var start = round * LobbyRound * LobbyBar;
            mix.Play(strings, pitch => new Plucked(pitch, 2.2f, .75f), LobbyStep, start, .5f, -.25f);
            mix.Play(air, pitch => new Held(pitch, LobbyBar, 1, 1.4f, .3f), LobbyBar, start, .13f, .2f);
        }
        // Two rounds have 64 beats of .72 s. The air falls between them, at .36 s, 1.08 s and so
        // on, the wood on the second and fourth of each bar.
        for (var beat = 0; beat < 2 * LobbyRound * 4; beat++)
        {
            mix.Add(new Air(.09f, 5200, 6800, .3f, .8f), (beat + .5f) * LobbyBar / 4, .05f, .4f);
            if (beat % 2 == 1)
                mix.Add(new Struck(Body.Board, 340, .5f), beat * LobbyBar / 4, .13f, -.4f);
        }
        // The 16 bars so far are to sound three times. The tunes are added afterwards because each
        // is heard once only.
        mix.Repeat(2 * LobbyRound * LobbyBar, LobbyBars / (2 * LobbyRound));
        // Tunes begin at 0, 46.08 and 92.16 s.
        foreach (var (i, tune) in lobbyTunes.Index())
            mix.Play(tune.Notes, pitch => new Struck(tune.Bars, pitch, .6f), LobbyStep, 2 * i * LobbyRound * LobbyBar, tune.Volume, .3f);
        mix.Room(.35f, 1.3f);
    }

    private const int TableBars = 12;
    private const float TableBar = 3.6f, TableBeat = TableBar / 4;

    private static void PlayTable(Mix mix)
    {
        // Six chords of two bars each, 7.2 s, fill the 12 bars.
        const string air = "B2+F#3+D4 G2+D3+B3 E3+B3+F#4 D3+A3+F#4 G2+D3+A3 A2+E3+B3";
        // Here a group between strokes is eight beats, two bars, and so lies over one chord of the
        // air.
        const string bars = """
            B3  .   F#4 .   . D4  . . | G3  .   D4  .   . B3  . .
            E3  .   B3  .   . F#4 . . | D3  .   A3  .   . E4  . .
            G3  .   D4  .   . A4  . . | A3  .   E4  .   . B3  . .
            """;
        const string drops = """
            . . . . . . F#5 . | . . . . . . . .
            . . . B5 . . . .  | . . . . A5 . . .
            . . . . . . . .   | . . E5 . . . . .
            """;
        mix.Play(air, pitch => new Held(pitch, 2 * TableBar, 2, 2.5f, .45f), 2 * TableBar, volume: .1f);
        mix.Play(bars, pitch => new Struck(Body.Marimba, pitch), TableBeat, volume: .3f, side: -.2f);
        // Half a beat late, so that a drop never falls together with a marimba note.
        mix.Play(drops, pitch => new Struck(Body.Kalimba, pitch, .9f), TableBeat, TableBeat / 2, .18f, .35f);
        mix.Room(.4f, 1.8f);
    }
}
