/*
 * Lists the three worths in a panel above the hint, sorted so that their order gives no card away,
 * and lends Make to PickOffer for its own row.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>Tells what lies under the cards, but not where.</summary>
internal sealed class PickWorths : Column
{
    private readonly Row amounts = new() { Justify = Align.Center };

    protected override void Build()
    {
        Padding = (20, 18, 20, 22);
        Gap = 12;
        Align = Align.Stretch;
        Surface = new PanelSurface();
        Children.Add([new Locale("UNDER_THE_CARDS") { Style = Styles.Label with { Color = Ui.Art.Palette.Mist200 }, Align = Align.Center }, amounts]);
    }

    public void Show(IEnumerable<PickWorth> cards, int multiplier)
    {
        amounts.Children.Clear();
        // Cards of 500 gold, 20 gems and 250 gold give the same row however they lie, with 250
        // gold before 500. Two equal worths look alike, so their order tells nothing either.
        amounts.Children.Add(cards.OrderBy(static card => card.Type).ThenBy(static card => card.Amount).Select(card => Make(card, multiplier, 46, Styles.Heading, 10)));
    }

    /// <summary>Coin or gem, and how many.</summary>
    internal static Row Make(PickWorth worth, int multiplier, float side, TextStyle style, float gap) => new()
    {
        Grow = 1,
        Gap = gap,
        Justify = Align.Center,
        Children =
        {
            new Sprite(worth.Type == GameCurrencyType.Gem ? "gem" : "coin") { Size = new Vector2(side) },
            new Label(NumberFormatter.ToSimpleK(worth.Amount * multiplier)) { Style = style, RightToLeft = false },
        },
    };
}
