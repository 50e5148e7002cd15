/*
 * Shifts the shooter's places, as bit masks, down by the dice and keeps what lands on a target. Of
 * sends a shooter with a checker on the bar to FromBar, which must enter first, and any other to
 * FromBoard; both go through the 21 different rolls and let Count add them up by weight. Targets
 * must also be in the open mask, or direct hits on them are missed.
 */
using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>The rolls with which one side can hit the other: how many of the 36, and the pips that they would cost on average.</summary>
internal readonly record struct Shots(int Rolls, float Pips)
{
    public static Shots Of(in Checkers shooter, uint targets, uint open)
    {
        if (targets == 0 || shooter.Any >> BitOperations.TrailingZeroCount(targets) == 0)
            return default;
        return (shooter.Any & Checkers.Bar) == 0 ? FromBoard(shooter.Any & ~Checkers.Tray, targets, open) : FromBar(in shooter, targets, open);
    }

    private static Shots FromBoard(uint own, uint targets, uint open)
    {
        int rolls = 0, pips = 0;
        for (int die = 1; die <= 6; die++)
        {
            uint first = own >> die & open;
            for (int other = 1; other < die; other++)
            {
                uint second = own >> other & open;
                // The last two terms are one checker playing both dice over an open place. From 10
                // to 4 with all open, 17 rolls hit: eleven with a six, 5-1 and 4-2 twice each, 3-3
                // and 2-2.
                Count((first | second | first >> other | second >> die) & targets, 2, ref rolls, ref pips);
            }
            uint two = first >> die & open, three = two >> die & open;
            Count((first | two | three | three >> die) & targets, 1, ref rolls, ref pips);
        }
        return new Shots(rolls, pips / 36f);
    }

    private static Shots FromBar(in Checkers shooter, uint targets, uint open)
    {
        int rolls = 0, pips = 0;
        // With two or more on the bar, the second die can only enter another checker.
        bool isFreeAfterOne = (shooter.Pairs & Checkers.Bar) == 0;
        uint own = shooter.Any & ~Checkers.Bar & ~Checkers.Tray;
        for (int die = 1; die <= 6; die++)
        {
            uint entered = Checkers.Bar >> die & open;
            for (int other = 1; other < die; other++)
            {
                uint otherEntered = Checkers.Bar >> other & open;
                uint reached = entered | otherEntered;
                if (isFreeAfterOne && entered != 0)
                    reached |= (own | entered) >> other;
                if (isFreeAfterOne && otherEntered != 0)
                    reached |= (own | otherEntered) >> die;
                Count(reached & targets, 2, ref rolls, ref pips);
            }
            if (entered != 0)
                Count((entered | (isFreeAfterOne ? (own | entered) >> die : 0)) & targets, 1, ref rolls, ref pips);
        }
        return new Shots(rolls, pips / 36f);
    }

    /// <summary>A checker loses as many pips as the shooter still has to go from its place.</summary>
    private static void Count(uint hit, int weight, ref int rolls, ref int pips)
    {
        rolls += hit != 0 ? weight : 0;
        // Only the highest target hit counts; the 1 makes a miss cost nothing, as Log2(1) is 0.
        pips += weight * BitOperations.Log2(hit | 1);
    }
}
