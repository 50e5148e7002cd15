using System.Globalization;

namespace Ruzizezare.Siege;

/// <summary>The clock of an evening in which a week ends, and with it for everybody at once a day, the rankings, a season of the league and an event.</summary>
public sealed class Midnight(TimeSpan ahead) : TimeProvider
{
    private static readonly DateTimeOffset monday = new(2027, 1, 4, 0, 0, 0, TimeSpan.Zero);
    private static readonly TimeSpan opening = TimeSpan.FromSeconds(45), arrival = TimeSpan.FromSeconds(.03); // on a slow machine

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public TimeSpan Left => monday - GetUtcNow();

    /// <param name="time">So long the players have been there by then, or longer.</param>
    public static Midnight After(int players, TimeSpan time) => new(monday - opening - players * arrival - time - DateTimeOffset.UtcNow);

    /// <summary>The same clock in another process.</summary>
    public static Midnight Read(string text) => new(TimeSpan.Parse(text, CultureInfo.InvariantCulture));

    public override string ToString() => ahead.ToString(null, CultureInfo.InvariantCulture);

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;
}
