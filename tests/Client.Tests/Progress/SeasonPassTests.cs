using Ruzizezare.Client.Core;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Tests.Progress;

public sealed class SeasonPassTests
{
    [Fact]
    public void SeasonRewardsWaitUntilTheyAreClaimed()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var pass = new UserData().Part<SeasonPass>();
        var reward = new RewardDetail { type = GameRewardType.Gold, quantity = 1 };
        ConfigManager.I.UpdateConfig(new SeasonPassConfig
        {
            tierDeltas = [10, 10, 0, 10],
            tiers = new[] { 0, 1, 2 }.ToDictionary(tier => tier, tier => new SeasonTier { tierID = tier, freeReward = reward, bonusReward = reward }),
        });
        Assert.Equal(0, pass.GetUnclaimedSeasonTierRewardsCount(20));
        pass.SetSeasonPassData(new() { seasonPoints = 21, freePassClaims = new() { [0] = true, [1] = true } });
        Assert.Equal([0, 0, 1, 1], new[] { 9, 19, 20, 21 }.Select(pass.GetUnclaimedSeasonTierRewardsCount));
        pass.Data!.bonusPassActive = true;
        Assert.Equal(4, pass.GetUnclaimedSeasonTierRewardsCount(20));
    }
}
