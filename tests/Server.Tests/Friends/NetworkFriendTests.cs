/*
 * Signs players in as members of a social network and checks what they see and hear of each other
 * there. Each sign-in needs a claim: ClaimAsync posts to the server's login path for a member and
 * pairs his id with the token in the answer, and EnterAsync enters a player with it. The first
 * test follows status updates and lobby chat, the second the picture a member may wear.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Friends;

/// <summary>Members of a social network play as who they are there.</summary>
public class NetworkFriendTests
{
    private const string Ada = "1001", Bruno = "1002", Dario = "1004"; // Ada and Bruno are friends, and neither is Dario's

    [Fact]
    public async Task FriendsOfANetworkSeeAndHearEachOtherAndStrangersThereDoNot()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ada = await EnterAsync(server, Ada);
        using var dario = await EnterAsync(server, Dario);
        using var bruno = await EnterAsync(server, Bruno);
        // Dario is in before Bruno comes, so news of Dario would be the earlier update, and its
        // list would have no entry for Bruno.
        Assert.Equal("1:0:0", (await ada.ExpectAsync<StatusUpdateMessage>()).Payload!.list![Bruno]);
        await ada.TellAsync(StatusPayloadURI.StatusGet, new StatusGetMessage { Payload = new() }, RouterHeader.Status);
        // The whole list is compared, so Dario in it would fail the test. The refresh flag tells
        // this answer from the updates about a single friend.
        Assert.Equal([(Bruno, "1:0:0")], (await ada.ExpectAsync<StatusUpdateMessage>(static status => status.Payload!.refresh)).Payload!.list!.Select(static friend => (friend.Key, friend.Value)));

        // The stranger writes first, so the line Bruno hears would be Dario's if it had been let
        // through.
        await dario.WriteAsync(bruno, "from a stranger");
        await ada.WriteAsync(bruno, "from a friend");
        var line = (await bruno.ExpectAsync<LobbyChatReceived>()).Payload!;
        Assert.Equal((Ada, "from a friend"), (line.fbID, line.message)); // his client knows her by her id there

        bruno.Dispose();
        Assert.Equal("0:0:0", (await ada.ExpectAsync<StatusUpdateMessage>()).Payload!.list![Bruno]);
    }

    [Fact]
    public async Task AMemberCanGoBackToHisPictureInTheNetworkAndTakeNobodyElses()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ada = await EnterAsync(server, Ada);
        // TellAsync brings back no answer, so the sign-in after it shows which picture was kept.
        await Wear(Bruno);
        Assert.StartsWith("faces/", (await ada.SignInAsync(await ClaimAsync(server, Ada))).avatarId);
        await Wear(Ada);
        Assert.Equal(Ada, (await ada.SignInAsync(await ClaimAsync(server, Ada))).avatarId);

        Task Wear(string picture) => ada.TellAsync(UserPayloadURI.AvatarChange, new AvatarChangeMessage { Payload = new() { avatarID = picture } });
    }

    private static async Task<Player> EnterAsync(GameServer server, string member) => await Player.EnterAsync(server, member, await ClaimAsync(server, member));

    private static async Task<UserGet> ClaimAsync(GameServer server, string member)
    {
        using var web = new HttpClient(World.Of(server).MakeWeb());
        var answer = await web.PostAsync(new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = $"/network/login/{member}" }.Uri, null);
        return new() { fbid = member, fbToken = await answer.Content.ReadAsStringAsync() };
    }
}
