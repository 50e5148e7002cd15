using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>A feature that lets players have more buddies than usual. Every class that implements it is found at the start of the server.</summary>
internal interface IBuddyLimit : IPart
{
    /// <summary>0 for a player who has nothing of it.</summary>
    int GetBuddyLimit(long account, Books books);
}
