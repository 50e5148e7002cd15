namespace Ruzizezare.Protocol.Rewards;

/// <summary>What features do with lists of rewards. Amounts of one kind are added up; what cannot be counted stays apart.</summary>
public static class RewardLists
{
    /// <summary>All of it so many times. A factor of 1 leaves the list as it is.</summary>
    public static List<GameRewardsInfo> GetMultipliedRewards(int multiplier, List<GameRewardsInfo> rewards) => multiplier == 1
        ? rewards
        : [
            .. rewards.Where(IsAmount).GroupBy(static reward => reward.type).Select(kind => kind.Aggregate(default(GameRewardsInfo), (sum, reward) => Add(sum, reward, multiplier))),
            .. rewards.Where(static reward => !IsAmount(reward)).SelectMany(reward => Enumerable.Repeat(reward, Math.Max(0, multiplier))),
        ];

    /// <summary>Two lists in one: amounts first, then the rest as it came, then the ammo of each event.</summary>
    public static List<GameRewardsInfo> MergeRewards(IEnumerable<GameRewardsInfo> listA, IEnumerable<GameRewardsInfo> listB)
    {
        var all = listA.Concat(listB).Where(static reward => reward.type != GameRewardType.None).ToArray();
        return
        [
            .. all.Where(IsAmount).GroupBy(static reward => reward.type).Select(static kind => kind.Aggregate(static (sum, reward) => Add(sum, reward))),
            .. all.Where(static reward => !IsAmount(reward) && reward.type != GameRewardType.EventAmmo),
            .. all.Where(static reward => reward.type == GameRewardType.EventAmmo).GroupBy(static reward => reward.eventAmmoInfo!.EventType).Select(static ammo => new GameRewardsInfo
            {
                type = GameRewardType.EventAmmo,
                eventAmmoInfo = new RewardEventAmmoInfo { EventType = ammo.Key, AmmoCount = ammo.Sum(static reward => reward.eventAmmoInfo!.AmmoCount) },
            }),
        ];
    }

    /// <summary>Folds what was claimed at once for display: each dice shows once, however many of its faces came, and amounts come last.</summary>
    public static List<GameRewardsInfo> GetClubbedRewards(IReadOnlyCollection<GameRewardsInfo> rewards) =>
    [
        .. rewards.Where(static reward => !IsAmount(reward) && reward.type != GameRewardType.DiceFace),
        .. rewards.Where(static reward => reward.type == GameRewardType.DiceFace).Select(static reward => reward.diceInfo.diceId).Distinct()
            .Select(static dice => new GameRewardsInfo { type = GameRewardType.DiceFace, diceInfo = new DiceRewardInfo { diceId = dice } }),
        .. rewards.Where(IsAmount).GroupBy(static reward => reward.type).OrderBy(static kind => kind.Key)
            .Select(static kind => kind.Aggregate(static (sum, reward) => Add(sum, reward)))
            .Where(static sum => Math.Max(sum.gold, Math.Max(sum.gem, sum.xpMulInfo.minutes)) > 0),
    ];

    public static int GetTotalGold(IEnumerable<GameRewardsInfo>? rewards) => rewards?.Where(static reward => reward.type == GameRewardType.Gold).Sum(static reward => reward.gold) ?? 0;

    public static int GetTotalGems(IEnumerable<GameRewardsInfo>? rewards) => rewards?.Where(static reward => reward.type == GameRewardType.Gem).Sum(static reward => reward.gem) ?? 0;

    private static bool IsAmount(GameRewardsInfo reward) => reward.type is GameRewardType.Gold or GameRewardType.Gem or GameRewardType.Boost;

    private static GameRewardsInfo Add(GameRewardsInfo sum, GameRewardsInfo reward, int times = 1) => reward with
    {
        gold = sum.gold + times * reward.gold,
        gem = sum.gem + times * reward.gem,
        xpMulInfo = new XPMulInfo { minutes = sum.xpMulInfo.minutes + times * reward.xpMulInfo.minutes },
    };
}
