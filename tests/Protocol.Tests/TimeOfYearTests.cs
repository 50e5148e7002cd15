/*
 * Checks when themes and loading scenes are on, both in the shipped tables and in a table as a
 * host might write it. The first test reads the shipped files and asks for the same days in
 * several years; the second builds a theme table from JSON and tries single dates against yearly
 * ones. All times are UTC, so the zone of the machine does not matter.
 */
using System.Globalization;
using System.Text;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Protocol.Tests;

public class TimeOfYearTests
{
    /// <summary>
    /// The cases lie just inside and outside each edge. The new year theme runs over the turn of
    /// the year, and theme and scene keep their own dates, so one can be on without the other.
    /// </summary>
    [Theory]
    [InlineData("01-02 12:00", "newyear", "Observatory")]
    [InlineData("01-05 23:59", "newyear", null)]
    [InlineData("01-06 00:01", "", null)]
    [InlineData("03-18 23:59", "", null)]
    [InlineData("03-19 00:01", "spring", "Garden")]
    [InlineData("08-12 12:00", "", "Observatory")]
    [InlineData("12-27 23:59", "", null)]
    [InlineData("12-28 00:01", "newyear", null)]
    [InlineData("12-31 12:00", "newyear", "Observatory")]
    public void TheShippedFeastsComeEveryYear(string day, string theme, string? place)
    {
        var (themes, places) = (Read<ThemeConfig>("theme_config"), Read<LoadingSceneConfig>("loading_scene_config"));
        // The seven years include the leap years 2028 and 2032. The year is part of the compared
        // tuple so that a failure names it.
        for (var year = 2027; year < 2034; year++)
        {
            var now = At($"{year}-{day}");
            Assert.Equal((year, theme, place), (year, themes.GetActiveThemeKey(now), places.GetLoadingSceneItem(now)?.LoadingBg));
        }

        static T Read<T>(string table) where T : Config => (T)ShippedTables.Read(Path.Combine(ShippedTables.Folder, table + ".json"), typeof(T))!;
    }

    /// <summary>
    /// A yearly feast does not reach back before its first year. A 29 February in its dates must
    /// also work in years without that day, and one that spans the end of February includes the
    /// 29th when there is one.
    /// </summary>
    [Theory]
    [InlineData("24-12-2026 00:00", "27-12-2026 00:00", false, "2026-12-25 12:00", true)]
    [InlineData("24-12-2026 00:00", "27-12-2026 00:00", false, "2027-12-25 12:00", false)]
    [InlineData("24-12-2026 00:00", "27-12-2026 00:00", true, "2027-12-25 12:00", true)]
    [InlineData("24-12-2026 00:00", "27-12-2026 00:00", true, "2025-12-25 12:00", false)]
    [InlineData("29-02-2028 00:00", "01-03-2028 00:00", true, "2029-02-28 12:00", true)]
    [InlineData("28-02-2028 00:00", "29-02-2028 00:00", true, "2029-02-28 12:00", true)]
    [InlineData("28-02-2028 00:00", "29-02-2028 00:00", true, "2032-02-29 12:00", false)]
    [InlineData("28-02-2027 00:00", "01-03-2027 00:00", true, "2028-02-29 12:00", true)]
    public void AHostsFeastComesOnceUnlessHeWantsItEveryYear(string start, string end, bool everyYear, string now, bool isOn)
    {
        // The yearly key is left out rather than set to false, so the test also shows that a feast
        // without it comes once.
        var json = $$"""{ "tm": { "feast": { "sdt": "{{start}}", "edt": "{{end}}"{{(everyYear ? ", \"every_year\": true" : "")}} } } }""";
        var themes = (ThemeConfig)ShippedTables.Read(Encoding.UTF8.GetBytes(json), typeof(ThemeConfig));
        Assert.Equal(isOn ? "feast" : "", themes.GetActiveThemeKey(At(now)));
    }

    private static DateTimeOffset At(string time) => DateTimeOffset.Parse(time + "Z", CultureInfo.InvariantCulture);
}
