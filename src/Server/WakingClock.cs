using System.Runtime.InteropServices;

namespace Ruzizezare.Server;

/// <summary>A clock that stands still while the computer sleeps, as its timers do. On Windows the ordinary one runs on, and a night would use up the
/// player's time for the whole game.</summary>
internal sealed class WakingClock : TimeProvider
{
    public static TimeProvider Instance { get; } = OperatingSystem.IsWindows() ? new WakingClock() : System;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp()
    {
        _ = QueryUnbiasedInterruptTime(out var ticks);
        return ticks;
    }

    [DllImport("kernel32")]
    private static extern int QueryUnbiasedInterruptTime(out long ticks);
}
