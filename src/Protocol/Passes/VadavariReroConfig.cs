using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The second ammo pass.</summary>
public class VadavariReroConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_level")] public int unlockLevel;
    [JsonPropertyName("free_propeller")] public int freePropeller;
    [JsonPropertyName("propeller_per_fill")] public int propellerPerFill;
    [JsonPropertyName("ammo_capacity")] public int ammoCapacity; // fills the meter once
    [JsonPropertyName("tiers")] public Dictionary<int, VadavariReroTier>? tiers; // by tier, from 1
    [JsonPropertyName("tier_deltas")] public List<int>? tierDeltas; // points from each tier to the next
    [JsonPropertyName("disable_purchase_time")] public long disablePurchaseTime; // seconds before the end
    [JsonPropertyName("eiar")] public Dictionary<int, Dictionary<int, VadavariReroAdditionalRewardConfig>>? EventIdAdditionalReward; // by event and tier
    [JsonPropertyName("propeller_purchase_count")] public long PropellerPurchaseCount;
    [JsonPropertyName("propeller_purchase_gems")] public long PropellerPurchaseGems;
    [JsonPropertyName("propeller_roll_multiplier")] public List<int>? PropellerRollMultipliers;

    [JsonIgnore] public override int Version => version;

    public int GetTierForVadavariReroPoints(int vadavariReroPoints) => tierDeltas.GetTierForPoints(vadavariReroPoints);

    public int GetMaxTier() => tiers?.Values.Select(tier => tier.tierID).Append(0).Max() ?? 0;
}

public class VadavariReroTier
{
    [JsonPropertyName("tier_id")] public int tierID;
    [JsonPropertyName("free_pass")] public List<GameRewardsInfo>? freeRewards;
    [JsonPropertyName("royal_pass")] public List<GameRewardsInfo>? royalRewards;
}

/// <summary>What a tier gives in one event in place of its usual rewards.</summary>
public class VadavariReroAdditionalRewardConfig
{
    [JsonPropertyName("frwd")] public List<GameRewardsInfo>? FreePassRewards;
    [JsonPropertyName("rrwd")] public List<GameRewardsInfo>? RoyalPassRewards;
}
