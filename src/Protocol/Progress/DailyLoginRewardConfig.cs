using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Progress;

/// <summary>What each day of the calendar brings, and the gifts for those who keep coming back.</summary>
public class DailyLoginRewardConfig : Config
{
    private const string Calendar = "days", Gifts = "mlsr";
    private const int LastGiftDay = 30;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("adRewardMultiplier")] public int adRewardMultiplier; // of the day's reward, for watching an advert
    [JsonPropertyName("giftDays")] public List<int>? giftDays; // how many days the player has come for each gift
    [JsonPropertyName("rewards")] public Dictionary<string, List<DailyLoginReward>>? dailyLoginRewards;

    [JsonIgnore] public override int Version => version;

    [JsonIgnore] public int DayCount => dailyLoginRewards?.GetValueOrDefault(Calendar)?.Count ?? 0;

    /// <param name="dayStreak">From 0.</param>
    /// <param name="factor">For a watched advert it is worth more.</param>
    public List<GameRewardsInfo> GetDailyReward(int dayStreak, int factor = 1) => GetRewards(Calendar, dayStreak, factor);

    /// <summary>Nothing on most days.</summary>
    public List<GameRewardsInfo> GetMlsrReward(int daysLoggedIn) => daysLoggedIn > LastGiftDay ? [] : GetRewards(Gifts, giftDays?.IndexOf(daysLoggedIn) ?? -1);

    public bool HasGiftsAfter(int daysLoggedIn) => daysLoggedIn <= LastGiftDay && giftDays?.Any(day => day >= daysLoggedIn) == true;

    private List<GameRewardsInfo> GetRewards(string list, int index, int factor = 1) =>
        index >= 0 && dailyLoginRewards?.GetValueOrDefault(list) is { } rewards && index < rewards.Count ? rewards[index].ToRewards(factor) : [];
}

public struct DailyLoginReward
{
    [JsonPropertyName("gold")] public long gold;
    [JsonPropertyName("gems")] public long gems;

    public readonly List<GameRewardsInfo> ToRewards(int factor)
    {
        var rewards = new List<GameRewardsInfo>();
        if (gold > 0)
            rewards.Add(new() { type = GameRewardType.Gold, gold = (int)gold * factor });
        if (gems > 0)
            rewards.Add(new() { type = GameRewardType.Gem, gem = (int)gems * factor });
        return rewards;
    }
}
