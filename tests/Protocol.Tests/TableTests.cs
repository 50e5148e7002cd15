/*
 * Checks the lookups in the configuration tables: levels by experience, countries by code, colours
 * by rating and stakes by amount or id. Each test builds a small table in memory and tries its
 * edges: values on a boundary, duplicate rows, keys that are not there and tables with no rows.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Protocol.Tests;

public class TableTests
{
    /// <summary>
    /// Each max is the span of its own level, not a running total, so the levels end at 100, 300
    /// and 600. The last one has no sign on purpose of the lookups below.
    /// </summary>
    private static readonly LevelConfig levels = new()
    {
        levels = [new() { max = 100, sign = "ROOKIE - II" }, new() { max = 200, sign = "ACE" }, new() { max = 300 }],
    };

    /// <summary>
    /// A boundary belongs to the next level: 299 is still level 2, 300 is level 3. Past the end of
    /// the table the last level stays, even for numbers beyond 32 bits.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(99, 1), InlineData(100, 2), InlineData(299, 2)]
    [InlineData(300, 3), InlineData(600, 3), InlineData(1L << 40, 3)]
    public void ExperienceGivesTheLevel(long xp, int level) => Assert.Equal(level, levels.GetLevelForXp(xp));

    /// <summary>
    /// The gain counts from the start of the present level, the need is the span of the goal: 150
    /// is 50 into level 2, which spans 200. Goal 0 or one outside the table means the present
    /// level, and the gain stops at the span, so 700 gives 300 of 300.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 100), InlineData(150, 0, 50, 200), InlineData(150, 2, 50, 200), InlineData(20, 3, 20, 300)]
    [InlineData(450, 0, 150, 300), InlineData(700, 0, 300, 300), InlineData(450, 9, 150, 300)]
    public void TheWayToALevelBeginsWithThePresentOne(long xp, int goal, long gained, long needed) => Assert.Equal((gained, needed), levels.GetProgress(xp, goal));

    [Fact]
    public void ALevelHasItsSpanAndTitle()
    {
        // Here the spans are summed, and a level past the last gives the total of the table.
        Assert.Equal([100, 300, 600, 600], new[] { 1, 2, 3, 4 }.Select(levels.GetMaxXpForLevel));
        Assert.Equal([0, 100, 300], new[] { 1, 2, 3 }.Select(levels.GetMinXpForLevel));
        Assert.Equal("ROOKIE - II", levels.GetSignForLevel(1));
        // Only the word before the dash goes through the translator; the numeral is put back
        // unchanged.
        Assert.Equal("<ROOKIE> - II", levels.GetSignForLevel(1, key => $"<{key}>"));
        Assert.Equal("<ACE>", levels.GetSignForLevel(2, key => $"<{key}>"));
        Assert.Equal(["ROOKIE - II", ""], [levels.GetSignForLevel(0), levels.GetSignForLevel(99)]);
        Assert.Equal((0, ""), (new LevelConfig().GetLevelForXp(5), new LevelConfig().GetSignForLevel(1)));
    }

    [Fact]
    public void CountriesAreFoundByCode()
    {
        // The table holds a duplicate, a row with nothing set and one with an empty code: the
        // first match must win, and the odd rows must do no harm.
        var table = new CountryConfig
        {
            countries = [new() { code = "PT", name = "Portugal" }, new() { code = "PT", name = "Twice" }, new(), new() { code = "" }],
        };

        Assert.Equal("Portugal", table.GetCountryByCode("PT").name);
        Assert.Equal(("GLOBAL", ""), (table.GetCountryByCode("pt").name, table.GetCountryByCode("pt").code));
        Assert.Equal("World", table.GetCountryNameByCode("", _ => "World"));
        // When the translator returns an empty text, the untranslated name is used.
        Assert.Equal("GLOBAL", table.GetCountryNameByCode("XX", _ => ""));
        Assert.Equal("", new CountryConfig().GetRandomCountryCode(new Random(1)));
    }

    [Fact]
    public void ARatingHasTheColourOfTheFirstRangeThatHoldsIt()
    {
        var table = new UserRatingColorConfig { ratingRangeAndColors = [new() { max = 99, color = "#1" }, new() { min = 99, max = 199, color = "#2" }] };
        // Both ends of a range count, and 99 lies in both, so the earlier row decides. A range
        // without a min starts at 0, and outside them all the answer is null.
        Assert.Equal([null, "#1", "#1", "#2", "#2", null], new[] { -1, 0, 99, 100, 199, 200 }.Select(table.GetColorForRating));
        Assert.Null(new UserRatingColorConfig().GetColorForRating(1));
    }

    [Fact]
    public void StakesAreLookedUpInTheListOfTheirKind()
    {
        // The variable has the base type, so the calls below must reach the tournament's own
        // behaviour through it. The two lists share no id, which shows which one each lookup
        // reads: amounts search the tournament's list, ids the inherited one.
        BetConfig tournaments = new TournamentConfig
        {
            betOptions = [new() { betID = "inherited", betAmount = 5 }],
            tournBetOptions = [new() { betID = "own", betAmount = 10 }, new() { betID = "later", betAmount = 10 }],
            xpsOnWin = [40, 60],
        };

        Assert.Equal("own", tournaments.GetBetOption(10)!.betID);
        Assert.Null(tournaments.GetBetOption(5));
        Assert.Equal(5, tournaments.GetBetOptionFromBetId("inherited")!.betAmount);
        Assert.Null(tournaments.GetBetOptionFromBetId("own"));
        // There are more kinds of win than entries in the list, and the kind without an entry
        // gives 0.
        Assert.Equal([40, 60, 0], Enum.GetValues<WinType>().Select(tournaments.GetXpForWin));
        Assert.Equal(0, tournaments.GetXpForLose(WinType.Normal));

        // The caller gets a list of its own; emptying it must leave the table as it was.
        tournaments.GetBetOptions().Clear();
        Assert.Equal(2, tournaments.GetBetOptions().Count);
    }
}
