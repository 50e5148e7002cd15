using Ruzizezare.Protocol.Store;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Ui;

/// <summary>From where the store was opened. It decides what can be seen there.</summary>
public enum StoreSource
{
    LobbyShop = 1,
    BetModal = 2,
    InGameGemButton = 3,
    InGameGemInGiftModal = 4,
    GameEndScreenNextButton = 5,
    GameEndScreenSuperBoost = 6,
    ZidaVuvaScreen = 7,
    XpBoostRecoverButton = 8,
    VIP = 9,
}

/// <param name="storeType">The section that shows first.</param>
public sealed class StoreModalData(StoreType storeType, StoreSource storeSource) : ModalData
{
    public readonly StoreType storeType = storeType;
    public readonly StoreSource storeSource = storeSource;
}

/// <param name="config">The game that the player cannot pay.</param>
/// <param name="isLimitedTimeOffer">He has lost everything in one game, and gets a better price for once.</param>
public sealed class LowGoldModalData(GameConfiguration config, bool isLimitedTimeOffer = false) : ModalData
{
    public readonly GameConfiguration config = config;
    public readonly bool isLimitedTimeOffer = isLimitedTimeOffer;
}

public static class StoreOpeners
{
    /// <summary>Opens the store over any screen, where something cannot be paid.</summary>
    public static void OpenStoreModal(this ModalManager modals, StoreType storeType, StoreSource storeSource) =>
        modals.OpenModal(ModalNames.StoreModal, new StoreModalData(storeType, storeSource));

    /// <summary>Offers the gold that is missing for a game.</summary>
    public static void OpenLowGoldModal(this ModalManager modals, GameConfiguration config, string source, bool isLimitedTimeOffer = false) =>
        modals.OpenModal(ModalNames.LowGoldModal, new LowGoldModalData(config, isLimitedTimeOffer) { LaunchSource = source, ShouldLogServerEvents = true });

    /// <summary>Offers one pack of gems on a sheet, so that a game below it can go on.</summary>
    /// <param name="missing">What the pack has to hold at least.</param>
    public static void OpenLowGemSlidingPopup(this ModalManager modals, long missing, string source) =>
        modals.OpenModal(ModalNames.LowGemSlidingPopup, new ModalData<long>(missing) { LaunchSource = source, ShouldLogServerEvents = true });

    /// <summary>Offers several packs of gems to choose from.</summary>
    /// <param name="gems">The amount that the choice lies around.</param>
    public static void OpenLowGemSaleModal(this ModalManager modals, long gems, string source) =>
        modals.OpenModal(ModalNames.LowGemSaleModal, new ModalData<long>(gems) { LaunchSource = source, ShouldLogServerEvents = true });
}
