using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Progress;

/// <summary>What streaks of wins are worth in the boost event.</summary>
[ConfigType(12)]
public class XpBoostConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ul")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("rbe")] public float recoverBeforeEndInSeconds; // a lost streak is for sale until then
    [JsonPropertyName("xbe")] public Dictionary<int, XpBoostEvent>? xpBoostEvents; // by event

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>The factors of an event, for one win first. An event that the table lacks is like the first one.</summary>
    public List<float> GetXpMultipliers(int eventID) => FindEvent(eventID)?.multipliers ?? [];

    /// <summary>Longer streaks are worth as much as the longest that the table knows.</summary>
    public float GetXpMultiplierForStreak(int eventID, int streak)
    {
        var multipliers = GetXpMultipliers(eventID);
        var known = Math.Min(multipliers.Count, streak);
        return known < 1 ? 1 : multipliers[known - 1];
    }

    /// <summary>The streak that a factor belongs to which the server has applied.</summary>
    public int GetStreakFromMultiplier(int eventID, float multiplier) => GetXpMultipliers(eventID).TakeWhile(known => !(known > multiplier)).Count();

    /// <summary>What a lost streak costs.</summary>
    public int GetRevivingGems(int eventID, int streak) =>
        streak > 0 && FindEvent(eventID)?.revivingGems is { Count: > 0 } prices ? prices[Math.Min(streak, prices.Count) - 1] : 0;

    private XpBoostEvent? FindEvent(int eventID) => xpBoostEvents?.GetValueOrDefault(Math.Max(1, eventID)) ?? xpBoostEvents?.GetValueOrDefault(1);
}

public class XpBoostEvent
{
    [JsonPropertyName("muls")] public List<float>? multipliers;
    [JsonPropertyName("rgs")] public List<int>? revivingGems; // by the streak lost, the last one for all longer ones
}
