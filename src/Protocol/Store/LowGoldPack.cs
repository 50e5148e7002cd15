using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store;

/// <summary>Asks which pack helps a player to a stake, and answers.</summary>
public class LowGoldPack
{
    [JsonPropertyName("BA")] public long goldNeeded; // the stake; the answer says it again
    [JsonPropertyName("PI")] public string? packID;
    [JsonPropertyName("IAIBP")] public bool isAllInBetPack;
    [JsonPropertyName("ILTO")] public bool isLimitedTimeOffer;
    [JsonPropertyName("ER")] public int error; // not 0: there is no pack
    [JsonPropertyName("ST")] public SuiteType suiteType;
}

public class LowGoldPackMessage : WireMessage<LowGoldPack>;
