using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Island;

/// <summary>Fortune Island in the gallery.</summary>
internal sealed class IslandSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Sample("island/screen", static _ => { });
        Sample("island/begin", static island => island.LevelIntroSeen = false);
        Sample("island/reward", static island => island.RewardGrantUiInfo = new("3", new GameRewardsInfo { type = GameRewardType.Gold, gold = 250 }));
        Sample("island/nothing", static island => island.RewardGrantUiInfo = new("3", null));
        Sample("island/treasure", static island => island.LevelCompleteGrantUiInfo = new("5", 5, island.Data!.CurrLevelData!.LevelCompleteRewards!, [], CompletedLevelIsLastLevel: false));
        Sample("island/bomb", static island => island.BombGrantUiInfo = new("7", 10, 60));
        Sample("island/bomb-full-bag", static island =>
        {
            var bag = island.Data!.CurrKittyBagData!.StoredRewards!;
            bag.Add(new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = (int)FeatureType.ZedarovOdadir, AmmoCount = 3 } });
            bag.Add(new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } });
            island.BombGrantUiInfo = new("7", 10, 60);
        });
        Sample("island/bomb-empty-bag", static island =>
        {
            island.Data!.CurrKittyBagData!.StoredRewards!.Clear();
            island.BombGrantUiInfo = new("7", 10, 60);
        });
        Sample("island/first-bomb", static island => (island.BombGrantUiInfo, island.Data!.BombFtueDone) = (new("7", 0, 0), false));
        Sample("island/lesson", static island => island.Data!.InitialFtueDone = false, level: 1);
        Sample("island/last-level", static _ => { }, level: 10);
        Sample("island/over", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMetaModal, new ZedarovOdadirMetaModalData { MetaType = ZedarovOdadirMetaType.EventOver }));
        Sample("island/intro", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMetaModal, new ZedarovOdadirMetaModalData()));
        Sample("island/done", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirEventCompleteRewardsModal));
        Sample("island/gift", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirFreeAmmoModal));
        Sample("island/shop", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirPaidAmmoModal));
        Sample("island/info", static _ => IslandInfoSheet.Open());

        void Sample(string name, Action<ZedarovOdadirManager> begin, int level = 5) => catalog.ModalSample(name, modals =>
        {
            var island = SignIn(level);
            begin(island);
            if (!modals.IsModalOpen())
                modals.OpenModal(ModalNames.ZedarovOdadirMainModal);
        });
    }

    private static ZedarovOdadirManager SignIn(int level)
    {
        UserManager.I.userData = new UserData(new UserPayload { gems = 340, xp = 100000 });
        var island = ZedarovOdadirManager.Own!;
        IslandMemory.SetEventInfoPopupSeenFor(1);
        island.Take(ZedarovOdadirMockData.GetMockInternalData(level));
        island.LevelIntroSeen = true;
        UserManager.I.userData.Part<VipBoostsManager>().AddOrUpdateBoost(new(VipBoostsManager.ZedarovOdadir, 10, []));
        return island;
    }
}
