using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>The level at which each feature opens to the player.</summary>
[ConfigType(68)]
public class UnlockLevelConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_levels")] public Dictionary<int, int>? UnlockLevels; // by feature

    [JsonIgnore] public override int Version => version;
}
