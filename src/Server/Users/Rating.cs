/*
 * Sets the rating in the tester's stored profile and reports it in the news; a negative wish
 * leaves both as they were.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>The rating that a tester wants.</summary>
internal sealed class Rating : ITesterPart
{
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.userRating < 0)
            return;
        books.Change<Profile>(account, profile => profile.Rating.Rating = wish.userRating);
        news.userRating = wish.userRating;
    }
}
