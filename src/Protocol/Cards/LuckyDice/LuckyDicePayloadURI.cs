/*
 * Ties the wire names for lucky dice to their message types, by sender. Using and sending dice are
 * answered under a name with an A added, while the dice data is asked for and answered under the
 * same one.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<UseRezezErerMessage>] public const string UseRezezErer = "ULD";
        [FromServer<UseRezezErerAckMessage>] public const string UseRezezErerAck = "ULDA";
        [FromClient<EmptyRequest>, FromServer<RezezErerDataMessage>] public const string RezezErerData = "LDD";
        [FromClient<SendRezezErerMessage>] public const string SendRezezErer = "SLD";
        [FromServer<SendRezezErerAckMessage>] public const string SendRezezErerAck = "SLDA";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<RezezErerConfig>>] public const string RezezErerConfig = "LDC";
    }
}
