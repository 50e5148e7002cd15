using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that has something to give or tell a player right after sign-in.</summary>
internal interface IAfterSignIn : IPart
{
    /// <summary>What is booked here comes on top of what the player's record tells.</summary>
    IEnumerable<WireMessage> GetNews(long account, Books books);
}
