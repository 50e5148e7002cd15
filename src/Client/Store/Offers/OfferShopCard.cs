/*
 * Fills a large store card with the running offer whenever the card is enabled: praise, goods,
 * time left and price come from that one offer. Without an offer whose id is above 0 it stops
 * early and changes neither words nor price.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>The offer that runs now, in the store.</summary>
/// <param name="title">The key of a text.</param>
internal sealed class OfferShopCard(string title) : HeroCard
{
    public override void OnClick(PointerEvent pointer) => ModalManager.I.OpenOfferPackModal("store");

    protected override void Build()
    {
        base.Build();
        // Goes in at index 0, before the words, button and timer that the base has just added.
        Children.Insert(0, new Sprite("chest/violet/open") { Size = new Vector2(250, 218), End = 20, Top = -24 });
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (UserManager.I.userData?.Part<Offers>() is not { Active: { id: > 0 } offer } offers)
            return;
        Show(OfferGoods.GetPraise(offer), title, OfferGoods.Of(offer).Select(static entry => entry.Prize), offers.TimeLeft);
        BuyButton.Initialise(offer.packageId, offer.cost, offer.currency, offer.actualPrice);
    }
}
