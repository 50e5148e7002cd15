using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Vip;

/// <summary>The player's result in the last week of the VIP leaderboard.</summary>
public class VipLeaderboardEntry
{
    [JsonPropertyName("LR")] public int PrevLeaderboardRank; // 0 or less: not ranked
    [JsonPropertyName("LF")] public string? LeaderBoardFrameID;
    [JsonPropertyName("PRS")] public bool PrevLeaderboardResultShown;
}
