using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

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

    private readonly Claims claims;

    public MessageHandlers(IEnumerable<IFeature> features, Claims claims)
    {
        this.claims = claims;
        foreach (var feature in features)
            feature.AddTo(this);
    }

    /// <summary>For a message without data.</summary>
    public void On(string header, string? uri, Action<Connection> handle) => Add(header, uri, typeof(WireMessage), (connection, _) => handle(connection));

    /// <summary>For a message without data whose envelope matters.</summary>
    public void On(string header, string? uri, Action<Connection, WireMessage> handle) => Add(header, uri, typeof(WireMessage), handle);

    /// <summary>For a message with a payload. One that lacks it is turned down.</summary>
    public void On<TPayload>(string header, string? uri, Action<Connection, TPayload> handle) where TPayload : class =>
        On<TPayload>(header, uri, (connection, payload, _) => handle(connection, payload));

    /// <summary>For a message whose envelope matters, too.</summary>
    public void On<TPayload>(string header, string? uri, Action<Connection, TPayload, WireMessage> handle) where TPayload : class =>
        Add(header, uri, typeof(WireMessage<TPayload>), (connection, message) => handle(connection, PayloadOf<TPayload>(message), message));

    /// <summary>
    /// For a question whose answer is booked: a reward, a purchase, a roll. Each is carried out once, however often the client has to ask for the answer.
    /// <code>
    /// handlers.OnClaim&lt;UnlockSeasonPassTier>(RouterHeader.User, UserPayloadURI.UnlockSeasonPassTier, (wish, account, books) =>
    ///     new UnlockSeasonPassTierMessage { Payload = Sell(wish, account, books) });
    /// </code>
    /// </summary>
    /// <param name="book">Makes the answer. Where it names no other address, it goes to that of the question.</param>
    /// <typeparam name="TPayload">Or the message itself, where its payload goes by a key of its own or may be missing.</typeparam>
    public void OnClaim<TPayload>(string header, string uri, Func<TPayload, long, Books, WireMessage> book) where TPayload : class =>
        Add(header, uri, WireCatalogue.Find(Sender.Client, header, uri)?.Envelope == typeof(TPayload) ? typeof(TPayload) : typeof(WireMessage<TPayload>), (connection, message) =>
        {
            var payload = PayloadOf<TPayload>(message);
            connection.Send(claims.Answer(connection, message, (account, books) => book(payload, account, books)));
        });

    /// <summary>For a claim without data.</summary>
    public void OnClaim(string header, string uri, Func<long, Books, WireMessage> book) =>
        Add(header, uri, typeof(WireMessage), (connection, message) => connection.Send(claims.Answer(connection, message, book)));

    /// <summary>
    /// For what a player changes for good. The client hears when it is kept, and sends it again until then, so it must do no harm to come twice.
    /// </summary>
    public void OnChange<TPayload>(string header, string uri, Action<Connection, TPayload> change) where TPayload : class =>
        Add(header, uri, typeof(WireMessage<TPayload>), (connection, message) => Confirm(connection, message, () => change(connection, PayloadOf<TPayload>(message))));

    /// <summary>For a change that would do harm if it came twice, since others answer it or time passes. It is kept like a claim.</summary>
    /// <param name="change">Returns what others are told once it is in the books; null if nobody is.</param>
    public void OnChangeOnce<TPayload>(string header, string uri, Func<TPayload, long, Books, Action?> change) where TPayload : class =>
        Add(header, uri, typeof(WireMessage<TPayload>), (connection, message) => Confirm(connection, message, () =>
        {
            Action? tell = null;
            BookOnce(connection, message, (account, books) =>
            {
                tell = change(PayloadOf<TPayload>(message), account, books);
                return new();
            });
            tell?.Invoke();
        }));

    /// <summary>For a change that pays the player.</summary>
    /// <param name="change">Returns what it has brought.</param>
    public void OnPaidChange<TPayload>(string header, string uri, Func<TPayload, long, Books, ChangeAck> change) where TPayload : class =>
        Add(header, uri, typeof(WireMessage<TPayload>), (connection, message) => Confirm(connection, message,
            () => BookOnce(connection, message, (account, books) => change(PayloadOf<TPayload>(message), account, books))));

    /// <summary>For a change without data.</summary>
    /// <param name="afterwards">The player knows by then.</param>
    public void OnChange(string header, string uri, Action<Connection> change, Action<Connection> afterwards) => Add(header, uri, typeof(WireMessage), (connection, message) =>
    {
        Confirm(connection, message, () => change(connection));
        afterwards(connection);
    });

    /// <summary>False for a message without a handler.</summary>
    public bool Handle(Connection connection, WireMessage message)
    {
        if (message.RouterHeader is not { } header || !handlers.TryGetValue((header, message.PayloadURI), out var handle))
            return false;
        handle(connection, message);
        return true;
    }

    private static void Confirm(Connection connection, WireMessage message, Action change) => Confirm(connection, message, () =>
    {
        change();
        return new();
    });

    private static void Confirm(Connection connection, WireMessage message, Func<ChangeAck> change)
    {
        var answer = new ChangeAck { error = RequestError.Refused };
        try
        {
            answer = change();
        }
        finally
        {
            if (message.Sequence != 0)
                connection.Send(RouterHeader.User, UserPayloadURI.ChangeAck, new ChangeAckMessage { Sequence = message.Sequence, Payload = answer });
        }
    }

    private ChangeAck BookOnce(Connection connection, WireMessage message, Func<long, Books, ChangeAck> book) =>
        (ChangeAck)claims.Answer(connection, message, (account, books) =>
            new ChangeAckMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ChangeAck, Payload = book(account, books) }).GetRecord()!;

    private static TPayload PayloadOf<TPayload>(WireMessage message) where TPayload : class =>
        message as TPayload ?? (TPayload?)message.GetRecord() ?? throw new WireException($"{message.RouterHeader}/{message.PayloadURI}: there is no payload.");

    private void Add(string header, string? uri, Type envelope, Action<Connection, WireMessage> handle)
    {
        if (!envelope.IsAssignableFrom(WireCatalogue.Find(Sender.Client, header, uri)?.Envelope))
            throw new InvalidOperationException($"Clients send no {header}/{uri} in an envelope of {envelope}.");
        handlers.Add((header, uri), handle);
    }
}
