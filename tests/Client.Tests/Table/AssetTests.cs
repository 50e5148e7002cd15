/*
 * Checks how pictures are loaded by address and which one is shown when requests overlap or fail.
 * Loads are only asked for at first; their callbacks come while the driver runs, so each test
 * asks, runs for a second and then looks.
 */
using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Tests.Table;

public sealed class AssetTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(GameBoard).Assembly));

    public void Dispose() => driver.Dispose();

    [Fact]
    public void EveryLoadEndsOnceAndNeverBeforeItWasAskedFor()
    {
        List<string> ended = [];
        foreach (var address in new[] { "coin", "no such thing", "../../etc/passwd", "/dev/null", "" })
            DownloadableAssetManager.I.LoadAssetAsync<Picture>(address, picture => ended.Add($"{address}: {picture != null}"));
        Assert.Empty(ended);
        driver.Run(1);
        // Ends come in the order of asking. Five addresses were asked for, but the empty one never
        // calls back.
        Assert.Equal(["coin: True", "no such thing: False", "../../etc/passwd: False", "/dev/null: False"], ended);
    }

    [Fact]
    public void AnImageShowsWhatItWasAskedForLast()
    {
        var image = driver.Add(new Sprite("gem"));
        var before = image.Picture;
        image.LoadSpriteAsync("coin");
        image.LoadSpriteAsync("no such thing");
        driver.Run(1);
        // The last request wins even though it fails: the picture stays as it was, and "coin" is
        // not shown.
        Assert.Same(before, image.Picture);

        image.LoadSpriteAsync("trophy");
        image.LoadSpriteAsync("coin");
        driver.Run(1);
        Assert.Same(Pictures.Find("coin"), image.Picture);
    }

    [Theory]
    [InlineData("3", "dice3[dice5]")]
    [InlineData("../secret", "die/night/5")]
    public void ADieWearsTheSetOfTheLastPlayer(string set, string face)
    {
        // Face 5 must come from the last set given, not from set 7. A set like "../secret" gives
        // the night die.
        var die = driver.Add(new Dice());
        die.SetDiceImages("7");
        die.UseOwnSet(1);
        die.SetDiceImages(set);
        driver.Run(1);
        Assert.Same(Pictures.Find(face), die.m_diceNumSprites[5]);
    }

    [Fact]
    public void WhoeverHasNoDiceOfHisOwnThrowsTheStandardOnes() => Assert.Equal("dice0[dice3]", Addresses.GetDiceFaceAddress("", 3));
}
