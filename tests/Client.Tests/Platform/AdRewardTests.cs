/*
 * Checks the client's side of the reward box: how often it may be mentioned, and which reward
 * comes next. Both tests take the AdRewards part of a user and feed it server answers as
 * AdRewardAck, without a server. The settings and tables are made up here, so the expected numbers
 * follow from them alone.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Platform;

public sealed class AdRewardTests
{
    /// <summary>As often as the server says, and not to new players, nor to those who watch adverts anyway.</summary>
    [Fact]
    public void TheRewardBoxIsMentionedNowAndThen()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var settings = new AdExperimentsConfig { maxPopupCountPerInterval = 2, stopPopupSurfaceRBWatchCount = 1, popupSurfaceIntervalInSeconds = 1_000_000_000, enablePopupMinAgeInDays = 1 };
        var user = new UserData(new UserPayload { adExperimentsConfig = settings });
        var ads = user.Part<AdRewards>();
        // The user's age is still zero, and one day is asked for, which is 86,400 seconds.
        Assert.False(ads.CanSurfaceFreeRewards());
        user.ageInSeconds = 86_400;
        for (var i = 0; i < 2; i++)
        {
            Assert.True(ads.CanSurfaceFreeRewards());
            // The caller counts each mention itself. After two the limit of 2 is reached, and the
            // interval is far too long to start afresh.
            ads.CountFreeRewards(static seen => seen.lastSurfaceCount++);
        }
        Assert.False(ads.CanSurfaceFreeRewards());
        // Raising the limit in the same settings object takes effect at once.
        settings.maxPopupCountPerInterval = 3;
        Assert.True(ads.CanSurfaceFreeRewards());
        // A third mention would still be free, but one watched advert is enough to end them.
        ads.UpdateAdRewardData(new AdRewardAck { stageIndex = 1 });
        Assert.False(ads.CanSurfaceFreeRewards());
    }

    [Fact]
    public void TheRewardBoxGoesRoundItsBatches()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var box = new UserData().Part<AdRewards>();
        var stages = Enumerable.Range(1, 3).ToDictionary(stage => stage, stage => new GameReward { currencyCount = stage });
        // Two batches of three stages, each stage paying its own number.
        ConfigManager.I.UpdateConfig(new AdRewardConfig { rewardBox = new() { [1] = stages, [2] = stages } });
        var seen = new List<(int, int, long)>();
        for (var watched = 1; watched <= 6; watched++)
        {
            seen.Add((box.adRewardData.batchIndex, box.adRewardData.stageIndex, box.GetNextRewardInBox()!.currencyCount));
            box.UpdateAdRewardData(new AdRewardAck { stageIndex = box.adRewardData.stageIndex + 1, RewardBoxAdWatchCount = watched });
        }
        // Batch 0 is a box not yet begun and pays like batch 1. The third answer brings stage 3,
        // which becomes stage 0 of batch 2.
        Assert.Equal([(0, 0, 1), (1, 1, 2), (1, 2, 3), (2, 0, 1), (2, 1, 2), (2, 2, 3)], seen);
        // After the second batch comes the first again, while the count of adverts runs on to 6.
        Assert.Equal((1, 0, 6), (box.adRewardData.batchIndex, box.adRewardData.stageIndex, box.GetFreeRewardsModalSurfacingInfo().rewardBoxWatchCount));
    }
}
