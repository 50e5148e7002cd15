/*
 * Builds the store's card for the paid VIP pass, with its picture, title, price line and a row
 * holding a buy button and one that opens the perks page.
 */
using System.Numerics;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>The membership among the offers of the store.</summary>
internal sealed class VipPassShopCard() : PassShopCard(
    new Sprite("vip/key") { Size = new Vector2(190, 228), Rotation = -18 },
    new Locale("VIP_KEY") { Style = Styles.Title, Balances = true },
    new Label(VipManager.I?.GetPaidVipPassPack() is { } pack ? VipPrices.Describe(pack) : "") { Style = Styles.Body },
    new Row
    {
        Gap = 12,
        Children =
        {
            MakeBuyButton(),
            new Button("HOW_IT_WORKS", static () => ModalManager.I.OpenVipSubscriptionPerksModal("store"))
            { Name = "Info", Kind = ButtonKind.Quiet, Format = ButtonSize.Small },
        },
    })
{
    private static BuyButton MakeBuyButton()
    {
        var button = new BuyButton { Name = "BuyVip" };
        // Without a VipManager or a paid pack this hands over null; the price line above falls
        // back to an empty text in the same case.
        button.Initialise(VipManager.I?.GetPaidVipPassPack());
        return button;
    }
}
