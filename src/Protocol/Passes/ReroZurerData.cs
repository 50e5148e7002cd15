using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The player's first ammo pass.</summary>
public class ReroZurerData
{
    [JsonPropertyName("EID")] public int eventID;
    [JsonPropertyName("RPA")] public bool royalPassActive; // bought
    [JsonPropertyName("FPC")] public Dictionary<int, bool>? freePassClaims; // by tier
    [JsonPropertyName("RPC")] public Dictionary<int, bool>? royalPassClaims; // by tier
    [JsonPropertyName("TD")] public int tumblerDice; // left to roll
    [JsonPropertyName("DHP")] public int reroZurerPoints;
    [JsonPropertyName("STE")] public double secondsToEventEnd;
    [JsonPropertyName("STS")] public double secondsToStartNextEvent;
    [JsonPropertyName("IFTC")] public bool isFreeTumblerDiceClaimed;
}
