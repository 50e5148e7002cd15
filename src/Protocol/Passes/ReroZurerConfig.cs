using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The first ammo pass.</summary>
public class ReroZurerConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_level")] public int unlockLevel;
    [JsonPropertyName("free_tumbler_dice")] public int freeTumblerDice;
    [JsonPropertyName("tumbler_dice_per_fill")] public int tumblerDicePerFill;
    [JsonPropertyName("ammo_capacity")] public int ammoCapacity; // fills the meter once
    [JsonPropertyName("event_data")] public Dictionary<int, ReroZurerEventData>? reroZurerEvents; // by event
    [JsonPropertyName("tiers")] public Dictionary<int, ReroZurerTier>? tiers; // by tier, from 1
    [JsonPropertyName("tier_deltas")] public List<int>? tierDeltas; // points from each tier to the next
    [JsonPropertyName("disable_purchase_time")] public long disablePurchaseTime; // seconds before the end
    [JsonPropertyName("eiar")] public Dictionary<int, Dictionary<int, ReroZurerAdditionalRewardConfig>>? EventIdAdditionalReward; // by event and tier
    [JsonPropertyName("tumbler_dice_purchase_count")] public long TumblerDicePurchaseCount;
    [JsonPropertyName("tumbler_dice_purchase_gems")] public long TumberDicePurchaseGems;
    [JsonPropertyName("tumbler_dice_roll_multiplier")] public List<int>? TumblerDiceRollMultipliers;

    [JsonIgnore] public override int Version => version;

    public int GetTierForReroZurerPoints(int reroZurerPoints) => tierDeltas.GetTierForPoints(reroZurerPoints);

    public int GetMaxTier() => tiers?.Values.Select(tier => tier.tierID).Append(0).Max() ?? 0;
}

public class ReroZurerEventData
{
    [JsonPropertyName("event_id")] public int eventID;
    [JsonPropertyName("theme")] public string? theme;
    [JsonPropertyName("royal_pass_dice")] public string? royalPassDice;
    [JsonPropertyName("free_pass_dice")] public string? freePassDice;
}

public class ReroZurerTier
{
    [JsonPropertyName("tier_id")] public int tierID;
    [JsonPropertyName("free_pass")] public List<GameRewardsInfo>? freeRewards;
    [JsonPropertyName("royal_pass")] public List<GameRewardsInfo>? royalRewards;
}

/// <summary>What a tier gives in one event in place of its usual rewards.</summary>
public class ReroZurerAdditionalRewardConfig
{
    [JsonPropertyName("frwd")] public List<GameRewardsInfo>? FreePassRewards;
    [JsonPropertyName("rrwd")] public List<GameRewardsInfo>? RoyalPassRewards;
}
