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

    private int Roll() => script.TryDequeue(out var die) ? die : random.RollDie();
}
