using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Forgets a player who asks for it. The next sign-in from his device opens a new account.</summary>
internal sealed class AccountDeletion(AccountStore accounts, Parts<IFarewellPart> parts) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.UserDelete, connection =>
    {
        accounts.Change(books =>
        {
            parts.Each(books, part => part.SayFarewell(connection.Account, books));
            books.Forget(connection.Account);
        });
        connection.Close();
    });
}
