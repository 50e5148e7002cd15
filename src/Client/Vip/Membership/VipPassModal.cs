/*
 * Offers the paid pack on a sheet, worded for a first purchase or a renewal. Initialize takes the
 * wording from the data and the pack from VipManager, then fills the table, the price and the buy
 * button. The purchase itself runs through the button and PurchaseWatch; the sheet closes when
 * VipManager raises VipSubscriptionComplete.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>Sells the membership, or its next days, on a sheet. What counts there is the room for friends.</summary>
public sealed class VipPassModal : SlidingPopup
{
    private readonly Locale headerInfo = new() { Style = Styles.Title, Align = Align.Center, Balances = true };
    private readonly PerkTable friendsLimit = new();
    private readonly Label buyInfo = new() { Style = Styles.Body, Align = Align.Center };
    private readonly BuyButton vipBuyButton = new() { Name = "Buy", Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true };
    private readonly PurchaseWatch purchases = new();

    protected override void Build()
    {
        fadeInFadeOut = false;
        Children.Add(container = new SheetFrame
        {
            HasBrassEdge = true,
            Padding = (24, 132, 24, 40),
            Gap = 22,
            Children =
            {
                headerInfo, friendsLimit, buyInfo, vipBuyButton,
                new Row { Top = -136, Left = 0, Right = 0, Justify = Align.Center, IgnoreLayout = true, Children = { new Sprite("vip/key") { Size = new Vector2(204, 245) } } },
                new IconButton(Icons.Close, CloseModal) { Name = "Close", Top = 24, End = 24, IgnoreLayout = true },
            },
        });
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
        // The welcome's data type is used here to mark a renewal. Null, other data or another pass
        // type means a first purchase.
        var renews = data is VipGratificationModalData { vipPassType: VipPassType.PaidRenewal };
        headerInfo.SetLocaleText(renews ? "DONT_LOSE_BENEFITS" : "UNLOCK_BENEFITS");
        var vipPassPack = VipManager.I!.GetPaidVipPassPack();
        // With nothing to sell, only the header and the fixed parts remain.
        vipBuyButton.Active = buyInfo.Active = vipPassPack != null;
        var limit = UserManager.I.userData!.Part<Buddies>().buddyLimit;
        // Shown only where the pack gives more room than the player has: a limit of 50 against 100
        // shows the table, 100 against 100 hides it. Without a pack the comparison with null is
        // false, which hides it too.
        friendsLimit.Active = limit < vipPassPack?.friendsLimit;
        if (vipPassPack == null)
            return;
        // Clear writes the heads, so it goes before the row and also removes the one from an
        // earlier opening.
        friendsLimit.Clear();
        friendsLimit.AddFriends(limit, vipPassPack.friendsLimit);
        buyInfo.Text = VipPrices.Describe("X_FOR_Y_DAYS", vipPassPack);
        vipBuyButton.Caption = renews ? "VIP_RENEW" : "VIP_P2_8";
        vipBuyButton.Initialise(vipPassPack);
        // Reached only with a pack, since the watch needs its pkgId.
        purchases.Follow(data, vipPassPack.pkgId);
    }
}
