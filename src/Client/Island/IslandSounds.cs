/*
 * Composes the island's music and effects from synthesized strokes and moving air, and registers
 * them under the names that the screens play. AddTo gives each sound its length, level and a
 * function that fills the mix; where notes are written as text, the number after the instrument is
 * the time between them. The music is longer and has its own method, whose parts must all fill the
 * same eight bars.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Island;

/// <summary>Surf, a wooden hammer, and a marimba on the beach.</summary>
internal sealed class IslandSounds : IContent
{
    /// <summary>
    /// The keys of the sounds. Each is registered in AddTo, and a new one needs its registration
    /// there before it can be played.
    /// </summary>
    public const string Music = "island_music", Intro = "island_intro", Clouds = "island_clouds", Nearer = "island_nearer", ChestAppears = "island_chest", ChestHit = "island_hit",
        Reward = "island_reward", Nothing = "island_nothing", Treasure = "island_treasure", BombFound = "island_bomb", Bag = "island_bag", TreasureLands = "island_treasure_lands",
        Progress = "island_progress", Wick = "island_wick", BombOut = "island_bomb_out", Explosion = "island_explosion";

    private const int Bars = 8;
    /// <summary>
    /// In seconds. Eight steps of .35 make a bar, and eight bars make a loop of 22.4 seconds.
    /// </summary>
    private const float Bar = 2.8f, Step = Bar / 8;

    public void AddTo(Catalog catalog)
    {
        catalog.Sound(Music, new Patch(Bars * Bar, PlayMusic, level: .21f, loops: true));
        catalog.Sound(Intro, 2.4f, static mix =>
        {
            mix.Add(new Air(1.8f, 300, 1400, .4f, 1), volume: .35f);
            // Six notes from .3 on, .11 apart: the last begins at .85, which leaves about a second
            // and a half for it to die away.
            mix.Play("D4 F#4 A4 D5 F#5 A5", static pitch => new Struck(Body.Marimba, pitch, .9f), .11f, at: .3f, volume: .6f);
            mix.Room(.35f, 1.2f);
        }, level: .6f);
        catalog.Sound(Clouds, 1.2f, static mix => mix.Add(new Air(1.1f, 250, 1200, .45f, 1), volume: .5f), level: .5f);
        catalog.Sound(Nearer, .8f, static mix => mix.Add(new Air(.7f, 400, 1800, .3f, .8f), volume: .4f), level: .4f);
        // This and ChestHit take their pitch from mix.About, and these two are the ones marked as
        // varying.
        catalog.Sound(ChestAppears, .3f, static mix => mix.Add(new Struck(Body.Board, mix.About(260, .1f), .5f), volume: .6f), level: .6f, varies: true);
        catalog.Sound(ChestHit, .5f, static mix =>
        {
            mix.Add(new Struck(Body.Board, mix.About(170, .1f), .9f), volume: .8f);
            mix.Add(new Struck(Body.Board, mix.About(420, .1f), .4f), at: .02f, volume: .4f);
        }, level: .6f, varies: true);
        catalog.Sound(Reward, 1, static mix =>
        {
            mix.Play("A5 D6 F#6", static pitch => new Struck(Body.Kalimba, pitch, .7f), .06f, volume: .6f);
            mix.Room(.25f, .7f);
        }, level: .55f);
        catalog.Sound(Nothing, .6f, static mix => mix.Play("F#4 D4", static pitch => new Struck(Body.Board, pitch, .4f), .12f, volume: .5f), level: .7f);
        catalog.Sound(Treasure, 2, static mix =>
        {
            // The plus signs join the last three notes into one chord, which comes as the seventh
            // stroke at .48 seconds.
            mix.Play("D5 F#5 A5 D6 F#6 A6 D6+F#6+A6", static pitch => new Struck(Body.Kalimba, pitch, .9f), .08f, volume: .6f);
            mix.Room(.35f, 1.2f);
        }, level: .65f);
        catalog.Sound(BombFound, 1, static mix =>
        {
            mix.Play("F3 E3", static pitch => new Held(pitch, .4f, .05f, .3f, .6f), .25f, volume: .5f);
            mix.Add(new Air(.8f, 3000, 5200, .5f, 1.2f), volume: .25f);
        }, level: .55f);
        catalog.Sound(Bag, 1.4f, static mix =>
        {
            // Five small strokes climb from 1800 to 2840 within .12 seconds, so close together
            // that they are heard as one jingle.
            for (var i = 0; i < 5; i++)
                mix.Add(new Struck(Body.Kalimba, 1800 + 260 * i, .2f), at: .03f * i, volume: .3f);
        }, level: .5f);
        catalog.Sound(TreasureLands, 1.3f, static mix => mix.Play("D6 A6", static pitch => new Struck(Body.Kalimba, pitch, .8f), .05f, volume: .6f), level: .55f);
        catalog.Sound(Progress, .9f, static mix => mix.Play("A4 B4 C#5 E5", static pitch => new Struck(Body.Marimba, pitch, .6f), .1f, volume: .5f), level: .5f);
        catalog.Sound(Wick, new Patch(1.6f, static mix =>
        {
            mix.Add(new Air(1.6f, 3600, 4200, .5f, 1.6f), volume: .35f);
            // The third term makes the crackle uneven: the gaps run .16, .16, .07 and again. The
            // last spark begins at 1.49 and ends at 1.53, inside the 1.6 seconds of the loop, so
            // none is cut off when it starts over.
            for (var i = 0; i < 12; i++)
                mix.Add(new Air(.04f, 5200, 7000, .5f, 1.8f), at: .13f * i + .03f * (i % 3), volume: .3f);
        }, level: .3f, loops: true));
        catalog.Sound(BombOut, .9f, static mix => mix.Add(new Air(.8f, 4200, 900, .1f, 1.2f), volume: .5f), level: .5f);
        catalog.Sound(Explosion, 1.8f, static mix =>
        {
            mix.Add(new Air(1.4f, 700, 90, .02f, 1.6f), volume: .9f);
            mix.Add(new Struck(Body.Board, 60, 1), volume: 1);
            mix.Room(.4f, 1.2f);
        }, level: .7f);
    }

    /// <summary>
    /// Lays two tunes and the surf over each other. The four waves begin 5.6 seconds apart and last
    /// 5.32 each, so the last one is over at 22.12, just before the loop starts again.
    /// </summary>
    private static void PlayMusic(Mix mix)
    {
        // Each bar has eight notes, one for each step. With eight bars that makes 64 steps, the
        // whole length of the loop; a note more or less would shift all that follows against the
        // tune.
        const string marimba = """
            D4 A4 F#4 A4 D5 A4 F#4 A4 | B3 F#4 D4 F#4 B4 F#4 D4 F#4
            G3 D4 B3 D4 G4 D4 B3 D4 | A3 E4 C#4 E4 A4 E4 C#4 E4
            D4 A4 F#4 A4 D5 A4 F#4 A4 | F#4 C#5 A4 C#5 F#5 C#5 A4 C#5
            G3 D4 B3 D4 G4 D4 B3 D4 | A3 E4 C#4 E4 G4 E4 C#4 E4
            """;
        // The dots count as steps too, so this also comes to 64 and stays in time with the
        // marimba.
        const string tune = """
            F#5 .  A5 .  .  .  D6 .  | C#6 .  B5 .  .  .  .  .
            B5 .  A5 .  G5 .  B5 .  | A5 .  .  .  .  .  E5 .
            F#5 .  A5 .  .  .  F#6 .  | E6 .  C#6 .  .  .  .  .
            D6 .  B5 .  G5 .  B5 .  | A5 .  .  .  .  .  .  .
            """;
        mix.Play(marimba, static pitch => new Struck(Body.Marimba, pitch, .9f), Step, 0, .3f, -.2f);
        mix.Play(tune, static pitch => new Struck(Body.Kalimba, pitch, 1.3f), Step, 0, .22f, .2f);
        // The surf comes and goes once in two bars.
        for (var wave = 0; wave < Bars / 2; wave++)
            mix.Add(new Air(2 * Bar * .95f, 260, 900, .45f, 1.2f), wave * 2 * Bar, .14f);
        mix.Room(.35f, 1.4f);
    }
}
