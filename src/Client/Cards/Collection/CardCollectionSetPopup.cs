/*
 * Decides which set is shown and what a press on a card or on the wild card button does. GoTo is
 * the one way to change the set: it resets the choice, redraws and marks the set as viewed. Using
 * a wild card sends a request; the card is revealed only when the CardOpenedWithWildCard event
 * arrives, and the completion is celebrated after that.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>The cards of one set, and the way to unlock a missing one with a wild card.</summary>
public sealed partial class CardCollectionSetPopup : OpenedPage
{
    private int setNo;
    /// <summary>
    /// Null asks ShowCards to propose a card; it stays null when no card qualifies.
    /// </summary>
    private CardCollectionCardData? wanted;

    private static int SetCount => CardCollectionManager.Table.collectionSets?.Count ?? 0;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnCardCollectionDataUpdate] = _ => ShowCards();
        eventsToListen[EventType.CardOpenedWithWildCard] = data =>
        {
            data.GetValue(out UnlockedCard unlocked);
            Celebrate(unlocked);
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        useWildCard.Waits = false;
        GoTo(((ModalData<int>)data!).value);
    }

    private void GoTo(int set)
    {
        // Wraps round at both ends: with 12 sets, 0 becomes 12 and 13 becomes 1.
        setNo = (set - 1 + SetCount) % SetCount + 1;
        wanted = null;
        ShowSet();
        PopIn();
        // This comes last because ShowSet must read which cards are new before the mark is gone.
        CardCollectionManager.Own!.NewCards.MarkSetViewed(setNo);
    }

    /// <summary>A wild card can stand for it.</summary>
    private static bool IsForWildCard(CardCollectionCardData card) =>
        CardCollectionManager.Own!.Album is { WildCards: > 0 } album && !album.IsCardOwned(card) && CardCollectionManager.Table.IsCardTypeEligibleForWildCard(CardCollectionManager.Table.GetGrade(card));

    /// <summary>
    /// An owned card opens large, a missing one within reach of a wild card becomes the chosen one,
    /// and any other gets a message on how it can be had.
    /// </summary>
    private void OnCard(CardCollectionCardData card)
    {
        if (CardCollectionManager.Own!.Album.IsCardOwned(card))
            ModalManager.I.OpenModal(ModalNames.CardCollectionCardPopup, new ModalData<CardCollectionCardData>(card));
        else if (IsForWildCard(card))
        {
            wanted = card;
            ShowCards();
        }
        else
            ModalManager.I.OpenFloatMessage(DescribeWayTo(CardCollectionManager.Table.GetGrade(card)));
    }

    private static string DescribeWayTo(int grade) => CardCollectionManager.Table.IsCardTypeEligibleForWildCard(grade)
        ? "LOCKED_CARD_MESSAGE"
        : LocaleManager.I.GetLocaleString("LOCKED_ACE_CARD_MESSAGE", ("NMBR", grade));

    private void OnUseWildCard()
    {
        // The choice is checked again at the press, since the album may have changed after it was
        // made.
        if (wanted is not { } card || !IsForWildCard(card))
            return;
        // The button waits until Celebrate or the callback given to the request releases it.
        useWildCard.Waits = true;
        CardRequests.UseWildCard(card, this, () => useWildCard.Waits = false);
    }

    private void Celebrate(UnlockedCard unlocked)
    {
        useWildCard.Waits = false;
        wanted = null;
        ShowCards();
        // The player may have moved to another set before the answer came. Then there is no place
        // here to turn over, and the celebration starts at once.
        if (unlocked.Card.SetNumber == setNo)
            Reveal(unlocked.Card.CardNumber, () => Completions.Celebrate(unlocked.Completion));
        else
            Completions.Celebrate(unlocked.Completion);
    }
}
