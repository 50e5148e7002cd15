using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>When a live event starts next and when the current one ends.</summary>
public class FeatureEventTimeData
{
    [JsonPropertyName("CID")] public string? currentEventId;
    [JsonPropertyName("TLTS")] public double timeLeftToNextStartInSeconds;
    [JsonPropertyName("TLTE")] public double timeLeftToNextEndInSeconds; // above 0 the event runs
}
