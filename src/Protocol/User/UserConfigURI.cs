/*
 * Names the message that brings the level table from the server.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

public static partial class ConfigURI
{
    [FromServer<ConfigMessage<LevelConfig>>] public const string LevelConfig = "LC";
}
