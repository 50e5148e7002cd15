/*
 * Listens on a local port for WebSocket clients and hands each accepted socket to the given
 * callback. The constructor tries ports until one starts, so Address is settled before it returns,
 * and then leaves Serve running in the background. Serve queues the contexts of WebSocket
 * requests, which Cut later takes out to break those connections.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>Where clients reach a scripted server over real sockets.</summary>
internal sealed class ScriptedPort : IDisposable
{
    private readonly ConcurrentQueue<HttpListenerContext> lines = new();
    private readonly Func<WebSocket, Task> listen;
    private HttpListener listener = new();

    public ScriptedPort(Func<WebSocket, Task> listen)
    {
        this.listen = listen;
        // The condition does the work: a random port that is taken leads to the next one up.
        for (var port = Random.Shared.Next(20000, 60000); !TryListen(port); port++)
        {
        }
        _ = Serve();
    }

    public Uri Address { get; private set; } = null!;

    public void Cut()
    {
        while (lines.TryDequeue(out var line))
            line.Response.Abort();
    }

    public void Dispose() => listener.Close();

    private bool TryListen(int port)
    {
        try
        {
            Address = new Uri($"ws://127.0.0.1:{port}/ws");
            // One that could not start is of no use for another try.
            listener = new HttpListener { Prefixes = { $"http://127.0.0.1:{port}/" } };
            listener.Start();
            return true;
        }
        catch (HttpListenerException)
        {
            return false;
        }
    }

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            var context = await listener.GetContextAsync().ConfigureAwait(false);
            if (context.Request.IsWebSocketRequest)
            {
                // Queued before the handshake, so Cut also reaches a line that is still being
                // accepted.
                lines.Enqueue(context);
                // Not awaited, so the next client is accepted while this one still talks.
                _ = listen((await context.AcceptWebSocketAsync(null).ConfigureAwait(false)).WebSocket);
            }
            else
                context.Response.Close();
        }
    }
}
