using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that has something to say in the record that players receive when they sign in.</summary>
internal interface IUserRecordPart : IPart
{
    void AddTo(UserPayload record, Account account, Books books);
}
