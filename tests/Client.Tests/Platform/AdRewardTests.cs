using Ruzizezare.Client.Core;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Tests.Platform;

public sealed class AdRewardTests
{
    [Fact]
    public void TheRewardBoxGoesRoundItsBatches()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var box = new UserData().Part<AdRewards>();
        var stages = Enumerable.Range(1, 3).ToDictionary(stage => stage, stage => new GameReward { currencyCount = stage });
        ConfigManager.I.UpdateConfig(new AdRewardConfig { rewardBox = new() { [1] = stages, [2] = stages } });
        var seen = new List<(int, int, long)>();
        for (var watched = 1; watched <= 6; watched++)
        {
            seen.Add((box.adRewardData.batchIndex, box.adRewardData.stageIndex, box.GetNextRewardInBox()!.currencyCount));
            box.UpdateAdRewardData(new AdRewardAck { stageIndex = box.adRewardData.stageIndex + 1, RewardBoxAdWatchCount = watched });
        }
        Assert.Equal([(0, 0, 1), (1, 1, 2), (1, 2, 3), (2, 0, 1), (2, 1, 2), (2, 2, 3)], seen);
        Assert.Equal((1, 0, 6), (box.adRewardData.batchIndex, box.adRewardData.stageIndex, box.GetFreeRewardsModalSurfacingInfo().rewardBoxWatchCount));
    }
}
