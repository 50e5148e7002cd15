using System.Net.WebSockets;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;
using Line = Ruzizezare.Siege.Line;

namespace Ruzizezare.Server.Tests;

/// <summary>A client that says exactly what a test tells it to.</summary>
internal sealed class Player : IDisposable
{
    private readonly World world;
    private readonly string device;
    private readonly string? run;
    private Line line = null!;
    private Queue<WireMessage?> heard = null!;

    private Player(World world, string device, string? run) => (this.world, this.device, this.run) = (world, device, run);

    public UserPayload User { get; private set; } = null!;

    /// <summary>How much of what this run has said the server knew when it took the player in.</summary>
    public int Confirmed { get; private set; }

    public static async Task<Player> EnterAsync(GameServer server, string device, UserGet? request = null, string? run = null)
    {
        var player = new Player(World.Of(server), device, run);
        await player.ConnectAsync();
        await player.SignInAsync(request);
        return player;
    }

    public async Task<UserPayload> SignInAsync(UserGet? request = null)
    {
        await SendAsync(new UserGetMessage { PayloadURI = UserPayloadURI.UserGet, Payload = request ?? new UserGet() }, RouterHeader.User);
        return User = (await ExpectAsync<UserPayloadMessage>()).Payload!;
    }

    public async Task ConnectAsync()
    {
        line?.Dispose();
        (line, heard) = (new Line(world.Connect()), new());
        world.Await(() => line.JoinAsync(device, run: run, userId: User?.userId));
        world.Begin(() => ListenAsync(line, heard));
        var answer = await ExpectAsync<WireMessage>();
        Assert.Equal(RouterHeader.JoinAck, answer.RouterHeader);
        Confirmed = answer.Count;
    }

    public Task SendAsync(WireMessage message, string header = RouterHeader.Game)
    {
        message.RouterHeader = header;
        world.Await(() => line.SendAsync(message));
        return Task.CompletedTask;
    }

    public Task SendAsync(string uri, string header = RouterHeader.Game) => SendAsync(new WireMessage { PayloadURI = uri }, header);

    /// <summary>The next message of a kind; those before it are passed over.</summary>
    public async Task<T> ExpectAsync<T>(Func<T, bool>? wanted = null) where T : WireMessage
    {
        while (true)
            if ((await ReadAsync() ?? throw new InvalidOperationException("The server has ended the connection.")) is T message && (wanted is null || wanted(message)))
                return message;
    }

    /// <summary>The next message of any kind; null when the server has ended the connection.</summary>
    public Task<WireMessage?> ReadAsync()
    {
        world.Until(() => heard.Count > 0, "an answer");
        // After its end the line has nothing more to say.
        return Task.FromResult(heard.Peek() is null ? null : heard.Dequeue());
    }

    /// <summary>Lets time pass.</summary>
    public void Wait(TimeSpan time) => world.Pass(time);

    public async Task<RoomJoinAck> JoinAsync(RoomJoin wish)
    {
        await SendAsync(new RoomJoinMessage { PayloadURI = GamePayloadURI.RoomJoin, Payload = wish });
        return (await ExpectAsync<RoomJoinAckMessage>()).Payload!;
    }

    public async Task<RoomCheckAck> CheckAsync(string? room = null)
    {
        await SendAsync(new RoomCheckMessage { PayloadURI = GamePayloadURI.RoomCheck, Payload = new RoomCheck { roomId = room } });
        return (await ExpectAsync<RoomCheckAckMessage>()).Payload!;
    }

    /// <summary>The server knows at once that the player is gone.</summary>
    public void Dispose()
    {
        line.Dispose();
        world.Settle();
    }

    /// <summary>Like every client, the player answers heartbeats also when nothing is expected.</summary>
    private static async Task ListenAsync(Line line, Queue<WireMessage?> heard)
    {
        try
        {
            while (await line.ReceiveAsync() is { } message)
                heard.Enqueue(message);
        }
        catch (WebSocketException)
        {
            // It is over all the same.
        }
        heard.Enqueue(null);
    }
}
