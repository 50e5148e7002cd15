namespace Ruzizezare.Server.Tests;

/// <summary>A clock on which minutes pass in a second.</summary>
/// <param name="begins">The day on which it is set going, and from which its date goes on at the usual pace; otherwise that is the real one.</param>
internal sealed class FastClock(double speed, DateTimeOffset? begins = null) : TimeProvider
{
    private readonly long start = System.GetTimestamp();

    public override DateTimeOffset GetUtcNow() => begins is { } day ? day + System.GetElapsedTime(start) : base.GetUtcNow();

    public override long GetTimestamp() => start + (long)((System.GetTimestamp() - start) * speed);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        System.CreateTimer(callback, state, Shorten(dueTime), Shorten(period));

    private TimeSpan Shorten(TimeSpan time) => time == Timeout.InfiniteTimeSpan ? time : time / speed;
}
