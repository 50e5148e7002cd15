/*
 * Turns the host's table of daily rewards into lists of GameRewardsInfo, for the calendar's days
 * and for the gifts. Both go through GetRewards, which first picks the table for the player's
 * level and then the list in it, and each entry found is converted by DailyLoginReward.ToRewards.
 * Missing tables, lists or days end in empty results, not in exceptions. DayCount and FindDoubts
 * look only at the table that holds for all players.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Progress;

[ConfigType(11)]
public class DailyLoginRewardConfig : Config, IDailyLoginConfig
{
    /// <summary>The cabinet has so many compartments.</summary>
    public const int MostDays = 7;

    /// <summary>
    /// Keys of the rewards dictionaries, in the general table and in the level bands alike. A key
    /// that does not match the host's yields an empty list without an error.
    /// </summary>
    private const string Calendar = "days", Gifts = "mlsr";

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("adRewardMultiplier")] public int adRewardMultiplier;
    [JsonPropertyName("giftDays")] public List<int>? giftDays; // how many days the player has come for each gift
    [JsonPropertyName("rewards")] public Dictionary<string, List<DailyLoginReward>>? dailyLoginRewards;
    [JsonPropertyName("levelBasedRewards")] public List<LevelBasedRewards>? levelBasedDailyLoginRewards;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>After them the calendar begins again, also where the host has written more.</summary>
    [JsonIgnore] public int DayCount => Math.Min(WrittenDays, MostDays);

    private int WrittenDays => dailyLoginRewards?.GetValueOrDefault(Calendar)?.Count ?? 0;

    public override IEnumerable<TableFault> FindDoubts()
    {
        // Only a doubt about the table: DayCount caps the calendar anyway, so 9 written days count
        // as 7.
        if (WrittenDays > MostDays)
            yield return new("rewards.days", $"must have {MostDays} at most, or those after them never come");
        // Without giftDays the comparison with null is false and nothing is reported. Four
        // giftDays with three gifts are reported, three with four are not.
        if (giftDays?.Count > GetRewards(Gifts, level: 0).Count)
            yield return new("rewards.mlsr", "must have a gift for each of the giftDays, or some of them bring none");
    }

    /// <summary>
    /// Counts from 0, while DailyLoginData.loginStreak runs from 1 to 7. With seven days written, 6
    /// brings the last one and 7 an empty list.
    /// </summary>
    public List<GameRewardsInfo> GetDailyReward(int dayStreak, int level) =>
        GetRewards(Calendar, level) is var days && dayStreak >= 0 && dayStreak < days.Count ? days[dayStreak].ToRewards() : [];

    public List<List<GameRewardsInfo>> GetRewardBoxRewards(int level) => GetRewards(Gifts, level).ConvertAll(static gift => gift.ToRewards());

    public int GetAdMultiplier() => adRewardMultiplier;

    /// <summary>The first band that reaches as high as the player counts. A player above them all gets what all players get.</summary>
    private List<DailyLoginReward> GetRewards(string list, int level)
    {
        // Find takes the first match in the order written, so the bands must ascend: with 10, 20
        // and 50, level 15 gets the band of 20, but would get that of 50 if it stood first. Level
        // 0 skips the bands.
        var band = level > 0 ? levelBasedDailyLoginRewards?.Find(band => band.level >= level) : null;
        return (band?.dailyLoginRewards ?? dailyLoginRewards)?.GetValueOrDefault(list) ?? [];
    }
}

public struct LevelBasedRewards
{
    [JsonPropertyName("level")] public long level; // the highest that it is for
    [JsonPropertyName("rewards")] public Dictionary<string, List<DailyLoginReward>>? dailyLoginRewards;
}

public struct DailyLoginReward
{
    [JsonPropertyName("gold")] public long gold;
    [JsonPropertyName("gems")] public long gems;
    [JsonPropertyName("avatarId")] public string? avatarId;

    public readonly List<GameRewardsInfo> ToRewards()
    {
        // One entry for each kind that is present, so 500 gold and 5 gems make two; a default
        // struct makes an empty list.
        var rewards = new List<GameRewardsInfo>();
        if (gold > 0)
            rewards.Add(new() { type = GameRewardType.Gold, gold = (int)gold });
        if (gems > 0)
            rewards.Add(new() { type = GameRewardType.Gem, gem = (int)gems });
        if (!string.IsNullOrEmpty(avatarId))
            rewards.Add(new() { type = GameRewardType.Avatar, avatarId = avatarId });
        return rewards;
    }
}
