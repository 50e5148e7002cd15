/*
 * Checks what a position says about the rest of the game: the chance to win, the loss to charge
 * whoever leaves, and the worth of other dice. Each test sets up a board with TestGame.SetUp,
 * takes its position and compares the estimates with bounds or with each other, as exact chances
 * are seldom known. Places are given as the mover counts them, so the opponent's own 24, 13, 8 and
 * 6 stand as 1, 12, 17 and 19.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules.Tests;

public class ForecastTests
{
    [Theory]
    [InlineData(new[] { 24, 24, 13, 13, 13, 13, 13, 8, 8, 8, 6, 6, 6, 6, 6 }, new[] { 1, 1, 12, 12, 12, 12, 12, 17, 17, 17, 19, 19, 19, 19, 19 }, .5, .6)]
    [InlineData(new[] { 12, 12, 12, 12, 12 }, new[] { 20, 20, 20, 20, 20 }, 0, .05)]   // a lost race
    [InlineData(new[] { 20, 12, 12, 12, 12 }, new[] { 16, 20, 20, 20, 20 }, .05, .3)]   // as far behind, but one hit can turn it
    [InlineData(new[] { 1 }, new[] { 24, 24 }, .5, 1)]
    [InlineData(new int[0], new[] { 24 }, 1, 1)]   // the game is over
    public void ALeadCountsForLessWhileCheckersCanBeHit(int[] own, int[] opponent, double least, double most)
    {
        for (int mover = 0; mover < 2; mover++)
        {
            var position = TestGame.SetUp(mover, own, opponent, []).GetPosition();
            double chance = position.GetWinRate(mover, mover);
            Assert.InRange(chance, least, most);
            // The chances of both seats must add up to 1, to six decimals, and also when -1, which
            // is neither seat, is named as the mover.
            Assert.Equal(1, chance + position.GetWinRate(1 - mover, mover), 6);
            Assert.Equal(1, position.GetWinRate(0, mover: -1) + position.GetWinRate(1, mover: -1), 6);
        }
    }

    [Theory]
    [InlineData(new[] { 1, 3, 5 }, new[] { 8, 9, 12, 12, 13, 14, 15, 18, 18, 19, 19, 19, 19, 24, 24 }, WinType.Normal)]   // twelve are borne off
    [InlineData(new[] { 3 }, new[] { 20, 20, 20, 20, 21, 21, 21, 21, 22, 22, 22, 22, 24 }, WinType.Normal)]
    [InlineData(new[] { 1, 1, 1, 1, 1, 2, 2, 2, 3, 4, 4, 4, 5, 5, 5 }, new[] { 6, 7, 9, 9, 9, 10, 10, 12, 13, 14, 15, 15, 16, 17, 23 }, WinType.Normal)]
    [InlineData(new[] { 18, 18, 18, 18, 18, 12, 12, 12, 12, 12, 8, 8, 8, 8, 8 }, new[] { 24, 24, 24 }, WinType.Gammon)]
    [InlineData(new[] { 24, 24, 24, 24, 24, 12, 12, 12, 12, 12, 8, 8, 8, 8, 8 }, new[] { 23, 23, 23 }, WinType.Ruzizezare)]
    public void WhoeverLeavesLosesAsHeWouldHaveAndNoMoreWhenHeWasAboutToWin(int[] own, int[] opponent, WinType loss)
    {
        // The third case has all 15 checkers on the board, 41 pips against 190, and still costs
        // one stake as the leaver is far ahead. In the last two the opponent needs two rolls at
        // most; five checkers on 24, in his home, turn the gammon into the heavier loss.
        var position = TestGame.SetUp(0, own, opponent, []).GetPosition();
        Assert.Equal((loss, loss), (position.GetLikeliestLoss(0, mover: 0), position.GetLikeliestLoss(0, mover: 1)));
    }

    /// <summary>Also where he has all but won, and his chances of a heavy loss are nothing but noise.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(5)]
    public void WhoeverHasBorneOffACheckerLosesOneStakeByLeaving(int opponentsPlace)
    {
        for (int left = 1; left < 15; left++)
        {
            // With at most 14 checkers left, at least one is off, which rules out any loss above
            // one stake.
            var position = TestGame.SetUp(0, [.. Enumerable.Repeat(3, left)], [.. Enumerable.Repeat(Place.ForOpponent(opponentsPlace), 15)], []).GetPosition();
            Assert.Equal((WinType.Normal, WinType.Normal), (position.GetLikeliestLoss(0, mover: 0), position.GetLikeliestLoss(0, mover: 1)));
        }
    }

    /// <summary>One roll gains what another loses, so that nobody is told to throw good dice away.</summary>
    [Fact]
    public void OnAverageOtherDiceAreWorthNothing()
    {
        var position = TestGame.SetUp(0, [TestGame.Bar, 13, 13, 8, 8, 6, 6, 6], [24, 24, 22, 22, 19, 19, 12, 12], []).GetPosition();
        // All 36 ordered pairs are taken, so a mixed roll weighs twice as much as a double, as
        // with real dice.
        var gains = (from die in Enumerable.Range(1, 6) from other in Enumerable.Range(1, 6) select position.GetGainOfOtherDice(0, die, other)).ToList();
        // The bar counts as 25, so a 3 leads to 22 and a 1 to 24, both held by two checkers. No
        // roll is worse, so replacing this one gains the most.
        Assert.Equal(0, gains.Average(), 4);
        // With 3 and 1 he cannot even enter.
        Assert.Equal(gains.Max(), position.GetGainOfOtherDice(0, 3, 1), 4);
    }
}
