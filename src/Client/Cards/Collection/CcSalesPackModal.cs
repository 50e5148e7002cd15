using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>Sells the bundle of packs that is on sale, until it is bought or the sale is over.</summary>
public sealed class CcSalesPackModal : BaseModal
{
    private readonly CcSalesPackCard card = new();
    private readonly CountDownTimer timer = new() { Style = Styles.Small, Align = Align.Center, timerParameters = new() { phrase = "ENDS_IN" } };
    private readonly PurchaseWatch watch;

    public CcSalesPackModal() => Children.Add(watch = new PurchaseWatch { Bought = CloseModal });

    protected override void Build() => Children.Add(container = new DialogFrame { Shines = true, Closes = CloseModal, Picture = CardPackReward.GetPicture(5), Children = { card, timer } });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnCcSalesPackPurchased] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (CardCollectionManager.Own?.Sale is not { } sale)
        {
            CloseModal();
            return;
        }
        card.Show(sale);
        watch.Follow(data, sale.pkgId);
        timer.TimeUp = CloseModal;
        timer.StartTimer(sale.SaleEndsIn);
    }
}
