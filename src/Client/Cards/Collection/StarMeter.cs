/*
 * Shows the stars towards the next wild card as a bar, figures and a small card. Show sets the
 * count at once, Add raises it by one for each star that lands on Target, and ShowWildCard and
 * PutWildCardBack move the card to the middle of the page and back. The movements are tied to
 * wildCard, so that a new one can stop the one before.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>How many stars the player has towards his next wild card.</summary>
internal sealed class StarMeter : Row
{
    /// <summary>
    /// The wild card's picture is laid out 3.4 times as large and scaled down: 62 × 3.4 = 210.8
    /// wide with Left at -74.4, which keeps it centred on the small card.
    /// </summary>
    private const float BarHeight = 28, FlightSeconds = .4f, Large = 3.4f;

    private static readonly Vector2 cardSize = new(62, 87);

    /// <summary>Drawn as large as it will be in the middle of the page.</summary>
    private readonly Node wildCard = new()
    {
        Size = cardSize,
        Rotation = 6,
        Children = { new Sprite("cards/wild") { Size = cardSize * Large, Left = cardSize.X * (1 - Large) / 2, Top = cardSize.Y * (1 - Large) / 2, Scale = new Vector2(1 / Large) } },
    };

    private readonly Label gain = new() { Style = Styles.Label with { Color = Palette.Brass300 }, RightToLeft = false }, figures = new() { Style = Styles.OnBar, Left = 0, Right = 0, Top = 0, Align = Align.Center, RightToLeft = false };
    private readonly Bar bar = new() { Height = BarHeight };
    private int stars, gained;

    public StarMeter()
    {
        bar.Children.Add(figures);
        Gap = 18;
        Height = 87;
        Children.Add([
            wildCard,
            new Column
            {
                Grow = 1,
                Gap = 8,
                Align = Align.Stretch,
                Children = { new Row { Gap = 12, Children = { new Locale("NEXT_WILD_CARD") { Style = Styles.Label, Grow = 1, MaxLines = 1, Shrinks = true }, gain } }, bar },
            },
        ]);
    }

    /// <summary>Where stars fly to.</summary>
    public Node Target => wildCard;

    /// <summary>
    /// At least 1, so that Write never divides by zero.
    /// </summary>
    private static int Most => Math.Max(1, CardCollectionManager.Table.starsRequiredForWildCard);

    public void Show(int count)
    {
        (stars, gained) = (count, 0);
        gain.Text = "";
        Write();
    }

    /// <summary>One star has arrived. A full bar begins anew.</summary>
    public void Add()
    {
        // With 10 needed, 8 becomes 9 and 9 becomes 0, while gained runs on past the turn.
        stars = stars + 1 >= Most ? 0 : stars + 1;
        gain.Text = string.Create(CultureInfo.InvariantCulture, $"+{++gained}");
        Write();
        // Stars may land .07 seconds apart and a bump lasts .18, so the last one can still be
        // running.
        Stage.Tweens.KillAll(wildCard);
        new Sequence().Append(wildCard.ScaleTo(1.2f, .08f)).Append(wildCard.ScaleTo(1, .1f)).For(wildCard);
    }

    /// <summary>A full bar has brought one: it comes to the middle of the page.</summary>
    public void ShowWildCard(Vector2 place)
    {
        Stage.Tweens.KillAll(wildCard);
        wildCard.Layer = 2;
        var way = place - wildCard.WorldPosition;
        new Sequence().Join(wildCard.ShiftTo(way, FlightSeconds)).Join(wildCard.ScaleTo(Large, FlightSeconds).With(Eases.OutBack)).Join(wildCard.TurnTo(0, FlightSeconds)).For(wildCard);
    }

    public void PutWildCardBack()
    {
        // PutAway calls this after every pack; without a shift the card has not left its place.
        if (wildCard.Shift == Vector2.Zero)
            return;
        // The layer is reset only on arrival, so the card keeps its raised layer on the way.
        new Sequence().Join(wildCard.ShiftTo(Vector2.Zero, FlightSeconds)).Join(wildCard.ScaleTo(1, FlightSeconds)).Join(wildCard.TurnTo(6, FlightSeconds))
            .Call(() => wildCard.Layer = null).For(wildCard);
    }

    private void Write()
    {
        bar.Value = (float)stars / Most;
        figures.Text = string.Create(CultureInfo.InvariantCulture, $"{stars}/{Most}");
    }
}
