using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>A client that holds another version of a table asks for it before it goes on.</summary>
internal sealed class TableVersions(GameTables tables) : IUserRecordPart
{
    public void AddTo(UserPayload record, Account account, Books books) => record.configVersions = tables.Versions;
}
