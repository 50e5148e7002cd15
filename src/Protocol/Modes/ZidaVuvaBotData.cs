using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The player's results against one bot of the city.</summary>
public class ZidaVuvaBotData
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("pr")] public int PreviousResult;
    [JsonPropertyName("hw")] public int HighestWin;
}
