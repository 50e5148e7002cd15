using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>A feature that lets players have more buddies than usual.</summary>
internal interface IBuddyLimit : IPart
{
    /// <summary>0 for a player without this advantage.</summary>
    int GetBuddyLimit(long account, Books books);
}
