/*
 * Fills the catalog with short sounds, each under a string name with its length in seconds, a
 * lambda that builds it on a mix, and a level. AddTo goes through them in five groups. The lambdas
 * layer struck tones, moving air and the knocks of Put at times counted from the start of the
 * sound, while Play spreads written notes over equal steps and asks Soft, Bar or Glass for the
 * tone of each pitch. Place, Ring and Chink hold what recurs, so a change there reaches several
 * sounds. The compiler does not notice a name that no longer matches its callers.
 */
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The sounds that many screens share: wood, ivory, coins and small bells, as on a lamplit table. Whatever has a pitch is in D major, like
/// the music under it.
/// </summary>
internal sealed class CommonSounds : IContent
{
    public void AddTo(Catalog catalog)
    {
        AddTouches(catalog);
        AddCoins(catalog);
        AddBells(catalog);
        AddCheckers(catalog);
        AddTable(catalog);
    }

    private static void AddTouches(Catalog catalog)
    {
        catalog.Sound("click", .12f, mix =>
        {
            mix.Add(new Struck(Body.Board, 640, .6f));
            mix.Add(new Struck(Body.Ivory, 2300, .4f), volume: .6f);
        }, level: .8f);
        // A small switch goes over.
        catalog.Sound("checkbox", .16f, mix =>
        {
            mix.Add(new Struck(Body.Ivory, 1500, .5f), volume: .6f);
            // Wood and ivory share the .04 s, so that they are heard as one second click after the
            // lone ivory at the start.
            mix.Add(new Struck(Body.Board, 520, .5f), .04f);
            mix.Add(new Struck(Body.Ivory, 2100, .5f), .04f, .6f);
        }, level: .6f);
        catalog.Sound("swoosh", .38f, mix => mix.Add(new Air(.34f, 420, 2400, .45f, .9f)), level: .45f);
        catalog.Sound("tooltip_appear", 1.2f, mix =>
        {
            mix.Add(new Air(.16f, 600, 2000, .5f, 1), volume: .4f);
            mix.Play("A5", Soft, 0, at: .05f, volume: .6f);
        }, level: .4f);
        catalog.Sound("undo", .45f, mix =>
        {
            // The two pitches stand the other way round than in the swoosh, high before low. The
            // knock at .26 s comes just before the .3 s of air are over.
            mix.Add(new Air(.3f, 2200, 500, .6f, .9f), volume: .5f);
            mix.Put(.26f, 300, .5f);
        }, level: .6f);
        catalog.Sound("last_sec", .16f, mix =>
        {
            mix.Add(new Struck(Body.Board, 1050, .8f));
            mix.Add(new Struck(Body.Ivory, 2900, .6f), volume: .4f);
        }, level: .7f);
    }

    private static void AddCoins(Catalog catalog)
    {
        catalog.Sound("coin_added", .32f, mix =>
        {
            Chink(mix, 0, 1, 0);
            // A weaker second touch, 35 ms later and a little to the side, makes one coin sound as
            // if it bounced.
            Chink(mix, .035f, .5f, .1f);
        }, level: .4f, varies: true);
        catalog.Sound("coin_burst", .9f, mix =>
        {
            mix.Put(0, 150, .8f);
            // The power of 1.5 crowds the coins at the start and then lets them thin out: the
            // first two are about 7 ms apart, the last two about 40 ms. Force falls from .7 to
            // .25, and the side is drawn between -.7 and .7.
            for (var i = 0; i < 16; i++)
                Chink(mix, .02f + .45f * MathF.Pow(i / 16f, 1.5f), .7f - i * .03f, mix.Chance.NextSingle() * 1.4f - .7f);
            mix.Room(.25f, .35f);
        }, level: .52f);
        catalog.Sound("coin_flow", 1.1f, mix =>
        {
            // The random delay stays below .015 s, less than the .042 s step, so the coins keep
            // their order while they grow louder, from .5 to .88, and wander from -.5 to .45. The
            // last starts before .82 s, which leaves it time to fade within the 1.1 s.
            for (var i = 0; i < 20; i++)
                Chink(mix, i * .042f + .015f * mix.Chance.NextSingle(), .5f + .02f * i, i / 20f - .5f);
            mix.Room(.2f, .3f);
        }, level: .45f);
        catalog.Sound("coin_end_ting", 1.5f, mix =>
        {
            Chink(mix, 0, .6f, 0);
            mix.Add(new Struck(Body.Bell, Melody.Pitch("A6"), .6f), .01f, .6f);
            mix.Room(.3f, .6f);
        }, level: .6f);
    }

