using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>Which offers may open by themselves in the lobby, in which order and how often.</summary>
[ConfigType(53)]
public class DialogPriorityConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("priority_base")] public Dictionary<string, int>? PriorityBase; // by dialog, the highest first; equals take turns
    [JsonPropertyName("priority_weights")] public Dictionary<string, Dictionary<string, int>>? PriorityWeights;
    [JsonPropertyName("surface_limits")] public Dictionary<string, int>? SurfaceLimits; // by dialog, since the start; none means no limit
    [JsonPropertyName("max_per_session")] public int MaxSurfaces; // of all dialogs together
    [JsonPropertyName("max_run")] public int MaxRun; // at one time

    [JsonIgnore] public override int Version { get => version; set => version = value; }
}
