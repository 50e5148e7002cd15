/*
 * Ties two wire names to their payload types: a claim that the client sends empty, and a table
 * from the server.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>] public const string VipDuruvIzizBoostClaim = "VMOBC";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<RezezErerConfig>>] public const string RezezErerConfig = "LDC";
    }
}
