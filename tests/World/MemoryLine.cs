/*
 * Joins two web sockets in memory, so that what one end sends turns up in the queue of the other.
 * Lay makes both ends and ties them together; from then on each reads its own inbox and writes
 * into the other's. Messages and farewells go through Carry, which hands them over at once or by a
 * timer on the world's clock, in the order sent. Abort goes past the queue and breaks both ends,
 * the far one only after the stall.
 */
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Ruzizezare.Worlds;

/// <summary>One end of a web socket that needs no network.</summary>
public sealed class MemoryLine : WebSocket
{
    /// <summary>
    /// Filled by the other end. Completing it wakes a waiting reader, and a part that arrives
    /// afterwards is dropped silently, since TryWrite then just returns false.
    /// </summary>
    private readonly Channel<Part> inbox = Channel.CreateUnbounded<Part>();
    private readonly WorldClock clock;
    private readonly Lane? lane; // to the other end
    private readonly Traffic? traffic;
    private readonly int number;
    private readonly bool isServers;
    private MemoryLine other = null!;
    private int underWay; // parts that arrive later, perhaps in this very moment
    private Part? rest; // of a part that was longer than the reader's buffer
    private WebSocketState state = WebSocketState.Open;
    /// <summary>
    /// When the latest part sent from here arrives. It never goes back, so it is also the earliest
    /// moment for the next part.
    /// </summary>
    private TimeSpan lastArrival;

    private MemoryLine(WorldClock clock, Lane? lane, Traffic? traffic, int number, bool isServers) =>
        (this.clock, this.lane, this.traffic, this.number, this.isServers) = (clock, lane, traffic, number, isServers);

    /// <summary>
    /// Stays null until the other end's farewell has been read, even in CloseSent. A part carries
    /// no status, so the one given on closing doesn't matter here.
    /// </summary>
    public override WebSocketCloseStatus? CloseStatus => state is WebSocketState.CloseReceived or WebSocketState.Closed ? WebSocketCloseStatus.NormalClosure : null;

    public override string? CloseStatusDescription => null;

    public override WebSocketState State => state;

    public override string? SubProtocol => null;

    internal static (MemoryLine Near, MemoryLine Far) Lay(WorldClock clock, Lane? there, Lane? back, Traffic? traffic)
    {
        var number = traffic?.NumberLine() ?? 0;
        // Each end gets the lane for what it sends itself. As each needs the other, they are tied
        // only once both exist.
        var (near, far) = (new MemoryLine(clock, there, traffic, number, isServers: false), new MemoryLine(clock, back, traffic, number, isServers: true));
        (near.other, far.other) = (far, near);
        return (near, far);
    }

    private TimeSpan Stall => lane?.Stall() ?? default;

    /// <summary>The line breaks, and what is on it is lost. While it stalls, the other end doesn't know.</summary>
    public override void Abort()
    {
        Break();
        if (Stall is var stall && stall <= default(TimeSpan))
            other.Break();
        else
            clock.CreateTimer(_ => other.Break(), null, stall, Timeout.InfiniteTimeSpan);
    }

    public override void Dispose()
    {
        if (state == WebSocketState.Open)
            Abort();
        // The other end still hears a farewell.
        state = WebSocketState.Closed;
        inbox.Writer.TryComplete();
    }

    public override async Task CloseAsync(WebSocketCloseStatus closeStatus, string? statusDescription, CancellationToken cancellationToken)
    {
        await CloseOutputAsync(closeStatus, statusDescription, cancellationToken);
        // What still arrives before the other end's farewell is read and thrown away. After a
        // farewell already received, the state is Closed by now and nothing is awaited; on a
        // broken line the read throws.
        while (state != WebSocketState.Closed)
            await ReceiveAsync(new byte[1024], cancellationToken);
    }

    public override Task CloseOutputAsync(WebSocketCloseStatus closeStatus, string? statusDescription, CancellationToken cancellationToken)
    {
        if (state is WebSocketState.Open or WebSocketState.CloseReceived)
        {
            Carry(new Part(default, WebSocketMessageType.Close, IsLast: true));
            state = state == WebSocketState.Open ? WebSocketState.CloseSent : WebSocketState.Closed;
        }
        return Task.CompletedTask;
    }

