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

internal sealed class BetTickets : IRewardKind
{
    public GameRewardType Type => GameRewardType.BetTicket;

    public void Give(Books books, long account, GameRewardsInfo reward) => books.GiveTicket(account, reward.betTicket.betAmount, reward.betTicket.roomType);
}
