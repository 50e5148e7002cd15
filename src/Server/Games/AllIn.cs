using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Games;

/// <summary>Players who cannot pay the highest stake may put in all their gold.</summary>
internal sealed class AllIn(GameTables tables) : IUserRecordPart
{
    public void AddTo(UserPayload record, Account account, Books books) =>
        record.isAllInBetEnabled = tables.GetConfig<ClassicBetConfig>().GetBetOptions() is [.., var highest] && account.Gold < highest.betAmount;
}
