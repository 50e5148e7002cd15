using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>Paying on a web page. So far only testers have the way there.</summary>
internal sealed class WebCheckoutContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        // It also hears of a payment that was made while the game was closed.
        catalog.AtStart("web checkout", static () => _ = HostedCheckoutPurchaseManager.I);
        catalog.Modal<StoreSelectionSheet>(ModalNames.StoreSelectionSheet);
        catalog.ReadAlong<CompletePurchaseAck>("web checkout", UserPayloadURI.Purchase, static receipt => HostedCheckoutPurchaseManager.I.OnDelivered(receipt));
        catalog.DebugOption("Pay on the web", static () => Open(ModalManager.I));
        catalog.ModalSample("store/web", static modals =>
        {
            LobbySamples.SignIn();
            Open(modals);
        });
    }

    private static void Open(ModalManager modals)
    {
        // A browser would not know the server by its key, and warn of it.
        if (Launch.Current.ServerKey != null)
        {
            modals.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        var pack = StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.Gold)[0];
        modals.OpenModal(ModalNames.StoreSelectionSheet, new StoreSelectionSheetData(pack.pkgId!, pack.cost ?? "", [new() { type = GameRewardType.Gold, gold = (int)pack.grant }], pack.directChannelPurchaseBenefit ?? []));
    }
}
