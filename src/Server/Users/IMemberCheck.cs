namespace Ruzizezare.Server.Users;

/// <summary>A social network whose members can sign in.</summary>
internal interface IMemberCheck : IPart
{
    /// <summary>Ids are no secret. Only the token that the network has given the member proves who is there.</summary>
    bool IsMember(string id, string token);

    bool AreFriends(string id, string other);
}
