using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>What the player gets for watching adverts.</summary>
public sealed class AdRewards : PlayerPart
{
    public AdRewardData adRewardData = new();
    public RewardBoxData rewardBoxData = new();

    /// <summary>Waits for the server's answer.</summary>
    internal GetAdReward? openClaim;

    /// <summary>An advert for a re-roll may be offered again.</summary>
    public bool canShowRerollAdPopup;
    public int rerollAdSurfaceInterval;
    public double rerollAdSurfaceTimeLeft;

    protected override void Read(UserPayload record)
    {
        adRewardData = record.adRewardData ?? new();
        rewardBoxData = RewardBoxData.From(record);
        (rerollAdSurfaceInterval, rerollAdSurfaceTimeLeft) = (record.rerollAdSurfaceInterval, record.rerollAdSurfaceTimeLeft);
        canShowRerollAdPopup = rerollAdSurfaceTimeLeft > rerollAdSurfaceInterval;
    }

    public override void Count(double elapsed)
    {
        if (RunsOut(ref rerollAdSurfaceTimeLeft, elapsed))
        {
            canShowRerollAdPopup = true;
            rerollAdSurfaceTimeLeft = rerollAdSurfaceInterval;
        }
        if (RunsOut(ref rewardBoxData.resetTimeLeft, elapsed))
        {
            rewardBoxData.adWatchCount = 0;
            rewardBoxData.resetTimeLeft = rewardBoxData.resetInterval;
            AtEnd(static () => EventManager.I.TriggerEvent(EventType.UpdateRewardBox));
        }
    }

    /// <summary>Young accounts of the cohorts above 0 see no adverts.</summary>
    public bool IsAdEnabled() => User.adEnabledCohort == 0 || User.GetAgeInDays() >= rewardBoxData.adExperimentsConfig.enableAdsMinAgeInDays;

    public bool CanWatchRewardBoxAd() => rewardBoxData.adWatchCount < rewardBoxData.adWatchCountLimit;

    /// <summary>The rewards of the box as it is filled now, by their stages.</summary>
    public Dictionary<int, GameReward>? Batch => Batches?.GetValueOrDefault(BatchIndex);

    /// <summary>What the next advert pays; nothing if the table does not say.</summary>
    public GameReward? GetNextRewardInBox() => Batch?.GetValueOrDefault(adRewardData.stageIndex + 1);

    /// <summary>An advert was watched for the reward box. After the last stage of a batch comes the next batch, after the last one the first.</summary>
    public void UpdateAdRewardData(AdRewardAck ack)
    {
        var stages = Batch?.Count ?? 0;
        var isBatchOver = ack.stageIndex >= stages;
        adRewardData.batchIndex = !isBatchOver ? BatchIndex : BatchIndex < (Batches?.Count ?? 0) ? BatchIndex + 1 : 1;
        adRewardData.stageIndex = isBatchOver ? 0 : ack.stageIndex;
        rewardBoxData.adWatchCount = ack.RewardBoxAdWatchCount;
        var surfaced = GetFreeRewardsModalSurfacingInfo();
        if (surfaced.lastSurfaceIntervalId != GetCurrentFreeRewardsPopupIntervalID())
            surfaced = ResetFreeRewardsModalSurfacingInfo();
        surfaced.rewardBoxWatchCount++;
        GamePrefs.SetObjectAsString(Prefs.FreeRewardsModalSurfaceInfo, surfaced);
    }

    public long GetCurrentFreeRewardsPopupIntervalID() =>
        rewardBoxData.adExperimentsConfig.popupSurfaceIntervalInSeconds is > 0 and var seconds ? ClockTime.UnixTimeNow / seconds : 0;

    public FreeRewardsModalSurfacingInfo GetFreeRewardsModalSurfacingInfo() =>
        GamePrefs.GetStringAsObject(Prefs.FreeRewardsModalSurfaceInfo, new FreeRewardsModalSurfacingInfo { lastSurfaceIntervalId = GetCurrentFreeRewardsPopupIntervalID() });

    public FreeRewardsModalSurfacingInfo ResetFreeRewardsModalSurfacingInfo()
    {
        var fresh = new FreeRewardsModalSurfacingInfo { lastSurfaceIntervalId = GetCurrentFreeRewardsPopupIntervalID() };
        GamePrefs.SetObjectAsString(Prefs.FreeRewardsModalSurfaceInfo, fresh);
        return fresh;
    }

    public void UpdatePrefsLastGamesPlayed()
    {
        GamePrefs.SetInt(Prefs.LastUserGamesPlayed, User.gameStat.gamesPlayed);
        GamePrefs.Flush();
    }

    private int BatchIndex => Math.Max(1, adRewardData.batchIndex);

    private static Dictionary<int, Dictionary<int, GameReward>>? Batches => ConfigManager.I.GetConfig<AdRewardConfig>().rewardBox;
}
