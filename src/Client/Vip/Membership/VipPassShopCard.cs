using System.Numerics;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>The membership among the offers of the store.</summary>
internal sealed class VipPassShopCard : Node
{
    protected override void Build()
    {
        Surface = new PanelSurface { Rarity = Rarity.Epic };
        var pack = VipManager.I?.GetPaidVipPassPack();
        var buyButton = new BuyButton { Name = "BuyVip" };
        buyButton.Initialise(pack);
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (36, 12, 24, 12),
            Gap = 16,
            Children =
            {
                new Column
                {
                    Grow = 1,
                    Gap = 12,
                    Align = Align.Start,
                    Children =
                    {
                        new Locale("VIP_KEY") { Style = Styles.Title, Balances = true },
                        new Label(pack == null ? "" : VipPrices.Describe(pack)) { Style = Styles.Body },
                        new Row
                        {
                            Gap = 12,
                            Children =
                            {
                                buyButton,
                                new Button("HOW_IT_WORKS", static () => ModalManager.I.OpenModal(ModalNames.VipSubscriptionDetailsModal))
                                { Name = "Info", Kind = ButtonKind.Quiet, Format = ButtonSize.Small },
                            },
                        },
                    },
                },
                new Sprite("vip/key") { Size = new Vector2(190, 228), Rotation = -18 },
            },
        });
    }
}
