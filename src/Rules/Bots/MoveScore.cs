using System.Numerics;

namespace Ruzizezare.Rules.Bots;

/// <summary>
/// Rates the moves of one seat on one board, the better the higher, by what stands on the board before the move. Distances are those of the
/// mover's <see cref="Place"/>s, so both seats judge alike.
/// </summary>
internal readonly ref struct MoveScore
{
    private readonly ReadOnlySpan<byte> own;
    private readonly ReadOnlySpan<byte> opponent;
    private readonly ReadOnlySpan<int> dice;
    private readonly BotParameters weights;
    private readonly int rear;
    private readonly bool isContactOver;

    public MoveScore(ref readonly Position position, int seat, ReadOnlySpan<int> dice, BotParameters weights)
    {
        own = position.Of(seat);
        opponent = position.Of(1 - seat);
        this.dice = dice;
        this.weights = weights;
        rear = position.Rear(seat);
        isContactOver = rear + position.Rear(1 - seat) < Place.Bar;
    }

    public float Rate(Move move)
    {
        float blots = RateBlots(move);
        return (move.From - 1) / weights.PositionDivisor
            + blots
            + RateHit(move)
            + (move.BearsOff ? weights.BearOff : 0)
            + RateSafety(move)
            + RateStacking(move)
            + RateNextDie(move, blots)
            + (isContactOver && rear > Place.HomeEnd && rear == move.From ? weights.LastTokenPastContact : 0);
    }

    /// <summary>Negative for single checkers left where being hit costs much, positive for those that the move saves.</summary>
    private float RateBlots(Move move)
    {
        if (isContactOver)
            return weights.BlotWithoutContact;
        int blots = CountNewBlots(move);
        return Math.Abs(blots) == 1
            ? (move.To - 1 - weights.BlotOffset) * blots / weights.BlotDivisor
            : (move.From + move.To - 2 - 2 * weights.BlotOffset) * blots / weights.BlotDivisor / 2;
    }

    /// <summary>How many more single checkers there are after the move: -2 to 2.</summary>
    private int CountNewBlots(Move move)
    {
        int left = move.From == Place.Bar ? 0 : own[move.From] switch { 1 => -1, 2 => 1, _ => 0 };
        int reached = move.BearsOff ? 0 : own[move.To] switch { 0 => 1, 1 => -1, _ => 0 };
        return left + reached;
    }

    private float RateHit(Move move) =>
        !move.BearsOff && opponent[Place.ForOpponent(move.To)] == 1 ? weights.Hit + (move.To - 1) / weights.HitDivisor : 0;

    /// <summary>Nothing when an opponent stands up to six points behind the target's back, from where a single die reaches it.</summary>
    private float RateSafety(Move move)
    {
        if (!move.BearsOff && opponent.Slice(Place.ForOpponent(move.To) + 1, Math.Min(6, move.To - 1)).ContainsAnyExcept((byte)0))
            return 0;
        if (move.BearsOff || move.To > Place.HomeEnd)
            return weights.NoDangerOutsideHome;
        return opponent[Place.Bar] == 0 ? weights.NoDangerAtHome : -weights.DangerFromBar;
    }

    private float RateStacking(Move move) =>
        !move.BearsOff && move.To <= Place.HomeEnd && own[move.To] >= 2 ? -weights.Stacking * (own[move.To] - weights.StackingStart) : 0;

    /// <summary>Gives back some of the penalty for a single checker that the rest of the roll can cover.</summary>
    private float RateNextDie(Move move, float blots)
    {
        if (move.From == Place.Bar || move.BearsOff || dice.Length < 2)
            return 0;
        int from = own[move.From];
        int used = BitOperations.PopCount((uint)move.Dice);
        int next = dice[0];
        if (dice[0] != dice[1])
        {
            if (used != 1)
                return 0;
            next = dice[move.Dice == 1 ? 1 : 0];
        }
        else if (own[move.To] == 0 && used == 1)
            return -blots * (from == 2 ? weights.DoubleOneDieFromPair : from >= 4 ? weights.DoubleOneDieFromStack : 0);
        else if (own[move.To] == 0 && used == 2 && dice.Length == 4 && from is 2 or >= 4)
            return -blots * (from == 2 ? weights.DoubleTwoDiceFromPair : weights.DoubleTwoDiceFromStack);
        else if (used < 2 || used == dice.Length)
            return 0;

        int cover = move.To + next < Place.Bar ? own[move.To + next] : 0;
        return from is 1 or >= 3 && cover is 1 or >= 3 ? -blots * weights.CoveredByNextDie : 0;
    }
}
