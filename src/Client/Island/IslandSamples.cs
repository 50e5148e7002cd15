/*
 * Puts the island's screen and its sheets into the gallery. Each sample signs in a made-up player,
 * lets its callback change the manager, and opens the main modal unless the callback has opened
 * something itself. What the main screen then shows follows from the data alone, since the state
 * machine picks its state from what the callback has left in the manager.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Island;

/// <summary>Fortune Island in the gallery.</summary>
internal sealed class IslandSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Sample("island/screen", static _ => { });
        // With no grant waiting, this leads the state machine to Intro. SignIn has marked the help
        // sheet as seen, so the intro does not stop for it.
        Sample("island/begin", static island => island.LevelIntroSeen = false);
        Sample("island/reward", static island => island.RewardGrantUiInfo = new("3", new GameRewardsInfo { type = GameRewardType.Gold, gold = 250 }));
        Sample("island/nothing", static island => island.RewardGrantUiInfo = new("3", null));
        // A completed level is looked at before bombs, rewards and the intro, so this one needs
        // nothing else to be set.
        Sample("island/treasure", static island => island.LevelCompleteGrantUiInfo = new("5", 5, island.Data!.CurrLevelData!.LevelCompleteRewards!, [], CompletedLevelIsLastLevel: false));
        Sample("island/bomb", static island => island.BombGrantUiInfo = new("7", 10, 60));
        Sample("island/bomb-full-bag", static island =>
        {
            // SignIn has put gold and gems into the bag; with hammers and a boost it holds four
            // rewards.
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
        // The state machine takes FtueBomb only while the event is active, BombFtueDone is false
        // and the remembered step is before FtueOverState. Otherwise the same grant is shown as an
        // ordinary lost level.
        Sample("island/first-bomb", static island => (island.BombGrantUiInfo, island.Data!.BombFtueDone) = (new("7", 0, 0), false));
        // It has to be level 1: on a higher level the lesson counts its steps up to
        // TreasureChestInfo as done and passes over them.
        Sample("island/lesson", static island => island.Data!.InitialFtueDone = false, level: 1);
        Sample("island/last-level", static _ => { }, level: 10);
        Sample("island/over", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMetaModal, new ZedarovOdadirMetaModalData { MetaType = ZedarovOdadirMetaType.EventOver }));
        Sample("island/intro", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMetaModal, new ZedarovOdadirMetaModalData()));
        Sample("island/done", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirEventCompleteRewardsModal));
        Sample("island/gift", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirFreeAmmoModal));
        Sample("island/shop", static _ => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirPaidAmmoModal));
        Sample("island/info", static _ => IslandInfoSheet.Open("gallery"));

        void Sample(string name, Action<ZedarovOdadirManager> begin, int level = 5) => catalog.ModalSample(name, modals =>
        {
            // The player is set up first, so that begin changes the sample's data and is not
            // overwritten by it.
            var island = SignIn(level);
            begin(island);
            if (!modals.IsModalOpen())
                modals.OpenModal(ModalNames.ZedarovOdadirMainModal);
        });
    }

    private static ZedarovOdadirManager SignIn(int level)
    {
        // The manager is a part of the player, so the new user data must be in place before Own is
        // read.
        UserManager.I.userData = new UserData(new UserPayload { gems = 340, xp = 100000, experimentData = new() { [Experiment.Vip] = 1 } });
        var island = ZedarovOdadirManager.Own!;
        // The number must be the EventId given below, or the intro would open the help sheet
        // first.
        IslandMemory.SetEventInfoPopupSeenFor(1);
        // Level 1 needs the two slots that the lesson points at; other levels fill every slot in
        // IslandChests.Slots.
        string[] closed = level == 1 ? [IslandChests.FirstReward, IslandChests.FirstTreasure, "middle-3"] : [.. IslandChests.Slots];
        // The looks are mixed by index * 7 % 5 % 3, worked from left to right: chests 0 to 4 get
        // looks 0, 2, 1, 1, 0, and then it repeats. The mix is the same at each start, so samples
        // can be compared.
        island.Take(new ZedarovOdadirData
        {
            ThemeName = "ZedarovOdadir",
            EventMetaData = new() { EventId = 1, TimeLeftForEventEndInSeconds = 158_000, TimeLeftForGracePeriodEndInSeconds = 180_000, TimeLeftForNextEventStartInSeconds = 250_000 },
            CurrLevelData = new()
            {
                LevelNum = level,
                LevelChests = [.. closed.Index().Select(static chest => new ChestData
                {
                    ChestId = $"{chest.Index}",
                    UiSlotId = chest.Item,
                    ChestType = IslandChests.Looks[chest.Index * 7 % 5 % 3],
                    IsClaimed = chest.Index is 1 or 8,
                })],
                LevelCompleteRewards = [new() { type = GameRewardType.Gold, gold = 1500 }, new() { type = GameRewardType.Gem, gem = 5 }],
            },
            CurrKittyBagData = new() { StoredRewards = [new() { type = GameRewardType.Gold, gold = 4200 }, new() { type = GameRewardType.Gem, gem = 12 }] },
            CurrAmmo = 26,
            FreeAmmoGranted = true,
            AmmoPurchaseInfo = new() { PurchaseCostInGems = 15, AmmoToGrant = 5 },
            InitialFtueDone = true,
            BombFtueDone = true,
        });
        // While this is false the state machine chooses Intro before the screen at rest, and a
        // waiting bomb is held back until the intro has run.
        island.LevelIntroSeen = true;
        UserManager.I.userData.Part<VipBoostsManager>().AddOrUpdateBoost(new(VipBoostsManager.ZedarovOdadir, 10, []));
        return island;
    }
}
