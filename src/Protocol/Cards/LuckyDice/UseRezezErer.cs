using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Rolls a lucky dice.</summary>
public class UseRezezErer
{
    [JsonPropertyName("uid")] public string? uid; // the player's own game code
    [JsonPropertyName("IF")] public string? info; // which of those held
}

public class UseRezezErerMessage : WireMessage<UseRezezErer>;

public class UseRezezErerAck
{
    [JsonPropertyName("EC")] public int errorCode;
    [JsonPropertyName("EM")] public string? errorMessage;
    [JsonPropertyName("LD")] public string[]? rezezErers; // all that are held now
    [JsonPropertyName("RV")] public int[]? rolledVal; // the three faces of the series; 0 for those to come
    [JsonPropertyName("RT")] public int rewType; // 0 until the series is complete
    [JsonPropertyName("GM")] public long gems; // in the purse, with the reward
    [JsonPropertyName("GOLD")] public long gold;
    [JsonPropertyName("IGR")] public bool isGemReward;
}

public class UseRezezErerAckMessage : WireMessage<UseRezezErerAck>;

/// <summary>All lucky dice that the player holds.</summary>
public class RezezErerData
{
    [JsonPropertyName("LD")] public string[]? rezezErers; // the oldest first
}

public class RezezErerDataMessage : WireMessage<RezezErerData>;
