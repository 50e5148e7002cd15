using Ruzizezare.Protocol.Store;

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

public static class StoreOpeners
{
    /// <summary>Opens the store over any screen, where something cannot be paid.</summary>
    public static void OpenStoreModal(this ModalManager modals, StoreType storeType, StoreSource storeSource) =>
        modals.OpenModal(ModalNames.StoreModal, new StoreModalData(storeType, storeSource));
}
