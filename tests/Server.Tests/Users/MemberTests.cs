using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Users;

/// <summary>Players who sign in with the account of a social network.</summary>
public class MemberTests
{
    private const string Ada = "1001", Bruno = "1002", Dario = "1004";

    [Fact]
    public async Task AMemberBringsHisGuestAlongAndIsHimselfEverywhereWhileTheDeviceStartsAfresh()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var phone = await Player.EnterAsync(server, "phone");
        var guest = phone.User;
        var ada = new UserGet { name = "Ada", fbid = Ada, fbToken = await LogInAsync(server, Ada) };
        var member = await phone.SignInAsync(ada);
        Assert.Equal("Ada", member.name);
        Assert.Equal((guest.gameCode, Ada, false, true, guest.coins + member.fbLoginCoins), (member.gameCode, member.fbid, member.newlyCreated, member.fbReward, member.coins));

        using var desk = await Player.EnterAsync(server, "desk");
        var other = desk.User.gameCode;
        member = await desk.SignInAsync(ada);
        Assert.Equal((guest.gameCode, false), (member.gameCode, member.fbReward));

        // His line breaks, and he goes on as himself.
        await desk.ConnectAsync();
        await desk.TellAsync(UserPayloadURI.NameChange, new NameChangeMessage { Payload = new() { name = "Adele" } });
        Assert.Equal("Adele", (await desk.SignInAsync(ada)).name);
        Assert.Equal("Adele", (await phone.SignInAsync(ada)).name);

        Assert.Equal((other, ""), ((await desk.SignInAsync()).gameCode, desk.User.fbid));
        Assert.True((await phone.SignInAsync()).newlyCreated);
        Assert.NotEqual(guest.gameCode, phone.User.gameCode);
    }

    [Fact]
    public async Task WithoutTheNetworksWordNobodyIsAMember()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var token = await LogInAsync(server, Bruno);
        foreach (var (id, proof) in new[] { (Ada, token), (Bruno, token[..^1]), (Bruno, "1002.99999999999."), (Ada, "x") })
        {
            using var thief = await Player.EnterAsync(server, "thief");
            await thief.TellAsync(UserPayloadURI.UserGet, new UserGetMessage { Payload = new() { fbid = id, fbToken = proof } });
            Assert.Equal(SignInError.IdentityRefused, (await thief.ExpectAsync<UserGetError>()).Payload!.errorCode);
            Assert.Null(await thief.ReadAsync());
        }
        await using var open = await World.StartAsync(Quick.Settings with { IsDevelopment = false });
        using var http = new HttpClient(World.Of(open).MakeWeb());
        Assert.False((await http.PostAsync(PageOf(open, $"login/{Ada}"), null)).IsSuccessStatusCode);
    }

    [Fact]
    public async Task OnlyFriendsInTheNetworkAreFriendsHere()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var bruno = await EnterAsync(Bruno);
        using var dario = await EnterAsync(Dario);
        using var ada = await EnterAsync(Ada);
        await ada.TellAsync(UserPayloadURI.FriendsAndBuddiesGet, new FriendsAndBuddiesGetMessage { Payload = new() { getFBFriends = true, fbids = [Bruno, Dario] } });
        Assert.Equal(bruno.User.gameCode, Assert.Single((await ada.ExpectAsync<FriendsAndBuddiesGetMessage>()).Payload!.fbFriendsInfo!).gameCode);

        async Task<Player> EnterAsync(string id) => await Player.EnterAsync(server, id, new UserGet { fbid = id, fbToken = await LogInAsync(server, id) });
    }

    private static Uri PageOf(GameServer server, string page) => new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = $"/network/{page}" }.Uri;

    private static async Task<string> LogInAsync(GameServer server, string id)
    {
        using var http = new HttpClient(World.Of(server).MakeWeb());
        var token = await (await http.PostAsync(PageOf(server, $"login/{id}"), null)).Content.ReadAsStringAsync();
        var profile = await http.GetFromJsonAsync<JsonObject>($"{PageOf(server, "me")}?fields=first_name,email&access_token={token}");
        Assert.Equal(id, (string?)profile!["id"]);
        return token;
    }
}
