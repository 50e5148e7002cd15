using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

public class OpenCCCardPackRequest
{
    [JsonPropertyName("pt")] public int packType;
}

public class OpenCCCardPackRequestMessage : WireMessage<OpenCCCardPackRequest>;

/// <summary>What was in a pack, and what it has completed.</summary>
public class OpenCCCardPackResponse
{
    [JsonPropertyName("pt")] public int packType;
    [JsonPropertyName("opd")] public CardCollectionCardPackData? openedPackData;
    [JsonPropertyName("uwcc")] public int updatedWildCardCount; // held now
    [JsonPropertyName("uds")] public int updatedDuplicateStars; // towards the next wild card
    [JsonPropertyName("scr")] public Dictionary<int, List<GameRewardsInfo>>? setCompleteRewards; // by set number
    [JsonPropertyName("acr")] public List<GameRewardsInfo>? albumCompleteRewards;
    [JsonPropertyName("err")] public int error;
}

public class OpenCCCardPackResponseMessage : WireMessage<OpenCCCardPackResponse>;
