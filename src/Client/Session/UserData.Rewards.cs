using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Session;

// Rewards of any feature.
public sealed partial class UserData
{
    private const int SecondsPerMinute = 60;

    public void AddGameRewardsInfo(IEnumerable<GameRewardsInfo>? rewards)
    {
        // If they were paid at the sign-in, the first purse that the player saw held them already, and he only hears of them now.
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
