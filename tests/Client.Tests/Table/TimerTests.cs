using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Tests.Table;

public class TimerTests
{
    /// <summary>Some stakes have no reserve, and a server may send less or more time than there is.</summary>
    [Theory]
    [InlineData(0, -1, 0)]
    [InlineData(0, 5, 0)]
    [InlineData(60, 90, 1)]
    [InlineData(60, 0, 0)]
    [InlineData(60, 30, .5)]
    public void TheRingShowsTheShareThatIsLeftAndTheEndComesOnce(float total, float left, float share)
    {
        using var driver = new StageDriver(Catalog.From(typeof(PenaltyTimer).Assembly));
        var ended = 0;
        var reserve = driver.Add(new PenaltyTimer { TimeUp = () => ended++ });
        reserve.InitializeTimer(total, warningTime: 15, left, dummy: false);
        Assert.Equal(share, reserve.selfImage.FillAmount);
        reserve.ResumeTimer();
        driver.Run(100);
        Assert.Equal(1, ended);
        Assert.Equal(0, reserve.selfImage.FillAmount);
        Assert.Equal(0, reserve.stateTime);
    }
}
