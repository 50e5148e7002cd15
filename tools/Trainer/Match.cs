using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Many games between two players, each with the same dice twice, the seats changed.</summary>
internal sealed record Match(double Points, double Wins, double Error)
{
    public static Match Play(Board start, Func<IPlayer> one, Func<IPlayer> other, int games, long seed = 1)
    {
        var results = new int[games];
        // Two cores, like the training.
        Parallel.For(0, 2, half =>
        {
            var players = (One: one(), Other: other());
            for (int game = half * (games / 4 * 2); game < (half == 0 ? games / 4 * 2 : games); game++)
                results[game] = game % 2 == 0
                    ? PlayGame(start, players.One, players.Other, new DiceCup(seed * 1_000_000 + game / 2))
                    : -PlayGame(start, players.Other, players.One, new DiceCup(seed * 1_000_000 + game / 2));
        });
        // The two games of a pair are not independent.
        var pairs = results.Chunk(2).Select(pair => pair.Average()).ToArray();
        double mean = pairs.Average();
        double error = Math.Sqrt(pairs.Sum(pair => (pair - mean) * (pair - mean)) / pairs.Length / pairs.Length);
        return new Match(mean, results.Count(points => points > 0) / (double)games, error);
    }

    public override string ToString() => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{Points:+0.000;-0.000} ± {Error:0.000} points a game, {Wins:0 %} won");

    /// <summary>The points that the first player wins.</summary>
    private static int PlayGame(Board start, IPlayer first, IPlayer second, DiceCup dice)
    {
        var board = start;
        var roll = dice.Toss();
        for (int turn = 0; ; turn++)
        {
            board = (turn % 2 == 0 ? first : second).Play(in board, roll).Turned();
            if (board.Other.IsDone)
                return (int)-Outlook.OfLoss(board.Roller).Points * (turn % 2 == 0 ? 1 : -1);
            roll = dice.Roll();
        }
    }
}
