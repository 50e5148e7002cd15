using System.Reflection;
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>The level at which each feature opens to the player.</summary>
[ConfigType(68)]
public class UnlockLevelConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_levels")] public Dictionary<int, int>? UnlockLevels; // by feature

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>What is not in the table opens at the level that it says itself.</summary>
    public override void Initialize()
    {
        foreach (var own in ConfigMap.All.SelectMany(static info => info.Class.GetCustomAttributes<OpensAtAttribute>()))
            (UnlockLevels ??= []).TryAdd((int)own.Feature, own.Level);
    }
}
