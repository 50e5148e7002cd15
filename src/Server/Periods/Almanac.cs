using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Periods;

/// <summary>
/// Knows which round of an event it is. It is computed, so no server has to run when one begins.
/// <code>
/// private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(3), Rests: TimeSpan.FromDays(1));
/// almanac.GetPeriod(cycle, account, books) // begins with the player's account, so that new players never wait for their first one
/// almanac.GetPeriod(Cycle.Week)            // the same for all players, from Monday to Sunday
/// </code>
/// </summary>
internal sealed class Almanac(ServerSettings settings) : IPart
{
    private static readonly DateTimeOffset monday = new(2024, 1, 8, 0, 0, 0, TimeSpan.Zero);

    /// <summary>For what players share.</summary>
    public Period GetPeriod(Cycle cycle) => GetPeriod(cycle, settings.Clock.GetUtcNow() - monday);

    /// <param name="ahead">So much later it is for this player.</param>
    public Period GetPeriod(Cycle cycle, long account, Books books, TimeSpan ahead = default) => GetPeriod(cycle, settings.Clock.GetUtcNow() - books.Find(account)!.Created + ahead);

    private Period GetPeriod(Cycle cycle, TimeSpan age)
    {
        cycle /= settings.PeriodSpeed;
        var past = (int)Math.Floor(age / cycle.Length);
        return new(past + 1, age - past * cycle.Length, cycle);
    }
}
