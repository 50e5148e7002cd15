/*
 * Holds the tones of the dice as immutable, shared records and numbers them in Sets. DieColors.Of
 * turns a material into the flat die for the board: the right side becomes its edge, the rim runs
 * from Light to the dim tone of the top, and the face from there to the lit tone of the left side.
 * A tone changed here can therefore change the flat die as well. A new material is declared above
 * Sets and appended at its end, since the place in the list is the number, and an insertion would
 * shift those that follow.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>What a die in the round is made of. Each pair of tones runs from the lamp's side to the dark one.</summary>
/// <param name="Light">Where the edges catch the lamp.</param>
public sealed record DieMaterial(
    (SKColor Lit, SKColor Dim) Top,
    (SKColor Lit, SKColor Dim) Left,
    (SKColor Lit, SKColor Dim) Right,
    SKColor Pip,
    SKColor Light,
    DieTexture Texture = DieTexture.Plain)
{
    /// <summary>
    /// Number 0 in Sets. After the three pairs come Pip and then Light, both plain colours, so
    /// swapping them would still compile. DieColors.Ivory has tones of its own and is not derived
    /// from this one.
    /// </summary>
    public static readonly DieMaterial Ivory = new(
        (0xFFFFFEFA, 0xFFF7ECD5), (0xFFEFDFBF, 0xFFD2B98A), (0xFFDCC79E, 0xFFB49663), 0xFF14204A, 0xFFFFFFFF);
    public static readonly DieMaterial Night = new(
        (0xFF6B87D8, 0xFF3D56AC), (0xFF2F4792, 0xFF1B2B66), (0xFF223679, 0xFF101C48), 0xFFFFE3A0, 0xFFA9BFFF);
    /// <summary>
    /// The texture has no counterpart in DieColors, so the flat die made from this material carries
    /// the tones alone, without the marble.
    /// </summary>
    public static readonly DieMaterial Jade = new(
        (0xFF9CF0C6, 0xFF48C18C), (0xFF2FA372, 0xFF166B49), (0xFF1D8059, 0xFF0B4A32), 0xFFFFF4D2, 0xFFD9FFEC, DieTexture.Marble);
    public static readonly DieMaterial Garnet = new(
        (0xFFFF9A8B, 0xFFD9453C), (0xFFB92E2B, 0xFF7A1719), (0xFF8E1E1F, 0xFF560C11), 0xFFFFE9C8, 0xFFFFD6CE);
    public static readonly DieMaterial Violet = new(
        (0xFFEBCBFF, 0xFFA766EE), (0xFF8241CF, 0xFF4F2093), (0xFF602BA6, 0xFF35126B), 0xFFFFFFFF, 0xFFF6E6FF, DieTexture.Marble);
    public static readonly DieMaterial Brass = new(
        (0xFFFFF3BF, 0xFFF5BE4A), (0xFFDC982A, 0xFF96580F), (0xFFAE6C15, 0xFF693A08), 0xFF3A1D08, 0xFFFFFDEB);
    public static readonly DieMaterial Walnut = new(
        (0xFFC08A58, 0xFF8E5A33), (0xFF74452A, 0xFF47260F), (0xFF563017, 0xFF2E1709), 0xFFFFE3A0, 0xFFE9BE92, DieTexture.Wood);
    /// <summary>
    /// Top and left side are nearly alike, so on the flat die the face, from 262B3C to 1D2130,
    /// hardly changes. The rim sets it off, as it starts at the much brighter 8C95B5.
    /// </summary>
    public static readonly DieMaterial Onyx = new(
        (0xFF4B5166, 0xFF262B3C), (0xFF1D2130, 0xFF0C0F1A), (0xFF141724, 0xFF06080F), 0xFFFACB63, 0xFF8C95B5);
    public static readonly DieMaterial Lantern = new(
        (0xFFFFE39A, 0xFFFF9C3B), (0xFFF07A24, 0xFFB5400F), (0xFFC9531A, 0xFF7E240A), 0xFFFFFBF1, 0xFFFFF4D2);
    public static readonly DieMaterial Frost = new(
        (0xFFF4FCFF, 0xFFA6DCF5), (0xFF7CC0E4, 0xFF3A80B0), (0xFF5298C6, 0xFF215C88), 0xFF0E3A5C, 0xFFFFFFFF, DieTexture.Marble);
    public static readonly DieMaterial Coral = new(
        (0xFFFFD2BD, 0xFFFF9478), (0xFFF57358, 0xFFB73C30), (0xFFD1503F, 0xFF842420), 0xFFFFF8EC, 0xFFFFEEE4);
    public static readonly DieMaterial Lagoon = new(
        (0xFFA8F5F0, 0xFF3FC4C6), (0xFF1F9DA6, 0xFF0E5F6E), (0xFF157784, 0xFF083F4D), 0xFFFFF4D2, 0xFFDCFFFC, DieTexture.Marble);
    public static readonly DieMaterial Copper = new(
        (0xFFFFD0A6, 0xFFE08A4E), (0xFFC0642F, 0xFF7A3413), (0xFF95481D, 0xFF50200A), 0xFFFFF1DA, 0xFFFFE8D0);
    public static readonly DieMaterial Rose = new(
        (0xFFFFDDE8, 0xFFF592B4), (0xFFE0668F, 0xFF9C2F5B), (0xFFB94473, 0xFF6D1B40), 0xFFFFFFFF, 0xFFFFF0F5, DieTexture.Marble);
    public static readonly DieMaterial Pearl = new(
        (0xFFFFFFFF, 0xFFE4E6F4), (0xFFCFD3EA, 0xFF959BC2), (0xFFB2B7D8, 0xFF7379A6), 0xFF481B87, 0xFFFFFFFF, DieTexture.Marble);
    public static readonly DieMaterial Plum = new(
        (0xFFF7B9E0, 0xFFB9478F), (0xFF96306F, 0xFF5A1643), (0xFF741F55, 0xFF3D0B2D), 0xFFFACB63, 0xFFFFE0F3);
    public static readonly DieMaterial Mint = new(
        (0xFFF2FFF6, 0xFFBFF0CF), (0xFF97DDB0, 0xFF5AA77C), (0xFF74C193, 0xFF3A7F5C), 0xFF0F4A33, 0xFFFFFFFF);
    public static readonly DieMaterial Sapphire = new(
        (0xFFA9D4FF, 0xFF3C8CFF), (0xFF1D63E0, 0xFF0B2F93), (0xFF1549B4, 0xFF071F68), 0xFFFFD978, 0xFFDDEEFF, DieTexture.Marble);
    /// <summary>
    /// The three sides differ in hue and not just in brightness. The flat die shows two of these
    /// hues on its face, from B4F0E4 of the top to A9B8FF of the left side.
    /// </summary>
    public static readonly DieMaterial Opal = new(
        (0xFFFFF6E0, 0xFFB4F0E4), (0xFFA9B8FF, 0xFF7C74D8), (0xFFFFB3D6, 0xFFB264B4), 0xFF3A1E6B, 0xFFFFFFFF, DieTexture.Marble);

    // The city's players each throw their own.
    public static readonly DieMaterial Sugar = new(
        (0xFFFFFFFF, 0xFFFFEFF2), (0xFFFFDDE4, 0xFFDFA4B2), (0xFFF6C6D1, 0xFFC07E90), 0xFFC4183C, 0xFFFFFFFF);
    public static readonly DieMaterial Storm = new(
        (0xFFB7C6D6, 0xFF6F879F), (0xFF546C85, 0xFF2C3F55), (0xFF40566E, 0xFF1D2C3F), 0xFFFFFFFF, 0xFFE6F0FA, DieTexture.Marble);
    public static readonly DieMaterial Steel = new(
        (0xFFFFFFFF, 0xFFC2C8CF), (0xFFA0A8B2, 0xFF5B636E), (0xFF7D8691, 0xFF3D444E), 0xFF1A2029, 0xFFFFFFFF);
    public static readonly DieMaterial Moss = new(
        (0xFFDCE89A, 0xFF94AC45), (0xFF728A2E, 0xFF405213), (0xFF566B20, 0xFF2B390A), 0xFFFFF8DC, 0xFFF4FBD0, DieTexture.Marble);
    /// <summary>
    /// Here, too, the hue changes from side to side: the flat face runs from FF9E7D to D65F96,
    /// while its edge takes the tones of the right side, 6B3FA8 to 30205F.
    /// </summary>
    public static readonly DieMaterial Dusk = new(
        (0xFFFFE1A8, 0xFFFF9E7D), (0xFFD65F96, 0xFF7A2F86), (0xFF6B3FA8, 0xFF30205F), 0xFFFFF8E6, 0xFFFFEFD0);
    public static readonly DieMaterial Leather = new(
        (0xFFC9705C, 0xFF8E352F), (0xFF742623, 0xFF430F13), (0xFF561A1A, 0xFF2E080C), 0xFFF3C56B, 0xFFF0B09A, DieTexture.Wood);

    /// <summary>
    /// This and the three materials after it are numbers 25 to 28 in Sets, following Leather at 24.
    /// </summary>
    public static readonly DieMaterial Lemon = new(
        (0xFFFFFFE2, 0xFFFFF08A), (0xFFF4DC57, 0xFFB99A1E), (0xFFDBBE3B, 0xFF8E7210), 0xFF1D5A36, 0xFFFFFFFF);
    public static readonly DieMaterial Forest = new(
        (0xFF8CCB9F, 0xFF3A8457), (0xFF246843, 0xFF0E3B24), (0xFF1A5033, 0xFF07281A), 0xFFFACB63, 0xFFD2F5DD, DieTexture.Marble);
    public static readonly DieMaterial Cocoa = new(
        (0xFFBE9280, 0xFF7F5040), (0xFF663B2D, 0xFF391A12), (0xFF4E2A1F, 0xFF28100A), 0xFFFFF1DE, 0xFFEBCDBE);
    /// <summary>
    /// Static fields are set in the order in which they stand, so each material must be declared
    /// before Sets. One that stood below it would still be null when the list is filled, and would
    /// stay null there.
    /// </summary>
    public static readonly DieMaterial Ruby = new(
        (0xFFFFB3C4, 0xFFF23A62), (0xFFCF163F, 0xFF7E0426), (0xFFA20C31, 0xFF560019), 0xFFFFE9B0, 0xFFFFDFE7, DieTexture.Marble);

    /// <summary>The sets of dice by their number; 0 is the one that all players own.</summary>
    public static readonly IReadOnlyList<DieMaterial> Sets =
    [
        Ivory, Night, Jade, Garnet, Violet, Brass, Walnut, Onyx, Lantern, Frost, Coral, Lagoon, Copper, Rose, Pearl, Plum,
        Mint, Sapphire, Opal, Sugar, Storm, Steel, Moss, Dusk, Leather, Lemon, Forest, Cocoa, Ruby,
    ];
}

/// <summary>
/// Plain comes first and so has the value 0; it is also what a material gets that names no texture.
/// </summary>
public enum DieTexture { Plain, Marble, Wood }
