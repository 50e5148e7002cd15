namespace Ruzizezare.Rules.Judgement;

/// <summary>What a player of some strength overlooks.</summary>
/// <param name="Error">How far the value of a turn is usually misjudged, in stakes.</param>
/// <param name="SeesShots">Whether the rolls that hit are thought of.</param>
/// <param name="LooksAhead">Whether the other side's replies are tried out.</param>
internal sealed record Skill(float Error, bool SeesShots = true, bool LooksAhead = false)
{
    /// <summary>Races are easier to judge.</summary>
    private const float ErrorInRace = .15f;

    /// <summary>By how much a board is misjudged. In the same mood it is always the same, so that a plan outlives its first move.</summary>
    public float Misjudge(in Board board, ulong mood)
    {
        if (Error == 0)
            return 0;
        ulong hash = mood;
        foreach (uint digits in (ReadOnlySpan<uint>)[board.Roller.Ones, board.Roller.Twos, board.Roller.Fours, board.Roller.Eights, board.Other.Ones])
            hash = Mix(hash ^ digits);
        // Four even numbers make a bell curve.
        float sum = (hash & 0xFFFF) + (hash >> 16 & 0xFFFF) + (hash >> 32 & 0xFFFF) + (hash >> 48);
        float normal = (sum / 0xFFFF - 2) * 1.732f;
        return normal * Error * (board.HasContact ? 1 : ErrorInRace);
    }

    private static ulong Mix(ulong value)
    {
        value = (value ^ value >> 32) * 0xD6E8FEB86659FD93;
        return value ^ value >> 32;
    }
}
