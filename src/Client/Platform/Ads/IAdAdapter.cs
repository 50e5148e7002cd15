namespace Ruzizezare.Client.Platform;

/// <summary>A network that brings adverts: it starts once, and has a way for each format.</summary>
public interface IAdAdapter
{
    bool IsInitialized { get; }

    /// <summary>Where the player lives, the law wants him to be asked what adverts may know of him.</summary>
    bool IsInGDPRRegion { get; }
    IAdRouter RewardedAdRouter { get; }
    IAdRouter InterstitialAdRouter { get; }
    IBannerAdRouter BannerAdRouter { get; }

    event Action? OnInitialized;

    /// <summary>An advertiser has paid for a look at an advert, of whatever format.</summary>
    event Action<AdImpression>? OnImpressionDataReadyEvent;

    void Init(string userId, bool hasUserConsent);

    /// <summary>Asks the player. <see cref="AdConsent"/> reads the answer.</summary>
    void OpenConsentForm();

    /// <summary>For testers: what the network has to say about its adverts.</summary>
    void ShowMediationDebugOptions();
}

/// <summary>Loads and shows adverts of one format that fill the screen. Each that it was asked to show ends exactly once: it was closed, or could not be shown.</summary>
public interface IAdRouter
{
    bool IsAdReady { get; }
    bool IsAdLoading { get; }

    event Action? OnOpened;
    event Action? OnClosed;
    event Action? OnRewarded;
    event Action? OnShowFailed;

    void LoadAd();

    /// <param name="prize">What it pays, so that it can be said; null for one that pays nothing.</param>
    void ShowAd(AdPrize? prize);
}

/// <summary>A strip at the foot of the screen.</summary>
public interface IBannerAdRouter
{
    event Action? OnOpened;
    event Action? OnClicked;
    event Action? OnLoadFailed;

    void ShowAd();
    void HideAd();
}

/// <summary>What an advert pays.</summary>
/// <param name="Picture">Names it.</param>
/// <param name="Text">Written out in the player's language.</param>
public sealed record AdPrize(string Picture, string Text);

/// <param name="Revenue">In dollars.</param>
/// <param name="Precision">How sure the network is of it.</param>
public sealed record AdImpression(double Revenue, string Network, string AdUnit, string Placement, string Precision);
