using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The server has answered a purchase: the goods are shown, and the shop may close its books.</summary>
public sealed class PurchaseCompletion : Singleton<PurchaseCompletion>
{
    private readonly HashSet<string> taken = [];   // by token: an answer that was thought lost may come twice

    public void OnPurchaseComplete(CompletePurchaseAck receipt)
    {
        // Without a player there is no purse to put anything in. The next sign-in brings one that holds it already.
        if (UserManager.I.userData is not { } user)
            return;
        var product = receipt.pkgId ?? "";
        PurchaseManager.I.Release(product);
        if (!receipt.success)
            TellFailure(receipt);
        else if (taken.Add(receipt.transactionID ?? ""))
            Take(user, receipt);
        user.lastGemRelatedPurchasePackID = receipt.LastGemRelatedPurchasePackID;
        if (receipt.success || receipt.errorCode != PurchaseError.Pending)
            PurchaseManager.I.CompletePurchase(product, receipt.transactionID ?? "");
        EventManager.I.TriggerEvent(EventType.OfferUpdated);
        EventManager.I.TriggerEvent(EventType.PurchaseAck, product);
    }

    private void Take(UserData user, CompletePurchaseAck receipt)
    {
        // The feature that has sold it hears of it first: most offers close as soon as the goods are there.
        EventManager.I.TriggerEventNew(EventType.PurchaseSuccessful, receipt);
        var kind = Stage.Catalog.All<PurchaseKind>().Select(static entry => entry.Value).OrderBy(static kind => kind.Order).FirstOrDefault(kind => kind.IsOn(receipt));
        var shown = kind?.Take(user, receipt);
        var extra = receipt.DirectStorePurchaseBenefitRewards ?? [];
        if (extra.Exists(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem))
            FirebaseManager.LogEvent("hosted_checkout_iap");
        extra.ForEach(user.AddGameRewardInfo);
        if (shown != null)
            Show(shown.With(extra.Select(Prize.Of)));
        if (!user.isBuyer)
            PurchaseReports.FirstBought();
        user.isBuyer = true;
        PurchaseReports.Bought(receipt);
    }

    /// <summary>Over a game it takes itself, so that it keeps no player from a turn.</summary>
    private static void Show(PurchaseSuccessfulModalData shown)
    {
        if (GameHelper.IsActiveScene(SceneNames.Game))
            ModalManager.I.OpenPurchaseSuccessModal(shown.TakenByItself());
        else if (GameHelper.IsActiveScene(SceneNames.Home))
            ModalManager.I.OpenPurchaseSuccessModal(shown);
        else
            WaitlistManager.I.AddNewWaitlist(new(WaitlistType.PurchaseComplete, () => ModalManager.I.OpenPurchaseSuccessModal(shown)) { requirement = new() { sceneName = SceneNames.Home } });
    }

    private static void TellFailure(CompletePurchaseAck receipt)
    {
        if (receipt.errorCode is PurchaseError.None or PurchaseError.Known)
            return;
        var words = new CommonModalParams
        {
            message = receipt is { errorMessage: { Length: > 0 } reason } ? reason : receipt.errorCode == PurchaseError.Pending ? "PURCHASE_PENDING_MSG" : "PURCH_UNSUCCESSFUL",
            stubborn = true,
            greenBtnName = "OKAY",
            greenBtnAction = static _ => ModalManager.I.CloseCommonModal(),
        };
        // Who has left the store for a game reads it at home.
        if (GameHelper.IsActiveScene(SceneNames.Game) && !ModalManager.I.IsScreenCovered)
            WaitlistManager.I.QueueInLobby(WaitlistType.PurchaseComplete, () => ModalManager.I.OpenCommonModal(words));
        else
            ModalManager.I.OpenCommonModal(words);
    }
}
