using Ruzizezare.Protocol.Progress;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that counts what players do besides their games. Whoever books such a deed tells all of them. Every class that implements
/// it is found at the start.</summary>
internal interface IDeedPart : IPart
{
    /// <param name="value">How often it was done.</param>
    void Count(QuestType deed, long value, long account, Books books);
}
