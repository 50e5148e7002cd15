using System.Net;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>A server that lets others in, as friends meet it on their own computers.</summary>
public class OpenServerTests
{
    private static readonly ServerSettings settings = PatientClock.For(new() { Address = IPAddress.Any, Haste = 1000, HasBots = false, Seed = 3 });

    [Fact]
    public async Task TwoFriendsPlayThroughTheLineThatTheServerPrints()
    {
        await using var server = await GameServer.StartAsync(settings);
        await Task.WhenAll(Play(1), Play(2));

        Task Play(int seed) => Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(AddressOf(server), seed, serverKey: server.FriendsLine!.Split('#')[1]);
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
        player.LiveUntil(() => ServerTrust.Current.Doubt == doubt);
        Assert.False(Network.IsConnected);
    }

    [Fact]
    public Task ADevelopmentServerIsForThisMachineOnly() =>
        Assert.ThrowsAsync<ArgumentException>(() => GameServer.StartAsync(settings with { IsDevelopment = true }));

    private static Uri AddressOf(GameServer server) => new($"wss://127.0.0.1:{server.Address.Port}");
}
