using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Cards;

/// <summary>The player's album of the running card event. What it has not heard of yet, such as a set, it holds nothing of.</summary>
public class CardCollectionAlbumData
{
    [JsonPropertyName("csd")] public Dictionary<int, CardCollectionSetData>? collectionSetsData; // by set number
    [JsonPropertyName("wcd")] public CardCollectionWildCardData? wildCardData;
    [JsonPropertyName("ucp")] public Dictionary<int, int>? unopenedPacksCounts; // by pack type
    [JsonPropertyName("irc")] public bool isRewardsClaimed;
    [JsonPropertyName("fed")] public FeatureEventTimeData? featureEventTimeData = new();
    [JsonPropertyName("cspd")] public CcSalesPackData? ccSalesPackData = new();

    [JsonIgnore] public int WildCards => wildCardData?.UnclaimedWildCardsCount ?? 0;

    [JsonIgnore] public int Stars => wildCardData?.DuplicateStarPoints ?? 0;

    /// <summary>How often the player has a card.</summary>
    public int GetCount(CardCollectionCardData card) => collectionSetsData?.GetValueOrDefault(card.SetNumber)?.GetCardCountForCardNumber(card.CardNumber) ?? 0;

    public bool IsCardOwned(CardCollectionCardData card) => GetCount(card) > 0;

    public IEnumerable<CardCollectionCardData> GetOwnedCards() => (collectionSetsData?.Keys ?? Enumerable.Empty<int>()).SelectMany(GetOwnedCardsForSet);

    public IEnumerable<CardCollectionCardData> GetOwnedCardsForSet(int set) => Enumerable.Range(1, AlbumLimits.CardsInSet)
        .Select(card => new CardCollectionCardData { SetNumber = set, CardNumber = card }).Where(IsCardOwned);

    public void AddCard(CardCollectionCardData card)
    {
        var sets = collectionSetsData ??= [];
        if (sets.GetValueOrDefault(card.SetNumber) is not { } set)
            sets[card.SetNumber] = set = new();
        set.AddCards(card.CardNumber, 1);
    }

    public void SetWildCards(int count, int stars) => wildCardData = new() { UnclaimedWildCardsCount = count, DuplicateStarPoints = stars };

    public int GetUnopenedCardPackCountForPackType(int type) => unopenedPacksCounts?.GetValueOrDefault(type) ?? 0;

    public int GetTotalUnopenedPacksCount() => unopenedPacksCounts?.Values.Sum() ?? 0;

    /// <summary>Each pack is said to hold a card that is missing. So there have to be as many, beside those that the unopened packs bring.</summary>
    public bool HasUseFor(IReadOnlyCollection<GameRewardsInfo> packs, CardCollectionConfig table) =>
        table.Cards.Count(card => !IsCardOwned(card)) >= GetTotalUnopenedPacksCount() + packs.Count(static reward => reward.type == GameRewardType.CardPack);

    /// <summary>Whether one more pack of the dearest type brings a new card of the highest grade, beside those that the unopened ones bring.</summary>
    public bool HasNewAce(CardCollectionConfig table) =>
        table.Cards.Count(card => table.GetGrade(card) == AlbumLimits.Ace && !IsCardOwned(card)) > GetUnopenedCardPackCountForPackType(AlbumLimits.PackTypes);

    /// <summary>Packs of a type that is not there would lie unopened for ever.</summary>
    public void AddPacks(int type, int count = 1)
    {
        type = Math.Clamp(type, 1, AlbumLimits.PackTypes);
        (unopenedPacksCounts ??= [])[type] = GetUnopenedCardPackCountForPackType(type) + count;
    }

    /// <summary>False if there is none of the type.</summary>
    public bool TakePack(int type)
    {
        if (GetUnopenedCardPackCountForPackType(type) <= 0)
            return false;
        unopenedPacksCounts![type]--;
        return true;
    }
}

public class CardCollectionSetData
{
    [JsonPropertyName("irc")] public bool IsRewardsClaimed;
    [JsonPropertyName("crd")] public long CardsValue; // copies of each card, two decimal digits a card, card 1 lowest

    public int GetCardCountForCardNumber(int card) => (int)(CardsValue / GetPlace(card) % (AlbumLimits.MostCopies + 1));

    /// <summary>No player has more than two digits can hold.</summary>
    public void AddCards(int card, int quantity) => CardsValue += Math.Clamp(quantity, 0, AlbumLimits.MostCopies - GetCardCountForCardNumber(card)) * GetPlace(card);

    private static long GetPlace(int card)
    {
        if (card is < 1 or > AlbumLimits.CardsInSet)
            throw new ArgumentOutOfRangeException(nameof(card), card, "A set has no such card.");
        var place = 1L;
        for (var i = 1; i < card; i++)
            place *= AlbumLimits.MostCopies + 1;
        return place;
    }
}

public class CardCollectionWildCardData
{
    [JsonPropertyName("uwc")] public int UnclaimedWildCardsCount;
    [JsonPropertyName("dsp")] public int DuplicateStarPoints; // towards the next wild card
}
