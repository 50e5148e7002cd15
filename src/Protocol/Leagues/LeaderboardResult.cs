using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>The player's result in the last finished leaderboard period.</summary>
public class LeaderboardResult
{
    [JsonPropertyName("RK")] public int rank; // 0: not ranked
    [JsonPropertyName("SC")] public long score;
    [JsonPropertyName("FI")] public string? frameID; // the frame won
    [JsonPropertyName("TL")] public float timeLeft; // seconds of the current period
    [JsonPropertyName("NLI")] public string? nextLBIdentifier;
}
