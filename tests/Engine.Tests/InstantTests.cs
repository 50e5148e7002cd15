namespace Ruzizezare.Engine.Tests;

public class InstantTests
{
    [Theory]
    [InlineData(.016, .016, .016)]
    [InlineData(.016, 30, .016)] // the calendar was set right
    [InlineData(.016, 86_400, 86_400)] // the whole machine was frozen for a day
    [InlineData(86_400, 86_400, 86_400)]
    [InlineData(.016, -86_400, .016)]
    public void WhoeverWasFrozenNoticesByTheCalendar(double byClock, double byDate, double passed)
    {
        var before = new Instant(1000, new DateTime(2026, 1, 1));
        Assert.Equal(passed, new Instant(1000 + byClock, before.Date.AddSeconds(byDate)).Since(before), 3);
    }
}
