/*
 * Stands in for the advert service in tests, with one Router each for rewarded and interstitial
 * adverts and a Banner that opens at once. A Router goes from LoadAd to ready, and from ShowAd
 * either to OnShowFailed or through opened, rewarded and closed. Soon decides when each step
 * happens. Without a Random every step runs inside the call itself; with one, both routers draw
 * from the same sequence, so a seed fixes the whole course.
 */
using Ruzizezare.Client.Platform;

namespace Ruzizezare.Client.Tests.Platform;

/// <summary>Adverts that last no time. With a source of chance they come late or not at all, last a while, fail, or are never heard of again.</summary>
internal sealed class TestAds(Random? random = null) : IAdAdapter
{
    private readonly Router rewarded = new(random), interstitial = new(random);

    /// <summary>Happens while an advert that pays is on the screen.</summary>
    public Action Watching { set => rewarded.Watching = value; }

    public bool IsInitialized => true;
    public IAdRouter RewardedAdRouter => rewarded;
    public IAdRouter InterstitialAdRouter => interstitial;
    public IBannerAdRouter BannerAdRouter { get; } = new Banner();

    public event Action? OnInitialized;
    public event Action<AdImpression>? OnImpressionDataReadyEvent { add { } remove { } }

    public void Init(string userId, bool hasUserConsent) => OnInitialized?.Invoke();

    public bool IsInGDPRRegion => false;

    public void OpenConsentForm()
    {
    }

    public void ShowMediationDebugOptions()
    {
    }

    private sealed class Router(Random? random) : IAdRouter
    {
        /// <summary>
        /// Seconds, meant to be longer than anyone waits. The step does come in the end, so callers
        /// also meet answers that are far too late.
        /// </summary>
        private const int Forever = 20;

        public Action Watching { get; set; } = static () => { };
        public bool IsAdReady { get; private set; }
        public bool IsAdLoading { get; private set; }

        public event Action? OnOpened;
        public event Action? OnClosed;
        public event Action? OnRewarded;
        public event Action? OnShowFailed;

        public void LoadAd()
        {
            if (IsAdReady || IsAdLoading)
                return;
            // Must be set before Soon, which may run the step at once; set afterwards, it would
            // undo the false and block every later load.
            IsAdLoading = true;
            // Without a Random the value is null, which is not 0, so loading succeeds. With one, a
            // load in four ends neither loading nor ready.
            Soon(() => (IsAdLoading, IsAdReady) = (false, random?.Next(4) is not 0));
        }

        public void ShowAd(AdPrize? prize)
        {
            // An advert is used up by showing it, even if the showing fails, so LoadAd is needed
            // again.
            IsAdReady = false;
            Soon(random?.Next(4) is 0 ? () => OnShowFailed?.Invoke() : Open);
        }

        private void Open()
        {
            // The reward comes before the closing, and Watching runs in between, while the advert
            // still covers the game.
            OnOpened?.Invoke();
            OnRewarded?.Invoke();
            Watching();
            Soon(() => OnClosed?.Invoke());
        }

        /// <summary>At once, after a while, or when nobody waits any more.</summary>
        private void Soon(Action act)
        {
            // Of eight draws four act at once, three after a second and one after Forever.
            var seconds = random?.Next(8) switch { null or < 4 => 0, < 7 => 1, _ => Forever };
            if (seconds == 0)
                act();
            else
                AdsManager.I.AfterReal(seconds, act);
        }
    }

    private sealed class Banner : IBannerAdRouter
    {
        public event Action? OnOpened;
        public event Action? OnClicked { add { } remove { } }
        public event Action? OnLoadFailed { add { } remove { } }

        public void ShowAd() => OnOpened?.Invoke();

        public void HideAd()
        {
        }
    }
}
