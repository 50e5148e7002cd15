using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The seasons and their tiers of rewards.</summary>
public class SeasonPassConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("seasons")] public Dictionary<int, SeasonInfo>? seasons; // by season number
    [JsonPropertyName("tiers")] public Dictionary<int, SeasonTier>? tiers; // by tier, from 0
    [JsonPropertyName("unlock_gems")] public List<int>? unlockGems; // price of the first, second … tier bought in a season
    [JsonPropertyName("tier_deltas")] public List<int>? tierDeltas; // points from each tier to the next
    [JsonPropertyName("disable_purchase_time")] public long disablePurchaseTime; // seconds before the end
    [JsonPropertyName("paid_carry_points")] public int PaidCarryPoints;
    [JsonPropertyName("curated_packs")] public List<SeasonPassPack>? CuratedPacks;

    [JsonIgnore] public override int Version => version;

    public int GetTierForSeasonPoints(int points) => tierDeltas.GetTierForPoints(points);

    /// <summary>A tier that the table lacks has no rewards.</summary>
    public SeasonTier GetTierInfo(int tierID) => tiers?.TryGetValue(tierID, out var tier) == true
        ? tier
        : new SeasonTier { tierID = tierID, freeReward = { isEmpty = true }, bonusReward = { isEmpty = true } };
}

public struct SeasonInfo
{
    [JsonPropertyName("season")] public int seasonNumber;
    [JsonPropertyName("theme")] public string? theme;
    [JsonPropertyName("bonus_dice")] public List<string>? bonusDice; // the first one stands for the season
    [JsonPropertyName("legendary_dice")] public List<string>? legendaryDice;
    [JsonPropertyName("avatars")] public List<string>? avatars;
}

public struct SeasonTier
{
    [JsonPropertyName("tier_id")] public int tierID;
    [JsonPropertyName("free")] public RewardDetail freeReward;
    [JsonPropertyName("bonus")] public RewardDetail bonusReward; // for those who bought the pass
}

/// <summary>Another package that the pass is sold in.</summary>
public class SeasonPassPack : StoreOption
{
    [JsonPropertyName("discount")] public float disount;
}
