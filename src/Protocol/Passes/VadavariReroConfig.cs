/*
 * Describes the second ammo pass as a table read from JSON, with the same parts as the first but
 * propellers for rolls. The explicit IPassConfig members lead to the fields, so shared code can
 * treat both passes alike. There is no table of events here, and GetEventID and GetDice are left
 * as the interface has them.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The second ammo pass. Its rolls are propellers.</summary>
[ConfigType(59)]
public class VadavariReroConfig : Config, IPassConfig
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_level")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("free_propeller")] public int freePropeller;
    [JsonPropertyName("propeller_per_fill")] public int propellerPerFill;
    [JsonPropertyName("ammo_capacity")] public int ammoCapacity; // fills the meter once
    [JsonPropertyName("tiers")] public Dictionary<int, PassTier>? tiers; // by tier, from 1
    [JsonPropertyName("tier_deltas")] public List<int>? tierDeltas; // points from each tier to the next
    [JsonPropertyName("disable_purchase_time")] public long disablePurchaseTime; // seconds before the end
    /// <summary>
    /// The outer key is the event and the inner one the tier, so "7":{"3":{}} speaks of tier 3 in
    /// event 7.
    /// </summary>
    [JsonPropertyName("eiar")] public Dictionary<int, Dictionary<int, PassAdditionalRewards>>? EventIdAdditionalReward; // by event and tier
    [JsonPropertyName("propeller_purchase_count")] public long PropellerPurchaseCount;
    [JsonPropertyName("propeller_purchase_gems")] public long PropellerPurchaseGems;
    [JsonPropertyName("propeller_roll_multiplier")] public List<int>? PropellerRollMultipliers;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>
    /// Runs the same check as the first pass and hands it this table's own JSON names, which must
    /// change together with those on the two fields.
    /// </summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => ((IPassConfig)this).FindFaults("propeller_purchase_count", "propeller_roll_multiplier");

    /// <summary>
    /// These members only read, but the lists and dictionaries among them are the table's own and
    /// not copies, so changing their contents changes the table.
    /// </summary>
    int IPassConfig.FreeRolls => freePropeller;
    int IPassConfig.RollsPerFill => propellerPerFill;
    int IPassConfig.AmmoCapacity => ammoCapacity;
    Dictionary<int, PassTier>? IPassConfig.Tiers => tiers;
    List<int>? IPassConfig.TierDeltas => tierDeltas;
    long IPassConfig.DisablePurchaseTime => disablePurchaseTime;
    Dictionary<int, Dictionary<int, PassAdditionalRewards>>? IPassConfig.AdditionalRewards => EventIdAdditionalReward;
    long IPassConfig.PurchaseCount => PropellerPurchaseCount;
    long IPassConfig.PurchaseGems => PropellerPurchaseGems;
    List<int>? IPassConfig.Multipliers => PropellerRollMultipliers;
}
