using System.Collections.Concurrent;
using System.Net.WebSockets;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>A game server that says what a test wants. It keeps what it hears, for all connections together.</summary>
internal sealed class ScriptedServer : IDisposable
{
    private readonly World world;
    private readonly ConcurrentQueue<WebSocket> sockets = new();
    private readonly ConcurrentQueue<WireMessage> heard = new();
    private StageDriver? client;
    private WorldRoute? route;

    public ScriptedServer() => world = World.With(Listen);

    /// <summary>Answers every join at once; without it the server only listens.</summary>
    public bool TakesIn { get; set; } = true;

    /// <summary>The record that answers the sign-in, if any.</summary>
    public UserPayload? User { get; set; }

    public int Connections => sockets.Count;

    public IReadOnlyCollection<WireMessage> HeardMessages => heard;

    public IEnumerable<string> Heard => heard.Select(static message => message.PayloadURI ?? message.RouterHeader!);

    public T Find<T>() where T : WireMessage => heard.OfType<T>().Last();

    public int Count(string uri) => Heard.Count(other => other == uri);

    /// <summary>Starts a client on this server. It signs in as soon as frames run.</summary>
    /// <param name="opening">The first line opens no sooner than this ends.</param>
    public StageDriver StartClient(string? dataFolder = null, bool isDevelopment = false, Task? opening = null)
    {
        var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = world.Launch(route = new WorldRoute(world) { Opening = opening ?? Task.CompletedTask }) with { DataFolder = dataFolder, IsDevelopment = isDevelopment };
        world.Join(driver);
        Network.Connect();
        return client = driver;
    }

    public void Send(string routerHeader, string? payloadURI = null, WireMessage? message = null)
    {
        message ??= new WireMessage();
        (message.RouterHeader, message.PayloadURI) = (routerHeader, payloadURI);
        SendFrame(WireCodec.ToFrame(message));
    }

    /// <summary>Sends through the latest connection, as soon as it is open.</summary>
    public void SendFrame(byte[] frame)
    {
        client!.WaitFor(() => sockets.LastOrDefault() is { State: WebSocketState.Open }, "No connection is open.");
        Write(sockets.Last(), frame);
    }

    /// <summary>Sends through an earlier connection.</summary>
    public void SendFrame(byte[] frame, int connection) => Write(sockets.ElementAt(connection), frame);

    /// <summary>Waits until the client has taken all that was sent before.</summary>
    public void WaitUntilHeard()
    {
        var before = CountHeartbeats();
        Send(RouterHeader.Heartbeat);
        client!.WaitFor(() => CountHeartbeats() > before, "The client does not listen.");

        int CountHeartbeats() => heard.Count(static message => message.RouterHeader == RouterHeader.HeartbeatAck);
    }

    /// <summary>Begins a message that does not end.</summary>
    public void SendPart(byte[] part) => _ = sockets.Last().SendAsync(part, WebSocketMessageType.Text, endOfMessage: false, default);

    /// <summary>Breaks all connections without a word.</summary>
    public void Cut() => route?.Cut();

    /// <summary>Closes the latest connection as a server does that ends.</summary>
    public void SayGoodbye() => _ = sockets.Last().CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);

    /// <summary>Nobody listens any more. The lines that are open stay.</summary>
    public void Dispose() => route?.IsBroken = true;

    private static void Write(WebSocket socket, byte[] frame)
    {
        lock (socket)
            socket.SendAsync(frame, WebSocketMessageType.Text, true, default).GetAwaiter().GetResult();
    }

    private async Task Listen(WebSocket socket)
    {
        sockets.Enqueue(socket);
        var buffer = new byte[1 << 16];
        while (await socket.ReceiveAsync(buffer.AsMemory(), default) is { MessageType: WebSocketMessageType.Text } part)
        {
            var message = WireCodec.ReadMessage(WireCodec.FromFrame(buffer.AsSpan(0, part.Count)), Sender.Client);
            heard.Enqueue(message);
            if (message is RouterJoinMessage && TakesIn)
                Write(socket, WireCodec.ToFrame(new WireMessage { RouterHeader = RouterHeader.JoinAck }));
            if (message is { Sequence: not 0, RouterHeader: RouterHeader.User or RouterHeader.Status })
                Write(socket, WireCodec.ToFrame(new ChangeAckMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ChangeAck, Sequence = message.Sequence, Payload = new() }));
            if (message is UserGetMessage && User != null)
                Write(socket, WireCodec.ToFrame(new UserPayloadMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = User }));
        }
    }
}
