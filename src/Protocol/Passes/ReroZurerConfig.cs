/*
 * Describes the first ammo pass as a table read from JSON: its rolls, meter, tiers, prices and
 * events. The fields carry the wire names, and the explicit IPassConfig members show them under
 * names common to both passes, so that shared code needs to know neither. Unlike the second pass,
 * this one picks its event from a table of its own: GetEventID turns a period into an event, and
 * GetDice then finds that event's dice.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The first ammo pass. Its rolls are tumbler dice.</summary>
[ConfigType(25)]
public class ReroZurerConfig : Config, IPassConfig
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_level")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("free_tumbler_dice")] public int freeTumblerDice;
    [JsonPropertyName("tumbler_dice_per_fill")] public int tumblerDicePerFill;
    [JsonPropertyName("ammo_capacity")] public int ammoCapacity; // fills the meter once
    /// <summary>
    /// GetEventID sorts the keys and goes round them, with periods counted from 1: for events 1, 2
    /// and 3, period 4 gives (4 - 1) % 3 = 0, so event 1 again. Adding an event 4 would make period
    /// 4 give event 4, so a changed count shifts later periods. Without events the period itself is
    /// the id.
    /// </summary>
    [JsonPropertyName("event_data")] public Dictionary<int, ReroZurerEventData>? reroZurerEvents; // by event
    [JsonPropertyName("tiers")] public Dictionary<int, PassTier>? tiers; // by tier, from 1
    [JsonPropertyName("tier_deltas")] public List<int>? tierDeltas; // points from each tier to the next
    [JsonPropertyName("disable_purchase_time")] public long disablePurchaseTime; // seconds before the end
    [JsonPropertyName("eiar")] public Dictionary<int, Dictionary<int, PassAdditionalRewards>>? EventIdAdditionalReward; // by event and tier
    [JsonPropertyName("tumbler_dice_purchase_count")] public long TumblerDicePurchaseCount;
    [JsonPropertyName("tumbler_dice_purchase_gems")] public long TumberDicePurchaseGems;
    [JsonPropertyName("tumbler_dice_roll_multiplier")] public List<int>? TumblerDiceRollMultipliers;

    /// <summary>
    /// Ignored because the field already carries the number; otherwise it would be written twice,
    /// as version and as Version.
    /// </summary>
    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>
    /// The cast is needed to reach the interface's own check. The two names must match the JSON
    /// names of the purchase count and the multipliers above.
    /// </summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => ((IPassConfig)this).FindFaults("tumbler_dice_purchase_count", "tumbler_dice_roll_multiplier");

    int IPassConfig.FreeRolls => freeTumblerDice;
    int IPassConfig.RollsPerFill => tumblerDicePerFill;
    int IPassConfig.AmmoCapacity => ammoCapacity;
    Dictionary<int, PassTier>? IPassConfig.Tiers => tiers;
    List<int>? IPassConfig.TierDeltas => tierDeltas;
    long IPassConfig.DisablePurchaseTime => disablePurchaseTime;
    Dictionary<int, Dictionary<int, PassAdditionalRewards>>? IPassConfig.AdditionalRewards => EventIdAdditionalReward;
    long IPassConfig.PurchaseCount => TumblerDicePurchaseCount;
    long IPassConfig.PurchaseGems => TumberDicePurchaseGems;
    List<int>? IPassConfig.Multipliers => TumblerDiceRollMultipliers;

    /// <summary>After the table's last event its first one comes again.</summary>
    int IPassConfig.GetEventID(int period) => reroZurerEvents is { Count: > 0 } events ? events.Keys.Order().ElementAt((period - 1) % events.Count) : period;

    (string? Free, string? Royal) IPassConfig.GetDice(int eventID) => reroZurerEvents?.GetValueOrDefault(eventID) is { } played ? (played.freePassDice, played.royalPassDice) : default;
}

public class ReroZurerEventData
{
    /// <summary>
    /// GetEventID and GetDice go by the key in reroZurerEvents and do not read this id.
    /// </summary>
    [JsonPropertyName("event_id")] public int eventID;
    [JsonPropertyName("theme")] public string? theme;
    [JsonPropertyName("royal_pass_dice")] public string? royalPassDice;
    [JsonPropertyName("free_pass_dice")] public string? freePassDice;
}
