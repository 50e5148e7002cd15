using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Shows an advert that pays, and claims what it pays once it was watched, even if the button is gone by then. Whatever goes wrong on the way, it says
/// so and can be pressed again. What the reward looks like is its owner's business, who hears of <see cref="EventType.AdReward"/>.
/// </summary>
public sealed class WatchAdButton : Button
{
    private const double SecondsToAnswer = 10;

    public WatchAdButton(string text) : base(text)
    {
        Icon = Icons.Play;
        Clicked += ShowRewardedVideoAd;
        Children.Add(new Ears(this));
    }

    public AdRewardType adRewardType { get; private set; }

    /// <summary>What it pays, so that the advert can say it.</summary>
    public AdPrize? Prize { get; set; }

    /// <summary>Claims what only the button's page can describe. That may have been left meanwhile, so it asks the page for nothing.</summary>
    public Action? Claims { get; set; }

    public void Initialize(AdRewardType type)
    {
        adRewardType = type;
        Stop();
        // There is only one of these to win, and it may be on its way.
        Interactable = type is not (AdRewardType.LowBalance or AdRewardType.ExtraDailyBonus) || AdRequests.CountOpen(type) == 0;
    }

    /// <summary>Whether the last advert was asked for by a button of this kind.</summary>
    public bool IsAdRequestedCorrect() => AdsManager.I.requestedAdType == adRewardType;

    public void ShowRewardedVideoAd()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (adRewardType == AdRewardType.RewardBox && UserManager.I.userData?.Part<AdRewards>().CanWatchRewardBoxAd() != true)
        {
            ModalManager.I.OpenFloatMessage("RB_LIMIT");
            return;
        }
        if (AdsManager.I.IsBusy)
            return;
        Waits = true;
        EventManager.I.TriggerEvent(EventType.AdButtonClicked);
        AdsManager.I.requestedAdType = adRewardType;
        if (adRewardType == AdRewardType.ExtraDuruvIziz)
            EventManager.I.TriggerEvent(EventType.OnRequestingAdForPickAgain);
        else if (adRewardType == AdRewardType.ExtraDailyBonus)
            EventManager.I.TriggerEvent(EventType.OnRequestingDailyLoginRewardAd);
        else if (adRewardType == AdRewardType.FreeFirstReroll)
            FirebaseManager.LogEvent("FreeRoll_click");
        AdsManager.I.ShowRewardedAd(Prize, isWanted: () => Stage.Input.IsWithinReach(this), claim: RequestRewardsFromServer);
    }

    private void Stop()
    {
        CancelCalls(nameof(GiveUp));
        Waits = false;
    }

    private void OnAdClosed()
    {
        if (!Waits || IsCallPlanned(nameof(GiveUp)))
            return;
        if (adRewardType is AdRewardType.ExtraDuruvIziz or AdRewardType.FreeFirstReroll)
        {
            // The page that owns the button knows whether there is anything to wait for.
            Stop();
            EventManager.I.TriggerEvent(adRewardType == AdRewardType.ExtraDuruvIziz ? EventType.OnClosingAdForPickAgain : EventType.OnClosingAdForFreeReroll);
        }
        else
            AfterReal(SecondsToAnswer, GiveUp, nameof(GiveUp));
    }

    /// <summary>The claim stays open and is paid when the line is back. Only the reward box has something for another advert then.</summary>
    private void GiveUp()
    {
        Stop();
        Interactable = adRewardType == AdRewardType.RewardBox;
        ModalManager.I.OpenFloatMessage("SOMETHING_WENT_WRONG");
    }

    private void RequestRewardsFromServer()
    {
        switch (adRewardType)
        {
            case AdRewardType.LowBalance:
                AdRequests.Claim(new GetAdReward { rewardType = (int)adRewardType });
                break;
            case AdRewardType.RewardBox:
                AdRequests.Claim(new GetAdReward { rewardType = (int)adRewardType, stageIndex = UserManager.I.userData?.Part<AdRewards>().adRewardData.stageIndex ?? 0, opensNext = true });
                break;
            default:
                Claims?.Invoke();
                break;
        }
    }

    /// <summary>Hears how the advert goes on.</summary>
    private sealed class Ears(WatchAdButton button) : RewardedAdsListener
    {
        /// <summary>The page may have been closed before the answer came.</summary>
        protected override void RegisterPersistentEventsToListen()
        {
            base.RegisterPersistentEventsToListen();
            persistentEventsToListen[EventType.AdReward] = persistentEventsToListen[EventType.OnRecievingDailyLoginRewardAdAck] = _ => IfMeant(button.Stop);
        }

        /// <summary>The advert may have ended while the button's page was closed.</summary>
        protected override void OnEnable()
        {
            base.OnEnable();
            if (!AdsManager.I.IsBusy && !button.IsCallPlanned(nameof(GiveUp)))
                button.Stop();
        }

        protected override void OnAdLoadFailed(EventData? data) => IfMeant(button.Stop);

        protected override void OnRewardedAdClosed(EventData? data) => IfMeant(button.OnAdClosed);

        private void IfMeant(Action act)
        {
            if (button.IsAdRequestedCorrect())
                act();
        }
    }
}
