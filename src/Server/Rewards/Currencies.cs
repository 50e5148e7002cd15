/*
 * Books gold and gem rewards to an account; RewardPayer picks the class by its Type, and each
 * takes the amount from its own field of the reward.
 */
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rewards;

internal sealed class Gold : IRewardKind
{
    public GameRewardType Type => GameRewardType.Gold;

    public void Give(Books books, long account, GameRewardsInfo reward) => books.Give(account, gold: reward.gold);
}

internal sealed class Gems : IRewardKind
{
    public GameRewardType Type => GameRewardType.Gem;

    public void Give(Books books, long account, GameRewardsInfo reward) => books.Give(account, gems: reward.gem);
}
