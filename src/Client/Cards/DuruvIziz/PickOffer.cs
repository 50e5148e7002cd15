/*
 * Shows what the three cards would bring at a multiplier of 10 or 100, with a button that buys
 * such picks. The rows are fields, so Show can fill them anew at each deal without building the
 * panel again.
 */
using System.Globalization;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Cards;

/// <summary>Sells a pick that is worth many times as much.</summary>
internal sealed class PickOffer(int multiplier) : Column
{
    private static readonly TextStyle amountStyle = Styles.Label with { Size = 17, LineHeight = 22, Weight = 800, Cut = FontCut.SemiCondensed };

    private readonly Row amounts = new();
    private readonly BuyButton buy = new() { Name = string.Create(CultureInfo.InvariantCulture, $"Buy{multiplier}"), Height = 62 };

    /// <summary>In the order of the store's table.</summary>
    public static IReadOnlyList<StoreOption> Packs => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.Card);

    protected override void Build()
    {
        Grow = 1;
        Padding = (16, 16, 16, 18);
        Gap = 12;
        Align = Align.Stretch;
        Surface = new PanelSurface();
        Children.Add([
            new Row
            {
                Gap = 10,
                Justify = Align.Center,
                Children =
                {
                    new Label(string.Create(CultureInfo.InvariantCulture, $"× {multiplier}")) { Style = Styles.Title with { Color = Palette.Brass300 }, RightToLeft = false },
                    new Locale("CARDS_WORTH") { Style = Styles.Small, MaxLines = 2, Shrinks = true },
                },
            },
            amounts, buy,
        ]);
    }

    public void Show(IEnumerable<PickWorth> cards)
    {
        amounts.Children.Clear();
        // The worths come in plain, and Make multiplies them: 500 gold is shown as 5,000 at 10.
        amounts.Children.Add(cards.Select(card => PickWorths.Make(card, multiplier, 24, amountStyle, 4)));
        // Relies on the store's order, with the pack for 10 first and the one for 100 second. If
        // the table is shorter, the button gets the default instead of an exception.
        buy.Initialise(Packs.ElementAtOrDefault(multiplier == 10 ? 0 : 1));
    }
}
