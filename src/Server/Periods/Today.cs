namespace Ruzizezare.Server.Periods;

/// <summary>The day at the place where the server stands.</summary>
/// <param name="SecondsLeft">A client that waits so long and asks again finds that the next day has begun.</param>
internal readonly record struct Today(int Day, double SecondsLeft)
{
    public static Today Of(TimeProvider clock)
    {
        var now = clock.GetLocalNow();
        var midnight = now.Date.AddDays(1);
        // Where summer time begins or ends, the day is an hour shorter or longer.
        var next = new DateTimeOffset(midnight, clock.LocalTimeZone.GetUtcOffset(midnight));
        return new(DateOnly.FromDateTime(now.Date).DayNumber, (next - now).TotalSeconds + 1);
    }
}