    public override async Task<WebSocketReceiveResult> ReceiveAsync(ArraySegment<byte> buffer, CancellationToken cancellationToken)
    {
        var received = await ReceiveAsync(buffer.AsMemory(), cancellationToken);
        return new WebSocketReceiveResult(received.Count, received.MessageType, received.EndOfMessage);
    }

    public override async ValueTask<ValueWebSocketReceiveResult> ReceiveAsync(Memory<byte> buffer, CancellationToken cancellationToken)
    {
        if (rest is null)
        {
            // A successful wait only says that something may be there, so the part is tried for
            // again. False means that the inbox was completed and is empty.
            while (!inbox.Reader.TryRead(out rest))
                if (!await inbox.Reader.WaitToReadAsync(cancellationToken))
                    throw new WebSocketException(WebSocketError.ConnectionClosedPrematurely);
        }
        // Parts that arrived before the break are still in the inbox, but must not be read any
        // more.
        if (state == WebSocketState.Aborted)
            throw new WebSocketException(WebSocketError.ConnectionClosedPrematurely);
        var part = rest!;
        if (part.Type == WebSocketMessageType.Close)
            state = state == WebSocketState.CloseSent ? WebSocketState.Closed : WebSocketState.CloseReceived;
        var length = Math.Min(buffer.Length, part.Bytes.Length);
        part.Bytes[..length].CopyTo(buffer);
        // A last part of 1500 bytes read into 1024 gives 1024 without the end of the message, then
        // 476 with it.
        var isAll = length == part.Bytes.Length;
        rest = isAll ? null : part with { Bytes = part.Bytes[length..] };
        return new ValueWebSocketReceiveResult(length, part.Type, isAll && part.IsLast);
    }

    public override Task SendAsync(ArraySegment<byte> buffer, WebSocketMessageType messageType, bool endOfMessage, CancellationToken cancellationToken) =>
        SendAsync(buffer.AsMemory(), messageType, endOfMessage, cancellationToken).AsTask();

    public override ValueTask SendAsync(ReadOnlyMemory<byte> buffer, WebSocketMessageType messageType, bool endOfMessage, CancellationToken cancellationToken)
    {
        if (state is not (WebSocketState.Open or WebSocketState.CloseReceived))
            throw new WebSocketException(WebSocketError.InvalidState);
        traffic?.Write(clock.Now, number, isServers, buffer.Span);
        lane?.Said?.Invoke(buffer);
        // Copied, because the part may arrive long after the caller has used its buffer again.
        Carry(new Part(buffer.ToArray(), messageType, endOfMessage));
        return default;
    }

    /// <summary>
    /// Delay and stall don't add up, the longer one counts: 30 ms and 100 ms make 100 ms.
    /// </summary>
    private void Carry(Part part)
    {
        // Whether an end still says farewell depends on which of them goes first, and must not change the luck of later messages.
        var delay = part.Type == WebSocketMessageType.Close ? default : lane?.Delay() ?? default;
        // Nothing overtakes what was sent before.
        var arrival = clock.Now + (delay > Stall ? delay : Stall);
        lastArrival = arrival > lastArrival ? arrival : lastArrival;
        // With a part due at 50 ms, one sent at 10 ms with a delay of 5 ms also waits until 50 ms.
        // At 50 ms itself the earlier timer may not have fired yet, so while anything is under way
        // even a part due now takes a timer.
        if (lastArrival <= clock.Now && underWay == 0)
        {
            other.inbox.Writer.TryWrite(part);
            return;
        }
        underWay++;
        clock.CreateTimer(_ =>
        {
            underWay--;
            other.inbox.Writer.TryWrite(part);
        }, null, lastArrival > clock.Now ? lastArrival - clock.Now : default, Timeout.InfiniteTimeSpan);
    }

    private void Break()
    {
        state = WebSocketState.Aborted;
        inbox.Writer.TryComplete();
    }

    private sealed record Part(ReadOnlyMemory<byte> Bytes, WebSocketMessageType Type, bool IsLast);
}
