using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Forgets a player who asks for it. The next sign-in from his device opens a new account.</summary>
internal sealed class AccountDeletion(AccountStore accounts) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.UserDelete, connection =>
    {
        accounts.Change(books => books.Forget(connection.Account));
        connection.Close();
    });
}
