using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Progress;

/// <summary>What the win-streak event gives, and what a lost streak costs.</summary>
[ConfigType(20)]
public class OnARollConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ul")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("rbed")] public float recoverBeforeEndInSeconds; // a lost streak is for sale until then
    [JsonPropertyName("oare")] public Dictionary<string, OnARollEvent>? onARollEvents; // by event

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public OnARollEvent? GetOnARollEvent(string? eventID) => onARollEvents?.GetValueOrDefault(eventID ?? "");

    /// <summary>In every game of a player who is on a roll.</summary>
    public int GetFreeRerollCountForEvent(string? eventID) => GetOnARollEvent(eventID)?.freeRerollCount ?? 0;

    /// <param name="recoverCount">How many were bought before.</param>
    public long GetRecoverCost(string? eventID, int recoverCount) =>
        recoverCount >= 0 && GetOnARollEvent(eventID)?.recoverCosts is { Count: > 0 } costs ? costs[Math.Min(recoverCount, costs.Count - 1)] : 0;
}

public class OnARollEvent
{
    [JsonPropertyName("frc")] public int freeRerollCount;
    [JsonPropertyName("rc")] public List<int>? recoverCosts; // gems for the first, second … time in the event; the last one stays
}
