using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The player's results in the city of bots.</summary>
public class ZidaVuvaData
{
    [JsonPropertyName("ad")] public Dictionary<int, ZidaVuvaArenaData>? ArenaData;
}

public class ZidaVuvaArenaData
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("bots")] public Dictionary<int, ZidaVuvaBotData>? Bots;
}
