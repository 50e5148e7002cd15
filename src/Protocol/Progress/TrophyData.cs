using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

/// <summary>A player's place on the trophy road; at the end of a game the change of the trophy count alone.</summary>
public class TrophyData
{
    [JsonPropertyName("T")] public int Trophy;
    [JsonPropertyName("ITRE")] public bool IsTrophyRoadEnabled;
    [JsonPropertyName("MTR")] public int MaxTrophyReached;
    [JsonPropertyName("LVT")] public int LastViewedTrophies; // where the next animation on the road begins
    [JsonPropertyName("MVT")] public int MaxViewedTrophies; // milestones up to it may be claimed
    [JsonPropertyName("TPBI")] public Dictionary<string, int>? TrophyProgressByBetID;
    [JsonPropertyName("CM")] public Dictionary<int, bool>? ClaimedMilestones;
    [JsonPropertyName("ST")] public int StartTrophies; // milestones before it are hidden
}
