using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Games;

/// <summary>Players who cannot pay the highest stake may put in all their gold. Today's clients see that for themselves; older ones have to be told.</summary>
internal sealed class AllIn(GameTables tables) : IUserRecordPart
{
    public void AddTo(UserPayload record, Account account, Books books) =>
        record.isAllInBetEnabled = tables.GetConfig<ClassicBetConfig>().GetBetOptions() is [.., var highest] && account.Gold < highest.betAmount;
}
