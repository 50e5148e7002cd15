/*
 * Adds the address at which the server sends the ZidaVuvaConfig table.
 */
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

public static partial class ConfigURI
{
    [FromServer<ConfigMessage<ZidaVuvaConfig>>] public const string ZidaVuvaConfig = "DCC";
}
