using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that keeps something about a player in other players' records, and has to put it in order before the account is
/// deleted.</summary>
internal interface IFarewellPart : IPart
{
    void SayFarewell(long account, Books books);
}
