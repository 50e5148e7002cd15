namespace Ruzizezare.Rules.Bots;

/// <summary>A player of the games that are tried out: it takes the move with the best score, the first one of equals.</summary>
internal sealed class SimBot(BotParameters weights)
{
    /// <summary>Null when no die can be played.</summary>
    public Move? ChooseMove(ref readonly Position position, int seat, ReadOnlySpan<int> dice)
    {
        var moves = new MoveList(stackalloc Move[BotEngine.MaxMoves]);
        BotEngine.FindMoves(in position, seat, dice, ref moves);
        return moves.Count == 0 ? null : moves.Found[ChooseMove(in position, seat, dice, moves.Found)];
    }

    public int ChooseMove(ref readonly Position position, int seat, ReadOnlySpan<int> dice, ReadOnlySpan<Move> moves)
    {
        var score = new MoveScore(in position, seat, dice, weights);
        int best = 0;
        float bestScore = float.MinValue;
        for (int i = 0; i < moves.Length; i++)
        {
            float rated = score.Rate(moves[i]);
            if (rated > bestScore)
                (best, bestScore) = (i, rated);
        }
        return best;
    }
}
