/*
 * Checks that the loading scene is picked by whole days, with rows that cannot be read passed
 * over.
 */
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Protocol.Tests;

public class LoadingSceneTests
{
    /// <summary>
    /// The hours in the table do not count: 18:00 still begins at midnight, and 12:00 ends at
    /// midnight of the last day, that minute included. Garden comes first but never shows, as
    /// "soon" is no date.
    /// </summary>
    [Theory]
    [InlineData("2026-12-30T23:59Z", null)]
    [InlineData("2026-12-31T00:00Z", "Palace")]
    [InlineData("2027-01-03T00:00Z", "Palace")]
    [InlineData("2027-01-03T00:01Z", null)]
    public void APlaceShowsFromItsFirstDayUpToItsLast(string now, string? place)
    {
        var table = new LoadingSceneConfig
        {
            CCEventItems =
            [
                new() { LoadingBg = "Garden", StartDateTime = "soon", EndDateTime = "03-01-2027 00:00" },
                new() { LoadingBg = "Palace", StartDateTime = "31-12-2026 18:00", EndDateTime = "03-01-2027 12:00" },
            ],
        };
        Assert.Equal(place, table.GetLoadingSceneItem(DateTimeOffset.Parse(now, System.Globalization.CultureInfo.InvariantCulture))?.LoadingBg);
    }
}
