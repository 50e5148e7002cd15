using System.Globalization;
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>What a table has for some days, such as a feast.</summary>
public abstract class TimeOfYear
{
    [JsonPropertyName("sdt")] public string? StartDateTime; // "24-12-2026 00:00", in UTC
    [JsonPropertyName("edt")] public string? EndDateTime;
    [JsonPropertyName("every_year")] public bool ComesEveryYear; // on the same days of all years that follow, too

    /// <summary>All its times up to this year. Without a proper beginning or end it has none.</summary>
    public IEnumerable<(DateTimeOffset Start, DateTimeOffset End)> GetTimes(DateTimeOffset now)
    {
        if (Read(StartDateTime) is not { } start || Read(EndDateTime) is not { } end)
            return [];
        var returns = ComesEveryYear ? Math.Max(0, now.UtcDateTime.Year - start.Year) : 0;
        return Enumerable.Range(0, returns + 1).Select(years => (start.AddYears(years), MoveEnd(end, years)));
    }

    /// <summary>What ends on 29 February ends on 1 March in a year without one.</summary>
    private static DateTimeOffset MoveEnd(DateTimeOffset end, int years) => end.AddYears(years) is var moved && moved.Day == end.Day ? moved : moved.AddDays(1);

    private static DateTimeOffset? Read(string? time) =>
        DateTimeOffset.TryParseExact(time, "dd-MM-yyyy HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var read) ? read : null;
}
