using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that keeps something about a player with others, and has to put it in order before his account is deleted. Every class that
/// implements it is found at the start.</summary>
internal interface IFarewellPart : IPart
{
    void SayFarewell(long account, Books books);
}
