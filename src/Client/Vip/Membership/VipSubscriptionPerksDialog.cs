/*
 * Offers the paid pass on a membership page by adding a buy button, a price line and a watch on
 * the purchase. Build puts the parts in place, Initialize fills them from the pack, and the event
 * of a completed subscription closes the page.
 */
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>Sells the membership.</summary>
public sealed class VipSubscriptionPerksDialog : MembershipPage
{
    private readonly BuyButton subBtn = new() { Name = "Buy", Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true, Left = 0, Right = 0 };

    private readonly PurchaseWatch purchases = new();

    protected override int OfferedFriends => VipManager.I?.GetPaidVipPassPack()?.friendsLimit ?? 0;

    protected override void Build()
    {
        base.Build();
        buttonPlace.Children.Add(subBtn);
        Children.Add(purchases);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.VipSubscriptionComplete] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var pack = VipManager.I!.GetPaidVipPassPack();
        // Button and price are hidden together when there is no pack. The return below then keeps
        // the purchase watch from following one, and the lines after it can rely on a pack.
        subBtn.Active = priceInfoText.Active = pack != null;
        if (pack == null)
            return;
        subBtn.Caption = pack.HasFreeTrial ? "VIP_P2_50" : "VIP_P2_8";
        subBtn.Initialise(pack);
        purchases.Follow(data, pack.pkgId);
        priceInfoText.Text = VipPrices.Describe(pack);
    }
}
