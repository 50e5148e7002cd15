/*
 * Starts game servers and lets clients sign in to them, to check which servers a client agrees to
 * talk to and by what way it reaches them. The tests share one settings record and change it with
 * a with expression where another address or mode is wanted. AddressOf and KeyOf read the port and
 * the key from the running server, and an OnlinePlayer gets both. For the proxy test, LeadAllAsync
 * and LeadAsync play a small proxy that leads its guests to the server's port.
 */
using System.Net;
using System.Net.Sockets;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>A server that lets others in, as friends meet it on their own computers.</summary>
public class OpenServerTests
{
    /// <summary>
    /// Listening on any address makes the server encipher, while the tests that switch to Loopback
    /// get one that speaks plainly.
    /// </summary>
    private static readonly ServerSettings settings = PatientClock.For(new() { Address = IPAddress.Any, Haste = 1000, HasBots = false, Seed = 3 });

    [Fact]
    public async Task TwoFriendsPlayThroughTheLineThatTheServerPrints()
    {
        await using var server = await GameServer.StartAsync(settings);
        // Without bots each player needs the other as opponent, so both must play at the same
        // time, each on a thread that the blocking calls may hold.
        await Task.WhenAll(Play(1), Play(2));

        Task Play(int seed) => Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(AddressOf(server), seed, serverKey: KeyOf(server));
            player.SignIn();
            player.PlayGame(RoomType.Hypergammon, static _ => { });
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    [Theory]
    [InlineData(true, "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA", "SERVER_KEY_CHANGED")]
    [InlineData(true, null, "SERVER_UNKNOWN")]
    [InlineData(false, null, "SERVER_PLAIN")]
    public async Task ServersThatNobodyVouchesForHearNothing(bool enciphers, string? key, string doubt)
    {
        await using var server = await GameServer.StartAsync(enciphers ? settings : settings with { Address = IPAddress.Loopback });
        using var player = new OnlinePlayer(AddressOf(server), seed: 1, serverKey: key);
        Network.Connect();
        // The doubt has to be there first. Checked at once, a connection that was merely slow
        // would pass for a refused one.
        player.LiveUntil(() => ServerTrust.Current.Doubt == doubt);
        Assert.False(Network.IsConnected);
    }

    /// <summary>The shop of a player's own game is one of them.</summary>
    [Fact]
    public async Task PagesOnThisMachineAreAskedForWithoutAProxy()
    {
        await using var server = await GameServer.StartAsync(settings with { Address = IPAddress.Loopback });
        using var web = new HttpClient(new Route().MakeWeb());
        using var answer = await web.PostAsync(new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = "/shop/products" }.Uri, new StringContent("""{"buyer":"anybody","products":[]}""", null, "application/json"));
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
    }

    [Fact]
    public async Task AFriendsServerIsReachedThroughTheProxy()
    {
        await using var server = await GameServer.StartAsync(settings);
        using var proxy = new TcpListener(IPAddress.Loopback, 0);
        proxy.Start();
        var usual = HttpClient.DefaultProxy;
        // The default proxy belongs to the whole process, so the finally block has to put the
        // usual one back.
        HttpClient.DefaultProxy = new WebProxy(proxy.LocalEndpoint.ToString());
        try
        {
            // Not awaited, since the loop has no end of its own. It stops when disposing the
            // listener makes the pending accept fail.
            _ = LeadAllAsync(proxy, server.Address.Port);
            // Nobody but the proxy knows this name.
            using var player = new OnlinePlayer(new("wss://friend.invalid:7724"), seed: 1, serverKey: KeyOf(server));
            player.SignIn();
            Assert.Empty(player.Errors);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    [Fact]
    public Task ADevelopmentServerIsForThisMachineOnly() =>
        Assert.ThrowsAsync<ArgumentException>(() => GameServer.StartAsync(settings with { IsDevelopment = true }));

    private static Uri AddressOf(GameServer server) => new($"wss://127.0.0.1:{server.Address.Port}");

    /// <summary>
    /// The key is what follows the first '#' of the line for friends, so "a#b" gives "b".
    /// </summary>
    private static string KeyOf(GameServer server) => server.FriendsLine!.Split('#')[1];

    /// <summary>Whoever asks the proxy comes to this port, whatever he asked for.</summary>
    private static async Task LeadAllAsync(TcpListener proxy, int port)
    {
        while (true)
            _ = LeadAsync(await proxy.AcceptTcpClientAsync(), port);
    }

    private static async Task LeadAsync(TcpClient guest, int port)
    {
        using var server = new TcpClient();
        await server.ConnectAsync(IPAddress.Loopback, port);
        await using var near = guest.GetStream();
        await using var far = server.GetStream();
        using var request = new StreamReader(near, leaveOpen: true);
        // Skips the head of the request up to its empty line. The client sends nothing more before
        // the 200, so the reader's buffer swallows nothing that belongs to the tunnel.
        while (await request.ReadLineAsync() is { Length: > 0 })
            continue;
        await near.WriteAsync("HTTP/1.1 200 OK\r\n\r\n"u8.ToArray());
        // When either direction ends, the method returns and closes both streams.
        await Task.WhenAny(near.CopyToAsync(far), far.CopyToAsync(near));
    }
}