    private static void AddBells(Catalog catalog)
    {
        Ring(catalog, "ping", "A5", 0, 1.2f, .18f);
        Ring(catalog, "card_found", "E5 A5 D6", .07f, 1.5f, .7f);
        Ring(catalog, "xp_icon_appear", "D5 A5", .05f, 1.1f, .45f);
        // A plus sign joins notes into one chord, so a step of 0 serves for it as it does for a
        // single note.
        Ring(catalog, "xp_icon_fx", "F#6+A5", 0, 1.1f, .5f);
        // The three numbered ones climb the D major chord: D6, F#6, A6.
        Ring(catalog, "xp_icon_fx1", "D6", 0, 1.1f, .5f);
        Ring(catalog, "xp_icon_fx2", "F#6", 0, 1.1f, .5f);
        Ring(catalog, "xp_icon_fx3", "A6", 0, 1.1f, .5f);
        catalog.Sound("rewardUnlock", 1.9f, mix =>
        {
            // The lock first, then what was behind it.
            mix.Put(0, 420, .6f);
            mix.Put(.09f, 560, .7f);
            // Five notes from .2 s at steps of .075 s end at .5 s; the glass at .58 s follows as
            // if it were one more.
            mix.Play("D5 F#5 A5 D6 F#6", Soft, .075f, at: .2f);
            mix.Play("D6+A6", Glass, 0, at: .58f, volume: .35f);
            mix.Room(.35f, .9f);
        }, level: .8f);
        catalog.Sound("levelup", 2.8f, mix =>
        {
            mix.Play("D4+A4+F#5", pitch => new Held(pitch, 1, .25f, 1.4f), 0, volume: .35f);
            // The last of the six notes falls at .45 s, so the full chord at .58 s comes after a
            // short breath.
            mix.Play("D4 A4 D5 F#5 A5 D6", Bar, .09f);
            mix.Play("D5+F#5+A5+D6", Soft, 0, at: .58f, volume: .7f);
            mix.Play("A6 D7", Glass, .1f, at: .66f, volume: .25f);
            mix.Room(.35f, 1.2f);
        }, level: .85f);
        catalog.Sound("match", 1.7f, mix =>
        {
            mix.Put(0, 260, .8f);
            mix.Put(.12f, 330, .8f);
            mix.Play("A4 D5 F#5+A5", Bar, .12f, at: .24f);
            // Falls together with the last chord of the line above: .24 + 2 * .12 = .48 s.
            mix.Play("D6", Glass, 0, at: .48f, volume: .3f);
            mix.Room(.3f, .7f);
        }, level: .6f);
        // Somebody knocks, and calls.
        catalog.Sound("challenge", 1.4f, mix =>
        {
            mix.Put(0, 300, .9f);
            mix.Put(.13f, 300, 1);
            // The dot is a rest that takes a step too: the notes come at .32 and .45 s, the
            // closing chord at .71 s.
            mix.Play("A4 D5 . A4+D5", Bar, .13f, at: .32f);
            mix.Room(.3f, .6f);
        }, level: .7f);
        catalog.Sound("game_won", 3.2f, mix =>
        {
            mix.Play("D4+A4+F#5", pitch => new Held(pitch, 1.4f, .2f, 1.6f), 0, volume: .35f);
            mix.Play("D5 D5 F#5 A5", Bar, .13f);
            mix.Play("D6+A5+F#5", Bar, 0, at: .58f);
            mix.Play("D6 F#6 A6", Glass, .11f, at: .7f, volume: .25f);
            mix.Room(.35f, 1.4f);
        }, level: 1);
        catalog.Sound("game_lost", 3.2f, mix =>
        {
            // In the music's own key: D major's sad sister.
            mix.Play("B4 F#4 D4 B3", Soft, .2f);
            // Comes in at .8 s, where a fifth note of the falling line would have been.
            mix.Play("B2+F#3+D4", pitch => new Held(pitch, .9f, .15f, 1.2f), 0, at: .8f, volume: .3f);
            mix.Room(.35f, 1);
        }, level: .58f);
        catalog.Sound("my_turn", .9f, mix =>
        {
            // Rises, while the opponent's turn falls and is quieter, so that the two can be told
            // apart without looking.
            mix.Play("D5 A5", Bar, .11f);
            mix.Room(.2f, .4f);
        }, level: .65f);
        catalog.Sound("opp_turn", .8f, mix =>
        {
            mix.Play("A4 E4", Bar, .11f);
            mix.Room(.2f, .4f);
        }, level: .4f);
    }

