using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Line = Ruzizezare.Siege.Line;

namespace Ruzizezare.Server.Tests;

/// <summary>A client that says exactly what a test tells it to.</summary>
internal sealed class Player : IDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    private readonly Uri address;
    private readonly string device;
    private Line line = null!;

    private Player(Uri address, string device) => (this.address, this.device) = (address, device);

    public UserPayload User { get; private set; } = null!;

    public static async Task<Player> EnterAsync(GameServer server, string device, UserGet? request = null)
    {
        var player = new Player(server.Address, device);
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
        line = await Line.OpenAsync(address, device, User?.fbid);
        Assert.Equal(RouterHeader.JoinAck, (await ExpectAsync<WireMessage>()).RouterHeader);
    }

    public Task SendAsync(WireMessage message, string header = RouterHeader.Game)
    {
        message.RouterHeader = header;
        return line.SendAsync(message);
    }

    public Task SendAsync(string uri, string header = RouterHeader.Game) => SendAsync(new WireMessage { PayloadURI = uri }, header);

    /// <summary>The next message of a kind; those before it are passed over.</summary>
    public async Task<T> ExpectAsync<T>(Func<T, bool>? wanted = null) where T : WireMessage
    {
        using var limit = new CancellationTokenSource(patience);
        while (true)
            if (await line.ReceiveAsync(limit.Token) is T message && (wanted is null || wanted(message)))
                return message;
    }

    /// <summary>The next message of any kind; null when the server has ended the connection.</summary>
    public Task<WireMessage?> ReadAsync() => line.ReceiveAsync();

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

    public void Dispose() => line.Dispose();
}
