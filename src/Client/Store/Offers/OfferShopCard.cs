using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Store;

/// <summary>The offer that runs now, in the store.</summary>
/// <param name="title">The key of a text.</param>
internal sealed class OfferShopCard(string title) : HeroCard
{
    private const int MostWords = 3;

    public override void OnClick(PointerEvent pointer) => ModalManager.I.OpenOfferPackModal("store");

    protected override void Build()
    {
        base.Build();
        Children.Insert(0, new Sprite("chest/violet/open") { Size = new Vector2(214, 187), End = 30, Top = 20 });
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (UserManager.I.userData?.Part<Offers>() is not { Active: { id: > 0 } offer } offers)
            return;
        Show(OfferGoods.GetPraise(offer), title, string.Join(" + ", OfferGoods.Of(offer).Take(MostWords).Select(static entry => entry.Prize.Amount)), offers.TimeLeft);
        BuyButton.Initialise(offer.packageId, offer.cost, offer.currency);
    }
}
