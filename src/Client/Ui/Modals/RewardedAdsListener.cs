namespace Ruzizezare.Client.Ui;

/// <summary>Hears how a rewarded advertisement went on, for what can offer one: every modal, and the buttons that do.</summary>
public abstract class RewardedAdsListener : BaseComponent
{
    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.RewardedAdLoaded] = OnAdLoaded;
        eventsToListen[EventType.RewardedAdLoadedFailed] = OnAdLoadFailed;
        eventsToListen[EventType.RewardedAdOpening] = OnRewardedAdOpening;
        eventsToListen[EventType.RewardedAdClosed] = OnRewardedAdClosed;
        eventsToListen[EventType.RewardedAdRewardEarned] = OnRewardEarned;
    }

    protected virtual void OnAdLoaded(EventData? data)
    {
    }

    protected virtual void OnAdLoadFailed(EventData? data)
    {
    }

    protected virtual void OnRewardedAdOpening(EventData? data)
    {
    }

    protected virtual void OnRewardedAdClosed(EventData? data)
    {
    }

    protected virtual void OnRewardEarned(EventData? data)
    {
    }
}
