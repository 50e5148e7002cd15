/*
 * Shows the sale as a card in the store, and a click opens its modal. The pictures are built once,
 * while the texts, prices and time are read from the current sale at each enabling. With no sale,
 * OnEnable leaves them as they were.
 */
using System.Numerics;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>The packs on sale, in the store.</summary>
internal sealed class CcSalesShopCard : HeroCard
{
    public override void OnClick(PointerEvent pointer) =>
        ModalManager.I.OpenModal(ModalNames.CcSalesModal, new() { LaunchSource = "store", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });

    protected override void Build()
    {
        base.Build();
        // Both pictures go ahead of the children made by base.Build, so that must run first.
        Children.Insert(0, new Sprite("lobby/album") { Size = new Vector2(230, 200), End = 22, Top = -16 });
        Children.Insert(1, new Sprite(CardPackReward.GetPicture(AlbumLimits.PackTypes)) { Size = new Vector2(116, 154), End = 78, Top = 62, Rotation = -6 });
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (CardCollectionManager.Own?.Sale is not { } sale)
            return;
        Show(LocaleManager.I.GetLocaleString("ONLY_NOW"), CcSalesPackCard.GetTitle(sale), (sale.Rewards ?? []).Select(Prize.Of), sale.SaleEndsIn);
        BuyButton.Initialise(sale);
    }
}
