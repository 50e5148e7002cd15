using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Threading.Channels;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Connections;

/// <summary>One client's web socket. It handles the client's messages one after the other, and a bad one harms nothing but itself.</summary>
internal sealed class SocketConnection(WebSocket socket, MessageHandlers handlers, AccountStore accounts, ServerSettings settings) : Connection(settings.LineClock)
{
    private const int MaxFrameLength = 32 * 1024; // several times the longest that a client has to say
    private const int UsualFrameLength = 4 * 1024;

    // Far more than a person who plays. A client that floods is heard more slowly, so that the others do not suffer.
    private const int MessagesAtOnce = 200;
    private const double MessagesPerSecond = 50;

    // What goes wrong on one line is told a few times. The rest would only fill the disk.
    private const int FaultsAtOnce = 3;
    private const double FaultsPerSecond = 1 / 60d;

    /// <summary>A client that leaves so many messages unread has stopped reading.</summary>
    private const int MaxUnsentFrames = 1000;

    /// <summary>The same in bytes, for a long answer takes as much room as a thousand short ones.</summary>
    private const long MaxUnsentLength = 2 * 1024 * 1024;

    /// <summary>So much of an answer counts as one more message: a board with a thousand players keeps the others waiting like many short questions.</summary>
    private const int LengthPerMessage = 8 * 1024;

    private const int MaxUnansweredBeats = 1000; // more than an hour's

    private static readonly TimeSpan heartbeatInterval = TimeSpan.FromSeconds(4);
    private static readonly TimeSpan shortestSilence = 2 * heartbeatInterval;
    private static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan timeToSayGoodbye = TimeSpan.FromSeconds(2);

    /// <summary>Whoever has said nothing for so long is known to be silent: the next beat has come.</summary>
    public static readonly TimeSpan TimeToNoticeSilence = shortestSilence + heartbeatInterval;

