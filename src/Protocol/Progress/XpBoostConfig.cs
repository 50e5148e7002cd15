using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Progress;

/// <summary>What streaks of wins are worth in the boost event.</summary>
public class XpBoostConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ul")] public int unlockLevel;
    [JsonPropertyName("rbe")] public float recoverBeforeEndInSeconds; // a lost streak is for sale until then
    [JsonPropertyName("xbe")] public Dictionary<int, XpBoostEvent>? xpBoostEvents; // by event

    [JsonIgnore] public override int Version => version;

    /// <summary>The factors of an event, for one win first. The events before the second one share a row.</summary>
    public List<float> GetXpMultipliers(int eventID) => xpBoostEvents?.GetValueOrDefault(Math.Max(1, eventID))?.multipliers ?? [];
}

public class XpBoostEvent
{
    [JsonPropertyName("muls")] public List<float>? multipliers;
    [JsonPropertyName("rgs")] public List<int>? revivingGems; // by the streak lost, the last one for all longer ones
}
