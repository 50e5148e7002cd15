using Ruzizezare.Server.Tests;

namespace Ruzizezare.Play.Coop;

/// <summary>The event for two is the same for everybody, and rests for a day in six. A test that begins on such a day would wait in vain.</summary>
internal static class EventDay
{
    public static TimeProvider MakeClock(double speed = 1) => new FastClock(speed, new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero));
}
