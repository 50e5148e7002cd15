/*
 * Registers what adverts add to the game: modals, settings, debug options, a lobby box, and offers
 * at the start and end of a game. Most entries are callbacks that look up the managers and the
 * current user only when they are called, so nothing here needs a logged-in user at registration.
 * AdvertPayment lets other offers be paid by watching an advert. OfferReRoll decides whether a
 * game about to start is preceded by the re-roll modal.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Platform;

internal sealed class AdContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<AdRewards>();
        AdRequests.TakeAnswers(catalog);
        catalog.Modal<RewardBoxModal>(ModalNames.RewardBoxModal);
        catalog.Modal<RewardedAdModal>(ModalNames.RewardedAdModal);
        catalog.Modal<RerollAdModal>(ModalNames.RerollAdModal);
        catalog.DebugOption("Ad inspector", static () => AdsManager.I.OpenAdInspector());
        catalog.DebugOption("Ask for consent anew", static () => AdsManager.I.ResetGDPRConsent());
        catalog.SettingsLink("adverts", new("AD_PRIVACY", static () => AdsManager.I.ShowPrivacyOptionsForm(), static () => AdsManager.I.ArePrivacyOptionsRequired()));
        catalog.AdvertPayment(new AdvertPayment());
        AddLobby(catalog);
        catalog.GameEndOffer("advert", order: 10, GameEndAdOffer.Make);
        catalog.GameStartOffer("re-roll-ad", order: 10, OfferReRoll);
    }

    private static void AddLobby(Catalog catalog)
    {
        // Comparing with true makes a missing user count as false, since the left side is then
        // null. The lobby check below relies on the same.
        catalog.Add("adverts", new LobbyPeace(static () => UserManager.I.userData?.Part<IAAManager>().IsIAAUser() == true));
        catalog.LobbyCheck("adverts", order: 5, static () =>
        {
            // Initialization comes before the question of consent on each run of this check.
            AdsManager.I.Initialize(isEligibleForInterstitial: UserManager.I.userData?.Part<IAAManager>().IsIAAUser() == true);
            AdsManager.I.CheckForGDPRConsent();
        });
        catalog.Feature(FeatureType.RewardBox, static () => new FeatureInfo
        {
            FeatureType = FeatureType.RewardBox,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "REWARD_BOX", FeatureSprite = "lobby/box" },
        });
        catalog.LobbyThing("reward-box", new(CabinetRow.EveryDay, Place: 30)
        {
            Feature = FeatureType.RewardBox,
            Modal = ModalNames.RewardBoxModal,
            IsThere = static () => UserManager.I.userData is { } user && user.Part<AdRewards>().IsAdEnabled(),
            Introduction = new(10, Prefs.ShowAdFTUE, "REWARD_BOX_INTRO", TutorialType.AdFTUE)
            {
                ReachesAll = true,
                MakesSense = static () => RewardBoxPointer.CanHelp,
            },
            Open = static () =>
            {
                // The box opens first, and only then is the click logged.
                ModalManager.I.OpenModal(ModalNames.RewardBoxModal);
                FirebaseManager.LogEvent("RB_click");
            },
            Keeper = static () => new RewardBoxPointer(),
        });
    }

    /// <summary>While it lasts, re-rolls can be won.</summary>
    private static bool IsOnARoll => FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL)
        && FeatureManager.I.GetFeatureEventStatusData(FeatureEventType.OnARoll) is { featureStatus.status: FeatureEventStatus.Active };

    private sealed class AdvertPayment : IAdvertPayment
    {
        public bool IsReady => AdsManager.I.IsRewardedAdReady();

        /// <summary>
        /// Initializes before preloading, and does not ask for interstitials, as only a rewarded
        /// advert is wanted here.
        /// </summary>
        public void Prepare()
        {
            AdsManager.I.Initialize(isEligibleForInterstitial: false);
            AdsManager.I.PreloadRewardedAd();
        }

        public void Show(Action<bool> done)
        {
            // No button of another offer is meant.
            AdsManager.I.requestedAdType = AdRewardType.None;
            AdsManager.I.ShowRewardedAd(onEnd: done);
        }
    }

    /// <summary>Now and then, to those who could not pay the first re-roll of the game that they are about to begin.</summary>
    private static bool OfferReRoll(GameConfiguration game, Action start)
    {
        // Goes on only for a remote game outside onboarding, with a user whose part both allows
        // the popup at present and has adverts enabled.
        if (game is not { isRemoteGame: true, IsOnboardingMode: false } || UserManager.I.userData is not { } user || user.Part<AdRewards>() is not { canShowRerollAdPopup: true } ads || !ads.IsAdEnabled())
            return false;
        var option = game.GetBetOption();
        // A missing or empty list of costs gives 0, which the next check treats as nothing to
        // offer.
        var price = option.undoCosts?.FirstOrDefault() ?? 0;
        // One reason is enough to drop the offer: no price, enough gems to pay it, a free first
        // re-roll at this stake, or the running event. With a price of 5, a player who has 5 gems
        // or more sees no offer.
        if (price == 0 || user.IsGemSufficient(price) || user.IsFirstRerollFree(option.betAmount)
            || IsOnARoll)
            return false;
        // Changed only after all checks have passed, so a game that brings no offer does not use
        // up the turn. The flag blocks further offers, and the time left starts again from the
        // full interval.
        ads.canShowRerollAdPopup = false;
        ads.rerollAdSurfaceTimeLeft = ads.rerollAdSurfaceInterval;
        // The modal is handed start, because the game has not begun yet and has to be started from
        // there.
        ModalManager.I.OpenModal(ModalNames.RerollAdModal, new RerollAdModalData(price, option.betAmount, start));
        AdRequests.TellOfReRollOffer(option.betAmount);
        return true;
    }
}
