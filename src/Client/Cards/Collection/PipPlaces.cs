using System.Numerics;

namespace Ruzizezare.Client.Cards;

/// <summary>Where cards and packs lie on the cloth: as the pips do on a die. The last one, if they are odd, lies in the middle.</summary>
internal static class PipPlaces
{
    private const float Aside = 172, Down = 252;

    private static readonly Vector2 topLeft = new(-Aside, -Down), topRight = new(Aside, -Down), bottomLeft = new(-Aside, Down), bottomRight = new(Aside, Down);
    private static readonly Vector2 left = new(-Aside, 0), right = new(Aside, 0);

    /// <summary>From the middle, rightwards and downwards.</summary>
    public static Vector2[] Of(int count) => count switch
    {
        1 => [Vector2.Zero],
        2 => [left, right],
        3 => [topLeft, bottomRight, Vector2.Zero],
        4 => [topLeft, topRight, bottomLeft, bottomRight],
        5 => [topLeft, topRight, bottomLeft, bottomRight, Vector2.Zero],
        _ => [topLeft, topRight, left, right, bottomLeft, bottomRight],
    };
}
