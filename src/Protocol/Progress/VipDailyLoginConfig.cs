/*
 * Looks up the gifts of the VIP calendar by day and level, and multiplies them by the table's own
 * factor. Daily gifts come from a level band if one fits, otherwise from the defaults; reward
 * boxes use the defaults alone.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The better calendar of the VIP club. Its gifts come on the same days as all players'.</summary>
[ConfigType(51)]
public class VipDailyLoginConfig : Config, IDailyLoginConfig
{
    private const string DailyReward = "daily_rewards", MileStoneSpecialRewards = "mlsr";

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ad_reward_multiplier")] public int AdRewardMultiplier;
    [JsonPropertyName("default_rewards")] public Dictionary<string, List<List<GameRewardsInfo>>>? DefaultRewards;
    [JsonPropertyName("level_rewards")] public List<VIPLevelBasedDailyRewards>? LevelRewards;
    [JsonPropertyName("reward_multipleir")] public int RewardMultiplier; // spelled so in the tables

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public List<GameRewardsInfo> GetDailyReward(int dayStreak, int level)
    {
        // Takes the first match, so bands must be sorted by rising Level. With bands 10 and 20,
        // level 15 gets the second, while level 25 finds none and falls to the defaults.
        var band = level > 0 ? LevelRewards?.Find(band => band.Level >= level) : null;
        var days = band?.Rewards ?? DefaultRewards?.GetValueOrDefault(DailyReward) ?? [];
        // Days count from 0. With a factor of 1 the result is the table's own list, so callers
        // must not change it.
        return dayStreak >= 0 && dayStreak < days.Count ? RewardLists.GetMultipliedRewards(RewardMultiplier, days[dayStreak]) : [];
    }

    public List<List<GameRewardsInfo>> GetRewardBoxRewards(int level) =>
        DefaultRewards?.GetValueOrDefault(MileStoneSpecialRewards)?.ConvertAll(gift => RewardLists.GetMultipliedRewards(RewardMultiplier, gift)) ?? [];

    public int GetAdMultiplier() => AdRewardMultiplier;
}

public class VIPLevelBasedDailyRewards
{
    [JsonPropertyName("level")] public int Level; // the highest that it is for
    [JsonPropertyName("rewards")] public List<List<GameRewardsInfo>>? Rewards;
}
