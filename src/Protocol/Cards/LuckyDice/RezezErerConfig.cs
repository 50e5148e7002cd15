using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Lucky dice: what they pay, and how many a player can keep.</summary>
[ConfigType(5)]
public class RezezErerConfig : Config
{
    [JsonPropertyName("VS")] public int version;
    [JsonPropertyName("RW")] public Dictionary<int, RezezErerReward>? rewards; // by the kind of result
    [JsonPropertyName("SL")] public int startLevel; // up to it the cap is the lowest
    [JsonPropertyName("EL")] public int endLevel; // from it on the cap is the highest
    [JsonPropertyName("MIN")] public int minCap;
    [JsonPropertyName("MAX")] public int maxCap;
    [JsonPropertyName("CAP")] public Dictionary<int, int>? capacity; // by player level, between the two

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>The rarest kinds pay gems, the others gold.</summary>
    public static bool PaysGems(int kind) => kind >= 4;

    /// <summary>How many lucky dice a player of this level can keep.</summary>
    public int GetCapForLevel(int level) =>
        level <= startLevel ? minCap
        : level >= endLevel ? maxCap
        : capacity?.GetValueOrDefault(level) ?? 0;
}

public class RezezErerReward
{
    [JsonPropertyName("TG")] public string? tag;
    [JsonPropertyName("GEM")] public long gems;
    [JsonPropertyName("GOLD")] public long gold;
}
