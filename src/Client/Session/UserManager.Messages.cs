using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What the user service sends.
public sealed partial class UserManager
{
    /// <summary>Hands a message to the feature that has registered for it. One that no feature knows does nothing.</summary>
    public void OnMessage(WireMessage message)
    {
        if (message.PayloadURI is not { } payloadURI)
            return;
        OnNews(payloadURI);
        foreach (var (name, reader) in Stage.Catalog.All<UserMessageReader>())
            if (reader.PayloadURI == payloadURI)
                Stage.Log.Guard(this, name, () => reader.Read(message));
        if (!ConfigMessageHandler.OnMessage(message))
            Stage.Catalog.Find<UserMessageHandler>(payloadURI)?.Invoke(message);
    }
}
