/*
 * Goes through the places that BoardPlan works out for the points, the bar and the trays, with up
 * to 15 checkers each, and checks that they stay on the board and clear of the cube.
 */
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Tests.Ui;

public class BoardPlanTests
{
    [Fact]
    public void All_fifteen_checkers_of_a_side_fit_wherever_they_may_lie()
    {
        for (var point = 1; point <= 24; point++)
            for (var count = 1; count <= 15; count++)
            {
                var last = BoardPlan.CheckerOnPoint(point, count - 1, count);
                var reach = BoardPlan.CheckerRadius;
                Assert.InRange(last.Y, BoardPlan.Top + reach, BoardPlan.Bottom - reach);
                // Points 13 to 24 lie in the upper half, where even the last checker's lower edge
                // must stay above the middle.
                Assert.Equal(point > 12, last.Y + reach < BoardPlan.Middle);
            }
        for (var count = 1; count <= 15; count++)
        {
            Assert.InRange(BoardPlan.CheckerOnBar(true, count - 1, count).Y, BoardPlan.Top + BoardPlan.BarCheckerRadius, BoardPlan.Middle);
            Assert.InRange(BoardPlan.CheckerOnBar(false, count - 1, count).Y, BoardPlan.Middle, BoardPlan.Bottom - BoardPlan.BarCheckerRadius);
        }
        // Each checker begins where the one before it ends, or further down, so none overlap.
        for (var i = 1; i < 15; i++)
            Assert.True(BoardPlan.CheckerInTray(true, i).Top >= BoardPlan.CheckerInTray(true, i - 1).Bottom);
        Assert.True(BoardPlan.CheckerInTray(true, 14).Bottom < BoardPlan.CubeSeat.Y - BoardPlan.CubeSize / 2);
        Assert.True(BoardPlan.CheckerInTray(false, 14).Top > BoardPlan.CubeSeat.Y + BoardPlan.CubeSize / 2);
    }
}
