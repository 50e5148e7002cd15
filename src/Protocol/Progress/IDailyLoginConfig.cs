using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Progress;

/// <summary>What each day of the calendar brings, and what the gifts hold for those who keep coming back.</summary>
public interface IDailyLoginConfig
{
    /// <param name="dayStreak">From 0.</param>
    /// <param name="level">0 for what does not depend on the level.</param>
    List<GameRewardsInfo> GetDailyReward(int dayStreak, int level);

    /// <summary>What is in the gifts, one after the other.</summary>
    List<List<GameRewardsInfo>> GetRewardBoxRewards(int level);

    /// <summary>So many times a day's reward counts after an advert.</summary>
    int GetAdMultiplier();
}
