/*
 * Checks the push messages for a player, which travel apart from his game connection and are
 * opened with his game code and a secret. The secret is the pnToken he gave when he entered.
 * ListenAsync adds what arrives to one list, and Hear waits until a message of the wanted type is
 * in it.
 */
using System.Net;
using System.Net.Http.Headers;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Friends;

/// <summary>What reaches a player whose window is away.</summary>
public class PushTests
{
    private static readonly string token = new('a', 32);

    [Fact]
    public async Task OnlyWhoHasThePlayersSecretHearsWhatIsForHim()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var world = World.Of(server);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben", new() { pnToken = token });
        await ann.BefriendAsync(ben);
        var heard = new List<PayloadObject>();
        // Ben's secret is wrong, though of the right length, or missing. Ann entered without a
        // pnToken, so no secret opens hers, not even Ben's valid one.
        foreach (var (player, secret) in new[] { (ben, new string('b', 32)), (ben, ""), (ann, token), (ann, "") })
            Assert.Equal(HttpStatusCode.Unauthorized, world.Await(() => ListenAsync(player, secret)));

        // The task is not awaited, because listening goes on beside the test. Settle lets it begin
        // before Ann writes.
        _ = ListenAsync(ben, token);
        world.Settle();
        await ann.WriteAsync(ben, "Tea?");
        var news = Hear(PushType.LobbyChat);
        Assert.Equal((ann.User.name, ann.User.gameCode), (news.name, news.gameCode));

        var room = (await ann.JoinAsync(Quick.PrivateGame())).roomId;
        await ann.SendAsync(new GameInviteMessage { PayloadURI = GamePayloadURI.GameInvite, Payload = new GameInvite { gameCode = ben.User.gameCode } });
        var invite = Hear(PushType.GameInvite);
        Assert.Equal((room, "3", ann.User.name), (invite.roomId, invite.gameMode, invite.name));
        // The client knows by the number that both are one.
        Assert.Equal(invite.id, $"{(await ben.ExpectAsync<InviteMessage>()).Payload!.id}");

        Task<HttpStatusCode> ListenAsync(Player player, string secret) =>
            world.ListenAsync(new AuthenticationHeaderValue("Player", $"{player.User.gameCode}:{secret}"), heard.Add);

        // That the other one has just come may be told first.
        PayloadObject Hear(string type)
        {
            // Finds the first message of a type, so a test that expects two of one type would get
            // the earlier one twice.
            world.Until(() => heard.Exists(message => message.type == type), type);
            return heard.Find(message => message.type == type)!;
        }
    }
}
