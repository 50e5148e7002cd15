using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

/// <summary>Sells the pass that opens the second track of the event that runs.</summary>
public abstract class RoyalPassModal : BaseModal
{
    private readonly CountDownTimer countDownTimer = new() { Style = Styles.Small, Align = Align.Center, timerParameters = new() { phrase = "ENDS_IN", autoFormat = false, unitCounts = 2 } };
    private readonly Row contents = new() { Gap = 6, Padding = (10, 16), Align = Align.Start, Surface = new WellSurface(18) };
    private readonly BuyButton buyButton = new() { Name = "Buy", Height = 72, MinWidth = 280, Format = ButtonSize.Large };

    private readonly PurchaseWatch purchases = new();

    protected abstract PassNames Names { get; }

    protected override void Build() => Children.Add([purchases, container = new DialogFrame
    {
        Shines = true,
        Padding = (32, 96, 32, 32),
        Closes = CloseModal,
        Children =
        {
            PassThing.Make(Names),
            new Locale("ROYAL_PASS") { Style = Styles.Title with { Size = 38, LineHeight = 44 }, Align = Align.Center },
            new Locale("SP_OFFER") { Style = Styles.Label, Align = Align.Center, Balances = true },
            new Locale("ROYAL_PASS_TERM") { Style = Styles.Body, Align = Align.Center, Balances = true },
            contents,
            countDownTimer,
            new DialogButtons { Children = { buyButton } },
        },
    }]);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[Names.RoyalPassBought] = eventsToListen[Names.Over] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var pass = Names.Pass!;
        if (!pass.IsRoyalPassForSale)
        {
            CloseModal();
            return;
        }
        countDownTimer.TimeUp = CloseModal;
        countDownTimer.StartTimer(pass.Data.SecondsToEnd);
        contents.Children.Clear();
        contents.Children.Add(RoyalPassOffer.GetContents(pass));
        buyButton.Initialise(RoyalPassOffer.GetPack(Names));
        purchases.Follow(data, buyButton.packageId);
    }
}
