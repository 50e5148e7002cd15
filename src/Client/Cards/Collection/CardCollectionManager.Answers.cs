/*
 * Applies the server's answers to opened packs, spent wild cards and converted wild cards. Each
 * public step has the same course: check for an error, change the album, pay rewards to the user,
 * raise the event with the details, and end in EndClaim. Details that compare old and new are
 * taken before the album changes. EndClaim shares isOutdated with the rest of the class and raises
 * the general update.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

// What the server answers when packs are opened and wild cards are used.
public sealed partial class CardCollectionManager
{
    internal void Take(OpenCCCardPackResponse answer)
    {
        // A failed answer skips the changes, yet EndClaim still runs and lets the views refresh.
        if (answer is { error: 0, openedPackData.Cards: { Count: > 0 } cards })
        {
            // Taken from the album as it was: with 5 wild cards now and 6 in the answer, one was
            // won. Owned cards show their grade as stars, new ones 0.
            var opened = new OpenedPack(answer.packType, [.. cards.Select(card => new OpenedCard(card, Album.IsCardOwned(card) ? Table.GetGrade(card) : 0))],
                StarsBefore: Album.Stars, WildCardsWon: answer.updatedWildCardCount - Album.WildCards, Completion.Of(answer.setCompleteRewards, answer.albumCompleteRewards));
            Album.TakePack(answer.packType);
            // The filter asks the album as it stands, so it must come before the cards are added.
            NewCards.Add(cards.Where(card => !Album.IsCardOwned(card)));
            cards.ForEach(Album.AddCard);
            Album.SetWildCards(answer.updatedWildCardCount, answer.updatedDuplicateStars);
            Take(opened.Completion);
            EventManager.I.TriggerEventNew(EventType.OnOpenCardCollectionPackResponse, opened);
            Completions.Queue(opened.Completion, unlessOpen: nameof(PackModal));
        }
        EndClaim();
    }

    internal void Take(UseCCWildCardAck answer)
    {
        if (answer is { error: 0, cardToUnlock: { } card })
        {
            // Replaces the sets whole, so the unlocked card is already in them and needs no
            // AddCard.
            Album.collectionSetsData = answer.newSetData;
            Album.SetWildCards(answer.newWildCardCount, Album.Stars);
            var completion = Completion.Of(answer.setCompleteRewards, answer.albumCompleteRewards);
            Take(completion);
            EventManager.I.TriggerEventNew(EventType.CardOpenedWithWildCard, new UnlockedCard(card, completion));
            Completions.Queue(completion, unlessOpen: ModalNames.CardCollectionSetPopup);
        }
        EndClaim();
    }

    internal void Take(ConvertCCWildCardsToCurrencyAck answer)
    {
        if (answer.error == 0)
        {
            // Only the wild cards are new in this answer; the stars are passed back as they are.
            Album.SetWildCards(answer.newWildCardCount, Album.Stars);
            User.AddGameRewardsInfo(answer.wildCardConversionRewards);
        }
        EndClaim();
    }

    /// <summary>
    /// Flattens the completions, so an empty list simply adds no rewards.
    /// </summary>
    private void Take(IReadOnlyList<Completion> completed) => User.AddGameRewardsInfo(completed.SelectMany(static one => one.Rewards));

    private void EndClaim()
    {
        // The album that came meanwhile may have known of it already, or be another one.
        if (isOutdated)
            AskForAlbum();
        // Reset even when nothing was outdated, so each claim starts with a clear flag.
        isOutdated = false;
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
    }
}
