using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Friends;

/// <summary>What reaches a player whose window is away.</summary>
public class PushTests
{
    private static readonly string token = new('a', 32);
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    [Fact]
    public async Task OnlyWhoHasThePlayersSecretHearsWhatIsForHim()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben", new() { pnToken = token });
        await ann.BefriendAsync(ben);
        using var web = new HttpClient();
        foreach (var (player, secret) in new[] { (ben, new string('b', 32)), (ben, ""), (ann, token), (ann, "") })
            Assert.Equal(HttpStatusCode.Unauthorized, (await CallAsync(player, secret)).StatusCode);

        using var line = new StreamReader(await (await CallAsync(ben, token)).Content.ReadAsStreamAsync());
        await ann.WriteAsync(ben, "Tea?");
        var news = await HearAsync(PushType.LobbyChat);
        Assert.Equal((PushType.LobbyChat, ann.User.name, ann.User.gameCode), (news.type, news.name, news.gameCode));

        var room = (await ann.JoinAsync(Quick.PrivateGame())).roomId;
        await ann.SendAsync(new GameInviteMessage { PayloadURI = GamePayloadURI.GameInvite, Payload = new GameInvite { gameCode = ben.User.gameCode } });
        var invite = await HearAsync(PushType.GameInvite);
        Assert.Equal((PushType.GameInvite, room, "3", ann.User.name), (invite.type, invite.roomId, invite.gameMode, invite.name));
        // The client knows by the number that both are one.
        Assert.Equal(invite.id, $"{(await ben.ExpectAsync<InviteMessage>()).Payload!.id}");

        async Task<HttpResponseMessage> CallAsync(Player player, string secret)
        {
            var call = new HttpRequestMessage(HttpMethod.Get, new UriBuilder(server.Address) { Scheme = "http", Path = "/push" }.Uri);
            call.Headers.Authorization = new AuthenticationHeaderValue("Player", $"{player.User.gameCode}:{secret}");
            return await web.SendAsync(call, HttpCompletionOption.ResponseHeadersRead);
        }

        // That the other one has just come may be told first.
        async Task<PayloadObject> HearAsync(string type)
        {
            using var limit = new CancellationTokenSource(patience);
            while (true)
            {
                var text = await line.ReadLineAsync(limit.Token);
                Assert.NotNull(text);
                if (text != "" && WireCodec.Read<PayloadObject>(Encoding.UTF8.GetBytes(text)) is var news && news.type == type)
                    return news;
            }
        }
    }
}
