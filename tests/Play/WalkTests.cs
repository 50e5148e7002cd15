using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play;

/// <summary>A few of the people who click at random. Thousands do so in the siege, which also prints their seeds.</summary>
public class WalkTests
{
    private const int Steps = 250;

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(13)]
    public void WhoeverClicksAtRandomMeetsNoTrouble(int seed)
    {
        var walk = Walk.Take(seed, Steps);
        Assert.True(walk.Troubles.Count == 0, walk.ToString());
    }

    [Fact]
    public void TheSameSeedTakesTheSameCourse() => Assert.Equal(Walk.Take(4, Steps).Steps, Walk.Take(4, Steps).Steps);
}
