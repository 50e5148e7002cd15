/*
 * Plays bots against each other and counts wins, because the strength of a choice shows only over
 * many games. A Chooser picks one move for a turn, or null to end it. CountWins asks it again with
 * a new BotTurn after each move and lets the seats alternate until the game is over. One further
 * test puts a single lost position to the play-outs.
 */
using Ruzizezare.Rules.Bots;
using static Ruzizezare.Rules.Tests.TestGame;

namespace Ruzizezare.Rules.Tests;

public class BotTests
{
    private delegate MoveInfo? Chooser(BotTurn turn, Random random);

    private static readonly Chooser byScore = (turn, _) => turn.ChooseByScore();
    private static readonly Chooser byPlayOuts = (turn, random) => turn.ChooseMove(random);

    [Fact]
    public void RulesOfThumbBeatRandomPlay()
    {
        Chooser atRandom = (turn, random) => turn.Moves.Count == 0 ? null : turn.Moves[random.Next(turn.Moves.Count)];
        Assert.True(CountWins(100, byScore, atRandom, () => Start()) > 190);
    }

    [Fact]
    public void TryingMovesOutBeatsRulesOfThumb()
    {
        // The opponent's 3, 12, 19 and 22 mirror the mover's 22, 13, 6 and 3, so neither side
        // starts ahead.
        int wins = CountWins(150, byPlayOuts, byScore, () => SetUp(0, [22, 13, 6, 3], [3, 12, 19, 22], []));
        // Equals would get that far once in a hundred times.
        Assert.True(wins > 170, $"{wins} of 300");
    }

    /// <summary>The game is lost whatever the move, but not yet three stakes: the last checker has to leave the winner's home.</summary>
    [Fact]
    public void InALostGameTheLastCheckerRuns()
    {
        int[] own = [24, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 1, 1];
        var turn = new BotTurn(SetUp(1, own, [23, 23, 24, 24], [6, 5]), 1);
        Assert.Equal(Place.ToPoint(1, 24), turn.ChooseByPlayOuts(new Random(1))!.StartPointIndex);
    }

    /// <summary>Each seed is played twice, with the seats exchanged.</summary>
    private static int CountWins(int seeds, Chooser one, Chooser other, Func<GameData> start)
    {
        int wins = 0;
        // Games 2n and 2n + 1 share seed n and the seat that begins, n % 2, while `one` sits on
        // seat i % 2, so each side begins once per seed. The iterations run in parallel, so each
        // needs a game and a random source of its own.
        Parallel.For(0, 2 * seeds, i =>
        {
            var random = new Random(i / 2);
            var game = start();
            for (int seat = i / 2 % 2; !game.IsGameOver(); seat = 1 - seat)
            {
                game.GetPlayer(seat)!.StartTurn([random.RollDie(), random.RollDie()]);
                game.RollDice(seat);
                while ((seat == i % 2 ? one : other)(new BotTurn(game, seat), random) is { } move)
                    Assert.NotNull(game.MoveToken(seat, move.TokenIndex, move.Steps, move.StartPointIndex));
            }
            if (game.GetWinner() == i % 2)
                Interlocked.Increment(ref wins);
        });
        return wins;
    }
}
