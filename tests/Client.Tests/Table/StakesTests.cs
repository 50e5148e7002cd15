/*
 * Runs table widgets on a simulated stage to check that a pause stops both clocks of a player, and
 * that the tip on the meter for the chance to win comes only a limited number of times.
 */
using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Tests.Table;

public class StakesTests
{
    /// <summary>
    /// The turn clock gets 40 seconds: after 10 it still runs, after 50 it is used up and the
    /// reserve is the clock at work.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(50)]
    public void AfterAnOfferThatClockGoesOnWhichWasRunning(double offeredAfter)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        var board = driver.Add(SampleBoard.Make([24, 13, 8, 6], [24, 13, 8, 6], [3, 1]));
        var panel = driver.Add(board.GetPlayerHandler(0));
        panel.normalTurnTimer.StartTimer(40, 40);
        driver.Run(offeredAfter);
        var (turn, reserve) = (panel.normalTurnTimer.timeCheck, panel.penaltyTimer.stateTime);
        board.PauseTimer(0);
        driver.Run(5);
        Assert.Equal((turn, reserve), (panel.normalTurnTimer.timeCheck, panel.penaltyTimer.stateTime));
        board.ResumeTimer(0);
        driver.Run(1);
        // One second may be taken from one clock only, so the sum falls by 1 in either case. Max
        // leaves out what the turn clock shows below zero.
        Assert.Equal(turn + reserve - 1, Math.Max(0, panel.normalTurnTimer.timeCheck) + panel.penaltyTimer.stateTime, .1);
    }

    [Fact]
    public void TheChanceToWinIsExplainedInTheFirstGamesUntilItIsTappedAway()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        ProbabilityMeter first = new(), second = new(), third = new();
        Assert.True(Explains(first));
        // .456 is cut to 45%, not rounded to 46%.
        Assert.Equal("45%", first.Find<Label>()!.Text);
        driver.Click(new Vector2(600, 1000));
        Assert.False(Explains(first));
        // What is told while the explanation is open counts as another time.
        Assert.True(Explains(second));
        // This is the third showing of the 3 allowed, after one for first and one for second, so
        // third explains nothing.
        Assert.True(Explains(second));
        Assert.False(Explains(third));

        bool Explains(ProbabilityMeter meter)
        {
            driver.Add(meter).Show(new() { WinRate = .456f, MaxTooltipShows = 3 });
            driver.Frame();
            return meter.Find<Tip>()!.Active;
        }
    }
}
