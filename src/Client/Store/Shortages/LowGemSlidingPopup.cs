/*
 * Slides up one gem pack that covers what the player lacks. Initialize takes the missing amount
 * from the data, lets ChoosePack pick a pack, and hands it to the PackWell for display and to the
 * PurchaseWatch, which closes the popup once it is bought. If no pack is found the popup closes at
 * once.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>Offers one pack of gems from below, so that the game behind it stays in sight. A player who wants another one goes on to the store.</summary>
public sealed class LowGemSlidingPopup : SlidingPopup
{
    private readonly PackWell packToShow = new() { ClickEvent = "btm_gem_click" };
    private PurchaseWatch purchases = null!;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Other data, or none, counts as nothing missing, so a pack's size rules it out no longer
        // and price decides.
        var pack = ChoosePack(data is ModalData<long> { value: var missing } ? missing : 0);
        // An option without a pkgId stands for no pack; it must not reach the well or the watch.
        if (pack.pkgId == null)
        {
            CloseModal();
            return;
        }
        packToShow.Offer(StoreType.Gem, pack);
        purchases.Follow(data, pack.pkgId);
    }

    protected override void Build()
    {
        fadeInFadeOut = false;
        Children.Add(container = new SheetFrame
        {
            Padding = (40, 44, 40, 32),
            Gap = 20,
            Children =
            {
                new Locale("LOW_ON_GEMS") { Style = Styles.Title, Align = Align.Center },
                packToShow,
                new Row { Justify = Align.Center, Children = { new Button("MORE_OFFERS", OnClickMoreOffers) { Kind = ButtonKind.Quiet } } },
            },
        });
        Children.Add(purchases = new PurchaseWatch { Bought = CloseModal });
    }

    /// <summary>The dearest of three that are enough: the usual one, the smallest, and one like the player's last.</summary>
    public static StoreOption ChoosePack(long gemsNeeded)
    {
        var user = UserManager.I.userData;
        StoreOption[] candidates =
        [
            StoreCatalogue.GetStoreOptionFromPkgId(StoreType.Gem, user?.defaultGemPackId ?? ""),
            StoreCatalogue.GetClosestGreaterPackByGrant(StoreType.Gem, gemsNeeded),
            LikeLast(user?.lastGemRelatedPurchasePackID),
        ];
        var chosen = new StoreOption();
        // Packs that are too small drop out first, then the dearest wins. For a need of 500, with
        // 300 gems at 3, 600 at 5 and 1200 at 10, the last is chosen. A pack has to be dearer to
        // replace the one before it, so the order of the candidates settles a tie.
        foreach (var pack in candidates.Where(pack => pack.grant >= gemsNeeded))
            if (pack.HasGreaterPriceThan(chosen))
                chosen = pack;
        // If no candidate was taken, the costliest gem pack is offered instead.
        return chosen.pkgId == null ? StoreCatalogue.GetMaxCostStoreOption(StoreType.Gem) : chosen;
    }

    /// <summary>
    /// A last purchase that was a gem pack is offered again as it is. The other two kinds are no
    /// gem packs, so their price in dollars leads to a gem pack of about that price. Anything else
    /// gives an option without a pkgId.
    /// </summary>
    private static StoreOption LikeLast(string? product)
    {
        if (Product.IsGemPackOption(product))
            return StoreCatalogue.GetStoreOptionFromPkgId(StoreType.Gem, product!);
        return Product.IsEdlpPackID(product) || Product.IsWelcomePackID(product)
            ? StoreCatalogue.GetClosestGreaterOrMaxPackByPrice(StoreType.Gem, Product.GetPackPriceInUSD(product))
            : new();
    }

    private void OnClickMoreOffers()
    {
        FirebaseManager.LogEvent("btm_store_click");
        ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.InGameGemButton);
        CloseModal();
    }
}
