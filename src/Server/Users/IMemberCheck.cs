using Ruzizezare.Protocol.User;

namespace Ruzizezare.Server.Users;

/// <summary>A service whose members can sign in.</summary>
internal interface IMemberCheck : IPart
{
    LoginType Service { get; }

    /// <summary>Ids are no secret. Only the token that the service has given the member proves who is there.</summary>
    bool IsMember(string id, string token);

    bool AreFriends(string id, string other) => false;
}
