using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Core;

/// <summary>Brings messages to a player whose window is away, when the game's own connection sleeps.</summary>
public interface IPushSource
{
    /// <summary>A message has come, on any thread.</summary>
    event Action<PayloadObject>? Received;

    /// <param name="token">The secret that the player has given the server to reach him by.</param>
    void Listen(string gameCode, string token);

    void Rest();
}
