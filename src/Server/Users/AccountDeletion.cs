using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Forgets a player who asks for it. The next sign-in from the device opens a new account.</summary>
internal sealed class AccountDeletion(AccountStore accounts, Parts<IFarewellPart> parts) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.OnChange(RouterHeader.User, UserPayloadURI.UserDelete, Delete, static connection => connection.Close());

    private void Delete(Connection connection)
    {
        // The account is gone already, and the client asks again because the answer was lost.
        if (!connection.IsSignedIn)
            return;
        accounts.Change(books =>
        {
            parts.Each(books, part => part.SayFarewell(connection.Account, books));
            books.Forget(connection.Account);
        });
    }
}
