using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Session;

// Rewards of any feature.
public sealed partial class UserData
{
    private const int SecondsPerMinute = 60;

    public void AddGameRewardsInfo(IEnumerable<GameRewardsInfo>? rewards)
    {
        // What was paid at the sign-in is told after the purse.
        Expect(GameCurrencyType.Gold, RewardLists.GetTotalGold(rewards));
        Expect(GameCurrencyType.Gem, RewardLists.GetTotalGems(rewards));
        foreach (var reward in rewards ?? [])
            AddGameRewardInfo(reward);
    }

    /// <summary>One that goes wrong takes none of the others along.</summary>
    public void AddGameRewardInfo(GameRewardsInfo reward)
    {
        try
        {
            (RewardLooks.Of(reward) as RewardKind)?.Take?.Invoke(this, reward);
        }
        catch (Exception error)
        {
            Stage.Current.Log.Error(null, $"taking a reward ({reward.type})", error);
        }
    }

    public void AddSuperBoostTime(int minutes)
    {
        superBoostTime += minutes * SecondsPerMinute;
        EventManager.I.TriggerEvent(EventType.XpBoostUpdate);
    }
}
