using Ruzizezare.Server;

namespace Ruzizezare.Worlds;

/// <summary>The clock of servers on a real network. It runs so slowly that the patience of the server ends on no machine, however busy.</summary>
public sealed class PatientClock : TimeProvider
{
    private const int Slowness = 20;

    /// <summary>Nobody waits that long for something that comes.</summary>
    public static TimeSpan LongestWait { get; } = TimeSpan.FromMinutes(10);

    /// <summary>Gives a server such a clock. The pauses that it makes for the players' eyes stay as they are.</summary>
    public static ServerSettings For(ServerSettings settings)
    {
        var clock = new PatientClock();
        return settings with { Clock = clock, LineClock = clock, Haste = settings.Haste * Slowness };
    }

    public override long GetTimestamp() => base.GetTimestamp() / Slowness;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        new Timer(base.CreateTimer(callback, state, Slow(dueTime), Slow(period)));

    private static TimeSpan Slow(TimeSpan time) => time == Timeout.InfiniteTimeSpan ? time : time * Slowness;

    private sealed class Timer(ITimer timer) : ITimer
    {
        public bool Change(TimeSpan dueTime, TimeSpan period) => timer.Change(Slow(dueTime), Slow(period));

        public void Dispose() => timer.Dispose();

        public ValueTask DisposeAsync() => timer.DisposeAsync();
    }
}
