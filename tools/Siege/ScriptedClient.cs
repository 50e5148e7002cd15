using System.Diagnostics;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Siege;

/// <summary>
/// A client without a screen that plays at random: it takes moves back, buys re-rolls, doubles, gives up and loses its connection. Like every
/// client it keeps its own picture of the game and plays forced moves by itself; wherever the server sees things otherwise, it makes a note.
/// </summary>
public sealed partial class ScriptedClient(Uri server, string device, int seed) : IDisposable
{
    private readonly Random random = new(seed);
    private Uri address = server;
    private Line line = null!;
    private string header = RouterHeader.Game;
    private RoomJoin? wish; // until it is answered
    private string? lastSent;
    private int clientSequence;
    private int serverSequence;
    private bool isChecking; // has asked for the whole state and reads nothing else before
    private bool isLeaving; // has said goodbye, and says nothing more
    private long? askedAt; // until it is answered

    public string Device => device;

    public string? RoomId => game.roomId;

    /// <summary>In the last game.</summary>
    public int Seat => game.selfIndex;

    /// <summary>Where this client and the server disagreed.</summary>
    public List<string> Disagreements { get; } = [];

    public UserPayload User { get; private set; } = null!;
    public long Gold { get; private set; }
    public long Gems { get; private set; }

    public int TurnsCompared { get; private set; }
    public int ConnectionsLost { get; private set; }

    /// <summary>Where it stands, for a developer who wonders why nothing goes on.</summary>
    public string Situation => $"last sent {lastSent}, last read number {serverSequence}, joining {wish is not null}, checking {isChecking}\n{Describe()}";

    /// <summary>How long the server has let it wait for an answer.</summary>
    public TimeSpan Waits => askedAt is { } since ? Stopwatch.GetElapsedTime(since) : TimeSpan.Zero;

    /// <summary>How often it compares its whole picture with the server's before its own turn.</summary>
    public double Doubt { get; init; } = 1;

    /// <summary>Plays as well as this, and does nothing by chance. Null plays at random.</summary>
    public BotPlayer? Mind { get; set; }

    /// <summary>What happens while the player thinks.</summary>
    public Func<Task> BeforeTurn { get; init; } = static () => Task.CompletedTask;

    /// <summary>Hears how long the server took for the whole state of a game, or for news.</summary>
    public Action<TimeSpan> Answered { get; init; } = static _ => { };

    /// <summary>Joins, and signs in for the first time.</summary>
    public async Task SignInAsync()
    {
        using var former = line;
        askedAt = Stopwatch.GetTimestamp();
        await ConnectAsync();
        await ReadRecordAsync();
    }

