namespace Ruzizezare.Worlds;

/// <summary>Puts a world's calendar forward, on which time goes on as ever. For the clock in a server's settings.</summary>
public sealed class Later : TimeProvider
{
    public int Days { get; set; }

    public override DateTimeOffset GetUtcNow() => WorldClock.FirstDay.AddDays(Days);
}
