/*
 * Writes the buddy relation straight into both records when a tester's update names another
 * account, and clears requests between the two.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Makes a player a tester's buddy without being asked.</summary>
internal sealed class BuddyForTesters : ITesterPart
{
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        // Neither player's buddy limit is checked. In these cases news stays without a code.
        if (string.IsNullOrEmpty(wish.buddyGameCode) || books.FindByGameCode(wish.buddyGameCode) is not { } buddy || buddy.Id == account || books.AreBuddies(account, buddy.Id))
            return;
        books.ChangeBoth(account, buddy.Id, static (relations, other) =>
        {
            relations.ForgetRequests(other);
            relations.Buddies.Add(other);
        });
        news.buddyGameCode = wish.buddyGameCode;
    }
}
