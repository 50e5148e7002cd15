using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that testers can set as they need it.</summary>
internal interface ITesterPart : IPart
{
    /// <param name="news">What has changed. All that the tester did not wish for is left as it is, see <see cref="CustomDataUpdate"/>.</param>
    void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books);
}
