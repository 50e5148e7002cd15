using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

/// <summary>A cabinet of six drawers, or as many as the box has now. Every advert that is watched opens the next; after the last one they are all filled again.</summary>
public sealed partial class RewardBoxModal : BaseModal
{
    private const int MAX_STAGES = AdRewardConfig.MostStages;
    private const float TickSeconds = .2f, FillSeconds = .5f, EmptySeconds = 1.2f, HideSeconds = .05f, PauseSeconds = .1f;

    private int stages = MAX_STAGES; // of the box as it is shown

    private static AdRewards Ads => UserManager.I.userData!.Part<AdRewards>();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.AdReward] = OnRewardsReceived;
        eventsToListen[EventType.UpdateRewardBox] = eventsToListen[EventType.RewardedAdClosed] = _ => ShowWhatIsLeft();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        watchAdBtn.Initialize(AdRewardType.RewardBox);
        ShowBox();
    }

    private void ShowBox()
    {
        ShowDrawers(Ads.adRewardData.stageIndex);
        ShowWhatIsLeft();
    }

    private void ShowDrawers(int stage)
    {
        var batch = Ads.Batch ?? [];
        stages = Math.Clamp(batch.Count, 1, MAX_STAGES);
        foreach (var (i, item) in adRewardItems.Index())
            item.Initialize(batch.GetValueOrDefault(i + 1) ?? new GameReward(), i >= stages ? Drawer.Spare : i < stage ? Drawer.Empty : i == stage ? Drawer.Ajar : Drawer.Shut);
        progressBar.Value = (float)stage / stages;
        SetProgressText(stage);
    }

    /// <summary>The purse holds the reward already; the player's place in the box moves on right after this.</summary>
    private void OnRewardsReceived(EventData? data)
    {
        data.GetValue(out AdRewardAck ack);
        if (ack.rewardType != (int)AdRewardType.RewardBox)
            return;
        if (!watchAdBtn.IsAdRequestedCorrect())
        {
            After(0, ShowBox, nameof(ShowBox)); // it was watched on an earlier visit
            return;
        }
        if (ack.errorCode != 0 || ack.adReward is not { } reward)
        {
            ModalManager.I.OpenFloatMessage("SOMETHING_WENT_WRONG");
            return;
        }
        var tile = adRewardItems.ElementAtOrDefault(ack.stageIndex - 1);
        watchAdBtn.Interactable = false;
        SetProgressText(ack.stageIndex);
        ModalManager.I.OpenHudAnimModal([new() { type = reward.currencyType, grant = reward.currencyCount, originPos = tile?.WorldPosition ?? default }], Tick, failureCallback: Tick);

        void Tick()
        {
            Tween.Value(progressBar.Value, (float)ack.stageIndex / stages, FillSeconds, value => progressBar.Value = value).For(this);
            if (tile == null)
                GoOn();
            else
                tile.ShowTickMark(show: true, TickSeconds, GoOn);
        }

        void GoOn()
        {
            if (ack.stageIndex >= stages)
                ShowResetAnimationForNextBatch();
            else
            {
                // On a line that has stalled two answers come at once, and the next drawer may be empty, too.
                if (ack.stageIndex == Ads.adRewardData.stageIndex)
                    adRewardItems.ElementAtOrDefault(ack.stageIndex)?.Show(Drawer.Ajar);
                watchAdBtn.Interactable = true;
            }
            ShowWhatIsLeft();
        }
    }

    /// <summary>The ticks vanish from the last drawer to the first, and the bar empties.</summary>
    private void ShowResetAnimationForNextBatch()
    {
        ShowDrawers(MAX_STAGES);
        Tween.Value(1, 0, EmptySeconds, value => progressBar.Value = value).For(this);
        var refill = new Sequence();
        for (var i = stages - 1; i >= 0; i--)
        {
            var index = i;
            refill.Call(() =>
            {
                SetProgressText(index);
                adRewardItems[index].ShowTickMark(show: false, HideSeconds);
            }).Wait(PauseSeconds);
        }
        refill.Wait(PauseSeconds).For(this).OnDone(() =>
        {
            ShowDrawers(0);
            watchAdBtn.Interactable = true;
        });
    }
}
