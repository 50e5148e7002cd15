namespace Ruzizezare.Server.Tests;

/// <summary>A clock that a test moves on by days, hours and minutes.</summary>
internal sealed class Calendar : TimeProvider
{
    public int Days, Hours, Minutes;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero).AddDays(Days).AddHours(Hours).AddMinutes(Minutes);
}
