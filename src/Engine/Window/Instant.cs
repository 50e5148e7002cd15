namespace Ruzizezare.Engine;

/// <summary>A moment, by both of the machine's clocks.</summary>
public readonly record struct Instant(double Seconds, DateTime Date)
{
    /// <summary>People and networks set the calendar right by less.</summary>
    private const double SureJump = 60;

    public static Instant Now => new(RealClock.Now, DateTime.UtcNow);

    /// <summary>Real seconds. A machine that was frozen as a whole, as virtual ones are, notices it by its calendar only. One that was set back tells
    /// nothing.</summary>
    public double Since(Instant earlier)
    {
        var (byClock, byDate) = (Seconds - earlier.Seconds, (Date - earlier.Date).TotalSeconds);
        return byDate > byClock + SureJump ? byDate : byClock;
    }
}
