using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>Tells a player who signs in that a game waits for him, or its result. The device on which he began it may be another one.</summary>
internal sealed class SeatedPart : IUserRecordPart
{
    public void AddTo(UserPayload record, Account account, Books books) =>
        record.sitsAtTable |= books.HasStake(account.Id) || books.Read<MissedEndRecord>(account.Id).IsAtTable;
}
