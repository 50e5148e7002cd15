using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Connections;

/// <summary>A part of the server that answers messages of its own. Every class that implements it is found and made at the start; its
/// constructor may ask for any service of the server.</summary>
internal interface IFeature : IPart
{
    void AddTo(MessageHandlers handlers);
}

/// <summary>Who handles which message of the clients.</summary>
internal sealed class MessageHandlers
{
    private readonly Dictionary<(string Header, string? URI), Action<Connection, WireMessage>> handlers = [];

    public MessageHandlers(IEnumerable<IFeature> features)
    {
        foreach (var feature in features)
            feature.AddTo(this);
    }

    /// <summary>For a message without data.</summary>
    public void On(string header, string? uri, Action<Connection> handle) => Add(header, uri, typeof(WireMessage), (connection, _) => handle(connection));

    /// <summary>For a message with a payload. One that lacks it is turned down.</summary>
    public void On<TPayload>(string header, string? uri, Action<Connection, TPayload> handle) where TPayload : class =>
        Add(header, uri, typeof(WireMessage<TPayload>), (connection, message) =>
            handle(connection, ((WireMessage<TPayload>)message).Payload ?? throw new WireException($"{header}/{uri}: there is no payload.")));

    /// <summary>False for a message that nobody handles.</summary>
    public bool Handle(Connection connection, WireMessage message)
    {
        if (message.RouterHeader is not { } header || !handlers.TryGetValue((header, message.PayloadURI), out var handle))
            return false;
        handle(connection, message);
        return true;
    }

    private void Add(string header, string? uri, Type envelope, Action<Connection, WireMessage> handle)
    {
        if (!envelope.IsAssignableFrom(WireCatalogue.Find(Sender.Client, header, uri)?.Envelope))
            throw new InvalidOperationException($"Clients send no {header}/{uri} in an envelope of {envelope}.");
        handlers.Add((header, uri), handle);
    }
}
