using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

// Adverts that fill the screen, one at a time.
public sealed partial class AdsManager
{
    private const double PatienceForReward = 10, PatienceForBreak = 5, PatienceForOpening = 5;

    /// <summary>What follows the advert on the screen. It hears whether there was anything to see.</summary>
    private Action<bool>? ended;
    private Action? claim;   // of what it pays
    private Action? afterwards;   // what waits for its end
    private bool hasOpened, isEarned;

    /// <summary>An advert is on its way or on the screen.</summary>
    public bool IsBusy
    {
        get;
        private set => ScreenState.I.IsAdOpen = field = value;
    }

    /// <summary>The adverts that are on the screen.</summary>
    public int AdsOpen => ended == null ? 0 : 1;

    public void PreloadRewardedAd()
    {
        if (initialized)
            Adapter.RewardedAdRouter.LoadAd();
    }

    public void PreloadInterstitialAd()
    {
        if (initialized)
            Adapter.InterstitialAdRouter.LoadAd();
    }

    public bool IsRewardedAdReady() => initialized && Adapter.RewardedAdRouter.IsAdReady;

    /// <summary>Shows an advert that pays. How it goes on is told by the events of rewarded adverts.</summary>
    /// <param name="onEnd">Hears at the end whether the advert was watched.</param>
    /// <param name="isWanted">Asked once the advert is there: by then the player may have gone on.</param>
    /// <param name="claim">Called once, when the advert was watched. The page that has offered it may be gone by then.</param>
    public void ShowRewardedAd(AdPrize? prize = null, Action<bool>? onEnd = null, Func<bool>? isWanted = null, Action? claim = null)
    {
        if (IsBusy)
            onEnd?.Invoke(false);
        else
            StartRoutine(ShowRewarded(prize, onEnd, isWanted, claim));
    }

    /// <summary>Shows an advert between two things. It calls open and later close, or else skip; each once.</summary>
    /// <param name="isWanted">Asked once the advert is there: by then the player may have gone on.</param>
    /// <param name="claim">Called once, when the advert was watched, if it pays.</param>
    public void ShowInterstitialAd(Action? onOpen = null, Action? onClose = null, Action? onSkip = null, AdPrize? prize = null, Func<bool>? isWanted = null, Action? claim = null)
    {
        if (IsBusy)
            onSkip?.Invoke();
        else
            StartRoutine(ShowInterstitial(onOpen, onClose, onSkip, prize, isWanted, claim));
    }

    private IEnumerator ShowRewarded(AdPrize? prize, Action<bool>? onEnd, Func<bool>? isWanted, Action? claim)
    {
        yield return Load(static adapter => adapter.RewardedAdRouter, PatienceForReward);
        Promise(claim);
        var isStillWanted = isWanted?.Invoke() != false;
        if (isStillWanted && IsRewardedAdReady())
            yield return Open(Adapter.RewardedAdRouter, prize, Tell);
        else
        {
            IsBusy = false;
            Tell(wasSeen: false);
        }

        void Tell(bool wasSeen)
        {
            if (wasSeen)
                Claim();
            else if (isStillWanted)
                TellOfNone();
            EventManager.I.TriggerEvent(wasSeen ? EventType.RewardedAdClosed : EventType.RewardedAdLoadedFailed);
            onEnd?.Invoke(isEarned);
        }
    }

    private IEnumerator ShowInterstitial(Action? onOpen, Action? onClose, Action? onSkip, AdPrize? prize, Func<bool>? isWanted, Action? claim)
    {
        yield return Load(static adapter => adapter.InterstitialAdRouter, PatienceForBreak);
        Promise(claim);
        var isStillWanted = isWanted?.Invoke() != false;
        if (isStillWanted && initialized && Adapter.InterstitialAdRouter.IsAdReady)
        {
            onOpen?.Invoke();
            yield return Open(Adapter.InterstitialAdRouter, prize, _ =>
            {
                onClose?.Invoke();
                Claim();
            });
            yield break;
        }
        IsBusy = false;
        if (isStillWanted)
            TellOfNone();
        onSkip?.Invoke();
    }

    /// <summary>Does something when the advert on the screen closes, or the window over it, for whoever plays now; at once if there is none.</summary>
    public static void WhenOver(Action act)
    {
        if (Instance is { ended: not null } adverts)
            adverts.afterwards += ForPresentPlayer(act);
        else
            act();
    }

    /// <summary>Has an advert brought, and waits until it is there or will not come in time.</summary>
    private IEnumerator Load(Func<IAdAdapter, IAdRouter> format, double patience)
    {
        IsBusy = true;
        var giveUp = Stage.RealTime + patience;
        Initialize(isEligibleForInterstitial: false);
        yield return Wait.Until(() => initialized || Stage.RealTime >= giveUp);
        if (!initialized)
            yield break;
        format(Adapter).LoadAd();
        yield return Wait.Until(() => !format(Adapter).IsAdLoading || Stage.RealTime >= giveUp);
    }

    private IEnumerator Open(IAdRouter router, AdPrize? prize, Action<bool> next)
    {
        (ended, hasOpened) = (next, false);
        Stage.Log.Guard(this, "An advert", () => router.ShowAd(prize));
        var giveUp = Stage.RealTime + PatienceForOpening;
        yield return Wait.Until(() => hasOpened || ended != next || Stage.RealTime >= giveUp);
        if (!hasOpened && ended == next)
            Finish(wasSeen: false);
    }

    private void Promise(Action? payment) => (isEarned, claim) = (false, ForPresentPlayer(payment));

    /// <summary>By the end of the advert another player may have signed in. He has not watched it.</summary>
    private static Action ForPresentPlayer(Action? act)
    {
        var player = UserManager.I.userData?.gameCode;
        return () =>
        {
            if (UserManager.I.userData?.gameCode == player)
                act?.Invoke();
        };
    }

    private void Claim()
    {
        var due = claim;
        claim = null;
        due?.Invoke();
    }

    /// <summary>A network that says twice that an advert is over is heard once.</summary>
    private void Finish(bool wasSeen)
    {
        if (ended is not { } next)
            return;
        ended = null;
        IsBusy = false;
        GoOn();
        next(wasSeen);
    }

    private void GoOn()
    {
        var next = afterwards;
        afterwards = null;
        next?.Invoke();
    }

    private static void TellOfNone() => ModalManager.I.OpenFloatMessage("NO_AD_AVAILABLE");

    private void ListenToRewarded(IAdRouter router)
    {
        ListenToEnd(router);
        router.OnOpened += static () => EventManager.I.TriggerEvent(EventType.RewardedAdOpening);
        router.OnRewarded += static () => EventManager.I.TriggerEvent(EventType.RewardedAdRewardEarned);
    }

    private void ListenToInterstitial(IAdRouter router)
    {
        ListenToEnd(router);
        router.OnOpened += static () => FirebaseManager.LogEvent("interstitial_ad");
    }

    private void ListenToEnd(IAdRouter router)
    {
        router.OnOpened += () => hasOpened = true;
        router.OnRewarded += () =>
        {
            isEarned = true;
            Claim();
        };
        router.OnClosed += () => Finish(wasSeen: true);
        router.OnShowFailed += () => Finish(wasSeen: false);
    }
}
