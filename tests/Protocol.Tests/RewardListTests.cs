/*
 * Checks the three ways of combining reward lists: multiplying, merging two lists, and clubbing
 * one for display. The small factories build one reward each, and Text turns a result into a line,
 * so that order, amounts and repeats are all compared at once.
 */
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Tests;

public class RewardListTests
{
    /// <summary>
    /// With factor 2 the two gold rewards become one of (100 + 50) × 2 = 300, while factor 1 leaves
    /// them apart. Factor 0 keeps a gold reward of nothing and drops the avatar.
    /// </summary>
    [Theory]
    [InlineData(1, "Gold 100, Gold 50, Avatar a")]
    [InlineData(2, "Gold 300, Avatar a, Avatar a")]
    [InlineData(0, "Gold 0")]
    public void AmountsGrowAndThingsRepeat(int factor, string expected) =>
        Assert.Equal(expected, Text(RewardLists.GetMultipliedRewards(factor, [Gold(100), Gold(50), Avatar("a")])));

    /// <summary>
    /// Ammo adds up only within one event: 3 + 2 for event 7, with event 4 apart. The default
    /// reward vanishes, and the dice come before the ammo although they stand later in the input.
    /// </summary>
    [Fact]
    public void MergingAddsWhatIsAlike() => Assert.Equal("Gold 15, Dice d, EventAmmo 7:5, EventAmmo 4:1", Text(RewardLists.MergeRewards(
        [Gold(10), default, Ammo(7, 3)], [Dice(GameRewardType.Dice, "d"), Gold(5), Ammo(7, 2), Ammo(4, 1)])));

    /// <summary>
    /// The gems become 5 + 7 = 12 and move to the end, behind the things that cannot be added.
    /// </summary>
    [Fact]
    public void AClaimShowsEachDiceOnceAndNothingThatIsNone() => Assert.Equal("Avatar a, DiceFace d1, DiceFace d2, Gem 12", Text(RewardLists.GetClubbedRewards(
        [Gem(5), Dice(GameRewardType.DiceFace, "d1"), Avatar("a"), Dice(GameRewardType.DiceFace, "d1"), Gold(0), Gem(7), Dice(GameRewardType.DiceFace, "d2")])));

    private static GameRewardsInfo Gold(int amount) => new() { type = GameRewardType.Gold, gold = amount };

    private static GameRewardsInfo Gem(int amount) => new() { type = GameRewardType.Gem, gem = amount };

    private static GameRewardsInfo Avatar(string id) => new() { type = GameRewardType.Avatar, avatarId = id };

    private static GameRewardsInfo Dice(GameRewardType type, string id) => new() { type = type, diceInfo = new() { diceId = id } };

    private static GameRewardsInfo Ammo(int ofEvent, int count) => new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = ofEvent, AmmoCount = count } };

    /// <summary>
    /// The switch binds tighter than the plus, so its result is appended to the type name. Any kind
    /// without an arm of its own is read as dice.
    /// </summary>
    private static string Text(IEnumerable<GameRewardsInfo> rewards) => string.Join(", ", rewards.Select(static reward => $"{reward.type} " + reward.type switch
    {
        GameRewardType.Gold => reward.gold,
        GameRewardType.Gem => reward.gem,
        GameRewardType.Avatar => reward.avatarId,
        GameRewardType.EventAmmo => $"{reward.eventAmmoInfo!.EventType}:{reward.eventAmmoInfo.AmmoCount}",
        _ => reward.diceInfo.diceId,
    }));
}
