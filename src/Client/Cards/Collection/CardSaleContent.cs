/*
 * Registers the card pack sale with the catalog: its modal, the lobby dialog, the products and
 * what a purchase brings. The dialog's condition and the product text both read the sale from
 * CardCollectionManager.Own, so they follow what the last SetSale left there.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Cards;

internal sealed class CardSaleContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<CcSalesPackModal>(ModalNames.CcSalesModal);
        catalog.LobbyDialog(ModalNames.CcSalesModal, static () => CardCollectionManager.Own?.Sale != null, reachesAll: true);
        catalog.Products("card-packs", static () => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.CcSale).Select(static pack => pack.pkgId),
            static _ => CardCollectionManager.Own?.Sale?.Rewards is { } rewards ? Prize.Describe(rewards.Select(Prize.Of)) : "REWARD_CARDS");
        // A receipt belongs here by its contents: with null or empty ccSalesPackRewards it is not
        // taken. The new sale data is set before the event, so listeners see the state after the
        // purchase.
        catalog.Purchase("card-packs", order: 150, static receipt => receipt.ccSalesPackRewards is { Count: > 0 }, static (user, receipt) =>
        {
            user.AddGameRewardsInfo(receipt.ccSalesPackRewards);
            user.Part<CardCollectionManager>().SetSale(receipt.ccSalesPackData);
            EventManager.I.TriggerEvent(EventType.OnCcSalesPackPurchased);
            return new([.. receipt.ccSalesPackRewards!.Select(Prize.Of)]);
        });
    }
}
