using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>Takes every message of one router header.</summary>
public delegate void RouterHandler(WireMessage message);

/// <summary>Takes one message of the user service.</summary>
public delegate void UserMessageHandler(WireMessage message);

/// <summary>Reads along in a message that belongs to another feature.</summary>
internal sealed record UserMessageReader(string PayloadURI, UserMessageHandler Read);

/// <summary>How a feature receives what the server sends: it registers from its own folder, among its other content.</summary>
public static class MessageHandlers
{
    public static void Router(this Catalog catalog, string routerHeader, RouterHandler handle) => catalog.Add(routerHeader, handle);

    /// <summary>For a header that carries one kind of message.</summary>
    public static void Router<TPayload>(this Catalog catalog, string routerHeader, Action<TPayload> handle) =>
        catalog.Router(routerHeader, message => handle(PayloadOf<TPayload>(message)));

    /// <summary>For a message of the user service, by its payload URI.</summary>
    public static void UserMessage<TPayload>(this Catalog catalog, string payloadURI, Action<TPayload> handle) =>
        catalog.Add<UserMessageHandler>(payloadURI, message => handle(PayloadOf<TPayload>(message)));

    /// <summary>
    /// For a message of the user service that tells several features something, as the information on the lobby does. All of them have read it
    /// before the feature that it belongs to goes on.
    /// </summary>
    public static void ReadAlong<TPayload>(this Catalog catalog, string feature, string payloadURI, Action<TPayload> read) =>
        catalog.Add($"{feature} {payloadURI}", new UserMessageReader(payloadURI, message => read(PayloadOf<TPayload>(message))));

    /// <summary>A message that lacks its record is turned down.</summary>
    private static TPayload PayloadOf<TPayload>(WireMessage message) =>
        ((WireMessage<TPayload>)message).Payload ?? throw new WireException("There is no payload.");
}
