/*
 * Maps each event plan to the rewards of its race. A caller turns an event's number into a plan
 * with GetPlan, then passes that plan to GetRewardsByEventId. With 3 plans, events 1, 2 and 3 take
 * indexes 0, 1 and 2, and event 4 takes index 0 again. The turn follows the order in which the
 * dictionary lists its keys, so reordering the plans in the table changes which event gets which.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>What the winner of a rival race gets.</summary>
[ConfigType(52)]
public class ZeduRovodiConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ul")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("epc")] public Dictionary<string, ZeduRovodiEventPlanConfig>? zeduRovodiEventPlanConfig; // by the event's plan

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => zeduRovodiEventPlanConfig is { Count: > 0 } ? [] : [new("epc", "must have a plan")];

    /// <summary>The events take turns with the plans.</summary>
    public string GetPlan(int number) => zeduRovodiEventPlanConfig is { Count: > 0 } plans ? plans.Keys.ElementAt((number + plans.Count - 1) % plans.Count) : "";

    /// <summary>
    /// Looks up by plan, not by event id. A null or unknown plan gives a new empty list, but a
    /// known one gives the table's own list, so adding to the result would change the config.
    /// </summary>
    public List<GameRewardsInfo> GetRewardsByEventId(string? plan) => plan is not null && zeduRovodiEventPlanConfig?.GetValueOrDefault(plan)?.Rewards is { } rewards ? rewards : [];
}

public class ZeduRovodiEventPlanConfig
{
    [JsonPropertyName("rwd")] public List<GameRewardsInfo>? Rewards;
}
