using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Ruzizezare.Rules;

/// <summary>How many checkers of each seat stand on which <see cref="Place"/>, and where a die can take one. A plain value: a copy costs
/// next to nothing, so that thousands of games can be tried out from it.</summary>
public struct Position : IEquatable<Position>
{
    private Counts counts;

    public int this[int seat, int place]
    {
        readonly get => counts[seat * Place.Count + place];
        set => counts[seat * Place.Count + place] = (byte)value;
    }

    /// <summary>The checkers of one seat by place.</summary>
    [UnscopedRef]
    public readonly ReadOnlySpan<byte> Of(int seat) => ((ReadOnlySpan<byte>)counts).Slice(seat * Place.Count, Place.Count);

    /// <summary>The place of the checker that has the farthest to go; the tray when all are borne off.</summary>
    public readonly int Rear(int seat) => Of(seat)[1..].LastIndexOfAnyExcept((byte)0) + 1;

    public readonly int PipCount(int seat)
    {
        int pips = 0;
        var checkers = Of(seat);
        for (int place = 1; place < checkers.Length; place++)
            pips += place * checkers[place];
        return pips;
    }

    /// <summary>Whether every checker is home or borne off.</summary>
    public readonly bool IsBearingOffAllowed(int seat) => Rear(seat) <= Place.HomeEnd;

    /// <summary>In stakes: 1, or more for a seat that has not borne off a checker, and most for one that is still on the bar or in the winner's
    /// home.</summary>
    public readonly int GetCostOfLoss(int seat) => this[seat, Place.Tray] > 0 ? 1 : Rear(seat) < Place.ForOpponent(Place.HomeEnd) ? 2 : 3;

    /// <summary>Whether a point is free to land on: a single opposing checker there is hit, two hold it.</summary>
    public readonly bool IsOpen(int seat, int place) => this[1 - seat, Place.ForOpponent(place)] < 2;

    public readonly bool IsHit(int seat, int place) => place > Place.Tray && this[1 - seat, Place.ForOpponent(place)] == 1;

    /// <summary>Whether one die can move a checker from a place where the seat has one. Checkers on the bar go first, and a die larger than
    /// needed bears off only the checker that has the farthest to go.</summary>
    public readonly bool CanMove(int seat, int from, int die) => CanMove(seat, from, die, Rear(seat));

    /// <param name="rear">The seat's, for whoever asks for many moves.</param>
    internal readonly bool CanMove(int seat, int from, int die, int rear)
    {
        if (rear == Place.Bar && from != Place.Bar)
            return false;
        int to = from - die;
        return to > Place.Tray ? IsOpen(seat, to) : rear <= Place.HomeEnd && (to == Place.Tray || from == rear);
    }

    /// <summary>
    /// Where one checker can go, its dice given in ascending order: with each die by itself, and with several at once. A hit or bearing
    /// off with a single die has to be played by itself, so it rules out the moves with several.
    /// </summary>
    public readonly void FindMoves(int seat, int from, ReadOnlySpan<int> dice, ref MoveList moves)
    {
        int before = moves.Count;
        bool canCombine = from != Place.Bar || this[seat, Place.Bar] == 1;
        for (int i = 0; i < dice.Length; i++)
        {
            if (i > 0 && dice[i] == dice[i - 1] || !CanMove(seat, from, dice[i]))
                continue;
            int to = from - dice[i];
            if (to <= Place.Tray)
            {
                // Every larger die would bear it off as well.
                moves.Add(new Move(from, Place.Tray, 1 << i));
                return;
            }
            moves.Add(new Move(from, to, 1 << i));
            canCombine &= !IsHit(seat, to);
        }
        if (canCombine && moves.Count > before)
            FindCombinedMoves(seat, from, dice, ref moves);
    }

    /// <summary>Both dice as one move, or up to four of a double, as far as the points are open; never over the edge.</summary>
    internal readonly void FindCombinedMoves(int seat, int from, ReadOnlySpan<int> dice, ref MoveList moves)
    {
        int to = from - dice[0];
        for (int count = 2; count <= dice.Length; count++)
        {
            to -= dice[count - 1];
            if (to <= Place.Tray || !IsOpen(seat, to))
                return;
            moves.Add(new Move(from, to, (1 << count) - 1));
            if (IsHit(seat, to))
                return;
        }
    }

    /// <summary>Moves a checker without asking whether it may; an opposing checker left alone on the target goes to its bar.</summary>
    public void Move(int seat, int from, int to)
    {
        if (IsHit(seat, to))
        {
            this[1 - seat, Place.ForOpponent(to)]--;
            this[1 - seat, Place.Bar]++;
        }
        this[seat, from]--;
        this[seat, Math.Max(to, Place.Tray)]++;
    }

    // The runtime does not compare inline arrays by itself.
    public readonly bool Equals(Position other) => Of(0).SequenceEqual(other.Of(0)) && Of(1).SequenceEqual(other.Of(1));

    public override readonly bool Equals(object? other) => other is Position position && Equals(position);

    public override readonly int GetHashCode() => HashCode.Combine(PipCount(0), PipCount(1), Rear(0), Rear(1));

    [InlineArray(2 * Place.Count)]
    private struct Counts
    {
        private byte first;
    }
}
