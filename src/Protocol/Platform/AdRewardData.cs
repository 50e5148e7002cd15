using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Platform;

/// <summary>How far the player has come with the reward box.</summary>
public class AdRewardData
{
    [JsonPropertyName("BI")] public int batchIndex; // from 1; 0 counts as 1
    [JsonPropertyName("SI")] public int stageIndex; // stages of the batch already collected
    [JsonPropertyName("RBAWC")] public int rewardBoxAdWatchCount;
}
