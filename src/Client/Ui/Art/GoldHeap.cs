using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Stacks of coins, for packs of gold of growing size.</summary>
public static class GoldHeap
{
    public const int Largest = 3;

    /// <summary>152 × 108.</summary>
    /// <param name="size">From 0, three coins, to <see cref="Largest"/>.</param>
    public static void Draw(SKCanvas canvas, int size)
    {
        canvas.Oval(76, 90, 60, 10, 0xFF120602, .5f, blur: 8);
        foreach (var (x, y, radius, count) in Stacks(size))
            Coin.DrawStack(canvas, x, y, radius, count);
    }

    private static (float X, float Y, float Radius, int Count)[] Stacks(int size) => size switch
    {
        0 => [(56, 58, 26, 1), (94, 68, 26, 2)],
        1 => [(48, 62, 23, 3), (104, 64, 23, 2), (76, 76, 25, 4)],
        2 => [(40, 62, 21, 4), (112, 62, 21, 5), (76, 58, 21, 7), (56, 78, 22, 3), (97, 78, 22, 4)],
        Largest =>
        [
            (30, 66, 18, 5), (122, 66, 18, 6), (56, 60, 18, 8), (96, 60, 18, 7),
            (76, 66, 19, 8), (44, 82, 19, 4), (108, 82, 19, 3), (76, 86, 20, 4),
        ],
        _ => throw new ArgumentOutOfRangeException(nameof(size)),
    };
}
