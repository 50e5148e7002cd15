using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The player's second ammo pass.</summary>
public class VadavariReroData
{
    [JsonPropertyName("EID")] public int eventID;
    [JsonPropertyName("MPSA")] public bool vadavariReroActive; // bought
    [JsonPropertyName("FPC")] public Dictionary<int, bool>? freePassClaims; // by tier
    [JsonPropertyName("MPSC")] public Dictionary<int, bool>? vadavariReroClaims; // by tier
    [JsonPropertyName("P")] public int propeller; // left to roll
    [JsonPropertyName("MPSP")] public int vadavariReroPoints;
    [JsonPropertyName("STE")] public double secondsToEventEnd;
    [JsonPropertyName("STS")] public double secondsToStartNextEvent;
    [JsonPropertyName("IFPC")] public bool isFreePropellerClaimed;
}
