namespace Ruzizezare.Client.Platform;

/// <summary>A network that brings adverts: it starts once, and has a way for each format.</summary>
public interface IAdAdapter
{
    bool IsInitialized { get; }
    IAdRouter RewardedAdRouter { get; }
    IAdRouter InterstitialAdRouter { get; }

    event Action? OnInitialized;

    void Init(string userId, bool hasUserConsent);
}

/// <summary>Loads and shows adverts of one format. Each that it was asked to show ends exactly once: it was closed, or could not be shown.</summary>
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

/// <summary>What an advert pays.</summary>
/// <param name="Picture">Names it.</param>
/// <param name="Text">Written out in the player's language.</param>
public sealed record AdPrize(string Picture, string Text);
