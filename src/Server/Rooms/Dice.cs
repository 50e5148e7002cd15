using System.Diagnostics.CodeAnalysis;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Rooms;

/// <summary>The dice of one room.</summary>
internal sealed class Dice(Random random, IEnumerable<int> script)
{
    private readonly Queue<int> script = new(script);

    /// <summary>One die for each seat.</summary>
    public int[] Toss() => [Roll(), Roll()];

    /// <summary>The dice of a turn, one entry for each move: a double has four.</summary>
    public int[] Deal()
    {
        var dice = Toss();
        return dice[0] == dice[1] ? [.. dice, .. dice] : dice;
    }

    /// <summary>Whether a turn can have these dice: two, or a double with its four moves.</summary>
    public static bool CanLie([NotNullWhen(true)] List<int>? dice) => dice is [>= 1 and <= 6 and var first, >= 1 and <= 6 and var second, .. var rest]
        && (first == second ? rest is [var third, var fourth] && third == first && fourth == first : rest.Count == 0);

    private int Roll() => script.TryDequeue(out var die) ? die : random.RollDie();
}
