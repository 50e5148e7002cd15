using Ruzizezare.Protocol.Friends;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>A feature that lets players have more buddies than usual.</summary>
internal interface IBuddyLimit : IPart
{
    /// <summary>0 for a player without this advantage.</summary>
    int GetBuddyLimit(long account, Books books);
}

internal static class BuddyRoom
{
    public static int GetLimit(this IEnumerable<IBuddyLimit> limits, long account, Books books) =>
        limits.Select(limit => limit.GetBuddyLimit(account, books)).Append(BuddyLimits.Usual).Max();

    public static bool HasRoom(this IEnumerable<IBuddyLimit> limits, long account, Books books) =>
        books.Read<Relations>(account).Buddies.Count < limits.GetLimit(account, books);
}
