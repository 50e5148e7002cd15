using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Server.Cards;

/// <summary>Fills packs. Dearer ones hold more cards and rarer ones, and each brings something new as long as something is missing.</summary>
internal static class CardDealer
{
    /// <summary>How often cards of each grade come, by pack type.</summary>
    private static readonly int[][] chances = [[60, 26, 9, 4, 1], [50, 30, 12, 6, 2], [40, 30, 17, 9, 4], [30, 30, 20, 13, 7], [20, 28, 24, 17, 11]];

    /// <returns>The rarest last, for that is the order in which they are turned. No card comes twice.</returns>
    public static List<CardCollectionCardData> Deal(int type, CardCollectionAlbumData album, CardCollectionConfig table, Random random)
    {
        var left = table.Cards.ToList();
        var pack = new List<CardCollectionCardData>();
        // The last type promises a new card of the highest grade.
        if (type == AlbumLimits.PackTypes && left.Any(IsNewAce))
            Take(IsNewAce);
        else if (left.Any(IsNew))
            Take(IsNew);
        while (pack.Count <= type && left.Count > 0)
            Take(static _ => true);
        return [.. pack.OrderBy(table.GetGrade)];

        bool IsNew(CardCollectionCardData card) => !album.IsCardOwned(card);

        bool IsNewAce(CardCollectionCardData card) => table.GetGrade(card) == AlbumLimits.Ace && IsNew(card);

        void Take(Func<CardCollectionCardData, bool> isWanted)
        {
            var grades = left.Where(isWanted).GroupBy(table.GetGrade).ToArray();
            var draw = random.Next(grades.Sum(Chance));
            var cards = grades.First(grade => (draw -= Chance(grade)) < 0).ToArray();
            var card = cards[random.Next(cards.Length)];
            left.Remove(card);
            pack.Add(card);
        }

        int Chance(IGrouping<int, CardCollectionCardData> grade) => chances[type - 1][grade.Key - 1];
    }
}
