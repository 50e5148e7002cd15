using System.Globalization;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Plays a game and returns the points that the first player wins.</summary>
internal delegate int Game(DiceCup dice, bool areSeatsChanged);

/// <summary>The outcome of many games, each played twice with the same dice, the seats changed.</summary>
/// <param name="Error">By how much chance may have shifted the points.</param>
internal sealed record Match(double Points, double Wins, double Error)
{
    public static Match Play(Board start, Func<IPlayer> one, Func<IPlayer> other, int games) => Play(games, () =>
    {
        var (first, second) = (one(), other());
        return (dice, areSeatsChanged) => areSeatsChanged ? -PlayGame(start, second, first, dice) : PlayGame(start, first, second, dice);
    });

    /// <param name="prepare">Called once for each core.</param>
    public static Match Play(int games, Func<Game> prepare)
    {
        const int Cores = 2;
        var results = new int[games / 2, 2];
        Parallel.For(0, Cores, core =>
        {
            var play = prepare();
            for (int pair = core; pair < games / 2; pair += Cores)
                for (int change = 0; change < 2; change++)
                    results[pair, change] = play(new DiceCup(pair), change == 1);
        });
        double[] pairs = [.. Enumerable.Range(0, games / 2).Select(pair => (results[pair, 0] + results[pair, 1]) / 2d)];
        double mean = pairs.Average();
        return new Match(
            mean,
            results.Cast<int>().Count(points => points > 0) / (double)games,
            Math.Sqrt(pairs.Sum(pair => (pair - mean) * (pair - mean))) / pairs.Length);
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Points:+0.000;-0.000} points a game (± {Error:0.000}), {100 * Wins:0.0} % won");

    private static int PlayGame(Board start, IPlayer first, IPlayer second, DiceCup dice)
    {
        var board = start;
        var roll = dice.Toss();
        for (int sign = 1; ; sign = -sign)
        {
            board = (sign > 0 ? first : second).Play(in board, roll).Turned();
            if (board.Other.IsDone)
                return -sign * (int)Outlook.OfLoss(board.Roller).Points;
            roll = dice.Roll();
        }
    }
}
