using System.Numerics;
using System.Runtime.InteropServices;

namespace Ruzizezare.Rules.Judgement;

/// <summary>One way to play a roll: its first move, and the board when nothing more can be played, still seen by the player.</summary>
/// <param name="From">The place that the first checker leaves; the tray when the player has to pass.</param>
internal readonly record struct Turn(Board After, int From, int Die);

/// <summary>Finds all that a roll can lead to. A player goes on while a die can be played, but need not look for the way that uses most of
/// them.</summary>
internal sealed class TurnFinder
{
    // A finder is used again and again, and has room for nearly all turns from the start.
    private readonly List<Turn> found = new(1024);
    private uint open;

    public ReadOnlySpan<Turn> Found => CollectionsMarshal.AsSpan(found);

    /// <summary>The dice that are left to play: one or two different ones, or up to four of a double.</summary>
    public ReadOnlySpan<Turn> Find(in Board board, int die, int otherDie, int count = 2)
    {
        found.Clear();
        open = Checkers.Points & ~Checkers.ForOpponent(board.Other.Pairs);
        if (die == otherDie)
            PlayDouble(board, die, count, Place.Bar, default);
        else
        {
            PlayBoth(board, die, otherDie);
            PlayBoth(board, otherDie, die);
        }
        if (found.Count == 0)
            found.Add(new Turn(board, Place.Tray, 0));
        return Found;
    }

    private void PlayBoth(in Board board, int die, int nextDie)
    {
        int before = found.Count;
        for (uint movable = FindMovable(board.Roller, die); movable != 0; movable &= movable - 1)
        {
            int from = BitOperations.TrailingZeroCount(movable);
            var half = board.Move(from, from - die);
            uint next = FindMovable(half.Roller, nextDie);
            if (next == 0)
                AddNew(new Turn(half, from, die), before);
            for (; next != 0; next &= next - 1)
            {
                int nextFrom = BitOperations.TrailingZeroCount(next);
                AddNew(new Turn(half.Move(nextFrom, nextFrom - nextDie), from, die), before);
            }
        }
    }

    /// <summary>Both orders of the dice mostly lead to the same boards.</summary>
    private void AddNew(in Turn turn, int before)
    {
        foreach (ref readonly var known in Found[..before])
            if (known.After == turn.After)
                return;
        found.Add(turn);
    }

    /// <summary>With equal dice the order of the moves makes no difference, so the rear checkers go first.</summary>
    private void PlayDouble(in Board board, int die, int count, int rear, in Turn first)
    {
        uint movable = count == 0 ? 0 : FindMovable(board.Roller, die);
        if (movable == 0)
        {
            if (first.Die > 0)
                found.Add(first with { After = board });
            return;
        }
        for (movable &= (2u << rear) - 1; movable != 0; movable &= movable - 1)
        {
            int from = BitOperations.TrailingZeroCount(movable);
            PlayDouble(board.Move(from, from - die), die, count - 1, from, first.Die > 0 ? first : new Turn(default, from, die));
        }
    }

    private uint FindMovable(in Checkers own, int die)
    {
        uint any = own.Any & ~Checkers.Tray;
        if ((any & Checkers.Bar) != 0)
            return Checkers.Bar & open << die;
        uint movable = any & open << die;
        if ((any & ~Checkers.Home) == 0 && any != 0)
            movable |= any & 1u << Math.Min(die, BitOperations.Log2(any));
        return movable;
    }
}
