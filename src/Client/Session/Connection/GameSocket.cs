using System.Net.WebSockets;
using System.Threading.Channels;

namespace Ruzizezare.Client.Session;

/// <summary>
/// One web socket to the game server. It works beside the stage and tells on the stage's thread what happened; once it was closed from
/// this side it tells nothing more.
/// </summary>
internal sealed class GameSocket(Stage stage)
{
    private const int PartLength = 16 * 1024;
    private const int MaxFrameLength = 16 * 1024 * 1024; // the largest tables are far smaller

    private static readonly TimeSpan timeToSayGoodbye = TimeSpan.FromSeconds(2);

    private readonly ServerTrust trust = ServerTrust.Current;
    private readonly Channel<byte[]> outbox = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    private readonly Route route = Launch.Current.Route;
    private readonly CancellationTokenSource end = new(Timeout.InfiniteTimeSpan, Launch.Current.Clock);
    private volatile WebSocket? socket; // once it is open
    private bool isClosed;

    public event Action<GameSocket>? Opened;
    public event Action<GameSocket, Exception>? Failed;

    /// <summary>A text frame has come.</summary>
    public event Action<GameSocket, byte[]>? Received;

    public bool IsOpen => !isClosed && socket?.State == WebSocketState.Open;

    /// <summary>Connects as soon as the address is known.</summary>
    public void Open(Task<Uri> address) => Task.Factory.StartNew(() => RunAsync(address), CancellationToken.None, TaskCreationOptions.DenyChildAttach, route.Carriers);

    public void Send(byte[] frame) => outbox.Writer.TryWrite(frame);

    /// <summary>Lets what was sent go out, but the caller does not wait for it.</summary>
    public void Close()
    {
        isClosed = true;
        outbox.Writer.TryComplete();
        if (socket?.State == WebSocketState.Open)
            end.CancelAfter(timeToSayGoodbye);
        else
            end.Cancel();
    }

    private async Task RunAsync(Task<Uri> address)
    {
        try
        {
            using var line = socket = await route.OpenAsync(await address.WaitAsync(end.Token), trust, end.Token);
            Tell(() => Opened?.Invoke(this));
            var sending = SendAsync(line);
            await ReceiveAsync(line);
            outbox.Writer.TryComplete();
            await sending;
            // A polite farewell ends the connection no less than a broken line.
            Tell(() => Failed?.Invoke(this, new WebSocketException(WebSocketError.ConnectionClosedPrematurely, "The server has closed the connection.")));
        }
        catch (Exception error)
        {
            trust.Learn(error);
            Tell(() => Failed?.Invoke(this, error));
        }
        finally
        {
            outbox.Writer.TryComplete();
        }
    }

    private async Task ReceiveAsync(WebSocket line)
    {
        var part = new byte[PartLength];
        using var frame = new MemoryStream();
        while (true)
        {
            var received = await line.ReceiveAsync(part.AsMemory(), end.Token);
            if (received.MessageType == WebSocketMessageType.Close)
                return;
            frame.Write(part, 0, received.Count);
            if (frame.Length > MaxFrameLength)
                throw new WebSocketException("The server sends a message without an end.");
            if (!received.EndOfMessage)
                continue;
            if (received.MessageType == WebSocketMessageType.Text)
            {
                var whole = frame.ToArray();
                Tell(() => Received?.Invoke(this, whole));
            }
            frame.SetLength(0);
        }
    }

    private async Task SendAsync(WebSocket line)
    {
        try
        {
            while (await outbox.Reader.WaitToReadAsync(end.Token))
                while (outbox.Reader.TryRead(out var frame))
                    await line.SendAsync(frame, WebSocketMessageType.Text, endOfMessage: true, end.Token);
            await line.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end.Token);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The receiving side meets the same end and tells of it.
            line.Abort();
        }
    }

    private void Tell(Action what) => stage.Post(() =>
    {
        if (!isClosed)
            what();
    });
}
