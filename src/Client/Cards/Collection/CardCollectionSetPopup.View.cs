/*
 * Builds and draws the page of one set: header, reward, a grid of card places, arrows and the wild
 * card button. ShowSet fills in all that depends on the set number, and ends with ShowCards, which
 * refreshes only what the album can change and is also run alone when the album updates. PopIn and
 * Reveal animate the places. The set number and the proposed card are shared with the other half
 * of the class, which decides when each of these runs.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

public sealed partial class CardCollectionSetPopup
{
    /// <summary>
    /// One row takes 176 × 1.4 = 246.4 for the card and 26 for the space below, so 272.4 in all.
    /// </summary>
    private const float Margin = 24, RowPitch = CardPlace.CardWidth * CardFace.Ratio + 26, RevealSeconds = .5f;
    private const int Columns = 3;

    private readonly Locale SetName = new() { Style = Styles.Title, Grow = 1, MaxLines = 1, Shrinks = true }, wholeSet = new("WHOLE_SET_GIVES") { Style = Styles.Body, Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly Chip count = new() { Children = { new Sprite(Icons.Cards) { Size = new Vector2(22), Tint = Palette.Brass300 } } };
    private readonly Row reward = new() { Gap = 8 };
    private readonly CardPlace[] cards;
    private readonly IconButton previous, next;
    private readonly Button useWildCard = new("USE_WILD_CARD") { Name = "Use wild card", Height = 72, Format = ButtonSize.Medium, Glows = true };
    private readonly Locale SetCountText = new() { Style = Styles.Small, Left = Margin, Right = Margin, Align = Align.Center };

    /// <summary>
    /// Build makes the container, so it must have run before this body adds to it. C# runs field
    /// initialisers ahead of the base constructor, so Build can use the fields that have one, but
    /// not previous, next or cards, which are set only here.
    /// </summary>
    public CardCollectionSetPopup()
    {
        // The arrows read setNo when pressed, not now, and may pass a number just outside the
        // range, which GoTo wraps round.
        previous = new IconButton(Icons.ChevronLeft, () => GoTo(setNo - 1)) { Name = "Previous set", Start = Margin };
        next = new IconButton(Icons.ChevronRight, () => GoTo(setNo + 1)) { Name = "Next set", End = Margin };
        container.Children.Add([previous.At(1004, .75f), next.At(1004, .75f), new HotKey(Key.Left) { Buttons = { previous } }, new HotKey(Key.Right) { Buttons = { next } }]);
        // Numbers start at 1, so 1 is taken off before dividing. Card 5 falls in column 1 and row
        // 1: its Start is 24 + 208 = 232 and its height on the page 152 + 272.4 = 424.4.
        cards = [.. Enumerable.Range(1, AlbumLimits.CardsInSet).Select(number => new CardPlace(OnCard)
        {
            Name = string.Create(CultureInfo.InvariantCulture, $"Card {number}"),
            Start = Margin + (number - 1) % Columns * (CardPlace.CardWidth + 32),
        }.At(152 + (number - 1) / Columns * RowPitch, .4f))];
        container.Children.Add(cards);
    }

    protected override void Build()
    {
        Surface = NightRoom.Plain with { Lamp = .5f };
        useWildCard.Clicked += OnUseWildCard;
        useWildCard.Art = new Sprite("cards/wild") { Size = new Vector2(50, 70), Rotation = 8 };
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                new Row { Start = Margin, End = Margin, Top = 20, Height = 64, Gap = 14, Children = { new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back" }, SetName, count } },
                new Row { Start = 28, End = 28, Height = 40, Gap = 12, Children = { wholeSet, reward } }.At(96, .2f),
                new Row { Start = 96, End = 96, Height = 92, Justify = Align.Center, Children = { useWildCard } }.At(986, .75f),
                SetCountText.At(1082, .75f),
            },
        });
    }

    protected override void OnTakePlace() => (useWildCard.Kind, useWildCard.Glows) = (MainKind, !IsBeside);

    /// <summary>
    /// Everything here depends on the set alone, except the ribbons. Those are read now because
    /// GoTo marks the set as viewed right afterwards; ShowCards leaves them alone, so they stay
    /// while the player looks at the set.
    /// </summary>
    private void ShowSet()
    {
        var table = CardCollectionManager.Table.GetCollectionSetByNo(setNo);
        SetName.SetLocaleText(table?.name ?? "");
        SetCountText.SetLocaleText("SET_NUM_OF", ("NMBR", setNo), ("ALL", SetCount));
        // The row is filled afresh for each set, or the rewards of the set before would remain in
        // it.
        reward.Children.Clear();
        foreach (var brought in AlbumRewards.Of(setNo))
            reward.Children.Add([
                AlbumRewards.MakeSmall(brought),
                new Locale(AlbumRewards.GetWord(brought)) { Style = Styles.Number with { Color = Palette.Brass300 } },
            ]);
        foreach (var (i, place) in cards.Index())
            place.IsNew = CardCollectionManager.Own!.NewCards.Has(CardAt(i));
        ShowCards();
    }

    /// <summary>The rarest card that a wild card can stand for is proposed.</summary>
    private void ShowCards()
    {
        var (album, all) = (CardCollectionManager.Own!.Album, CardCollectionManager.Table.GetCollectionSetByNo(setNo)?.cards?.Count ?? 0);
        // The player's own choice survives a refresh as long as a wild card can still stand for
        // it. Otherwise the missing card of the highest grade takes over, or null if none
        // qualifies, which hides the button below.
        if (wanted is null || !IsForWildCard(wanted))
            wanted = Enumerable.Range(0, all).Select(CardAt).Where(IsForWildCard).MaxBy(CardCollectionManager.Table.GetGrade);
        foreach (var (i, place) in cards.Index())
        {
            // Places beyond the number of cards in the set are hidden: with 7 cards, those from
            // index 7 on.
            place.Active = i < all;
            // CardAt makes a new object at each call, so marking the wanted card relies on cards
            // being compared by value.
            if (place.Active)
                place.Show(CardAt(i), isWanted: CardAt(i) == wanted);
        }
        count.Text = $"{album.GetOwnedCardsForSet(setNo).Count()}/{all}";
        useWildCard.Active = wanted is not null;
    }

    /// <summary>
    /// Turns a zero-based index into a card number that starts at 1: index 0 is card 1. It carries
    /// only the two numbers; name and grade are looked up in the table.
    /// </summary>
    private CardCollectionCardData CardAt(int index) => new() { SetNumber = setNo, CardNumber = index + 1 };

    private void PopIn()
    {
        const float pop = .25f, pause = .012f;
        foreach (var (i, place) in cards.Index())
        {
            // A card that still shines here belongs to the set before, and what it has completed is celebrated now.
            Stage.Tweens.KillAll(place, complete: true);
            place.Scale = new Vector2(.8f);
            place.Alpha = 0;
            // The delay grows with the index and by one more step for each row: index 4 waits (4 +
            // 1) × .012 = .06 s.
            new Sequence().Join(place.ScaleTo(1, pop).With(Eases.OutBack)).Join(place.FadeTo(1, pop / 2)).Delay((i + i / Columns) * pause).For(place);
        }
    }

    /// <summary>The card turns over and shines.</summary>
    private void Reveal(int number, Action done)
    {
        var place = cards[number - 1];
        AudioManager.I.PlayEffect(AudioClipNames.ccWildCardReveal);
        // Tweens still running on this place are finished first, so that they don't fight over its
        // scale.
        Stage.Tweens.KillAll(place, complete: true);
        var light = new Sprite("cards/light-new") { Inset = 0, Alpha = 0 };
        place.Children.Insert(0, light);
        place.Scale = new Vector2(0, 1);
        new Sequence().Append(place.ScaleTo(new Vector2(1.08f, 1.08f), RevealSeconds).With(Eases.OutBack)).Join(light.FadeTo(1, RevealSeconds))
            .Wait(RevealSeconds).Append(place.ScaleTo(1, .2f)).Join(light.FadeTo(0, .2f)).Call(light.Destroy).Call(done).For(place);
    }
}