    private static void AddCheckers(Catalog catalog)
    {
        Place(catalog, "token_place", 1);
        // One for each checker of a turn, a little higher every time.
        Place(catalog, "token_place1", 1);
        // Each height is about 1.09 times the one before it, which makes the steps sound equal:
        // 330, 360, 393 and 429 for the wood.
        Place(catalog, "token_place2", 1.09f);
        Place(catalog, "token_place3", 1.19f);
        Place(catalog, "token_place4", 1.3f);
        catalog.Sound("token_kill", .4f, mix =>
        {
            // One checker against the other, which is thrown on the wood.
            mix.Add(new Struck(Body.Ivory, mix.About(2100, .2f)), volume: 1.1f);
            mix.Add(new Struck(Body.Board, mix.About(150, .06f)), .012f, .6f);
            // The thrown checker lands a moment after the blow. The time is drawn anew around .085
            // s, so that repeated hits don't sound alike.
            mix.Put(mix.About(.085f, .2f), 210, 1.1f);
            mix.Room(.15f, .25f);
        }, level: 1, varies: true);
        catalog.Sound("bearing_off", .45f, mix =>
        {
            // Along the tray and against the others in it.
            mix.Add(new Air(.14f, 900, 1800, .8f, 1.2f), volume: .12f);
            // The checker knocks at .12 s, while the .14 s of sliding still go on, and touches its
            // neighbour at about .19 s.
            mix.Put(.12f, 380, .8f);
            mix.Add(new Struck(Body.Ivory, mix.About(1500, .3f), .7f), mix.About(.19f, .1f), .4f);
            mix.Room(.15f, .25f);
        }, level: .75f, varies: true);
    }

    private static void AddTable(Catalog catalog)
    {
        catalog.Sound("doubling_dice", 1.2f, mix =>
        {
            mix.Add(new Struck(Body.Board, 120), volume: 1);
            mix.Add(new Struck(Body.Ivory, 1200), volume: .5f);
            mix.Play("D4+A4 D5", Soft, .12f, at: .06f, volume: .5f);
            mix.Room(.25f, .6f);
        }, level: .85f);
        catalog.Sound("board_entry", 1.2f, mix =>
        {
            mix.Add(new Air(.5f, 160, 700, .8f, 1.1f), volume: .5f);
            // The board comes down as the half second of air runs out. The higher wood follows
            // after 5 ms, too soon to be heard as a second blow; the light knock at .56 s is one.
            mix.Add(new Struck(Body.Board, 88), .46f);
            mix.Add(new Struck(Body.Board, 210), .465f, .5f);
            mix.Put(.56f, 170, .4f);
            mix.Room(.25f, .4f);
        }, level: .5f);
    }

    /// <summary>
    /// Height scales only the pitch that Put gets. Its ivory part is 1500 plus twice that pitch, so
    /// from height 1 to 1.3 it goes from 2160 to 2358 and rises far less than the wood.
    /// </summary>
    private static void Place(Catalog catalog, string name, float height) => catalog.Sound(name, .28f, mix =>
    {
        mix.Put(0, 330 * height, .8f);
        mix.Room(.12f, .2f);
    }, level: .62f, varies: true);

    /// <summary>
    /// Draws a pitch between 2400 and 3500 at each call, so that many coins in a row don't ring as
    /// one note.
    /// </summary>
    private static void Chink(Mix mix, float at, float force, float side) =>
        mix.Add(new Struck(Body.Coin, 2400 + 1100 * mix.Chance.NextSingle(), .8f), at, force, side);

    /// <summary>
    /// Step is the time between notes in seconds, and seconds the length of the whole sound, which
    /// has to leave room for the last note to die away.
    /// </summary>
    private static void Ring(Catalog catalog, string name, string notes, float step, float seconds, float level) =>
        catalog.Sound(name, seconds, mix =>
        {
            mix.Play(notes, Soft, step);
            mix.Room(.3f, .7f);
        }, level);

    /// <summary>
    /// These three are handed to Play as methods, since a new tone is needed for each pitch in the
    /// score.
    /// </summary>
    private static Tone Soft(float pitch) => new Struck(Body.Kalimba, pitch, .7f);

    private static Tone Bar(float pitch) => new Struck(Body.Marimba, pitch, .8f);

    private static Tone Glass(float pitch) => new Struck(Body.Bell, pitch, .5f);
}
