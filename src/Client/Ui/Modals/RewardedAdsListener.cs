namespace Ruzizezare.Client.Ui;

/// <summary>Hears how a rewarded advertisement went on, for what can offer one: every modal, and the buttons that do.</summary>
public abstract class RewardedAdsListener : BaseComponent
{
    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.RewardedAdLoadedFailed] = OnAdLoadFailed;
        eventsToListen[EventType.RewardedAdClosed] = OnRewardedAdClosed;
    }

    protected virtual void OnAdLoadFailed(EventData? data)
    {
    }

    protected virtual void OnRewardedAdClosed(EventData? data)
    {
    }
}
