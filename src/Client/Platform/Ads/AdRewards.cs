using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>What the player gets for watching adverts.</summary>
public sealed class AdRewards : PlayerPart
{
    /// <summary>The summary of the game whose clip was watched. Its result may come up again when the line is back.</summary>
    public string? ClaimedGame { get; set; } = "";

    public AdRewardData adRewardData = new();
    public RewardBoxData rewardBoxData = new();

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

    /// <summary>So many adverts open a drawer today.</summary>
    public int LeftToday => Math.Max(0, rewardBoxData.adWatchCountLimit - rewardBoxData.adWatchCount - OnTheirWay);

    public bool CanWatchRewardBoxAd() => LeftToday > 0;

    private static int OnTheirWay => AdRequests.CountOpen(AdRewardType.RewardBox);

    /// <summary>The rewards of the box as it is filled now, by their stages.</summary>
    public Dictionary<int, GameReward>? Batch => Batches?.GetValueOrDefault(BatchIndex);

    /// <summary>What the next advert pays; nothing if the table does not say.</summary>
    public GameReward? GetNextRewardInBox() => Batch?.GetValueOrDefault(adRewardData.stageIndex + OnTheirWay + 1);

    /// <summary>An advert was watched for the reward box. After the last stage of a batch comes the next batch, after the last one the first.</summary>
    public void UpdateAdRewardData(AdRewardAck ack)
    {
        var stages = Batch?.Count ?? 0;
        var isBatchOver = ack.stageIndex >= stages;
        adRewardData.batchIndex = !isBatchOver ? BatchIndex : BatchIndex < (Batches?.Count ?? 0) ? BatchIndex + 1 : 1;
        adRewardData.stageIndex = isBatchOver ? 0 : ack.stageIndex;
        rewardBoxData.adWatchCount = ack.RewardBoxAdWatchCount;
        CountFreeRewards(static seen => seen.rewardBoxWatchCount++);
    }

    /// <summary>Not to new players, not too often, and not to those who watch adverts anyway.</summary>
    public bool CanSurfaceFreeRewards()
    {
        var (limits, seen) = (rewardBoxData.adExperimentsConfig, GetFreeRewardsModalSurfacingInfo());
        return User.GetAgeInDays() >= limits.enablePopupMinAgeInDays
            && seen.rewardBoxWatchCount < limits.stopPopupSurfaceRBWatchCount && seen.lastSurfaceCount < limits.maxPopupCountPerInterval;
    }

    /// <summary>Counts something in the present interval.</summary>
    public void CountFreeRewards(Action<FreeRewardsModalSurfacingInfo> count)
    {
        var seen = GetFreeRewardsModalSurfacingInfo();
        count(seen);
        GamePrefs.SetObjectAsString(Prefs.FreeRewardsModalSurfaceInfo, seen);
    }

    /// <summary>What the present interval has brought so far.</summary>
    public FreeRewardsModalSurfacingInfo GetFreeRewardsModalSurfacingInfo()
    {
        var fresh = new FreeRewardsModalSurfacingInfo { lastSurfaceIntervalId = GetCurrentFreeRewardsPopupIntervalID() };
        var kept = GamePrefs.GetStringAsObject(Prefs.FreeRewardsModalSurfaceInfo, fresh);
        return kept.lastSurfaceIntervalId == fresh.lastSurfaceIntervalId ? kept : fresh;
    }

    /// <summary>A length of -1 makes every second an interval of its own.</summary>
    private long GetCurrentFreeRewardsPopupIntervalID() => rewardBoxData.adExperimentsConfig.popupSurfaceIntervalInSeconds switch
    {
        0 => 0,
        -1 => -ClockTime.UnixTimeNow,
        var seconds => ClockTime.UnixTimeNow / seconds,
    };

    private int BatchIndex => Math.Max(1, adRewardData.batchIndex);

    private static Dictionary<int, Dictionary<int, GameReward>>? Batches => ConfigManager.I.GetConfig<AdRewardConfig>().rewardBox;
}
