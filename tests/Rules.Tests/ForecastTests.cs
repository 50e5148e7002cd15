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
            Assert.Equal(1, chance + position.GetWinRate(1 - mover, mover), 6);
            Assert.Equal(1, position.GetWinRate(0, mover: -1) + position.GetWinRate(1, mover: -1), 6);
        }
    }

    /// <summary>One roll gains what another loses, so that nobody is told to throw good dice away.</summary>
    [Fact]
    public void OnAverageOtherDiceAreWorthNothing()
    {
        var position = TestGame.SetUp(0, [TestGame.Bar, 13, 13, 8, 8, 6, 6, 6], [24, 24, 22, 22, 19, 19, 12, 12], []).GetPosition();
        var gains = (from die in Enumerable.Range(1, 6) from other in Enumerable.Range(1, 6) select position.GetGainOfOtherDice(0, die, other)).ToList();
        Assert.Equal(0, gains.Average(), 4);
        // With 3 and 1 he cannot even enter.
        Assert.Equal(gains.Max(), position.GetGainOfOtherDice(0, 3, 1), 4);
    }
}
