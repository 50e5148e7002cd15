/*
 * Measures what careful cube decisions are worth, since both seats move by the same Judge and
 * differ only in when they double and take. Play gives Match a factory that makes a judge and a
 * finder for each worker. Match then plays each seed's dice twice with the simple rule in the
 * other seat, so the luck of the dice largely cancels out.
 */
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Games with the cube between two equals, one of whom doubles and takes by fixed chances to win.</summary>
internal static class CubeMatch
{
    private const float DoubleFrom = .7f, TakeFrom = .25f;
    private const int MaxCube = 8;

    public static Match Play(Board start, int games) => Match.Play(games, () =>
    {
        var judge = Judge.For(in start);
        var finder = new TurnFinder();
        return (dice, areSeatsChanged) => PlayGame(start, judge, finder, dice, bySimpleRule: areSeatsChanged ? 0 : 1);
    });

    /// <summary>The points of the seat that weighs everything.</summary>
    private static int PlayGame(Board board, Judge judge, TurnFinder finder, DiceCup dice, int bySimpleRule)
    {
        // An owner of -1 means that the cube lies in the middle and either seat may double.
        int cube = 1, owner = -1;
        var roll = dice.Toss();
        for (int seat = 0; ; seat = 1 - seat)
        {
            int sign = seat == bySimpleRule ? -1 : 1;
            board = judge.FindBest(finder.Find(in board, roll)).Board;
            if (board.Other.IsDone)
                return -sign * cube * (int)Outlook.OfLoss(board.Roller).Points;

            int next = 1 - seat;
            // The board is already seen by the next seat, which may double before it rolls unless
            // this seat owns the cube. Whoever takes becomes the owner.
            if (cube < MaxCube && owner != seat)
            {
                var outlook = judge.Look(in board);
                var weighed = new Cube(in outlook, board.GetTurnsLeft());
                bool isLast = 2 * cube == MaxCube;
                if (next == bySimpleRule ? outlook.Win >= DoubleFrom : weighed.IsDouble(owner == next ? CubeOwner.Doubler : CubeOwner.Both, isLast))
                {
                    // A refused double costs the stake before doubling: with the cube at 2,
                    // declining 4 loses 2 points.
                    if (!(seat == bySimpleRule ? 1 - outlook.Win >= TakeFrom : weighed.IsTake(isLast)))
                        return -sign * cube;
                    (cube, owner) = (2 * cube, seat);
                }
            }
            roll = dice.Roll();
        }
    }
}
