using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Island;

/// <summary>Surf, a wooden hammer, and a marimba on the beach.</summary>
internal sealed class IslandSounds : IContent
{
    public const string Music = "island_music", Intro = "island_intro", Clouds = "island_clouds", Nearer = "island_nearer", ChestAppears = "island_chest", ChestHit = "island_hit",
        Reward = "island_reward", Nothing = "island_nothing", Treasure = "island_treasure", BombFound = "island_bomb", Bag = "island_bag", TreasureLands = "island_treasure_lands",
        Progress = "island_progress", Wick = "island_wick", BombOut = "island_bomb_out", Explosion = "island_explosion";

    private const int Bars = 8;
    private const float Bar = 2.8f, Step = Bar / 8;

    public void AddTo(Catalog catalog)
    {
        catalog.Sound(Music, new Patch(Bars * Bar, PlayMusic, level: .25f, loops: true));
        catalog.Sound(Intro, 2.4f, static mix =>
        {
            mix.Add(new Air(1.8f, 300, 1400, .4f, 1), volume: .35f);
            mix.Play("C4 E4 G4 C5 E5 G5", static pitch => new Struck(Body.Marimba, pitch, .9f), .11f, at: .3f, volume: .6f);
            mix.Room(.35f, 1.2f);
        }, level: .6f);
        catalog.Sound(Clouds, 1.2f, static mix => mix.Add(new Air(1.1f, 250, 1200, .45f, 1), volume: .5f), level: .5f);
        catalog.Sound(Nearer, .8f, static mix => mix.Add(new Air(.7f, 400, 1800, .3f, .8f), volume: .4f), level: .4f);
        catalog.Sound(ChestAppears, .3f, static mix => mix.Add(new Struck(Body.Board, 260, .5f), volume: .6f), level: .35f);
        catalog.Sound(ChestHit, .5f, static mix =>
        {
            mix.Add(new Struck(Body.Board, 170, .9f), volume: .8f);
            mix.Add(new Struck(Body.Board, 420, .4f), at: .02f, volume: .4f);
        }, level: .6f);
        catalog.Sound(Reward, 1, static mix =>
        {
            mix.Play("G5 C6 E6", static pitch => new Struck(Body.Kalimba, pitch, .7f), .06f, volume: .6f);
            mix.Room(.25f, .7f);
        }, level: .55f);
        catalog.Sound(Nothing, .6f, static mix => mix.Play("E4 C4", static pitch => new Struck(Body.Board, pitch, .4f), .12f, volume: .5f), level: .45f);
        catalog.Sound(Treasure, 2, static mix =>
        {
            mix.Play("C5 E5 G5 C6 E6 G6 C6+E6+G6", static pitch => new Struck(Body.Kalimba, pitch, .9f), .08f, volume: .6f);
            mix.Room(.35f, 1.2f);
        }, level: .65f);
        catalog.Sound(BombFound, 1, static mix =>
        {
            mix.Play("D#3 D3", static pitch => new Held(pitch, .4f, .05f, .3f, .6f), .25f, volume: .5f);
            mix.Add(new Air(.8f, 3000, 5200, .5f, 1.2f), volume: .25f);
        }, level: .55f);
        catalog.Sound(Bag, 1.4f, static mix =>
        {
            for (var i = 0; i < 5; i++)
                mix.Add(new Struck(Body.Kalimba, 1800 + 260 * i, .2f), at: .03f * i, volume: .3f);
        }, level: .5f);
        catalog.Sound(TreasureLands, 1.3f, static mix => mix.Play("C6 G6", static pitch => new Struck(Body.Kalimba, pitch, .8f), .05f, volume: .6f), level: .55f);
        catalog.Sound(Progress, .9f, static mix => mix.Play("G4 A4 B4 D5", static pitch => new Struck(Body.Marimba, pitch, .6f), .1f, volume: .5f), level: .5f);
        catalog.Sound(Wick, new Patch(1.6f, static mix =>
        {
            mix.Add(new Air(1.6f, 3600, 4200, .5f, 1.6f), volume: .35f);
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

    private static void PlayMusic(Mix mix)
    {
        const string marimba = """
            C4 G4 E4 G4 C5 G4 E4 G4 | A3 E4 C4 E4 A4 E4 C4 E4
            F3 C4 A3 C4 F4 C4 A3 C4 | G3 D4 B3 D4 G4 D4 B3 D4
            C4 G4 E4 G4 C5 G4 E4 G4 | E4 B4 G4 B4 E5 B4 G4 B4
            F3 C4 A3 C4 F4 C4 A3 C4 | G3 D4 B3 D4 F4 D4 B3 D4
            """;
        const string tune = """
            E5 .  G5 .  .  .  C6 .  | B5 .  A5 .  .  .  .  .
            A5 .  G5 .  F5 .  A5 .  | G5 .  .  .  .  .  D5 .
            E5 .  G5 .  .  .  E6 .  | D6 .  B5 .  .  .  .  .
            C6 .  A5 .  F5 .  A5 .  | G5 .  .  .  .  .  .  .
            """;
        mix.Play(marimba, static pitch => new Struck(Body.Marimba, pitch, .9f), Step, 0, .3f, -.2f);
        mix.Play(tune, static pitch => new Struck(Body.Kalimba, pitch, 1.3f), Step, 0, .22f, .2f);
        // The surf comes and goes once in two bars.
        for (var wave = 0; wave < Bars / 2; wave++)
            mix.Add(new Air(2 * Bar * .95f, 260, 900, .45f, 1.2f), wave * 2 * Bar, .14f);
        mix.Room(.35f, 1.4f);
    }
}
