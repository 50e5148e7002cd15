/*
 * Shows the current sale in the store and opens its popup on a click. The content is read anew
 * each time the card is enabled, and without a signed-in player it is left as it was.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The collector's piece that is sold now, in the store.</summary>
internal sealed class CollectiblesInSaleShopCard : HeroCard
{
    private readonly Node stand = new() { Size = new Vector2(240, 180), End = 24, Top = 26 };

    public override void OnClick(PointerEvent pointer) => ModalManager.I.OpenCollectiblesInSalePopup("store");

    protected override void Build()
    {
        base.Build();
        Children.Insert(0, stand);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (UserManager.I.userData?.Part<CollectiblesInSaleManager>() is not { } sale)
            return;
        // The stand outlives each showing, so without this the pictures would pile up.
        stand.Children.Clear();
        stand.Children.Add(RewardLooks.GetPicture(sale.Event.PrimaryReward, stand.Size));
        Show(praise: "", sale.Name, (sale.Event.SecondaryRewards ?? []).Select(Prize.Of), sale.TimeLeft);
        BuyButton.Initialise(StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.CollectiblesSale).FirstOrDefault());
    }
}
