/*
 * Answers a player's request for the card album, adds a short form of it to the lobby info, and
 * carries out a tester's wishes for cards, wild cards and packs. Whatever is sent gets its time
 * from DescribeTime and its offer from the sale, so lobby and album agree on both. The album
 * itself is opened from the books by account each time; nothing of a player is held here.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Cards;

/// <summary>Tells players of their album: when they open the lobby a little, when they ask all of it.</summary>
internal sealed class AlbumNews(AccountStore accounts, GameTables tables, CardAlbums albums, CardPackSale sale, MembersPack membersPack) : IFeature, ILobbyInfoPart, ITesterPart
{
    public void AddTo(MessageHandlers handlers)
    {
        tables.MakeFor(account => accounts.Change(books => albums.GetTable(albums.GetPeriod(account, books).Number)));
        handlers.On(RouterHeader.User, UserPayloadURI.GetCardCollectionAlbumData, Tell);
    }

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        info.ccUnopenedCardPacksCounts = albums.Open(account, books).Album.unopenedPacksCounts;
        // The array must exist already and reach as far as this type's number, or this throws.
        info.featureTimeDataByType![(int)FeatureEventType.CardCollection] = DescribeTime(account, books);
        info.ccSalesPackData = sale.Describe(account, books);
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        // One wish of 1 or more is enough to go on.
        if (wish is { ccSetToUnlock: < 1, ccWildCardsCount: < 1, ccPacksToAdd: < 1 })
            return;
        var record = albums.Open(account, books);
        var album = record.Album;
        foreach (var card in albums.GetTable(record.Number).Cards.Where(card => card.SetNumber == wish.ccSetToUnlock && !album.IsCardOwned(card)))
            album.AddCard(card);
        // A negative wish counts as 0, so it takes no wild cards away.
        album.SetWildCards(album.WildCards + Math.Max(0, wish.ccWildCardsCount), album.Stars);
        // The types take turns from 1 to PackTypes, then begin at 1 again. A negative number adds
        // nothing.
        for (var i = 0; i < Math.Min(wish.ccPacksToAdd, AlbumLimits.MostCopies); i++)
            album.AddPacks(1 + i % AlbumLimits.PackTypes);
        // A set that is complete now is celebrated with the next card.
        books.Write(account, record);
        (news.ccSetToUnlock, news.ccWildCardsCount, news.ccPacksToAdd) = (wish.ccSetToUnlock, wish.ccWildCardsCount, wish.ccPacksToAdd);
        // Describe opens the album anew through the books, so the record has to be written before.
        news.ccAlbumData = Describe(account, books);
    }

    private void Tell(Connection connection)
    {
        // Album and presents come from one change of the books; sending waits until it is over.
        var (album, presents) = accounts.Change(books => (Describe(connection.Account, books), News.Keep(membersPack.GetNews(connection.Account, books), connection, books)));
        connection.Send(new CardCollectionAlbumDataMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.GetCardCollectionAlbumData, Payload = album });
        foreach (var present in presents)
            connection.Send(present);
    }

    private CardCollectionAlbumData Describe(long account, Books books)
    {
        // Time and offer are filled in for the client only and not written back here.
        var album = albums.Open(account, books).Album;
        (album.featureEventTimeData, album.ccSalesPackData) = (DescribeTime(account, books), sale.Describe(account, books));
        return album;
    }

    /// <summary>The next album begins when this one ends.</summary>
    private FeatureEventTimeData DescribeTime(long account, Books books)
    {
        var time = albums.GetPeriod(account, books).Describe();
        // With 3600 seconds left to the end, the next start is 3600 seconds away, too.
        time.timeLeftToNextStartInSeconds = time.timeLeftToNextEndInSeconds;
        return time;
    }
}
