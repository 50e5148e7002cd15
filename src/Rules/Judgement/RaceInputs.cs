using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>What counts when the sides have passed each other: a good guess by the turns that both still need, which the network corrects by
/// how the checkers stand.</summary>
internal static class RaceInputs
{
    public const int Count = PlaceInputs.Count + 6;

    private const float PipsOfTurn = 294 / 36f;

    /// <summary>How far the number of turns strays, as a share of itself.</summary>
    private const float Spread = .28f;

    /// <summary>Odds of what all but never happens.</summary>
    private const float Never = -9;

    public static Outlook Add(in Board board, ref InputList inputs)
    {
        PlaceInputs.Add(default, in board, ref inputs);
        var (turns, turnsToFirst) = GetTurns(board.Roller);
        var (otherTurns, otherTurnsToFirst) = GetTurns(board.Other);
        int next = PlaceInputs.Count;
        inputs.Add(next++, turns / 10);
        inputs.Add(next++, otherTurns / 10);
        inputs.Add(next++, (otherTurns - turns) / 4);
        inputs.Add(next++, turnsToFirst / 10);
        inputs.Add(next++, otherTurnsToFirst / 10);
        inputs.Add(next, 1 / (1 + turns + otherTurns));
        return new Outlook(
            GetOdds(turns, otherTurns),
            otherTurnsToFirst > 0 ? GetOdds(turns, otherTurnsToFirst) : Never,
            Never,
            turnsToFirst > 0 ? -GetOdds(turnsToFirst, otherTurns) : Never,
            Never);
    }

    /// <summary>The turns until all checkers are off and until the first one is; 0 when it is already.</summary>
    private static (float All, float First) GetTurns(in Checkers side)
    {
        int outside = 0;
        var home = side;
        for (uint places = side.Any & ~Checkers.Home & ~Checkers.Tray; places != 0; places &= places - 1)
        {
            int place = BitOperations.TrailingZeroCount(places);
            for (int i = side[place]; i > 0; i--)
            {
                home = home.Remove(1u << place).Add(1u << Place.HomeEnd);
                outside += place - Place.HomeEnd;
            }
        }
        float turnsHome = outside / PipsOfTurn;
        return (turnsHome + HomeTable.Instance.GetTurns(in home), (side.Any & Checkers.Tray) == 0 ? turnsHome + 1 : 0);
    }

    /// <summary>The logarithm of the odds that the side to roll needs no more turns than the other.</summary>
    private static float GetOdds(float turns, float otherTurns) =>
        1.7f * (otherTurns - turns + .5f) / MathF.Sqrt(Spread * (turns + otherTurns) + .1f);
}
