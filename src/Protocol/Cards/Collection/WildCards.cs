using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Unlocks a missing card with a wild card.</summary>
public class UseCCWildCardReq
{
    [JsonPropertyName("CTU")] public CardCollectionCardData? CardToUnlock;
}

/// <summary>The one message whose payload goes by a lower-case key, which is why it has no common base with the others.</summary>
public class UseCCWildCardReqMessage : WireMessage
{
    [JsonPropertyName("py")] public UseCCWildCardReq? Payload;
}

public class UseCCWildCardAck
{
    [JsonPropertyName("CTU")] public CardCollectionCardData? cardToUnlock;
    [JsonPropertyName("NWCC")] public int newWildCardCount;
    [JsonPropertyName("NSD")] public Dictionary<int, CardCollectionSetData>? newSetData; // all of them
    [JsonPropertyName("SCR")] public Dictionary<int, List<GameRewardsInfo>>? setCompleteRewards; // by set number
    [JsonPropertyName("ACR")] public List<GameRewardsInfo>? albumCompleteRewards;
    [JsonPropertyName("err")] public int error;
}

public class UseCCWildCardAckMsg : WireMessage<UseCCWildCardAck>;

/// <summary>Exchanges wild cards for gold.</summary>
public class ConvertCCWildCardsToCurrency
{
    [JsonPropertyName("CTC")] public int CardsToConvert;
}

public class ConvertCCWildCardsToCurrencyReqMessage : WireMessage<ConvertCCWildCardsToCurrency>;

public class ConvertCCWildCardsToCurrencyAck
{
    [JsonPropertyName("NWCCT")] public int newWildCardCount;
    [JsonPropertyName("WCCR")] public List<GameRewardsInfo>? wildCardConversionRewards;
    [JsonPropertyName("err")] public int error;
}

public class ConvertCCWildCardsToCurrencyAckMsg : WireMessage<ConvertCCWildCardsToCurrencyAck>;
