/*
 * Checks the arithmetic on dice collections, where one number holds the copies of all six faces.
 * Each face has three decimal digits, face 1 the lowest: 5002 is two copies of face 1 and five of
 * face 2.
 */
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Protocol.Tests;

public class DiceDataTests
{
    /// <summary>
    /// One copy of each face, the smallest value that counts as complete. Its negative counts as
    /// nothing unlocked.
    /// </summary>
    private const long complete = 1001001001001001;

    [Theory]
    [InlineData(0, new int[0])]
    [InlineData(5002, new[] { 1, 2 })]
    [InlineData(2_000_003, new[] { 1, 3 })]
    [InlineData(complete, new[] { 1, 2, 3, 4, 5, 6 })]
    [InlineData(-complete, new int[0])]
    public void FacesWithACopyAreUnlocked(long value, int[] unlocked)
    {
        Assert.Equal(unlocked, DiceData.GetUnLockedFaces(value));
        Assert.Equal(Enumerable.Range(1, 6).Except(unlocked), DiceData.GetLockedFaces(value));
        Assert.Equal((unlocked.Length == 0, unlocked.Length is > 0 and < 6, unlocked.Length == 6),
            (DiceData.HasZeroFaces(value), DiceData.IsPartiallyUnlocked(value), DiceData.IsComplete(value)));
    }

    [Fact]
    public void FacesAreAddedWithoutTouchingTheOthers()
    {
        Assert.Equal([2, 5, 0, 0, 0, 0], DiceData.GetDiceFaces(5002));
        Assert.Equal(1_000_000_000_000_000, DiceData.AddFace(0, 6, 1));
        // Only missing faces are filled up: 3, 0, 2, 0, 0, 0 becomes 3, 1, 2, 1, 1, 1.
        Assert.Equal([3, 1, 2, 1, 1, 1], DiceData.GetDiceFaces(DiceData.CompleteDice(2_000_003)));
        Assert.Equal(complete, DiceData.ReturnCompleteDiceValue());
    }

    [Fact]
    public void EveryLockedFaceCanBeDrawnFirst()
    {
        var random = new Random(7);
        // With four locked faces, 200 single draws from a fixed seed bring up each of them.
        var drawn = Enumerable.Range(0, 200).Select(_ => DiceData.GetRandomLockedDiceFaces(1, 5002, random).Single()).Distinct();

        Assert.Equal([3, 4, 5, 6], drawn.Order());
        Assert.Equal([3, 4, 5, 6], DiceData.GetRandomLockedDiceFaces(4, 5002, random).Order());
        // 5002 leaves four faces locked, so five can't be drawn.
        Assert.Throws<ArgumentException>(() => DiceData.GetRandomLockedDiceFaces(5, 5002, random));
    }
}
