using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>Each pays the stake of one game. For a stake that the host no longer has it is worth its gold, also if the player had it before.</summary>
internal sealed class FreeTickets(GameTables tables) : IRewardKind, ISignInPart
{
    public GameRewardType Type => GameRewardType.BetTicket;

    public GameRewardsInfo Exchange(Books books, long account, GameRewardsInfo reward) => tables.ExchangeTicket(reward);

    public void Give(Books books, long account, GameRewardsInfo reward) => books.GiveTicket(account, reward.betTicket.betAmount, reward.betTicket.roomType);

    public void OnSignIn(long account, UserGet request, Books books) => books.ExchangeTickets(account, (stake, roomType) => !tables.TakesTicket(stake, roomType));
}
