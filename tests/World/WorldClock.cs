namespace Ruzizezare.Worlds;

/// <summary>The time of a world. Its timers ring only when the world lets time pass, in the order of their moments, and those of one moment in the order in
/// which they were set.</summary>
/// <param name="dates">Where a test leads the calendar itself.</param>
/// <param name="begins">When others have lived there before.</param>
public sealed class WorldClock(TimeProvider? dates, TimeSpan begins) : TimeProvider
{
    private readonly Lock gate = new();
    private readonly SortedSet<Timer> timers = new(Comparer<Timer>.Create(static (one, other) => (one.Due, one.Order).CompareTo((other.Due, other.Order))));
    private long now = begins.Ticks;
    private long order;

    /// <summary>A Tuesday on which every event takes place.</summary>
    public static DateTimeOffset FirstDay { get; } = new(2026, 3, 10, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Since the beginning of the world.</summary>
    public TimeSpan Now => new(Interlocked.Read(ref now));

    public override long GetTimestamp() => Interlocked.Read(ref now);

    public override DateTimeOffset GetUtcNow() => dates switch
    {
        null => FirstDay + Now,
        Later => dates.GetUtcNow() + Now,
        _ => dates.GetUtcNow(),
    };

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>The machine sleeps. Timers whose moment has passed then ring late, and once.</summary>
    internal void Sleep(TimeSpan time)
    {
        lock (gate)
            now += time.Ticks;
    }

    /// <summary>Goes on to the next timer that rings by then, or to that moment itself.</summary>
    /// <returns>What is to be done now; null when the moment has come.</returns>
    internal Action? MoveOn(TimeSpan until)
    {
        lock (gate)
        {
            if (timers.Min is not { } timer || timer.Due > until.Ticks)
            {
                now = Math.Max(now, until.Ticks);
                return null;
            }
            timers.Remove(timer);
            now = Math.Max(now, timer.Due);
            if (timer.Period > 0)
                Set(timer, timer.Period);
            return timer.Ring;
        }
    }

    private void Set(Timer timer, long ticks)
    {
        (timer.Due, timer.Order) = (now + ticks, order++);
        timers.Add(timer);
    }

    private sealed class Timer(WorldClock clock, TimerCallback callback, object? state) : ITimer
    {
        public long Due { get; set; }

        public long Order { get; set; }

        public long Period { get; private set; }

        public void Ring() => callback(state);

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.gate)
            {
                clock.timers.Remove(this);
                Period = period.Ticks;
                if (dueTime != Timeout.InfiniteTimeSpan)
                    clock.Set(this, dueTime.Ticks);
                return true;
            }
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
