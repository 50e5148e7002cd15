using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>What features say at a game's end: the page alone decides what of it stands large.</summary>
public sealed class EndNewsTests
{
    private static readonly EndNews[] all =
    [
        new("quests") { Weight = 90, Have = 7, Of = 10 },
        new("season") { Weight = 40, Have = 940, Of = 1000 },
        new("race") { Weight = 50, Have = 800, Of = 1000 },
        new("road") { State = NewsState.New },
        new("roll") { State = NewsState.Lost, Weight = 10 },
        new("boost") { State = NewsState.Lost, Weight = 60 },
        new("album") { State = NewsState.Ready },
        // What is complete and not said to be ready was taken already.
        new("box") { Have = 10, Of = 10 },
    ];

    [Theory]
    [InlineData(0, "", "quests season race road roll boost album box")]
    [InlineData(2, "album boost", "quests season race road roll box")]
    [InlineData(4, "album boost roll road", "quests season race box")]
    [InlineData(9, "album boost roll road race season", "quests box")]
    public void TheMostUrgentStandLargeAndTheOthersKeepTheirOrder(int places, string large, string small)
    {
        var parts = GameEnding.Divide(all, places);
        Assert.Equal((large, small), (Names(parts.Large), Names(parts.Small)));

        static string Names(IEnumerable<EndNews> news) => string.Join(' ', news.Select(static one => one.Thing));
    }
}
