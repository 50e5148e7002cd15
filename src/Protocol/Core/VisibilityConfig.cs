using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>What a player sees of the lobby before it is open to him.</summary>
[ConfigType(67)]
public class VisibilityConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("feature_visibility")] public Dictionary<int, bool>? FeatureVisibility; // by feature, while locked
    [JsonPropertyName("custom_subcategory_visibility")] public Dictionary<string, bool>? CustomSubCategoryVisibility; // by part of a screen

    [JsonIgnore] public override int Version { get => version; set => version = value; }
}
