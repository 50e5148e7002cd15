using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Games;

/// <summary>Whoever cannot pay the highest stake may put in all that he has.</summary>
internal sealed class AllIn(GameTables tables) : IUserRecordPart
{
    public void AddTo(UserPayload record, Account account, Books books) =>
        record.isAllInBetEnabled = tables.GetConfig<ClassicBetConfig>().GetBetOptions() is [.., var highest] && account.Gold < highest.betAmount;
}