    private readonly Channel<byte[]> outbox = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MaxUnsentFrames) { SingleReader = true });
    private readonly ConcurrentQueue<Action?> unanswered = new(); // heartbeats, with what waits for the answer
    private readonly CancellationTokenSource end = new(Timeout.InfiniteTimeSpan, settings.LineClock);
    private readonly Pace pace = new(MessagesAtOnce, MessagesPerSecond * settings.Haste, settings.LineClock);
    private readonly Pace faults = new(FaultsAtOnce, FaultsPerSecond, settings.LineClock);
    private long lastHeard = settings.LineClock.GetTimestamp();
    private long said, sent; // in bytes
    private bool knowsOfDisk;
    private PurseNews? knownPurse;

    public event Action? FellSilent;

    /// <summary>Serves the client until either side ends it.</summary>
    public async Task RunAsync(CancellationToken serverStops)
    {
        using var stop = serverStops.Register(end.Cancel);
        var beating = BeatAsync();
        await Task.WhenAll(ReceiveAsync(), SendAsync());
        end.Cancel();
        await beating;
    }

    public override bool IsSilent => settings.LineClock.GetElapsedTime(lastHeard) > shortestSilence;

    protected override void Write(WireMessage message)
    {
        var purse = Player is { } player ? accounts.FindPurse(player) : null;
        message.Purse = purse == knownPurse ? null : knownPurse = purse;
        var frame = WireCodec.ToFrame(message);
        if (Interlocked.Add(ref said, frame.Length) - Volatile.Read(ref sent) > MaxUnsentLength || !outbox.Writer.TryWrite(frame))
            Close();
    }

    public override void WhenHeard(Action action) => Beat(action);

    public override void OnHeartbeatAnswered()
    {
        if (unanswered.TryDequeue(out var action))
            action?.Invoke();
    }

    public override void Retire()
    {
        IsRetired = true;
        end.CancelAfter(timeToSayGoodbye);
    }

    public override void Close()
    {
        // Only once, or whatever is said to a client that reads nothing would put its end off.
        if (outbox.Writer.TryComplete())
            Retire();
    }

    public override void Slow(int messages)
    {
        pace.Take(messages);
        Caller.Take(messages);
    }

    private async Task ReceiveAsync()
    {
        try
        {
            while (await ReceiveFrameAsync() is { } frame)
            {
                var before = Volatile.Read(ref said);
                Handle(frame.Span);
                // A line on which no client joins is closed before long.
                if (Device is not null)
                    lastHeard = settings.LineClock.GetTimestamp();
                var cost = 1 + (int)((Volatile.Read(ref said) - before) / LengthPerMessage);
                var (own, shared) = (pace.Take(cost), Caller.Take(cost));
                if ((own > shared ? own : shared) is { Ticks: > 0 } wait)
                    await Task.Delay(wait, settings.LineClock, end.Token);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The client is gone without a word, or has to go.
        }
        Close();
    }

    /// <summary>The next text frame; null when the client ends the connection. An oversized frame comes back empty.</summary>
    private async Task<ReadOnlyMemory<byte>?> ReceiveFrameAsync()
    {
        var buffer = new byte[UsualFrameLength];
        var length = 0;
        var isTooLong = false;
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), end.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            length += part.Count;
            if (part.EndOfMessage)
                return isTooLong || part.MessageType != WebSocketMessageType.Text ? ReadOnlyMemory<byte>.Empty : buffer.AsMemory(0, length);
            if (length < buffer.Length)
                continue;
            if (length < MaxFrameLength)
                Array.Resize(ref buffer, 2 * length);
            else
                (isTooLong, length) = (true, 0);
        }
    }

    private void Handle(ReadOnlySpan<byte> frame)
    {
        WireMessage? message = null;
        try
        {
            message = WireCodec.ReadMessage(WireCodec.FromFrame(frame), Sender.Client);
            if (Device is null && message.RouterHeader != RouterHeader.Join)
                throw new WireException("A client speaks before it has joined.");
            // On a line that is closed it would come between what the client says again on the next one.
            if (message.Count != 0 && (IsRetired || Hearing?.TryTake(message.Count) == false))
                return;
            if (!handlers.Handle(this, message))
                Tell($"{AddressOf(message)} is not known.");
        }
        catch (WireException) when (IsForNobody && !IsSignedIn)
        {
            // What it says is about the player who is gone.
        }
        catch (WireException fault)
        {
            Tell(fault.Message.ReplaceLineEndings(" "));
        }
        catch (Exception error)
        {
            Tell($"{AddressOf(message)} failed: {error}");
            TellOfDisk(BooksException.FindAdvice(error, settings));
        }
    }

    public override bool TryBlame() => faults.TryTake() && Caller.TryBlame();

    private void Tell(string fault)
    {
        if (TryBlame())
            settings.Log(fault);
    }

    /// <summary>What the player does cannot be stored, and the player can do something about it.</summary>
    private void TellOfDisk(string? advice)
    {
        if (knowsOfDisk || advice is null)
            return;
        knowsOfDisk = true;
        Send(Notice.Of("NOTHING_KEPT", advice));
    }

    private async Task SendAsync()
    {
        try
        {
            while (await outbox.Reader.WaitToReadAsync(end.Token))
                while (outbox.Reader.TryRead(out var frame))
                {
                    await socket.SendAsync(frame, WebSocketMessageType.Text, endOfMessage: true, end.Token);
                    Interlocked.Add(ref sent, frame.Length);
                }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end.Token);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            end.Cancel();
        }
    }

    private async Task BeatAsync()
    {
        // On the settings' clock: a client whose time runs faster takes fewer seconds for silence.
        using var beats = new PeriodicTimer(heartbeatInterval, settings.Clock);
        var wasSilent = false;
        try
        {
            while (await beats.WaitForNextTickAsync(end.Token))
            {
                // When the server itself has stood still, what the client said meanwhile is still to be read.
                if (wasSilent && settings.LineClock.GetElapsedTime(lastHeard) > longestSilence)
                    end.Cancel();
                if (IsSilent && !wasSilent)
                    FellSilent?.Invoke();
                wasSilent = IsSilent;
                Beat();
            }
        }
        catch (OperationCanceledException)
        {
        }
    }

    private void Beat(Action? whenAnswered = null)
    {
        // A client that has not joined yet doesn't answer.
        if (Device is not null)
            unanswered.Enqueue(whenAnswered);
        // Silent clients are gone long before. This one speaks, and leaves what waits here to grow.
        if (unanswered.Count > MaxUnansweredBeats)
            Close();
        SendTimed(RouterHeader.Heartbeat, "", new WireMessage { Count = Hearing?.Last ?? 0 });
    }

    /// <summary>Names are the sender's invention, too: only known ones are written as they are.</summary>
    private static string AddressOf(WireMessage? message) =>
        WireCatalogue.Find(Sender.Client, message?.RouterHeader, message?.PayloadURI) is { } known ? $"{known.RouterHeader}/{known.PayloadURI}" : "A message";
}
