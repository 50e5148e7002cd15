using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The seasons and their tiers of rewards.</summary>
[ConfigType(19)]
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

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    private int LastWrittenTier => tiers is { Count: > 0 } ? tiers.Values.Max(static tier => tier.tierID) : 0;

    public override IEnumerable<TableFault> FindDoubts() =>
        LastWrittenTier > GetMaxTier() ? [new("tier_deltas", "must say for each tier how many points lead to it, or the last ones never come")] : [];

    public int GetTierForSeasonPoints(int points) => tierDeltas.GetTierForPoints(points);

    /// <summary>Beyond the last tier there is nothing more to reach.</summary>
    public int GetMinSeasonPointsToReachTier(int tier) => tierDeltas?.Take(tier).Sum() ?? 0;

    /// <summary>The last tier that points lead to. For one beyond it players would pay again and again, and never get there.</summary>
    public int GetMaxTier() => Math.Min(LastWrittenTier, tierDeltas?.Count ?? 0);

    public int GetMaxSeasonPoints() => GetMinSeasonPointsToReachTier(GetMaxTier());

    /// <summary>A tier that the table lacks has no rewards.</summary>
    public SeasonTier GetTierInfo(int tierID) => tiers?.GetValueOrDefault(tierID) ?? default;

    public SeasonInfo GetSeasonInfo(int seasonNumber) => seasons?.GetValueOrDefault(seasonNumber) ?? default;

    /// <summary>What a tier brings in this season. Where the table names no dice or picture, it is the season's own.</summary>
    public RewardDetail GetReward(int seasonNumber, int tierID, bool isBonus)
    {
        var tier = GetTierInfo(tierID);
        var reward = isBonus ? tier.bonusReward : tier.freeReward;
        reward.isEmpty |= reward.type == GameRewardType.None; // the host may have left it out
        if (!string.IsNullOrEmpty(reward.value))
            return reward;
        var season = GetSeasonInfo(seasonNumber);
        return reward with
        {
            value = reward.type switch
            {
                GameRewardType.Dice => season.bonusDice?.ElementAtOrDefault(reward.order),
                GameRewardType.DiceFace => season.legendaryDice?.FirstOrDefault(),
                GameRewardType.Avatar => season.avatars?.ElementAtOrDefault(reward.order),
                _ => null,
            },
        };
    }

    /// <summary>The host may sell no tiers, or only so many in a season.</summary>
    public bool SellsTierAfter(int tiersUnlocked) => tiersUnlocked < unlockGems?.Count;

    /// <summary>A price that no player can pay where the table has none.</summary>
    public int GetGemsRequiredToUnlock(int tiersUnlocked) => SellsTierAfter(tiersUnlocked) ? unlockGems![tiersUnlocked] : int.MaxValue;

    /// <summary>Where the season's dice wait; without any, the last tier.</summary>
    public int GetSeasonDiceTierID() => Enumerable.Range(0, GetMaxTier()).FirstOrDefault(tier => GetTierInfo(tier).bonusReward.type == GameRewardType.Dice, GetMaxTier());

    public IReadOnlyList<string> GetDiceForSeason(int seasonNumber)
    {
        var season = GetSeasonInfo(seasonNumber);
        return [.. season.legendaryDice ?? [], .. season.bonusDice ?? []];
    }

    /// <summary>Those of the seasons before, and in the pause after a season its own.</summary>
    public IEnumerable<string> GetOldSeasonDice(SeasonPassData pass)
    {
        var isPause = pass is { seasonEndTime: <= 0, nextSeasonStartTime: > 0 };
        return (seasons?.Keys ?? Enumerable.Empty<int>()).Where(season => season == pass.seasonNumber ? isPause : pass.hasComeRound || season < pass.seasonNumber)
            .SelectMany(GetDiceForSeason).Distinct();
    }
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
