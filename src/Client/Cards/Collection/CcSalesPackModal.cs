/*
 * Shows the current sale and closes itself as soon as there is nothing left to sell. Initialize
 * fills the card, the watch and the timer from the sale; after that the watch, the purchase event
 * and the timer can each close the modal. The hint is shown on request only, and is done with when
 * the player presses the button or the modal hides.
 */
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

public sealed class CcSalesPackModalData : ModalData
{
    /// <summary>It has come up by itself for the first time, and a hand shows what there is to press.</summary>
    public bool ShowFtue { get; init; }
}

/// <summary>Sells the bundle of packs that is on sale, until it is bought or the sale is over.</summary>
public sealed class CcSalesPackModal : BaseModal
{
    private readonly CcSalesPackCard card = new();
    private readonly CountDownTimer timer = new() { Style = Styles.Small, Align = Align.Center, timerParameters = new() { phrase = "ENDS_IN" } };
    private readonly TapHint hint = new(Prefs.CcSalesFtueShown) { IgnoreLayout = true };
    private readonly PurchaseWatch watch;

    public CcSalesPackModal() => Children.Add(watch = new PurchaseWatch { Bought = CloseModal });

    public override void ShowDone()
    {
        base.ShowDone();
        // Other openings carry no such data or leave ShowFtue false, and get no hand.
        if (ModalData is CcSalesPackModalData { ShowFtue: true })
            hint.PointAt(card.BuyButton, along: .38f);
    }

    public override void Hide()
    {
        HideFtue();
        base.Hide();
    }

    protected override void Build()
    {
        Children.Add(container = new DialogFrame { Shines = true, Closes = CloseModal, Picture = CardPackReward.GetPicture(5), Children = { card, timer, hint } });
        card.BuyButton.Clicked += HideFtue;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnCcSalesPackPurchased] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Without a sale it closes before the card, the watch or the timer is given anything.
        if (CardCollectionManager.Own?.Sale is not { } sale)
        {
            CloseModal();
            return;
        }
        card.Show(sale);
        watch.Follow(data, sale.pkgId);
        // Set before the timer starts, so that the end of the sale finds it.
        timer.TimeUp = CloseModal;
        timer.StartTimer(sale.SaleEndsIn);
    }

    private void HideFtue()
    {
        // Reached from both the button and Hide; a hint that is not active is not marked as
        // learnt.
        if (hint.Active)
            hint.Learn();
    }
}
