using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

// The balance stands on the dialog; below it the pack that would level it.
public sealed partial class LowGoldModal
{
    private const float Rise = 192, FadeSeconds = .2f;

    private readonly Balance balance = new() { Left = 0, Top = 0 };
    private readonly Label ownGold = new() { Style = Styles.Number, Align = Align.Center }, stake = new() { Style = Styles.Number, Align = Align.Center };
    private readonly Locale heading = new() { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center };
    private readonly Locale subtext = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly PackWell pack = new();
    private PurchaseWatch purchases = null!;
    private bool isBought;

    protected override void Build()
    {
        container = new DialogFrame
        {
            Padding = (32, 140, 32, 32),
            Closes = CloseModal,
            Children = { heading, subtext, pack },
        };
        container.Children.Insert(0, new Sprite("cards/lantern/light") { Size = new Vector2(540), Top = -Rise - 136, IgnoreLayout = true });
        container.Children.Add(new Node { Size = balance.Size, Top = -Rise, IgnoreLayout = true, Children = { balance, Caption(ownGold, "YOU_HAVE", 0), Caption(stake, "ENTRY", 298) } });
        Children.Add(container);
        Children.Add(purchases = new PurchaseWatch { Bought = MakeWay });
    }

    /// <summary>What was bought lies on top first. Once it is taken, the balance shows what it was good for.</summary>
    protected override void Update()
    {
        base.Update();
        if (!ModalManager.I.IsTopModal(this))
            return;
        if (!isBought)
        {
            // A clip has paid for the game meanwhile, or for one at the cheapest table.
            if (container.TakesInput && (Gold >= goldNeeded || isClipOffered && !IsBroke))
                base.CloseModal();
            return;
        }
        isBought = false;
        container.FadeTo(1, FadeSeconds);
        container.TakesInput = false;
        ownGold.Text = NumberFormatter.ToSimpleK(Gold);
        balance.Level(base.CloseModal);
    }

    private void ShowShortage()
    {
        isBought = false;
        (container.TakesInput, container.Alpha) = (true, 1);
        ownGold.Text = NumberFormatter.ToSimpleK(Gold);
        stake.Text = NumberFormatter.ToSimpleK(goldNeeded);
        balance.Weigh(Gold, goldNeeded);
    }

    /// <summary>The price would shine through what was bought for it.</summary>
    private void MakeWay()
    {
        isBought = true;
        container.FadeTo(0, FadeSeconds);
    }

    private void Offer(StoreOption option)
    {
        pack.Offer(StoreType.Gold, option, wanted.isLimitedTimeOffer && option.discount is { Length: > 0 } discount ? LocaleManager.I.GetLocaleString("PERCENT_OFF", ("NMBR", LocalFigures.Percent(discount))) : "");
        purchases.Follow(ModalData, option.pkgId);
    }

    /// <summary>Left and right stay with their pans in every language.</summary>
    private static Column Caption(Label amount, string name, float left) => new()
    {
        Left = left,
        Top = 228,
        Width = 142,
        Children = { amount, new Locale(name) { Style = Styles.Small, Align = Align.Center } },
    };
}
