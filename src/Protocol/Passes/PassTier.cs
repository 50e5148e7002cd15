using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Passes;

/// <summary>What a tier gives to all players, and to those who have the royal pass.</summary>
public class PassTier
{
    [JsonPropertyName("tier_id")] public int tierID;
    [JsonPropertyName("free_pass")] public List<GameRewardsInfo>? freeRewards;
    [JsonPropertyName("royal_pass")] public List<GameRewardsInfo>? royalRewards;
}

/// <summary>What a tier gives in one event in place of its usual rewards.</summary>
public class PassAdditionalRewards
{
    [JsonPropertyName("frwd")] public List<GameRewardsInfo>? FreePassRewards;
    [JsonPropertyName("rrwd")] public List<GameRewardsInfo>? RoyalPassRewards;
}
