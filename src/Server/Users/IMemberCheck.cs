namespace Ruzizezare.Server.Users;

/// <summary>A social network whose members can sign in. Every class that implements it is found at the start.</summary>
internal interface IMemberCheck : IPart
{
    /// <summary>Ids are no secret. Only the token that the network has given a member tells that it is him.</summary>
    bool IsMember(string id, string token);

    bool AreFriends(string id, string other);
}
