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

    /// <summary>Odds of what cannot happen any more.</summary>
    private const float Never = -9;

    public static Outlook Add(in Board board, ref InputList inputs)
    {
        PlaceInputs.Add(default, in board, ref inputs);
        var own = Turns.Of(board.Roller);
        var other = Turns.Of(board.Other);
        int next = PlaceInputs.Count;
        inputs.Add(next++, own.ToEnd / 10);
        inputs.Add(next++, other.ToEnd / 10);
        inputs.Add(next++, (other.ToEnd - own.ToEnd) / 4);
        inputs.Add(next++, own.ToFirst / 10);
        inputs.Add(next++, other.ToFirst / 10);
        inputs.Add(next, 1 / (1 + own.ToEnd + other.ToEnd));
        return new Outlook(
            GetOdds(own.ToEnd, other.ToEnd),
            other.ToFirst == 0 ? Never : GetOdds(own.ToEnd, other.ToFirst),
            other.ToLeave == 0 ? Never : GetOdds(own.ToEnd, other.ToLeave),
            own.ToFirst == 0 ? Never : -GetOdds(own.ToFirst, other.ToEnd),
            own.ToLeave == 0 ? Never : -GetOdds(own.ToLeave, other.ToEnd));
    }

    /// <summary>The logarithm of the odds that the side to roll needs no more turns than the other.</summary>
    private static float GetOdds(float turns, float otherTurns) =>
        1.7f * (otherTurns - turns + .5f) / MathF.Sqrt(Spread * (turns + otherTurns) + .1f);

    /// <summary>Turns that a side needs until all its checkers are off, until the first one is, and until the last one has left the other side's
    /// home; 0 for what is done.</summary>
    private readonly record struct Turns(float ToEnd, float ToFirst, float ToLeave)
    {
        public static Turns Of(in Checkers side)
        {
            int outside = 0, inOtherHome = 0;
            var home = side;
            for (uint places = side.Any & ~Checkers.Home & ~Checkers.Tray; places != 0; places &= places - 1)
            {
                int place = BitOperations.TrailingZeroCount(places);
                for (int i = side[place]; i > 0; i--)
                {
                    home = home.Remove(1u << place).Add(1u << Place.HomeEnd);
                    outside += place - Place.HomeEnd;
                    inOtherHome += Math.Max(0, place - Place.ForOpponent(Place.HomeEnd) + 1);
                }
            }
            float toHome = outside / PipsOfTurn;
            return new Turns(
                toHome + HomeTable.Instance.GetTurns(in home),
                (side.Any & Checkers.Tray) == 0 ? toHome + 1 : 0,
                (side.Any & Checkers.Tray) == 0 ? inOtherHome / PipsOfTurn : 0);
        }
    }
}
