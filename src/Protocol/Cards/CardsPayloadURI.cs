using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<UseCCWildCardReqMessage>] public const string UseCCWildCard = "UWC";
}
