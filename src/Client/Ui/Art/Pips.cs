namespace Ruzizezare.Client.Ui.Art;

/// <summary>Where the pips of a die's face sit.</summary>
public static class Pips
{
    /// <summary>Columns and rows from the middle of the face: -1, 0 or 1. A value of 0 is a blank face.</summary>
    public static (int Column, int Row)[] On(int value) => value switch
    {
        0 => [],
        1 => [(0, 0)],
        2 => [(-1, -1), (1, 1)],
        3 => [(-1, -1), (0, 0), (1, 1)],
        4 => [(-1, -1), (1, -1), (-1, 1), (1, 1)],
        5 => [(-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)],
        6 => [(-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1)],
        _ => throw new ArgumentOutOfRangeException(nameof(value)),
    };
}
