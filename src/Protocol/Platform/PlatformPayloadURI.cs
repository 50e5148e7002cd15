using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromServer<AdRewardAckMessage>] public const string AdRewardAck = "ARA";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<AdRewardConfig>>] public const string AdRewardConfig = "ARC";
    }
}
