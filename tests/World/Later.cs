namespace Ruzizezare.Worlds;

/// <summary>Puts a world's calendar forward, on which time goes on as ever. For the clock in a server's settings.</summary>
public sealed class Later : TimeProvider
{
    public int Days { get; set; }

    /// <summary>Beyond the noon at which the first day begins.</summary>
    public TimeSpan Hours { get; init; }

    public override DateTimeOffset GetUtcNow() => WorldClock.FirstDay.AddDays(Days) + Hours;
}
