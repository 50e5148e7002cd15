/*
 * Checks over the wire when a claimed account, an fbid with its fbToken or an apid with its
 * apToken, leads a device to a player. LogInAsync and ShowAppleAccountAsync fetch these proofs by
 * HTTP from pages of the running server, so a test has to start its server before it can build a
 * claim. Player.EnterAsync or SignInAsync then sends the claim, and ExpectRefusalAsync handles the
 * claims that must be turned down. Who speaks on a device is mostly judged by gameCode, which
 * stays with a player whatever device he uses.
 */
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Users;

/// <summary>Players who sign in with an account that they have elsewhere.</summary>
public class MemberTests
{
    /// <summary>
    /// The first three serve as fbid and Elif as apid. Ada and Bruno are friends in the network
    /// behind the login pages, Ada and Dario are not; the last test but for the helpers depends on
    /// that.
    /// </summary>
    private const string Ada = "1001", Bruno = "1002", Dario = "1004", Elif = "2001";

    [Fact]
    public async Task AMemberBringsHisGuestAlongAndIsHimselfEverywhereWhileTheDeviceStartsAfresh()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var phone = await Player.EnterAsync(server, "phone");
        var guest = phone.User;
        var ada = new UserGet { name = "Ada", fbid = Ada, fbToken = await LogInAsync(server, Ada) };
        // The guest's own account takes on the claim: the gameCode stays and newlyCreated is
        // false. The coins grow by fbLoginCoins, which fbReward reports.
        var member = await phone.SignInAsync(ada);
        Assert.Equal("Ada", member.name);
        Assert.Equal((guest.gameCode, Ada, false, true, guest.coins + member.fbLoginCoins), (member.gameCode, member.fbid, member.newlyCreated, member.fbReward, member.coins));

        using var desk = await Player.EnterAsync(server, "desk");
        var other = desk.User.gameCode;
        // The desk has had a guest of its own since it entered. The claim leads it to Ada's player
        // instead, and the reward is not paid a second time.
        member = await desk.SignInAsync(ada);
        Assert.Equal((guest.gameCode, false), (member.gameCode, member.fbReward));

        // His line breaks, and he goes on as himself.
        await desk.ConnectAsync();
        // No claim is given with the new connection, so the new name reaches Ada's player only if
        // the server still knows whom the desk spoke for. Both sign-ins below must then answer
        // "Adele", although their claim still says "Ada": the name in a claim does not replace one
        // that the player has chosen.
        await desk.TellAsync(UserPayloadURI.NameChange, new NameChangeMessage { Payload = new() { name = "Adele" } });
        Assert.Equal("Adele", (await desk.SignInAsync(ada)).name);
        Assert.Equal("Adele", (await phone.SignInAsync(ada)).name);

