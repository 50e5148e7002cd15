using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Periods;

/// <summary>
/// Knows which round of an event it is. It is computed, so no server has to run when one begins.
/// <code>
/// private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(3), Rests: TimeSpan.FromDays(1));
/// almanac.GetPeriod(cycle, account, books) // begins with the player's account, so that new players never wait for their first one
/// almanac.GetPeriod(Cycle.Week)            // the same for all players, from Monday to Sunday
/// almanac.For(account, period).SecondsLeft // as a client counts that down
/// </code>
/// </summary>
internal sealed class Almanac(Clients clients, ServerSettings settings) : IPart
{
    private const int Crowd = 50; // players
    private const double SecondsForCrowd = 2;
    private const double GoldenRatio = .618034; // spreads accounts evenly, whichever of them are there

    private static readonly DateTimeOffset monday = new(2024, 1, 8, 0, 0, 0, TimeSpan.Zero);

    /// <summary>So long after the end of a period that players share, some of them may still see it run.</summary>
    public static TimeSpan LongestWait { get; } = TimeSpan.FromSeconds(20);

    /// <summary>For what players share.</summary>
    public Period GetPeriod(Cycle cycle) => GetPeriod(cycle, settings.Clock.GetUtcNow() - monday);

    /// <param name="ahead">So much later it is for this player.</param>
    public Period GetPeriod(Cycle cycle, long account, Books books, TimeSpan ahead = default) => GetPeriod(cycle, settings.Clock.GetUtcNow() - books.Find(account)!.Created + ahead);

    /// <summary>A period that players share, as one of them counts it down.</summary>
    public Period For(long account, Period period) => period with { Wait = GetWait(account) };

    /// <summary>The same for the day.</summary>
    public Today GetToday(long account)
    {
        var today = Today.Of(settings.Clock);
        return today with { SecondsLeft = today.SecondsLeft + GetWait(account) };
    }

    /// <summary>When a countdown is over, the client asks for news. All those of a full house at once would keep everybody from playing for seconds, so there the countdowns
    /// end one after the other.</summary>
    private double GetWait(long account) => Math.Min(clients.Count / Crowd * SecondsForCrowd, LongestWait.TotalSeconds) * (account * GoldenRatio % 1);

    private Period GetPeriod(Cycle cycle, TimeSpan age)
    {
        cycle /= settings.PeriodSpeed;
        var past = (int)Math.Floor(age / cycle.Length);
        return new(past + 1, age - past * cycle.Length, cycle);
    }
}
