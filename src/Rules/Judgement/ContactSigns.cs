using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>What a player looks for while checkers can still be hit: shots, ways out, walls, safe points in the other's home.</summary>
internal static class ContactSigns
{
    public const int Count = 2 * CountOfSide + 2;

    private const int CountOfSide = 14;
    private const uint OtherHome = 0b111111u << 19, GoodAnchors = 0b111u << 19;

    /// <param name="seesShots">A beginner doesn't think of the rolls that hit.</param>
    public static void Read(in Board board, bool seesShots, Span<float> signs)
    {
        int pips = board.Roller.Pips, otherPips = board.Other.Pips;
        ReadSide(board.Roller, board.Other, pips, seesShots, signs);
        ReadSide(board.Other, board.Roller, otherPips, seesShots, signs[CountOfSide..]);
        signs[Count - 2] = (otherPips - pips) / 50f;
        signs[Count - 1] = (board.Roller.Rear + board.Other.Rear - Place.Bar) / 25f;
    }

    private static void ReadSide(in Checkers own, in Checkers other, int pips, bool seesShots, Span<float> signs)
    {
        uint any = own.Any & ~Checkers.Tray;
        uint held = own.Pairs & Checkers.Points;
        uint blocked = Checkers.ForOpponent(other.Pairs) & Checkers.Points;
        int off = own[Place.Tray];
        signs[0] = pips / 100f;
        signs[1] = off / 8f;
        signs[2] = off == 0 ? 1 : 0;

        var shots = seesShots ? Shots.Of(in own, Checkers.ForOpponent(other.Single) & Checkers.Points, Checkers.Points & ~blocked) : default;
        signs[3] = shots.Rolls / 36f;
        signs[4] = shots.Pips / 8;

        int closed = BitOperations.PopCount(other.Pairs & Checkers.Home);
        signs[5] = (any & Checkers.Bar) != 0 ? closed * closed / 36f : 0;
        signs[6] = closed / 6f;

        int rear = BitOperations.Log2(any | 1);
        int second = (own.Pairs >> rear & 1) != 0 ? rear : BitOperations.Log2(any & ~(1u << rear) | 1);
        signs[7] = Mobility.Of(rear, blocked);
        signs[8] = Mobility.Of(second, blocked);

        signs[9] = GetLongestRun(held) / 6f;
        signs[10] = (held & OtherHome) != 0 ? 1 : 0;
        signs[11] = (held & GoodAnchors) != 0 ? 1 : 0;

        // Those that still have to pass the other side's last checker, and how many of them stand alone.
        uint behind = ~0u << Place.ForOpponent(other.Rear) & ~Checkers.Tray;
        signs[12] = own.Count(behind) / 10f;
        signs[13] = BitOperations.PopCount(own.Single & behind & Checkers.Points) / 4f;
    }

    private static int GetLongestRun(uint places)
    {
        int length = 0;
        for (; places != 0; places &= places >> 1)
            length++;
        return length;
    }
}
