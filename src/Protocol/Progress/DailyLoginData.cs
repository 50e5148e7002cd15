using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The player's place in the calendar of daily rewards.</summary>
public class DailyLoginData
{
    [JsonPropertyName("ls")] public int loginStreak; // 1 to 7
    [JsonPropertyName("dm")] public int days; // counted towards the gift boxes
    [JsonPropertyName("tl")] public double timeLeft; // seconds until the calendar is shown
    [JsonPropertyName("itl")] public double intervalExpireTime; // seconds until the next day
}
