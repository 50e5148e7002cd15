using Ruzizezare.Protocol.Progress;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that counts what players do besides their games. The feature that books such a deed tells all of them.</summary>
internal interface IDeedPart : IPart
{
    /// <param name="value">How often it was done.</param>
    void Count(QuestType deed, long value, long account, Books books);
}
