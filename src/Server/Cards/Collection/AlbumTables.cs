using System.Globalization;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Server.Cards;

/// <summary>Makes the tables of all later albums out of the first one's.</summary>
internal static class AlbumTables
{
    /// <summary>Has no divisor in common with the cards of a set, so that every card is once the rarest.</summary>
    private const int Shift = 4;

    /// <summary>The things and places stay, but each card shows them at another hour and is as rare as that. Two names take turns.</summary>
    public static CardCollectionConfig TurnTo(this CardCollectionConfig first, int album)
    {
        var isOther = album % 2 == 0 && first.nextEventAlbumData is not null;
        var (own, other) = (new NextEventAlbumData { name = first.name, albumArt = first.albumArt }, first.nextEventAlbumData);
        var (now, next) = isOther ? (other!, own) : (own, other);
        return new()
        {
            version = first.version,
            name = now.name,
            albumArt = now.albumArt,
            nextEventAlbumData = next,
            EventId = album.ToString(CultureInfo.InvariantCulture),
            starsAllowedForWildCard = first.starsAllowedForWildCard,
            starsRequiredForWildCard = first.starsRequiredForWildCard,
            wildCardGoldMultiplier = first.wildCardGoldMultiplier,
            albumRewards = first.albumRewards,
            collectionSets = first.collectionSets?.ToDictionary(static set => set.Key, set => TurnTo(set.Value, album)),
        };
    }

    private static CCSetConfig TurnTo(CCSetConfig set, int album)
    {
        var grades = (set.cards ?? []).OrderBy(static card => card.Key).Select(static card => card.Value.cardType).ToArray();
        return new()
        {
            name = set.name,
            reward = set.reward,
            cards = set.cards?.ToDictionary(static card => card.Key, card => new CCCardConfig
            {
                name = card.Value.name,
                id = card.Value.id,
                cardType = grades[(card.Key - 1 + (album - 1) % grades.Length * Shift) % grades.Length],
            }),
        };
    }
}
