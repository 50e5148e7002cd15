using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Core;

/// <summary>Takes the tables out of what the server sends.</summary>
public static class ConfigMessageHandler
{
    /// <summary>False for everything but a table.</summary>
    public static bool OnMessage(WireMessage message)
    {
        if (message is not IConfigMessage push)
            return false;
        if (push.Table is { } table)
            ConfigManager.I.UpdateConfig(table);
        else
            FirebaseManager.LogException(new InvalidDataException($"Error while updateing config for {message.PayloadURI}. confnig is null"));
        return true;
    }
}
