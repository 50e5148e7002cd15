using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>What features have on offer now, one card after the other at the head of the store. Without any it takes no room.</summary>
public sealed class ShopCarousel : BaseComponent
{
    private const float SHOP_CAROUSEL_MOVE_FREQ = 5;

    /// <summary>Free above a card: what it shows may be taller than it is.</summary>
    private const float Above = 24;
    private const float Margin = 25;

    /// <summary>So wide that not even the shadow of a neighbour looks in.</summary>
    private const float Gap = 80;

    private readonly TurningCarousel pages = new(SHOP_CAROUSEL_MOVE_FREQ) { Inset = 0, PageWidth = ViewFit.Width - 2 * Margin, PageGap = Gap };

    protected override void Build() => Children.Add(pages);

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += InitializeCarousel;
        InitializeCarousel();
        pages.ShowPage(0);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FeatureManager.Instance?.Changed -= InitializeCarousel;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LocaleChange] = eventsToListen[EventType.OfferUpdated] = _ => InitializeCarousel();
    }

    private void InitializeCarousel()
    {
        pages.Initialize(GetCards());
        pages.Active = pages.PageCount > 0;
        Height = pages.Active ? 334 : 0;
    }

    private static IEnumerable<Node> GetCards() => FeatureManager.I.Registered
        .Where(FeatureManager.I.CanShowShopCardFor)
        .Select(static type => Place(FeatureManager.I.GetFeatureRefs(type)!.ShopCard!()));

    private static Node Place(Node card)
    {
        card.Inset = 0;
        card.Top = Above;
        return new Node { Children = { card } };
    }
}
