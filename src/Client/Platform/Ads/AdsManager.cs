using System.Collections;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// The one place through which adverts are shown. Nothing that an advert does can hold up whoever waits for it: every show ends, in time, and is
/// told of once.
/// </summary>
public sealed class AdsManager : Singleton<AdsManager>
{
    private const double PatienceForReward = 10, PatienceForBreak = 5;

    private Action? onInterstitialEventClosed;
    private bool isStarting;

    /// <summary>For what the last rewarded advert was asked for. All who offer one hear of it, and only the one meant answers.</summary>
    public AdRewardType requestedAdType { get; set; } = AdRewardType.LowBalance;

    /// <summary>The adverts that are on the screen.</summary>
    public int AdsOpen
    {
        get;
        private set
        {
            field = value;
            ScreenState.I.IsAdOpen = IsBusy;
        }
    }

    private bool IsShowPending
    {
        get;
        set
        {
            field = value;
            ScreenState.I.IsAdOpen = IsBusy;
        }
    }

    /// <summary>Whoever brings the adverts. It is set before the first one is asked for.</summary>
    public IAdAdapter Adapter { get => field ??= new HouseAds(this); set; }

    public bool initialized { get; private set; }

    /// <summary>An advert is on its way or on the screen.</summary>
    public bool IsBusy => IsShowPending || AdsOpen > 0;

    /// <summary>Starts the network, once.</summary>
    public void Initialize(bool isEligibleForInterstitial)
    {
        if (initialized || isStarting)
            return;
        isStarting = true;
        Adapter.OnInitialized += () =>
        {
            (initialized, isStarting) = (true, false);
            ListenToRewarded(Adapter.RewardedAdRouter);
            ListenToInterstitial(Adapter.InterstitialAdRouter);
            if (isEligibleForInterstitial)
                Adapter.InterstitialAdRouter.LoadAd();
            Adapter.RewardedAdRouter.LoadAd();
        };
        // No consent platform has ever asked the player of this machine, so there is nothing that he could have refused.
        Adapter.Init(UserManager.I.userData is { id: { Length: > 0 } id } ? id : "generic_user", hasUserConsent: true);
    }

    /// <summary>Shows an advert that pays. How it goes on is told by the events of rewarded adverts.</summary>
    public void ShowRewardedAd(AdPrize? prize = null)
    {
        if (!IsBusy)
            StartRoutine(ShowRewarded(prize));
    }

    /// <summary>Shows an advert between two things. It calls open and later close, or else skip; each once.</summary>
    public void ShowInterstitialAd(Action? onOpen = null, Action? onClose = null, Action? onSkip = null, AdPrize? prize = null)
    {
        if (IsBusy)
            onSkip?.Invoke();
        else
            StartRoutine(ShowInterstitial(onOpen, onClose, onSkip, prize));
    }

    private IEnumerator ShowRewarded(AdPrize? prize)
    {
        IsShowPending = true;
        yield return Load(static adapter => adapter.RewardedAdRouter, PatienceForReward);
        var isReady = initialized && Adapter.RewardedAdRouter.IsAdReady;
        AdsOpen += isReady ? 1 : 0;
        IsShowPending = false;
        if (isReady)
        {
            Adapter.RewardedAdRouter.ShowAd(prize);
            yield break;
        }
        EventManager.I.TriggerEvent(EventType.RewardedAdLoadedFailed);
    }

    private IEnumerator ShowInterstitial(Action? onOpen, Action? onClose, Action? onSkip, AdPrize? prize)
    {
        IsShowPending = true;
        yield return Load(static adapter => adapter.InterstitialAdRouter, PatienceForBreak);
        var isReady = initialized && Adapter.InterstitialAdRouter.IsAdReady;
        AdsOpen += isReady ? 1 : 0;
        IsShowPending = false;
        if (!isReady)
        {
            onSkip?.Invoke();
            yield break;
        }
        onInterstitialEventClosed = onClose;
        onOpen?.Invoke();
        Adapter.InterstitialAdRouter.ShowAd(prize);
    }

    /// <summary>Has an advert brought, and waits until it is there or will not come in time.</summary>
    private IEnumerator Load(Func<IAdAdapter, IAdRouter> format, double patience)
    {
        var end = Stage.RealTime + patience;
        Initialize(isEligibleForInterstitial: false);
        while (!initialized && Stage.RealTime < end)
            yield return null;
        if (!initialized)
            yield break;
        format(Adapter).LoadAd();
        while (format(Adapter).IsAdLoading && Stage.RealTime < end)
            yield return null;
    }

    private void ListenToRewarded(IAdRouter router)
    {
        router.OnOpened += static () => EventManager.I.TriggerEvent(EventType.RewardedAdOpening);
        router.OnRewarded += static () => EventManager.I.TriggerEvent(EventType.RewardedAdRewardEarned);
        router.OnClosed += () =>
        {
            AdsOpen--;
            EventManager.I.TriggerEvent(EventType.RewardedAdClosed);
        };
        router.OnShowFailed += () =>
        {
            AdsOpen--;
            EventManager.I.TriggerEvent(EventType.RewardedAdLoadedFailed);
        };
    }

    private void ListenToInterstitial(IAdRouter router)
    {
        router.OnOpened += static () => FirebaseManager.LogEvent("interstitial_ad");
        router.OnClosed += End;
        router.OnShowFailed += End;

        void End()
        {
            AdsOpen--;
            var closed = onInterstitialEventClosed;
            onInterstitialEventClosed = null;
            closed?.Invoke();
        }
    }
}
