namespace Ruzizezare.Rules.Bots;

/// <summary>
/// The rules of the games that a computer player tries out. They are those of real play, only laxer in bearing off, so that no move is
/// lost on a blocked home board: a larger die bears off a checker when none behind it can use the die.
/// </summary>
internal static class BotEngine
{
    /// <summary>More than a position can have: fifteen checkers, each with four targets.</summary>
    public const int MaxMoves = 64;

    /// <summary>Every move of a seat with its dice, which are given in ascending order.</summary>
    public static void FindMoves(ref readonly Position position, int seat, ReadOnlySpan<int> dice, ref MoveList moves)
    {
        var own = position.Of(seat);
        int rear = position.Rear(seat);
        for (int place = rear == Place.Bar ? Place.Bar : 1; place <= rear; place++)
            if (own[place] > 0)
                FindMoves(in position, seat, place, rear, dice, ref moves);
    }

    private static void FindMoves(ref readonly Position position, int seat, int from, int rear, ReadOnlySpan<int> dice, ref MoveList moves)
    {
        int before = moves.Count;
        bool canCombine = from != Place.Bar || position[seat, Place.Bar] == 1;
        for (int i = 0; i < dice.Length; i++)
        {
            if (i > 0 && dice[i] == dice[i - 1] || !CanMove(in position, seat, from, dice[i], rear))
                continue;
            int to = from - dice[i];
            if (to > Place.Tray)
            {
                moves.Add(new Move(from, to, 1 << i));
                canCombine &= !position.IsHit(seat, to);
            }
            else
            {
                // A die larger than needed is not wasted on a checker that another die can move on the board.
                canCombine = false;
                if (to == Place.Tray || moves.Count == before)
                {
                    moves.Add(new Move(from, Place.Tray, 1 << i));
                    return;
                }
            }
        }
        if (canCombine && moves.Count > before)
            position.FindCombinedMoves(seat, from, dice, ref moves);
    }

    private static bool CanMove(ref readonly Position position, int seat, int from, int die, int rear)
    {
        if (position.CanMove(seat, from, die, rear))
            return true;
        if (from >= die || rear > Place.HomeEnd)
            return false;
        for (int place = from + 1; place <= Place.HomeEnd; place++)
            if (position[seat, place] > 0 && CanMove(in position, seat, place, die, rear))
                return false;
        return true;
    }
}
