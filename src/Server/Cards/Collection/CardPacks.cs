/*
 * Turns unopened packs into cards, and adds packs to albums as rewards and as winnings. Open takes
 * a pack off the album, lets CardDealer fill it, changes duplicates into stars and wild cards, and
 * leaves storing and set rewards to CardAlbums.Save. CardPackRewards and CardPackGames only raise
 * the count of unopened packs, which wait in the AlbumRecord until the player opens them.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Cards;

/// <summary>Opens packs. What a player has already becomes stars, and enough of them a wild card.</summary>
internal sealed class CardPacks(CardAlbums albums) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<OpenCCCardPackRequest>(RouterHeader.User, UserPayloadURI.OpenCardCollectionCardPack, (wish, account, books) =>
        new OpenCCCardPackResponseMessage { Payload = Open(wish.packType, account, books) });

    private OpenCCCardPackResponse Open(int type, long account, Books books)
    {
        var record = albums.Open(account, books);
        var (album, table) = (record.Album, albums.GetTable(record.Number));
        // A refusal returns before anything is written. Past this point the pack is gone from the
        // album, and Save stores that together with the cards.
        if (!album.TakePack(type))
            return new() { packType = type, error = RequestError.Refused };

        var cards = CardDealer.Deal(type, album, table, books.Secrets);
        // Has to be counted before AddCard, or the new cards would pass for duplicates too. Each
        // duplicate gives as many stars as its grade.
        var stars = album.Stars + cards.Where(album.IsCardOwned).Sum(table.GetGrade);
        // At least 1, because it is a divisor below. If a wild card costs 10 stars, 7 stars and
        // duplicates of grades 2 and 4 make 13: one wild card, and 3 stars stay.
        var starsOfWildCard = Math.Max(1, table.starsRequiredForWildCard);
        album.SetWildCards(album.WildCards + stars / starsOfWildCard, stars % starsOfWildCard);
        cards.ForEach(album.AddCard);
        var (sets, whole) = albums.Save(record, account, books);
        return new()
        {
            packType = type,
            openedPackData = new() { PackType = type, Cards = cards },
            updatedWildCardCount = album.WildCards,
            updatedDuplicateStars = album.Stars,
            setCompleteRewards = sets,
            albumCompleteRewards = whole,
        };
    }
}

/// <summary>Packs that other features give.</summary>
internal sealed class CardPackRewards : IRewardKind
{
    public GameRewardType Type => GameRewardType.CardPack;

    /// <summary>
    /// The album need not be opened for the current period first: AlbumRecord.Follow carries
    /// unopened packs over to the next one.
    /// </summary>
    public void Give(Books books, long account, GameRewardsInfo reward) =>
        books.Change<AlbumRecord>(account, record => record.Album.AddPacks(reward.cardPackInfo.PackType));
}

/// <summary>The winner of a public game finds a pack in the pot: a better one at dearer tables.</summary>
internal sealed class CardPackGames(GameTables tables, CardAlbums albums) : IGameEndPart
{
    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        var types = tables.GetConfig<CardCollectionDispensationConfig>().GetAvailablePackTypesForDispensationId(game.Option.ccDispensationId);
        // An empty list means that this table gives no packs; the draw below needs at least one
        // type.
        if (!game.IsWinner || game.Config.gameMode != GameMode.Public || types.Count == 0 || !albums.IsUnlocked(game.Account, books))
            return;
        var type = types[books.Secrets.Next(types.Count)];
        books.Change<AlbumRecord>(game.Account, record => record.Album.AddPacks(type));
        result.cCCardPackRoomData = new() { PackType = type };
    }
}
