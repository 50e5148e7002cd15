/*
 * Checks which reward the login calendar gives on which day, for members and for everybody else.
 * The calendar is a record over a config source, a membership flag and a level, so `with` yields
 * variants of it. Tables stands in as that source with two small configs whose amounts tell which
 * entry was picked.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Rules.Tests;

public class LoginCalendarTests
{
    private static readonly Tables tables = new(
        new()
        {
            giftDays = [3, 31],
            dailyLoginRewards = new() { ["days"] = [new() { gold = 1, gems = 5 }], ["mlsr"] = [new() { gold = 7 }, new() { gold = 8 }] },
            levelBasedDailyLoginRewards = [Band(10), Band(30), Band(20)],
        },
        new()
        {
            RewardMultiplier = 2,
            DefaultRewards = new() { ["daily_rewards"] = [Gold(100)], ["mlsr"] = [Gold(700)] },
            LevelRewards = [new() { Level = 10, Rewards = [Gold(1000)] }],
        });

    /// <summary>The bands count in the order in which they stand.</summary>
    [Theory]
    [InlineData(false, 0, 1)]
    [InlineData(false, 10, 10)]
    [InlineData(false, 15, 30)]
    [InlineData(false, 31, 1)]
    [InlineData(true, 0, 200)]
    [InlineData(true, 10, 2000)]
    [InlineData(true, 11, 200)]
    public void ADayIsWorthWhatTheTableSaysForThePlayer(bool isMember, int level, int gold) =>
        Assert.Equal(gold, new LoginCalendar(tables, isMember, level).GetDay(1)[0].gold);

    [Fact]
    public void GiftsComeOnTheSameDaysToEverybodyForAMonth()
    {
        var calendar = new LoginCalendar(tables, IsForMembers: false, Level: 0);
        // Everybody's gift is the first "mlsr" entry, 7; a member's is 700 times the multiplier 2.
        Assert.Equal((7, 1400), (calendar.GetGift(3)[0].gold, (calendar with { IsForMembers = true }).GetGift(3)[0].gold));
        Assert.Empty(calendar.GetGift(4));
        // Day 31 gives nothing, although giftDays lists it.
        Assert.Empty(calendar.GetGift(31));
        // For this level there are none, so none may stand there.
        Assert.Empty((calendar with { Level = 10 }).GiftDays);
        // One table row becomes two rewards, gold 1 x 3 and gems 5 x 3.
        Assert.Equal([(3, 0), (0, 15)], calendar.GetDay(1, factor: 3).Select(static reward => (reward.gold, reward.gem)));
        Assert.Empty(calendar.GetDay(2));
    }

    /// <summary>There is no room for more on the page. On the eighth day it would show no box, and stay open over the reward.</summary>
    [Fact]
    public void AfterSevenDaysTheCalendarBeginsAgainHoweverManyTheHostGives()
    {
        // The entries are left at their default, as only their number matters here.
        var calendar = new LoginCalendar(new Tables(new() { dailyLoginRewards = new() { ["days"] = [.. new DailyLoginReward[14]] } }, new()), IsForMembers: false, Level: 0);
        Assert.Equal((7, 1), (calendar.GetPlace(7), calendar.GetPlace(8)));
    }

    private static List<GameRewardsInfo> Gold(int gold) => [new() { type = GameRewardType.Gold, gold = gold }];

    /// <summary>
    /// The gold equals the level, so an expected amount names its band.
    /// </summary>
    private static LevelBasedRewards Band(int level) => new() { level = level, dailyLoginRewards = new() { ["days"] = [new() { gold = level }] } };

    private sealed class Tables(DailyLoginRewardConfig everybodys, VipDailyLoginConfig members) : IConfigSource
    {
        /// <summary>
        /// At most one cast fits T; a config of another type comes back blank rather than null.
        /// </summary>
        public T GetConfig<T>() where T : Config, new() => everybodys as T ?? members as T ?? new T();
    }
}
