using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The player's part in the win-streak event.</summary>
public class OnARollData
{
    [JsonPropertyName("cei")] public string? currentEventID;
    [JsonPropertyName("pwc")] public int previousWinCount;
    [JsonPropertyName("wc")] public int winCount;
    [JsonPropertyName("net")] public double nextEndTime; // seconds, as the start
    [JsonPropertyName("nst")] public double nextStartTime;
    [JsonPropertyName("rc")] public int recoverCount;
    [JsonPropertyName("canRecover")] public bool canRecover;
}