    /// <summary>Looks at what the player has, after all that he said outside a game.</summary>
    public async Task ReadRecordAsync()
    {
        await line.SendAsync(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new UserGet() });
        WireMessage? answer;
        while ((answer = await line.ReceiveAsync()) is not UserPayloadMessage)
            _ = answer ?? throw new InvalidOperationException("The server does not sign the client in.");
        (User, readAt, claim) = (((UserPayloadMessage)answer).Payload!, Stopwatch.GetTimestamp(), null);
        // What the sign-in itself has brought is in the purse, but not in the record.
        (Gold, Gems, askedAt) = (answer.Purse?.gold ?? User.coins, answer.Purse?.gems ?? User.gems, null);
    }

    /// <summary>Plays a whole game and returns what it brought; null when the server refuses it.</summary>
    /// <param name="messagesBeforeCut">After so many messages the connection breaks.</param>
    /// <param name="patience">When it ends, the player leaves the table, whether the game has begun or not.</param>
    public async Task<GameEnd?> PlayAsync(RoomJoin wish, int? messagesBeforeCut = null, CancellationToken cancel = default, Task? patience = null)
    {
        this.wish = wish;
        await JoinAsync(wish);
        return await PlayToTheEndAsync(messagesBeforeCut, cancel, patience);
    }

    /// <summary>Comes back to a game whose server has ended, and plays on.</summary>
    public async Task<GameEnd?> ResumeAsync(Uri nextServer)
    {
        address = nextServer;
        await ReconnectAsync();
        return await PlayToTheEndAsync(null, default);
    }

    /// <summary>Says something outside a game.</summary>
    public Task TellAsync(string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI) = (RouterHeader.User, uri);
        return line.SendAsync(message);
    }

    public void Dispose() => line.Dispose();

    private async Task<GameEnd?> PlayToTheEndAsync(int? messagesBeforeCut, CancellationToken cancel, Task? patience = null)
    {
        while (true)
        {
            if (messagesBeforeCut-- == 0)
                await ReconnectAsync();
            var next = line.ReceiveAsync(cancel);
            if (patience is not null && wish is null && !isChecking && !isLeaving && await Task.WhenAny(next, patience) == patience)
                await LeaveAsync();
            var message = await next ?? throw new InvalidOperationException("The server ended the connection.");
            await HearNewsAsync(message);
            if (message.RouterHeader != header || !IsInOrder(message))
                continue;
            if (message is RoomJoinAckMessage { Payload.errorCode: not 0 })
            {
                (wish, askedAt) = (null, null);
                return null;
            }
            await ReactAsync(message);
            if (result is { } end)
            {
                result = null;
                return end;
            }
        }
    }

    private async Task LeaveAsync()
    {
        await SendAsync(GamePayloadURI.QuitGame, new GameQuitMessage { Payload = new GameQuit { index = game.selfIndex } });
        isLeaving = true;
    }

    private async Task ConnectAsync()
    {
        ForgetQuestions();
        line = await Line.OpenAsync(address, device);
        while (await line.ReceiveAsync() is not { RouterHeader: RouterHeader.JoinAck } and var news) // of friends, who see him already
            if (news is not { RouterHeader: RouterHeader.User or RouterHeader.Status })
                throw new InvalidOperationException("The server does not let the client in.");
    }

    private async Task ReconnectAsync()
    {
        ConnectionsLost++;
        line.Cut();
        line.Dispose();
        await ConnectAsync();
        if (claim is not null)
            await TellAsync(UserPayloadURI.LeagueRewards, claim);
        if (wish is not null)
            await JoinAsync(wish);
        else
            await CheckAsync();
    }

    private Task JoinAsync(RoomJoin wish)
    {
        (clientSequence, isLeaving, askedAt) = (0, false, Stopwatch.GetTimestamp());
        return SendAsync(GamePayloadURI.RoomJoin, new RoomJoinMessage { Payload = wish });
    }

    /// <summary>Asks for the whole state.</summary>
    private Task CheckAsync()
    {
        isChecking = true;
        (clientSequence, isLeaving, askedAt) = (0, false, Stopwatch.GetTimestamp());
        return SendAsync(GamePayloadURI.RoomCheck, new RoomCheckMessage { Payload = new RoomCheck { roomId = game.roomId } });
    }

    private Task SendAsync(string uri, WireMessage message)
    {
        if (isLeaving)
            return Task.CompletedTask;
        (message.RouterHeader, message.PayloadURI, message.Sequence) = (header, uri, ++clientSequence);
        lastSent = uri;
        return line.SendAsync(message);
    }

    private bool IsInOrder(WireMessage message)
    {
        // A player who moved while the opponent gave up is shown the end of that game after it was heard of, and may have asked for the next one by then.
        if (wish is not null && message is not (RoomJoinAckMessage or RoomCheckAckMessage { Payload: { errorCode: 0, gameEnd: null } }) || isChecking && message is not RoomCheckAckMessage)
            return false;
        if (message.Sequence > 1 && message.Sequence != serverSequence + 1)
            Disagreements.Add($"{message.PayloadURI} has number {message.Sequence} after {serverSequence}.");
        serverSequence = message.Sequence;
        return isChecking || message is not RoomCheckAckMessage { Payload: { gameEnd: not null } state } || state.roomId == game.roomId; // the same, when it comes even later
    }
}
