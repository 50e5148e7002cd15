using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The player's season pass.</summary>
public class SeasonPassData
{
    [JsonPropertyName("sn")] public int seasonNumber;
    [JsonPropertyName("sp")] public int seasonPoints;
    [JsonPropertyName("spa")] public bool bonusPassActive; // bought
    [JsonPropertyName("fpc")] public Dictionary<int, bool>? freePassClaims; // by tier
    [JsonPropertyName("bpc")] public Dictionary<int, bool>? bonusPassClaims; // by tier
    [JsonPropertyName("set")] public double seasonEndTime; // seconds left
    [JsonPropertyName("tu")] public int tiersUnlockedFromGems;
    [JsonPropertyName("nst")] public double nextSeasonStartTime; // seconds left
    [JsonPropertyName("hlpcp")] public bool HaveLastPaidCarryPoints;
    [JsonPropertyName("cpid")] public string? curatedPackID; // empty for the regular pack
    [JsonPropertyName("hcr")] public bool hasComeRound; // all seasons have been, and the first ones come again
}
