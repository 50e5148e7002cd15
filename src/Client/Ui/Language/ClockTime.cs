using System.Globalization;
using System.Text.RegularExpressions;

namespace Ruzizezare.Client.Ui;

/// <summary>The device's clock, and durations as players read them.</summary>
public static class ClockTime
{
    public const int ONE_MINUTE = 60;
    public const int ONE_HOUR = 60 * ONE_MINUTE;
    public const long ONE_DAY = 24 * ONE_HOUR;

    private static readonly (int Seconds, string Short, string One, string Many)[] units =
    [
        ((int)ONE_DAY, "SHORT_DAY", "DAY", "DAYS"),
        (ONE_HOUR, "SHORT_HOUR", "HOUR", "HOURS"),
        (ONE_MINUTE, "SHORT_MINUTE", "MINUTE", "MINUTES"),
    ];

    public static long UnixTimeNow => Launch.Current.Clock.GetUtcNow().ToUnixTimeSeconds();

    public static DateTime LocalNow => Launch.Current.Clock.GetLocalNow().DateTime;

    /// <summary>
    /// At most so many parts of days, hours, minutes and seconds, the largest first: "2d 3h ", "1h 00s", "2 minutes 05 seconds". Parts that are
    /// zero are left out, seconds excepted.
    /// </summary>
    public static string FormatTime(int seconds, int unit, bool shortForm)
    {
        var text = "";
        foreach (var (length, brief, one, many) in units)
        {
            if (seconds >= length && unit-- > 0)
                text += Part(seconds / length, brief, one, many) + " ";
            seconds %= length;
        }
        return unit > 0 && seconds >= 0 ? text + (seconds < 10 ? "0" : "") + Part(seconds, "SHORT_SECOND", "SECOND", "SECOND") : text;

        string Part(int value, string brief, string one, string many) =>
            shortForm ? $"{value}{LocaleManager.I.GetLocaleString(brief)}" : $"{value} {(value < 2 ? LocaleManager.I.GetLocaleString(one) : Several(value, one, many))}";
    }

    /// <summary>A duration to the minute: "4h", "45m", "4h 30m".</summary>
    public static string FormatWhole(int minutes)
    {
        var seconds = minutes * ONE_MINUTE;
        var largest = units.FirstOrDefault(unit => seconds >= unit.Seconds, units[^1]).Seconds;
        var isRound = seconds % largest == 0;
        return FormatTime(seconds, isRound ? 1 : 2, shortForm: true).Trim();
    }

    /// <summary>Arabic has its plural from three to ten only; Romanian puts a word between larger numbers and what they count.</summary>
    private static string Several(int value, string one, string many) => LocaleManager.I.GetCurrLang() switch
    {
        Lang.Arabic when value % 100 is < 3 or > 10 => LocaleManager.I.GetLocaleString(one),
        Lang.Romanian when value % 100 is 0 or > 19 => $"de {LocaleManager.I.GetLocaleString(many)}",
        _ => LocaleManager.I.GetLocaleString(many),
    };

    /// <summary>"27:46:40" with three units, "05:40" with two, "40" with one.</summary>
    public static string FormatCountDownTime(int seconds, int unit)
    {
        if (seconds < 0 || unit < 1)
            return "";
        var minutes = seconds % ONE_HOUR / ONE_MINUTE;
        return (unit >= 3 ? $"{seconds / ONE_HOUR:00}:" : "") + (unit >= 2 ? $"{minutes:00}:" : "") + $"{seconds % ONE_MINUTE:00}";
    }

    /// <summary>"04:05", and "100:00" after an hour and more.</summary>
    public static string FormatSmallTime(int seconds) => $"{seconds / ONE_MINUTE:00}:{seconds % ONE_MINUTE:00}";

    /// <summary>A clock below a day, "1d 5h " from there on.</summary>
    public static string GetAutoFormattedTime(float timeLeft) =>
        timeLeft < ONE_DAY ? FormatCountDownTime((int)timeLeft, 3) : FormatTime((int)timeLeft, 2, shortForm: true);

    public static bool IsSameDay(DateTime date1, DateTime date2) => date1.Date == date2.Date;

    /// <summary>Weeks begin on Sunday, whatever the machine's calendar says.</summary>
    public static bool IsDateInWeek(DateTime date1, DateTime date2) => Sunday(date1) == Sunday(date2);

    /// <summary>Reads texts like "2d 5h 30m 10s", any part of which may be missing.</summary>
    public static TimeSpan ParseDuration(string? durationStr)
    {
        return new TimeSpan(Amount("d"), Amount("h"), Amount("m"), Amount("s"));

        int Amount(string unit) => Regex.Match(durationStr ?? "", @"([0-9]+)\s*" + unit) is { Success: true } found
            ? int.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture)
            : 0;
    }

    private static DateTime Sunday(DateTime date) => date.Date.AddDays(-(int)date.DayOfWeek);
}
