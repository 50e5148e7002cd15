using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;

// What the album, the picks and lucky dice add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class BetOption
    {
        [JsonPropertyName("CCDID"), JsonPropertyOrder(23)] public string? ccDispensationId;
    }

    public partial class GameEnd
    {
        [JsonPropertyName("CPD"), JsonPropertyOrder(23)] public CardCollectionCardPackData? cCCardPackRoomData; // a pack of type 0 is none
    }
}

namespace Ruzizezare.Protocol.Lobby
{
    public partial class LobbyInfoGet
    {
        [JsonPropertyName("CUPC"), JsonPropertyOrder(0)] public Dictionary<int, int>? ccUnopenedCardPacksCounts; // by pack type
        [JsonPropertyName("CSPD"), JsonPropertyOrder(7)] public CcSalesPackData? ccSalesPackData;
    }
}

namespace Ruzizezare.Protocol.Store
{
    public partial class CompletePurchaseAck
    {
        [JsonPropertyName("CB"), JsonPropertyOrder(1)] public int cardBonus;
        [JsonPropertyName("CB100"), JsonPropertyOrder(2)] public int cardBonus100;
        [JsonPropertyName("CSPD"), JsonPropertyOrder(30)] public CcSalesPackData? ccSalesPackData;
        [JsonPropertyName("CCSPR"), JsonPropertyOrder(31)] public List<GameRewardsInfo>? ccSalesPackRewards;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("LDTA"), JsonPropertyOrder(11)] public int rezezErerToAdd;
        [JsonPropertyName("GRLD"), JsonPropertyOrder(12)] public bool getResentRezezErer;
        [JsonPropertyName("STU"), JsonPropertyOrder(16)] public int ccSetToUnlock;
        [JsonPropertyName("WCC"), JsonPropertyOrder(17)] public int ccWildCardsCount;
        [JsonPropertyName("PTA"), JsonPropertyOrder(18)] public int ccPacksToAdd;
        [JsonPropertyName("CCAD"), JsonPropertyOrder(19)] public CardCollectionAlbumData? ccAlbumData;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("MPTL"), JsonPropertyOrder(11)] public int duruvIzizTimeLeft; // seconds until the free pick of a card
        [JsonPropertyName("CBU"), JsonPropertyOrder(12)] public CardBonus? cardsBonus;
        [JsonPropertyName("CB"), JsonPropertyOrder(13)] public int cards_10; // picks held, worth ten times
        [JsonPropertyName("CB100"), JsonPropertyOrder(14)] public int cards_100; // picks held, worth a hundred times
        [JsonPropertyName("LD"), JsonPropertyOrder(29)] public string[]? rezezErers; // senders of the lucky dice held
        [JsonPropertyName("LDV"), JsonPropertyOrder(30)] public int[]? rezezErersVal; // and their faces
        [JsonPropertyName("LDT"), JsonPropertyOrder(31)] public int rezezErerTimer; // seconds
    }
}
