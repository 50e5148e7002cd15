/*
 * Plays a month for several kinds of people and prints a table with one row for each kind.
 * PlayAsync creates all the lives, runs a limited number of them at once, and only then groups
 * them by kind for Describe. Each Life has its own server, so the same player numbers can occur in
 * every kind.
 */
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Trainer;

/// <summary>People of several strengths play for a month, on the real server and out of its own purses. A developer who changes a table of prices, prizes or
/// levels sees here what it does to them.</summary>
internal static class Month
{
    private const int Days = 30;
    private static readonly int[] levelsToReach = [2, 5, 9];

    /// <summary>
    /// The learner rises one level every 8 days: days 0 to 7 at the lowest of these, days 24 to 29
    /// three above it.
    /// </summary>
    private static readonly (string Name, Func<int, BotLevel> Strength)[] kinds =
    [
        ("learner", static day => BotLevel.Newcomer + day / 8),
        ("stays weak", static _ => BotLevel.Newcomer),
        ("expert", static _ => BotLevel.Expert),
    ];

    public static async Task PlayAsync(int players, int cores)
    {
        // The array is needed: a lazy query would make new lives when it is read again for the
        // table, and these would not have played.
        var people = kinds.SelectMany(kind => Enumerable.Range(0, players).Select(number => (kind.Name, Life: new Life(kind.Strength, number)))).ToArray();
        await Parallel.ForEachAsync(people, new ParallelOptions { MaxDegreeOfParallelism = cores }, static async (person, _) => await person.Life.LiveAsync(Days));
        Console.WriteLine($"| {Life.GamesPerDay} games a day | won of the first {Life.FirstGames} | of the next {Life.NextGames} | months that hit 0 gold | unpayable games a month | games to level {string.Join(" / ", levelsToReach)} | gold on day {Days} |");
        Console.WriteLine("|---|---|---|---|---|---|---|");
        foreach (var kind in people.GroupBy(static person => person.Name, static person => person.Life))
            Console.WriteLine(Describe(kind.Key, [.. kind]));
    }

    private static string Describe(string kind, Life[] lives)
    {
        // Takes the middle life in order, the fifth of eight. Lives that never reached the level
        // sort last, so the cell shows a dash when four or more of eight fell short.
        var toLevels = levelsToReach.Select(level => lives.Select(life => life.GamesToLevel.GetValueOrDefault(level, int.MaxValue)).Order().ElementAt(lives.Length / 2) is < int.MaxValue and var games ? $"{games}" : "-");
        return $"| {kind} | {lives.Average(static life => life.GetShareWon(0, Life.FirstGames)):P0} | {lives.Average(static life => life.GetShareWon(Life.FirstGames, Life.NextGames)):P0} "
            + $"| {lives.Average(static life => life.Unpayable > 0 ? 1.0 : 0):P0} | {lives.Average(static life => life.Unpayable):0.#} | {string.Join(" / ", toLevels)} | {lives.Average(static life => life.Gold):N0} |";
    }
}
