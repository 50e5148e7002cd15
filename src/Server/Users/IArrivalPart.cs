using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that wants to know of players who come for the first time. Every class that implements it is found at the start.</summary>
internal interface IArrivalPart : IPart
{
    void OnArrival(long account, UserGet request, Books books);
}
