using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>What the player has bought. He has it already; it is only shown.</summary>
public sealed class PurchaseSuccessfulModalData(params IReadOnlyList<Prize> prizes) : ModalData
{
    public readonly IReadOnlyList<Prize> prizes = prizes;

    /// <summary>The player has seen it all.</summary>
    public Action? okBtnAction { get; init; }

    /// <summary>Goes by itself, after a moment.</summary>
    public bool isAutoClaim { get; private init; }

    public PurchaseSuccessfulModalData With(IEnumerable<Prize> more) => new([.. prizes, .. more]) { okBtnAction = okBtnAction, isAutoClaim = isAutoClaim };

    public PurchaseSuccessfulModalData TakenByItself() => new(prizes) { okBtnAction = okBtnAction, isAutoClaim = true };
}

public static class PurchaseOpeners
{
    public static void OpenPurchaseSuccessModal(this ModalManager modals, PurchaseSuccessfulModalData bought) => modals.OpenModal(ModalNames.PurchaseSuccessfulModal, bought);
}
