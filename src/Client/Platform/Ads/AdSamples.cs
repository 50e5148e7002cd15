/*
 * Gallery samples for the advert windows and the banner, each put in a state that shows it without
 * a server's answer. The local Sample signs a player in, lets the sample change his data, and then
 * a window opens over that state. The banner alone goes another way, onto a sample table.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Platform;

/// <summary>What there is for watching adverts, in the gallery.</summary>
internal sealed class AdSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Sample("reward-box", static modals =>
        {
            var ads = UserManager.I.userData!.Part<AdRewards>();
            // With stage 3 done, the next advert pays stage 4 of batch 1; 8 - 3 leaves 5 adverts
            // today, less those still on their way.
            ads.adRewardData = new() { batchIndex = 1, stageIndex = 3, rewardBoxAdWatchCount = 3 };
            ads.rewardBoxData = new() { adWatchCount = 3, adWatchCountLimit = 8, resetTimeLeft = 26_400 };
            modals.OpenModal(ModalNames.RewardBoxModal);
        });
        Sample("broke", static modals =>
        {
            UserManager.I.userData!.Take(new() { gold = 30 });
            modals.OpenModal(ModalNames.RewardedAdModal);
        });
        Sample("no-ads", static modals =>
        {
            // Replaces the player who was just signed in. Both IaaData flags must be true, or the
            // note about adverts stays hidden in the store.
            UserManager.I.userData = new(new() { coins = 320, gems = 4, IaaData = new() { IsIAAUser = true, NoAdsOnPurchaseBannerEnabled = true } });
            modals.OpenStoreModal(StoreType.Gold, StoreSource.BetModal);
        });
        Sample("re-roll", static modals => modals.OpenModal(ModalNames.RerollAdModal, new RerollAdModalData(3, 100, static () => { })));
        Sample("welcome-back", static modals => modals.OpenModal(ModalNames.AdBreakModal, new ModalData<GameReward?>(new() { currencyType = GameCurrencyType.Gold, currencyCount = 50 })));
        // MidGamePreAdModal casts its data unchecked and calls the action when it hides, so even a
        // sample has to pass one.
        Sample("cheer", static modals => modals.OpenModal(ModalNames.MidGamePreAdModal, new ModalData<Action>(static () => { })));
        Sample("clip", static modals => new HouseAds(modals).RewardedAdRouter.ShowAd(AdPrizes.Of(new GameReward { currencyType = GameCurrencyType.Gold, currencyCount = 400, order = 1 })));

        catalog.Sample("ads/banner", static () => new SampleTable(static (_, board) =>
        {
            board.FindParent<GameScene>()!.Children.Insert(0, new HouseBanner(static () => { }));
            EventManager.I.TriggerEventNew(EventType.BannerAdsToggled, true);
        }));

        void Sample(string name, Action<ModalManager> open) => catalog.ModalSample($"ads/{name}", modals =>
        {
            // Has to come before open, as some samples use userData without a null check.
            LobbySamples.SignIn();
            open(modals);
        });
    }
}
