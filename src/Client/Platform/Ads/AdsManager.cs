using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// The one place through which adverts are shown. Nothing that an advert does can hold up the caller that waits for it: every show ends, in time, and is
/// told of once.
/// </summary>
public sealed partial class AdsManager : Singleton<AdsManager>
{
    private bool isStarting;

    /// <summary>For what the last rewarded advert was asked for. All who offer one hear of it, and only the one meant answers.</summary>
    public AdRewardType requestedAdType { get; set; } = AdRewardType.LowBalance;

    /// <summary>The network that brings the adverts. It is set before the first one is asked for.</summary>
    public IAdAdapter Adapter { get => field ??= new HouseAds(this); set; }

    public bool initialized { get; private set; }

    /// <summary>Starts the network, once.</summary>
    public void Initialize(bool isEligibleForInterstitial)
    {
        if (initialized || isStarting)
            return;
        isStarting = true;
        Adapter.OnInitialized += () =>
        {
            (initialized, isStarting) = (true, false);
            Adapter.OnImpressionDataReadyEvent += Report;
            ListenToRewarded(Adapter.RewardedAdRouter);
            ListenToInterstitial(Adapter.InterstitialAdRouter);
            Adapter.BannerAdRouter.OnOpened += static () => FirebaseManager.LogEvent("banner_ad_open");
            Adapter.BannerAdRouter.OnClicked += static () => FirebaseManager.LogEvent("banner_ad_clicked");
            Adapter.BannerAdRouter.OnLoadFailed += static () => FirebaseManager.LogEvent("banner_ad_load_failed");
            if (isEligibleForInterstitial)
                PreloadInterstitialAd();
            PreloadRewardedAd();
            ShowBannerAdsWithChecks();
        };
        Adapter.Init(UserManager.I.userData is { id: { Length: > 0 } id } ? id : "generic_user", AdConsent.HasFullUserConsent());
    }

    /// <summary>For testers: lets them see how adverts are brought.</summary>
    public void OpenAdInspector()
    {
        Initialize(isEligibleForInterstitial: false);
        Adapter.ShowMediationDebugOptions();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Scenes.Changed += OnSceneChange;
    }

    /// <summary>Whoever closes the window over an advert that he has watched is paid for it.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (Stage.IsQuitting)
            GoOn();
    }

    protected override void OnDestroy()
    {
        Stage.Scenes.Changed -= OnSceneChange;
        base.OnDestroy();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnIaaDataUpdated] = _ => ShowBannerAdsWithChecks();
    }

    private void OnSceneChange(string? before, string now) => ShowBannerAdsWithChecks();

    /// <summary>An advertiser has paid for a look. The reports hold nothing of the player.</summary>
    private static void Report(AdImpression seen)
    {
        AttributionManager.I.TrackAdRevenue($"{seen.Network}_{seen.AdUnit}_{seen.Placement}", seen.Revenue, "USD");
        FirebaseManager.LogEvent("paid_ad_impression",
            ("valuemicros", seen.Revenue * 1_000_000), ("currency", "USD"), ("precision", seen.Precision), ("adunitid", seen.AdUnit), ("network", seen.Network));
    }
}
