namespace Ruzizezare.Server.Periods;

/// <summary>The day at the place where the server stands.</summary>
/// <param name="SecondsLeft">A client that waits so long and asks again finds that the next day has begun.</param>
internal readonly record struct Today(int Day, double SecondsLeft)
{
    public static Today Of(TimeProvider clock)
    {
        var now = clock.GetLocalNow();
        return new(DateOnly.FromDateTime(now.DateTime).DayNumber, (now.Date.AddDays(1) - now.DateTime).TotalSeconds + 1);
    }
}
