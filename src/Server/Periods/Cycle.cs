namespace Ruzizezare.Server.Periods;

/// <summary>How long an event runs, and how long it rests before it comes back.</summary>
internal readonly record struct Cycle(TimeSpan Runs, TimeSpan Rests = default)
{
    public static Cycle Week { get; } = new(TimeSpan.FromDays(7));

    public TimeSpan Length => Runs + Rests;

    public static Cycle operator /(Cycle cycle, double speed) => new(cycle.Runs / speed, cycle.Rests / speed);
}
