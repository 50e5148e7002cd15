/*
 * Lets a roll be passed to TurnFinder as a pair, counting four moves for a double and two
 * otherwise.
 */
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

internal static class Rolls
{
    public static ReadOnlySpan<Turn> Find(this TurnFinder finder, in Board board, (int Die, int Other) roll) =>
        finder.Find(in board, roll.Die, roll.Other, roll.Die == roll.Other ? 4 : 2);
}
