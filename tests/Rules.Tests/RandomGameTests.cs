/*
 * Plays thousands of seeded random games and checks the state after every move, to reach positions
 * that nobody would write down. Play runs the turns, MoveAtRandom picks among the offered moves,
 * and AssertWhole compares the stacks with the checkers' own positions. Some moves are taken back
 * on the way, and the game must then be described exactly as before. A seed makes a failing game
 * repeatable.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules.Tests;

public class RandomGameTests
{
    [Theory]
    [InlineData(RoomType.Classic, 1000)]
    [InlineData(RoomType.Hypergammon, 4000)]
    public void EveryGameStaysWholeAndEnds(RoomType roomType, int games) => Parallel.For(0, games, seed => Play(roomType, new Random(seed)));

    /// <summary>Random moves, now and then some of them taken back, until somebody has borne off every checker.</summary>
    private static void Play(RoomType roomType, Random random)
    {
        var game = TestGame.Start(roomType);
        int seat = random.Next(2);
        for (int turn = 0; !game.IsGameOver(); turn++)
        {
            // Ends a game that runs in circles with a failure instead of a hang.
            Assert.True(turn < 5000, "The game does not end.");
            seat = game.activeIndex = 1 - seat;
            // Without this, ReverseMove could reach back into the opponent's turn, for which
            // `before` holds no description.
            game.previousMovesData.Clear();
            game.GetPlayer(seat)!.StartTurn([random.RollDie(), random.RollDie()]);
            game.RollDice(seat);

            // Holds one description for each move that stands, above the one from the start of the
            // turn, which stays at the bottom.
            var before = new Stack<string>([TestGame.Describe(game)]);
            while (MoveAtRandom(game, seat, random))
            {
                AssertWhole(game);
                before.Push(TestGame.Describe(game));
                // About one move in four is taken back, perhaps several in a row, but not the
                // winning one, as a finished game cannot be reversed.
                while (!game.IsGameOver() && before.Count > 1 && random.Next(4) == 0)
                {
                    Assert.NotNull(game.ReverseMove());
                    before.Pop();
                    Assert.Equal(before.Peek(), TestGame.Describe(game));
                }
            }
        }
        // The seat changes at the start of a turn, so it still names whoever moved last.
        Assert.Equal(seat, game.GetWinner());
        Assert.Equal(0, game.GetPlayer(seat)!.GetPipCount());
        Assert.Null(game.ReverseMove());
    }

    private static bool MoveAtRandom(GameData game, int seat, Random random)
    {
        var player = game.GetPlayer(seat)!;
        int[] movable = [.. game.GetActiveTokensWithSteps(player.rolledDices, seat).Keys];
        if (movable.Length == 0)
            return false;
        var token = player.tokenData[movable[random.Next(movable.Length)]];
        // A checker listed as movable has at least one target, so the random index below is valid.
        // Each value is the list of dice that leads there.
        List<int>[] targets = [.. game.GetValidTargetPointIndices(seat, token, player.rolledDices).Values];
        Assert.NotNull(game.MoveToken(seat, token.index, targets[random.Next(targets.Length)], token.pointIndex));
        return true;
    }

    /// <summary>Each checker lies in one stack, the one of its own position, and no point holds both sides.</summary>
    private static void AssertWhole(GameData game)
    {
        foreach (var player in game.GetPlayers())
        {
            var points = game.GetPointsData(player.index);
            int[] stacked = [.. points.Values.SelectMany(stack => stack), .. game.GetBarData(player.index), .. game.GetBearingOffData(player.index)];
            // Sorted, the indices must be 0, 1, 2 and so on up to the count, so a lost checker
            // fails as surely as one that lies in two stacks.
            Assert.Equal(Enumerable.Range(0, game.gameConfig.GetTokenCount()), stacked.Order());
            foreach (var (point, stack) in points)
                Assert.All(stack, index => Assert.Equal((point, TokenState.OnBoard), (player.tokenData[index].pointIndex, player.tokenData[index].state)));
            Assert.All(game.GetBarData(player.index), index => Assert.Equal(TokenState.Bar, player.tokenData[index].state));
            Assert.Equal(game.GetBearingOffData(player.index).Count, player.goalCount);
        }
        // Both sides use the same point indices here, so a shared key means a shared point.
        Assert.Empty(game.GetPointsData(0).Keys.Intersect(game.GetPointsData(1).Keys));
    }
}
