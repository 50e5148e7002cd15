using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A metal of coins, cups and medals, lit from above.</summary>
/// <param name="Dark">Its deepest tone: outlines, hollows, the shadow of what is raised.</param>
/// <param name="Edge">The side of a coin below its face.</param>
/// <param name="Rim">A raised surface that faces the viewer.</param>
/// <param name="Dish">A sunk surface.</param>
/// <param name="Raised">What is struck into the dish.</param>
/// <param name="Round">A body that curves away to both sides.</param>
public sealed record Metal(SKColor Dark, Fill Edge, Fill Rim, Fill Dish, Fill Raised, Fill Round)
{
    /// <summary>The sheen of frames, hinges and bands, which are brass whatever the prize is made of.</summary>
    public static readonly Fill Brass = Fill.Down(
        (0, new(0xFFFFF0C0)), (.18f, new(0xFFF6CB68)), (.55f, new(0xFFD2922A)), (.82f, new(0xFF9A6016)), (1, new(0xFFC88A2C)));

    public static readonly Metal Gold = new(
        0xFF8F4E08,
        Fill.Down(0xFFD9860F, 0xFF63330A),
        Fill.Down((0, 0xFFFFF6C4), (.25f, 0xFFFFDD6B), (.6f, 0xFFF7B52C), (1, 0xFFD9860F)),
        Fill.Down(0xFFE0900F, 0xFFF5B431, 0xFFFFD766),
        Fill.Down(0xFFFFF9D6, 0xFFFFC845),
        Fill.Across((0, 0xFFA7610C), (.2f, 0xFFF2AC2A), (.38f, 0xFFFFF3B8), (.55f, 0xFFFBC445), (.8f, 0xFFD0810F), (1, 0xFF7E430A)));

    public static readonly Metal Silver = new(
        0xFF3F5078,
        0xFF3F5078,
        Fill.Down((0, 0xFFFFFFFF), (.25f, 0xFFD9E4F7), (.6f, 0xFF93A6CB), (1, 0xFF5A6C96)),
        Fill.Down(0xFF7F92BA, 0xFFC4D1EA),
        Fill.Down(0xFFFFFFFF, 0xFFC2D0EA),
        Fill.Across((0, 0xFF5A6C96), (.2f, 0xFFA9BADB), (.38f, 0xFFFFFFFF), (.55f, 0xFFC4D1EA), (.8f, 0xFF7F92BA), (1, 0xFF47587F)));

    public static readonly Metal Bronze = new(
        0xFF5E2C12,
        0xFF5E2C12,
        Fill.Down((0, 0xFFFFE0C2), (.25f, 0xFFE9A877), (.6f, 0xFFB96B3C), (1, 0xFF7A3D1D)),
        Fill.Down(0xFF9A5027, 0xFFD58F5E),
        Fill.Down(0xFFFFE9D6, 0xFFE0A070),
        Fill.Across((0, 0xFF6E3517), (.2f, 0xFFC47B4B), (.38f, 0xFFFFE0C2), (.55f, 0xFFDB9464), (.8f, 0xFFA55A2E), (1, 0xFF5E2C12)));

    /// <summary>Of what cannot be bought: skill.</summary>
    public static readonly Metal Crystal = new(
        0xFF481B87,
        0xFF481B87,
        Fill.Down((0, 0xFFFFFFFF), (.25f, 0xFFEBCBFF), (.6f, 0xFFB06BF2), (1, 0xFF6A2FB8)),
        Fill.Down(0xFF7C3CCB, 0xFFD9A4FF),
        Fill.Down(0xFFFFFFFF, 0xFFEBCBFF),
        Fill.Across((0, 0xFF5A249F), (.2f, 0xFFB770F7), (.38f, 0xFFFFFFFF), (.55f, 0xFFDDA8FF), (.8f, 0xFF8C45DB), (1, 0xFF481B87)));
}
