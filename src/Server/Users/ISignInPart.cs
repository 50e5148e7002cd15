using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that takes something from what clients tell when they sign in.</summary>
internal interface ISignInPart : IPart
{
    void OnSignIn(long account, UserGet request, Books books);
}