        // Without a claim the desk goes back to the guest that it had before. The tuple is
        // evaluated from left to right, so desk.User is read after the sign-in has renewed it.
        Assert.Equal((other, ""), ((await desk.SignInAsync()).gameCode, desk.User.fbid));
        // The phone's guest has become Ada's player, so there is nobody left to go back to, and a
        // new player is created.
        Assert.True((await phone.SignInAsync()).newlyCreated);
        Assert.NotEqual(guest.gameCode, phone.User.gameCode);
    }

    /// <summary>As long as he is there on one of them, his friends see him, and what they tell him arrives.</summary>
    [Fact]
    public async Task AMemberIsFoundOnAnyOfHisDevices()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var (clients, world) = (server.Get<Clients>(), World.Of(server));
        var ada = new UserGet { fbid = Ada, fbToken = await LogInAsync(server, Ada) };
        using var phone = await Player.EnterAsync(server, "phone", ada);
        using var desk = await Player.EnterAsync(server, "desk", ada);
        var member = server.Accounts.Change(books => books.FindByGameCode(phone.User.gameCode!)!.Id);
        // Both devices are connected for the same member, and Find gives the one that came last.
        Assert.Equal("desk", clients.Find(member)?.Device);
        desk.Dispose();
        // The server need not have noticed the closed line yet when Dispose returns, hence the
        // waiting. The member must then be found on the phone, which has been connected all the
        // while.
        world.Until(() => clients.Find(member)?.Device == "phone");

        // From now on another one plays there.
        await phone.SignInAsync();
        // The phone is still connected but speaks for a guest now, so the member is on no device
        // at all.
        Assert.Null(clients.Find(member));
        var guest = server.Accounts.Change(books => books.FindByGameCode(phone.User.gameCode!)!.Id);
        await phone.ConnectAsync();
        Assert.Equal("phone", clients.Find(guest)?.Device);
        phone.Dispose();
        world.Until(() => clients.Find(guest) is null);
    }

    [Fact]
    public async Task WithoutTheNetworksWordNobodyIsAMember()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var token = await LogInAsync(server, Bruno);
        // Four ways to be wrong: a genuine token that belongs to another id, a token short of its
        // last character, one that is merely put together from an id and a number, and plain
        // rubbish. Each gets a new connection, since a refusal ends the one before.
        foreach (var (id, proof) in new[] { (Ada, token), (Bruno, token[..^1]), (Bruno, "1002.99999999999."), (Ada, "x") })
        {
            using var thief = await Player.EnterAsync(server, "thief");
            await ExpectRefusalAsync(thief, new() { fbid = id, fbToken = proof });
        }
        await using var open = await World.StartAsync(Quick.Settings with { IsDevelopment = false });
        using var http = new HttpClient(World.Of(open).MakeWeb());
        // This is the same request with which LogInAsync gets its token. With IsDevelopment off it
        // must fail, so that the page hands out no proofs there.
        Assert.False((await http.PostAsync(PageOf(open, $"login/{Ada}"), null)).IsSuccessStatusCode);
    }

    /// <summary>His proof is worth nothing after some minutes, so the device that has shown it is enough.</summary>
    [Fact]
    public async Task WhoeverHasShownHisAppleAccountOnADeviceIsHimselfThereUntilAnotherPlayerComes()
    {
        // The server takes its time from this calendar, so a hundred days pass below by adding to
        // Days.
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        var elif = new UserGet { name = "Elif", apid = Elif, apToken = await ShowAppleAccountAsync(server) };
        using var phone = await Player.EnterAsync(server, "phone");
        var guest = phone.User;
        var member = await phone.SignInAsync(elif);
        // The guest keeps his gameCode here too, but his coins stay as they were: unlike an fbid,
        // an apid brings no reward.
        Assert.Equal((guest.gameCode, "Elif", Elif, guest.coins), (member.gameCode, member.name, member.apid, member.coins));
        using var desk = await Player.EnterAsync(server, "desk", elif);
        Assert.Equal(guest.gameCode, desk.User.gameCode);

        clock.Days += 100;
        await desk.ConnectAsync();
        await desk.TellAsync(UserPayloadURI.NameChange, new NameChangeMessage { Payload = new() { name = "Elifa" } });
        // The claim still carries the token from a hundred days ago. It is accepted here because
        // the desk belongs to Elif's player. The sign-in without a claim then brings another
        // player to the desk, and after that the very same claim is refused.
        Assert.Equal((guest.gameCode, "Elifa"), ((await desk.SignInAsync(elif)).gameCode, desk.User.name));
        Assert.NotEqual(guest.gameCode, (await desk.SignInAsync()).gameCode);
        await ExpectRefusalAsync(desk, elif);
    }

    [Fact]
    public async Task NobodyHasAnAppleAccountWithoutItsProof()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var token = await ShowAppleAccountAsync(server);
        using var owner = await Player.EnterAsync(server, "owner", new UserGet { apid = Elif, apToken = token });
        // The third pair is a genuine token with an id that it was not made for, and the fourth is
        // a token of the other service with the id that it names there. Neither may open an Apple
        // account.
        foreach (var (id, proof) in new[] { (Elif, "x"), (Elif, token[..^1]), ("2002", token), (Ada, await LogInAsync(server, Ada)) })
        {
            using var thief = await Player.EnterAsync(server, "thief");
            await ExpectRefusalAsync(thief, new() { apid = id, apToken = proof });
        }
        // An apid without any token is not refused but passed over: the device enters as a player
        // of its own.
        using var other = await Player.EnterAsync(server, "other", new UserGet { apid = Elif });
        Assert.NotEqual(owner.User.gameCode, other.User.gameCode);
    }

    /// <summary>Two accounts may lead to one player. Where they lead to two, the account counts that the player has just chosen.</summary>
    [Fact]
    public async Task APlayerWithBothAccountsIsFoundByEither()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var (apple, network) = (await ShowAppleAccountAsync(server), await LogInAsync(server, Ada));
        using var ada = await Player.EnterAsync(server, "ada", new UserGet { fbid = Ada, fbToken = network });
        // The player is already known by his fbid, and no other player has the apid yet, so it is
        // added to him.
        var both = await ada.SignInAsync(new UserGet { fbid = Ada, fbToken = network, apid = Elif, apToken = apple, settingsLoginType = (int)LoginType.Apple });
        Assert.Equal((ada.User.gameCode, Ada, Elif), (both.gameCode, both.fbid, both.apid));
        using var desk = await Player.EnterAsync(server, "desk", new UserGet { apid = Elif, apToken = apple });
        Assert.Equal(both.gameCode, desk.User.gameCode);

        using var bruno = await Player.EnterAsync(server, "bruno", new UserGet { fbid = Bruno, fbToken = await LogInAsync(server, Bruno) });
        var own = bruno.User.gameCode;
        // These two accounts lead to different players, the fbid to Bruno's and the apid to Ada's.
        // With settingsLoginType left unset Bruno stays himself; with LoginType.Apple the same
        // claim takes him to Ada's player, whose fbid is then in his record.
        var claims = new UserGet { fbid = Bruno, fbToken = await LogInAsync(server, Bruno), apid = Elif, apToken = apple };
        Assert.Equal(own, (await bruno.SignInAsync(claims)).gameCode);
        claims.settingsLoginType = (int)LoginType.Apple;
        Assert.Equal((both.gameCode, Ada), ((await bruno.SignInAsync(claims)).gameCode, bruno.User.fbid));
        // The visit to Ada's player has not moved Bruno's fbid: alone, it still leads to his own
        // player.
        Assert.Equal(own, (await bruno.SignInAsync(new UserGet { fbid = Bruno, fbToken = claims.fbToken })).gameCode);
    }

    [Fact]
    public async Task OnlyFriendsInTheNetworkAreFriendsHere()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var bruno = await EnterAsync(Bruno);
        using var dario = await EnterAsync(Dario);
        using var ada = await EnterAsync(Ada);
        // Ada names two ids, and both players exist on the server. Just Bruno may come back, so
        // the ids in the request are a question and not a proof of friendship.
        await ada.TellAsync(UserPayloadURI.FriendsAndBuddiesGet, new FriendsAndBuddiesGetMessage { Payload = new() { getFBFriends = true, fbids = [Bruno, Dario] } });
        Assert.Equal(bruno.User.gameCode, Assert.Single((await ada.ExpectAsync<FriendsAndBuddiesGetMessage>()).Payload!.fbFriendsInfo!).gameCode);

        async Task<Player> EnterAsync(string id) => await Player.EnterAsync(server, id, new UserGet { fbid = id, fbToken = await LogInAsync(server, id) });
    }

    /// <summary>
    /// Sends the claim and waits for the error in place of a user record. ReadAsync must then give
    /// null, so the refusal is the last thing that the player hears on this connection.
    /// </summary>
    private static async Task ExpectRefusalAsync(Player player, UserGet claim)
    {
        await player.TellAsync(UserPayloadURI.UserGet, new UserGetMessage { Payload = claim });
        Assert.Equal(SignInError.IdentityRefused, (await player.ExpectAsync<UserGetError>()).Payload!.errorCode);
        Assert.Null(await player.ReadAsync());
    }

    /// <summary>
    /// Keeps the host of server.Address but replaces scheme and path: "me" becomes /network/me, and
    /// "login/2001" with the service "apple" becomes /apple/login/2001.
    /// </summary>
    private static Uri PageOf(GameServer server, string page, string service = "network") => new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = $"/{service}/{page}" }.Uri;

    private static async Task<string> ShowAppleAccountAsync(GameServer server)
    {
        using var http = new HttpClient(World.Of(server).MakeWeb());
        using var answer = await http.PostAsync(PageOf(server, $"login/{Elif}", "apple"), null);
        return (string)(await answer.Content.ReadFromJsonAsync<JsonObject>())!["token"]!;
    }

    /// <summary>
    /// The login page answers with the bare token, where the Apple page answers with JSON. The
    /// token is used at once to ask for the profile, so a token that does not work or belongs to
    /// another id fails here and not later in some sign-in.
    /// </summary>
    private static async Task<string> LogInAsync(GameServer server, string id)
    {
        using var http = new HttpClient(World.Of(server).MakeWeb());
        var token = await (await http.PostAsync(PageOf(server, $"login/{id}"), null)).Content.ReadAsStringAsync();
        var profile = await http.GetFromJsonAsync<JsonObject>($"{PageOf(server, "me")}?fields=first_name,email&access_token={token}");
        Assert.Equal(id, (string?)profile!["id"]);
        return token;
    }
}
