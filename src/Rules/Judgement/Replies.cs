namespace Ruzizezare.Rules.Judgement;

/// <summary>Looks one roll ahead.</summary>
internal sealed class Replies(Judge judge)
{
    private readonly TurnFinder finder = new();

    /// <summary>What is left to the side that doesn't roll now, after the best use of each roll, in stakes.</summary>
    public float GetPointsLeft(in Board board)
    {
        float points = 0;
        for (int die = 1; die <= 6; die++)
            for (int other = 1; other <= die; other++)
                points += (die == other ? 1 : 2) / 36f * Find(in board, die, other).Points;
        return points;
    }

    /// <summary>What the best use of one roll leaves to the other side. A double is played in two halves. That is nearly as good as to try all four
    /// dice at once, for which there can be hundreds of ways.</summary>
    public Outlook Find(in Board board, int die, int other)
    {
        var (next, seen) = judge.FindBest(finder.Find(in board, die, other));
        return die == other && !next.Other.IsDone ? judge.FindBest(finder.Find(next.Turned(), die, die)).Seen : seen;
    }
}
