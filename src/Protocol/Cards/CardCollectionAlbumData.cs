using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Protocol.Cards;

/// <summary>The player's album of the running card event.</summary>
public class CardCollectionAlbumData
{
    [JsonPropertyName("csd")] public Dictionary<int, CardCollectionSetData>? collectionSetsData; // by set number
    [JsonPropertyName("wcd")] public CardCollectionWildCardData? wildCardData;
    [JsonPropertyName("ucp")] public Dictionary<int, int>? unopenedPacksCounts; // by pack type
    [JsonPropertyName("irc")] public bool isRewardsClaimed;
    [JsonPropertyName("fed")] public FeatureEventTimeData? featureEventTimeData = new();
    [JsonPropertyName("cspd")] public CcSalesPackData? ccSalesPackData = new();
}

public class CardCollectionSetData
{
    [JsonPropertyName("irc")] public bool IsRewardsClaimed;
    [JsonPropertyName("crd")] public long CardsValue; // copies of each card, two decimal digits a card, card 1 lowest
}

public class CardCollectionWildCardData
{
    [JsonPropertyName("uwc")] public int UnclaimedWildCardsCount;
    [JsonPropertyName("dsp")] public int DuplicateStarPoints; // towards the next wild card
}

/// <summary>The card packs on sale.</summary>
public class CcSalesPackData : StoreOption
{
    [JsonPropertyName("cspid")] public int CurrSalePackID;
    [JsonPropertyName("rwds")] public List<GameRewardsInfo>? Rewards;
    [JsonPropertyName("sei")] public float SaleEndsIn; // seconds, as the start
    [JsonPropertyName("ssi")] public float SaleStartsIn;
    [JsonPropertyName("irw")] public bool IsRushWeek;
}
