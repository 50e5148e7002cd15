/*
 * Sells a pack of hammers and answers with their number and the place they fly from. ShowOffer
 * writes size, price and gem balance, on opening and whenever a consumable changes. A click checks
 * the gems first and then asks the manager; success sets the answer and closes. Leaving by
 * "Later", or the end of the event, closes it with no answer.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

/// <summary>Sells more hammers for gems while the event runs.</summary>
public sealed class ZedarovOdadirPaidAmmoModal : IslandDialog<AmmoClaimAsyncResponse>
{
    private readonly Sprite hammer = new("events/hammer") { Size = new Vector2(250), Top = -168, IgnoreLayout = true };
    private readonly Locale ammoCountText = new() { Style = Styles.Display with { Size = 48, LineHeight = 64 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale price = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly Button buy = new() { Name = "Buy", Height = 68, Grow = 1.25f, Art = new Sprite("gem") { Size = new Vector2(34) } };

    /// <summary>
    /// Read afresh at each use, so the button and the gem check follow the current data. It is 0
    /// while there is no offer.
    /// </summary>
    private static int Cost => ZedarovOdadirManager.Own?.Data?.AmmoPurchaseInfo?.PurchaseCostInGems ?? 0;

    protected override void Build()
    {
        buy.Clicked += OnClickAmmoClaim;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 96, 32, 32),
            Closes = CloseModal,
            Children =
            {
                hammer,
                new Locale("MORE_HAMMERS") { Style = Styles.Title with { Size = 32 }, Align = Align.Center },
                ammoCountText,
                price,
                new DialogButtons { Children = { new Button("LATER", CloseModal) { Name = "Later", Kind = ButtonKind.Second, Height = 68, Grow = 1 }, buy } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Gems bought while this is open change the balance in the text.
        eventsToListen[EventType.ConsumableUpdated] = _ => ShowOffer();
        eventsToListen[EventType.ZedarovOdadirActiveTimerEnd] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // A purchase that went through closed the dialog with the button still waiting.
        buy.Waits = false;
        ShowOffer();
    }

    private void ShowOffer()
    {
        var offer = ZedarovOdadirManager.Own?.Data?.AmmoPurchaseInfo;
        ammoCountText.SetLocaleText("HAMMERS_NUM", ("NMBR", offer?.AmmoToGrant ?? 0));
        buy.Text = $"{Cost}";
        // The price in the sentence is taken from the button, so the two cannot differ. It must
        // therefore be set after the button's text.
        price.SetLocaleText("ROLLS_COST", ("XYZ", buy.Text), ("NMBR", NumberFormatter.ToSimpleK(UserManager.I.userData!.gems)));
    }

    private void OnClickAmmoClaim()
    {
        // With 30 gems and a cost of 50 the sale opens and nothing is asked of the manager. This
        // dialog is not closed, so the player can try again afterwards.
        if (!UserManager.I.userData!.IsGemSufficient(Cost))
        {
            ModalManager.I.OpenLowGemSaleModal(Cost, "fortune_island_paid_ammo_buy");
            return;
        }
        buy.Waits = true;
        // Unlike the free offer, a refusal keeps the dialog open and frees the button for another
        // try.
        ZedarovOdadirManager.ClaimAmmo(this, count =>
        {
            // Set before closing, since closing hands over whatever Answer holds.
            Answer = new(hammer.WorldPosition, count);
            CloseModal();
        }, () => buy.Waits = false);
    }
}
