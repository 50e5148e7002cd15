namespace Ruzizezare.Server.Tests;

/// <summary>A clock that a test moves on by the day and the hour.</summary>
internal sealed class Calendar : TimeProvider
{
    public int Days, Hours;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero).AddDays(Days).AddHours(Hours);
}
