using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What the user service sends.
public sealed partial class UserManager
{
    /// <summary>Hands a message to whoever has registered for it. One that nobody knows does nothing.</summary>
    public void OnMessage(WireMessage message)
    {
        if (message.PayloadURI is not { } payloadURI)
            return;
        openRequests.Remove(payloadURI);
        if (!ConfigMessageHandler.OnMessage(message))
            Stage.Catalog.Find<UserMessageHandler>(payloadURI)?.Invoke(message);
    }
}
