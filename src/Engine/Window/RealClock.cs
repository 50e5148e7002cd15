using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ruzizezare.Engine;

/// <summary>Real seconds that go on while the machine sleeps, which the ordinary stopwatch only does on Windows.</summary>
internal static partial class RealClock
{
    private const int LinuxBootTime = 7, MacContinuousTime = 6;

    public static double Now
    {
        get
        {
            if (!OperatingSystem.IsWindows() && GetTime(OperatingSystem.IsMacOS() ? MacContinuousTime : LinuxBootTime, out var time) == 0)
                return time.Seconds + time.Nanoseconds / 1e9;
            return Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        }
    }

    private struct Moment
    {
        public nint Seconds;
        public nint Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);
}
