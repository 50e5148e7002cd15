using Ruzizezare.Protocol.Passes;

namespace Ruzizezare.Rules;

/// <summary>What five dice make together, and which of them belong to it.</summary>
public static class DiceCombos
{
    public static DiceRollsCombo GetCombo(IReadOnlyCollection<int> faces) => faces.CountBy(static face => face).Select(static group => group.Value).OrderDescending().ToArray() switch
    {
        [5] => DiceRollsCombo.AllSame,
        [4, ..] => DiceRollsCombo.Quadruple,
        [3, 2] => DiceRollsCombo.FullHouse,
        [3, ..] => DiceRollsCombo.Triple,
        [2, 2, ..] => DiceRollsCombo.TwoPairs,
        [2, ..] => DiceRollsCombo.Pair,
        _ => IsStraight(faces) ? DiceRollsCombo.Straight : DiceRollsCombo.None,
    };

    /// <summary>By their places, in their order.</summary>
    public static List<int> GetDice(IReadOnlyList<int> faces) => faces.Distinct().Count() == faces.Count
        ? IsStraight(faces) ? [.. Enumerable.Range(0, faces.Count)] : []
        : [.. Enumerable.Range(0, faces.Count).Where(die => faces.Count(face => face == faces[die]) > 1)];

    /// <summary>Five different faces leave one out: in a straight it is the first or the last.</summary>
    private static bool IsStraight(IReadOnlyCollection<int> faces) => !(faces.Contains(1) && faces.Contains(6));
}
