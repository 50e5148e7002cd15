/*
 * Opens a player's album for the current 30-day period, and pays for sets and albums once they are
 * full. Features that add cards call Open, change the record they get and end with Save, which
 * finds what has just been completed. Grades and rewards come from GetTable, which has to be asked
 * for the record's own number, since the grades of cards move from album to album.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Cards;

/// <summary>The players' albums. One follows the other without a pause, and the first begins with the account.</summary>
internal sealed class CardAlbums(GameTables tables, Almanac almanac, FeatureLevels levels, RewardPayer payer) : IPart
{
    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(30));

    public bool IsUnlocked(long account, Books books) => levels.IsUnlocked(FeatureType.CARD_COLLECTION, account, books);

    public Period GetPeriod(long account, Books books) => almanac.GetPeriod(cycle, account, books);

    /// <summary>The album of now. It holds every set, also those without a card.</summary>
    public AlbumRecord Open(long account, Books books)
    {
        var record = books.Open<AlbumRecord>(account, GetPeriod(account, books).Number);
        // Each set needs an entry, for Save looks sets up by key and takes the album as complete
        // when all entries present are claimed. TryAdd leaves existing entries as they are.
        var sets = record.Album.collectionSetsData ??= [];
        foreach (var set in tables.GetConfig<CardCollectionConfig>().collectionSets?.Keys ?? Enumerable.Empty<int>())
            sets.TryAdd(set, new());
        record.Album.wildCardData ??= new();
        return record;
    }

    public CardCollectionConfig GetTable(int album) => tables.GetConfig<CardCollectionConfig>().TurnTo(album);

    public bool HasUseFor(IReadOnlyCollection<GameRewardsInfo> packs, long account, Books books)
    {
        var record = Open(account, books);
        return record.Album.HasUseFor(packs, GetTable(record.Number));
    }

    /// <summary>Writes the record, and pays for the sets and the album that are complete now and were not before.</summary>
    public (Dictionary<int, List<GameRewardsInfo>> Sets, List<GameRewardsInfo>? Album) Save(AlbumRecord record, long account, Books books)
    {
        var (table, album) = (GetTable(record.Number), record.Album);
        // The array is needed: the filter reads IsRewardsClaimed, which the loop below sets, so a
        // lazy query would find nothing left to pay for.
        var complete = (table.collectionSets ?? []).Where(set => album.collectionSetsData![set.Key] is { IsRewardsClaimed: false }
            && set.Value.cards!.Keys.All(card => album.IsCardOwned(new() { SetNumber = set.Key, CardNumber = card }))).ToArray();
        foreach (var (number, _) in complete)
            album.collectionSetsData![number].IsRewardsClaimed = true;
        // Comes after the loop, so that a set finished just now counts towards the album.
        var isAlbumComplete = !album.isRewardsClaimed && album.collectionSetsData!.Values.All(static set => set.IsRewardsClaimed);
        album.isRewardsClaimed |= isAlbumComplete;
        // Stored before the payments, because a reward may be a card pack, and CardPackRewards
        // then changes the stored album record.
        books.Write(account, record);

        return (complete.ToDictionary(static set => set.Key, set => payer.Pay(books, account, set.Value.reward ?? [])),
            isAlbumComplete ? payer.Pay(books, account, table.albumRewards ?? []) : null);
    }
}
