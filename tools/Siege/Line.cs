using System.Net.WebSockets;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Siege;

/// <summary>One web socket to the server.</summary>
public sealed class Line(WebSocket socket) : IDisposable
{
    private readonly SemaphoreSlim sending = new(1);
    private byte[] buffer = new byte[64 * 1024];

    public static async Task<Line> OpenAsync(Uri address, string device)
    {
        var socket = new ClientWebSocket { Options = { Proxy = null } };
        await socket.ConnectAsync(address, CancellationToken.None);
        var line = new Line(socket);
        await line.JoinAsync(device);
        return line;
    }

    /// <summary>Says whose line it is.</summary>
    /// <param name="gameCode">Of the player whom a client that comes back knows.</param>
    /// <param name="run">Of the client's program.</param>
    /// <param name="userId">Of the player whom the device knows.</param>
    public Task JoinAsync(string device, string? gameCode = null, string? run = null, string? userId = null) =>
        SendAsync(new RouterJoinMessage { RouterHeader = RouterHeader.Join, Payload = new RouterJoin { userId = userId, deviceId = device, gameCode = gameCode, run = run } });

    public Task SendAsync(WireMessage message) => SendAsync(WireCodec.ToFrame(message));

    /// <summary>Sends a frame as it is, sound or not.</summary>
    public async Task SendAsync(byte[] frame)
    {
        await sending.WaitAsync();
        try
        {
            await socket.SendAsync(frame, WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);
        }
        finally
        {
            sending.Release();
        }
    }

    /// <summary>The next message, or null when the line is dead. Heartbeats are answered on the way.</summary>
    public async Task<WireMessage?> ReceiveAsync(CancellationToken cancel = default)
    {
        while (true)
        {
            var length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                if (length == buffer.Length)
                    Array.Resize(ref buffer, 2 * length);
                part = await socket.ReceiveAsync(buffer.AsMemory(length), cancel);
                length += part.Count;
            }
            while (!part.EndOfMessage);
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            var message = WireCodec.ReadMessage(WireCodec.FromFrame(buffer.AsSpan(0, length)), Sender.Server);
            if (message.RouterHeader != RouterHeader.Heartbeat)
                return message;
            await SendAsync(new WireMessage { RouterHeader = RouterHeader.HeartbeatAck, PayloadURI = "" });
        }
    }

    /// <summary>Ends it as a lost network does, without a word.</summary>
    public void Cut() => socket.Abort();

    public void Dispose() => socket.Dispose();
}
