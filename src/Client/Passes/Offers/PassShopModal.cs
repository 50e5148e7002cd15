/*
 * Sells a set number of rolls for gems. Initialize refreshes the time, the count and the price at
 * each opening, and the price text is written again when consumables change. Buy checks the time
 * of sale first and the gems second, then sends the request; the prize shown afterwards uses the
 * count from the server's answer. The dialog also closes when its timer is up or the event is
 * over.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

/// <summary>Sells more rolls for gems while the event runs.</summary>
public abstract class PassShopModal : BaseModal
{
    private readonly Ui.Components.TimeChip timer = new() { Top = 20, Start = 20, IgnoreLayout = true };
    private readonly Locale count = new() { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale price = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    /// <summary>
    /// Has no text of its own until ShowPrice writes the price on it.
    /// </summary>
    private readonly Button buy = new() { Name = "Buy", Height = 68, Grow = 1.25f, Art = new Sprite("gem") { Size = new Vector2(34) } };

    protected abstract PassNames Names { get; }

    private AmmoPass Pass => Names.Pass!;

    /// <summary>The key has just rolled the last of those that he had, and the shop opens by itself.</summary>
    protected override bool TakesEnter => false;

    protected override void Build()
    {
        buy.Clicked += Buy;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 96, 32, 32),
            Closes = CloseModal,
            Children =
            {
                PassThing.Make(Names),
                timer,
                new Locale(Names.ShopTitle) { Style = Styles.Title with { Size = 32 }, Align = Align.Center },
                count,
                price,
                new DialogButtons { Children = { new Button("LATER", CloseModal) { Kind = ButtonKind.Second, Height = 68, Grow = 1 }, buy } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ConsumableUpdated] = _ => ShowPrice();
        eventsToListen[Names.Over] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        timer.Timer.TimeUp = CloseModal;
        // Counts to the end of the event, not to the end of the sale, which comes earlier by
        // DisablePurchaseTime.
        timer.ShowTime(Pass.Data.SecondsToEnd);
        buy.Waits = false;
        count.SetLocaleText(Names.Count, ("NMBR", Pass.Table.PurchaseCount));
        ShowPrice();
    }

    private void ShowPrice()
    {
        // Must be set before the next line, which reads the price back from the button.
        buy.Text = $"{Pass.Table.PurchaseGems}";
        price.SetLocaleText("ROLLS_COST", ("XYZ", buy.Text), ("NMBR", NumberFormatter.ToSimpleK(UserManager.I.userData!.gems)));
    }

    private void Buy()
    {
        // The sale may have stopped while the dialog was open: with a DisablePurchaseTime of 60
        // and 45 seconds left, the event is still live but IsForSale is false.
        if (!Pass.IsForSale)
        {
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            CloseModal();
            return;
        }
        if (!UserManager.I.userData!.IsGemSufficient(Pass.Table.PurchaseGems))
        {
            ModalManager.I.OpenLowGemSaleModal(Pass.Table.PurchaseGems, $"{Names.Report}_modal");
            // The dialog stays open here, so the player can buy once he has more gems.
            return;
        }
        buy.Waits = true;
        // Inside the callback, count is the number from the answer and hides the field of the same
        // name. Both callbacks close the dialog, so the button is reset in Initialize.
        Pass.BuyRolls(this, count =>
        {
            CloseModal();
            ModalManager.I.OpenPurchaseSuccessModal(new(PassThing.PrizeOf(Names, count)));
        }, CloseModal);
    }
}
