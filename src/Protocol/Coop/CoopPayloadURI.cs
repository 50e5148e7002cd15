using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<CoOpEventUpdateLastViewProgressPointMessage>] public const string CoOpEventUpdateLastViewProgresPoint = "CLPP";
}
