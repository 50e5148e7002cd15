/*
 * Shows how many wild cards and stars the player has and offers two uses for the cards. Initialize
 * sets every text and button from the album as it is now. Choosing leads to the page of the first
 * set with a card that can be unlocked; exchanging sends a request for all the cards at once and,
 * when answered, opens the rewards.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>The player's wild cards: he uses one for a missing card, or gives all of them for gold.</summary>
public sealed class CardCollectionWildCardExchangeModal : BaseModal
{
    private readonly Locale title = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Locale text = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly StarMeter stars = new();
    private readonly Button exchange = new() { Name = "Exchange", Kind = ButtonKind.Second, Height = 68 }, use = new("CHOOSE_CARD") { Name = "Choose", Height = 68 };
    private readonly Column buttons = new() { Gap = 14, Padding = (0, 12, 0, 0), Align = Align.Stretch };

    protected override void Build()
    {
        exchange.Clicked += OnExchange;
        use.Clicked += OnUse;
        buttons.Children.Add([use, exchange]);
        Children.Add(container = new DialogFrame
        {
            Picture = "cards/wild",
            Closes = CloseModal,
            Children = { title, text, new Node { Height = 4 }, stars, buttons },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var (album, table) = (CardCollectionManager.Own!.Album, CardCollectionManager.Table);
        text.SetLocaleText("WILD_CARD_TEXT", ("NMBR", table.HighestGradeForWildCard));
        title.SetLocaleText("WILD_CARDS_NUM", ("NMBR", album.WildCards));
        stars.Show(album.Stars);
        // Without wild cards both buttons go and only the texts and the stars remain.
        buttons.Active = album.WildCards > 0;
        // Lifts the wait that an earlier exchange may have left on the button.
        exchange.Waits = false;
        exchange.Text = "EXCHANGE";
        // The gold is the number of cards times the table's multiplier: 3 cards at 500 would give
        // 1,500, before the number is shortened for display.
        exchange.Tail = new Row
        {
            Gap = 6,
            Children = { new Sprite("coin") { Size = new Vector2(28) }, new Label(NumberFormatter.ToSimpleK(album.WildCards * table.wildCardGoldMultiplier)) { Style = Styles.Number, MaxLines = 1 } },
        };
        // FindSet looks only at missing cards and their grade, not at the number of wild cards;
        // the line that hides both buttons covers that.
        use.Active = FindSet() > 0;
    }

    /// <summary>The first set that a wild card can help; 0 if there is none.</summary>
    private static int FindSet() => CardCollectionManager.Table.Cards
        .FirstOrDefault(static card => !CardCollectionManager.Own!.Album.IsCardOwned(card) && CardCollectionManager.Table.IsCardTypeEligibleForWildCard(CardCollectionManager.Table.GetGrade(card)))?.SetNumber ?? 0;

    /// <summary>
    /// The set is looked up again at the press, so it follows the album as it is then.
    /// </summary>
    private void OnUse()
    {
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.CardCollectionSetPopup, new ModalData<int>(FindSet()));
    }

    private void OnExchange()
    {
        exchange.Waits = true;
        // The first callback takes the answer: the modal closes before the rewards open, and a
        // missing list counts as empty. The second only frees the button, leaving the modal open
        // for another try.
        CardRequests.Exchange(CardCollectionManager.Own!.Album.WildCards, this, answer =>
        {
            CloseModal();
            ModalManager.I.OpenRewardsClaimModal(new(answer.wildCardConversionRewards ?? []));
        }, () => exchange.Waits = false);
    }
}
