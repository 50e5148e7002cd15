/*
 * Builds the offer page once and fills it for the offer at hand. Show(Offer) picks title, place
 * and feast and hands them to the longer Show here, then starts the timer and lets purchases
 * follow the package. Both use what Build creates, so Build has to run first.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

// A traveller's case on a table, in one of four places.
public sealed partial class OfferHandlerModal
{
    /// <summary>
    /// Deal.ScreenType is an index into this list, up to 3 for an offer with coins, so the order
    /// matters and four entries are needed. The first also serves welcome packs and unknown themes.
    /// </summary>
    private static readonly string[] places = ["harbour", "bazaar", "garden", "palace"];

    private readonly Node scene = new() { Inset = 0 };
    private readonly Locale header = new() { Style = Styles.Display with { Size = 56, LineHeight = 66 }, Align = Align.Center, MaxLines = 1, Shrinks = true, Left = 24, Right = 24 };
    private readonly Locale festiveWord = new() { Style = Styles.Label, Align = Align.Center, MaxLines = 1, Shrinks = true, Left = 40, Right = 40 };
    private readonly Fireworks fireworks = new() { Name = "Fireworks", Left = 0, Right = 0, Top = 60, Height = 420 };
    private readonly TravelCase box = new() { Scale = new Vector2(1.125f) };
    private readonly GoodsPanel goods = new() { Left = 32, Right = 32 };
    private readonly BuyButton buyButton = new() { Kind = ButtonKind.Main, Format = ButtonSize.Large, LetterSize = 32, Glows = true, Left = 72, Right = 72 };
    private readonly TimeChip timer = new();
    private readonly Label testOfferInfo = new() { Name = "For testers", Style = Styles.Small, Left = 24, Bottom = 16 };
    private PurchaseWatch purchases = null!;

    protected override bool Darkens => false;

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = scene);
        scene.Children.Add(
        [
            fireworks,
            new Row { Left = 24, Right = 24, Top = 20, Height = 64, Justify = Align.SpaceBetween, Children = { new IconButton(Icons.Close, CloseModal) { Name = "Close" }, timer } },
            header.At(100, .2f),
            festiveWord.At(170, .2f),
            box.At(222, .4f),
            goods.At(680, .6f),
            buyButton.At(922, .75f),
            new Column { Left = 40, Right = 40, Align = Align.Stretch, Children = { StoreNotes.MakeAll() } }.At(1044, .8f),
            testOfferInfo,
        ]);
        Children.Add(purchases = new PurchaseWatch());
    }

    /// <param name="feast">A word on the feast that is on now.</param>
    private void Show(Offer offer, string title, string place, string feast = "", bool isNew = false)
    {
        var contents = OfferGoods.Of(offer);
        Surface = new OfferRoom(place);
        header.SetLocaleText(title);
        festiveWord.SetLocaleText(feast);
        festiveWord.Active = feast != "";
        // Depends on the theme and not on the feast text, so a theme without words of its own
        // still gets fireworks while the empty word is hidden.
        fireworks.Active = Offers.Theme != "";
        box.Open([.. contents.Select(static entry => entry.Prize.Picture)]);
        goods.Show(contents, OfferGoods.GetPraise(offer));
        // The kind follows from what is missing: no coins gives Gem, coins without gems Gold, and
        // both Bundle. A gold offer in the newest place logs EDLP_Gold_new_click.
        buyButton.ClickEvent = $"EDLP_{(offer.coins < 1 ? "Gem" : offer.gems < 1 ? "Gold" : "Bundle")}_{(isNew ? "new" : "old")}_click";
        buyButton.Initialise(offer.packageId, offer.cost, offer.currency, offer.actualPrice);
    }
}
