/*
 * Compares what a board shows with the game data, for both seats: bar, borne-off checkers and
 * points. It may be called only while the board is at rest, which it checks first, as a checker in
 * flight is not yet at its spot.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

internal static class BoardAssert
{
    /// <summary>Every checker is seen where the game has it, in the same order.</summary>
    public static void AssertShowsGame(this GameBoard board)
    {
        var game = GameManager.I.gameData!;
        Assert.False(board.isTokenMoving);
        for (var seat = 0; seat < 2; seat++)
        {
            AssertStack(seat, game.GetBarData(seat), board.GetBarHandler(seat));
            AssertStack(seat, game.GetBearingOffData(seat), board.GetBearingSlotHandler(seat));
            // Where the game has no stack for this seat, the point may still hold the other seat's
            // checkers, so only this seat's are ruled out.
            for (var point = 0; point < Place.Points; point++)
                if (game.GetPointData(seat, point) is { } stack)
                    AssertStack(seat, stack, board.GetPointHandler(point)!);
                else
                    Assert.DoesNotContain(board.GetPointHandler(point)!.tokens, token => token.PlayerIndex == seat);
        }
    }

    private static void AssertStack(int seat, IReadOnlyList<int> expected, TokenHolder holder)
    {
        // Compares the indices in order, so swapped checkers in a stack fail too.
        Assert.Equal(expected, holder.tokens.Select(token => token.TokenIndex));
        for (var i = 0; i < holder.tokens.Count; i++)
        {
            var token = holder.tokens[i];
            Assert.Equal(seat, token.PlayerIndex);
            Assert.True(token.IsActive);
            // Each checker must lie where the holder puts its i-th one, within a hundredth for
            // rounding.
            Assert.InRange(Vector2.Distance(holder.GetNextTokenPosition(i, landingPosition: false), token.Spot), 0, .01f);
        }
    }
}
