/*
 * Spends wild cards, either on a card that the player lacks or on gold. Both ways open the current
 * album, refuse without writing if the wish does not fit it, and lower the count of wild cards
 * while the stars stay. Use ends with CardAlbums.Save, since a new card can complete a set;
 * Exchange adds no card, so a plain write is enough.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Cards;

/// <summary>A wild card stands for a missing card that is not too rare, or is worth some gold.</summary>
internal sealed class WildCards(CardAlbums albums) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        // A message without a payload becomes an empty card, which has to pass the checks in Use
        // like any other.
        handlers.OnClaim<UseCCWildCardReqMessage>(RouterHeader.User, UserPayloadURI.UseCCWildCard, (wish, account, books) =>
            new UseCCWildCardAckMsg { PayloadURI = UserPayloadURI.UseCCWildCardAck, Payload = Use(wish.Payload?.CardToUnlock ?? new(), account, books) });
        handlers.OnClaim<ConvertCCWildCardsToCurrency>(RouterHeader.User, UserPayloadURI.ConvertCCWildCardsToCurrency, (wish, account, books) =>
            new ConvertCCWildCardsToCurrencyAckMsg { PayloadURI = UserPayloadURI.ConvertCCWildCardsToCurrencyAck, Payload = Exchange(wish.CardsToConvert, account, books) });
    }

    private UseCCWildCardAck Use(CardCollectionCardData card, long account, Books books)
    {
        var record = albums.Open(account, books);
        var (album, table) = (record.Album, albums.GetTable(record.Number));
        // The card must be in the table before its grade is asked for. The grade is that of the
        // current album, so a card refused in one album may be allowed in another.
        if (table.GetCard(card) is null || album.IsCardOwned(card) || album.WildCards < 1 || !table.IsCardTypeEligibleForWildCard(table.GetGrade(card)))
            return new() { cardToUnlock = card, newWildCardCount = album.WildCards, newSetData = album.collectionSetsData, error = RequestError.Refused };
        album.AddCard(card);
        album.SetWildCards(album.WildCards - 1, album.Stars);
        var (sets, whole) = albums.Save(record, account, books);
        return new() { cardToUnlock = card, newWildCardCount = album.WildCards, newSetData = album.collectionSetsData, setCompleteRewards = sets, albumCompleteRewards = whole };
    }

    private ConvertCCWildCardsToCurrencyAck Exchange(int count, long account, Books books)
    {
        var record = albums.Open(account, books);
        var album = record.Album;
        // A count below 1 has to be refused, for subtracting a negative one would add wild cards.
        if (count < 1 || count > album.WildCards)
            return new() { newWildCardCount = album.WildCards, error = RequestError.Refused };
        album.SetWildCards(album.WildCards - count, album.Stars);
        books.Write(account, record);
        // With a multiplier of 50, three wild cards bring 150 gold.
        var gold = count * albums.GetTable(record.Number).wildCardGoldMultiplier;
        books.Give(account, gold: gold);
        return new() { newWildCardCount = album.WildCards, wildCardConversionRewards = [new() { type = GameRewardType.Gold, gold = gold }] };
    }
}
