using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The player's part in the boost event: a streak of wins that multiplies experience.</summary>
public class XpBoostData
{
    [JsonPropertyName("ceid")] public int currentEventID;
    [JsonPropertyName("pws")] public int previousWinStreak; // after a loss the lost streak, which may be bought back
    [JsonPropertyName("ews")] public int eventWinStreak;
    [JsonPropertyName("eet")] public double eventEndTime; // seconds, as the start
    [JsonPropertyName("nest")] public double nextEventStartTime;
    [JsonPropertyName("canRecover")] public bool canRecover;
}
