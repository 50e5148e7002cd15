/*
 * Plays as a lone guest, ann, against a running server and watches how companions and bots behave
 * towards her: whether they answer, challenge, ask for friendship, come and go. A test starts its
 * own server, lets ann enter, and then takes turns between sending a message and expecting the one
 * that must follow. Companions are told from other opponents by the accounts that hold a
 * CompanionRecord, which GetPeople reads from the server's books. MeetAsync, LeaveAsync,
 * ChallengeAsync and BefriendAsync are the shared steps; they leave her at a table or free, and
 * the next step relies on that.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Friends;

public class CompanionTests
{
    /// <summary>
    /// Shared by the tests below, which vary it with further with-expressions, such as one without
    /// companions or one with a data folder. The shared record itself does not change.
    /// </summary>
    private static readonly ServerSettings settings = Quick.Settings with { HasBots = true, HasCompanions = true, Haste = 60 };

    [Fact]
    public async Task WhoeverIsAloneFindsFriendsWhoAnswerPlayAndChallenge()
    {
        await using var server = await World.StartAsync(settings);
        using var ann = await Player.EnterAsync(server, "ann");
        var people = GetPeople(server);
        // The number may vary from 6 to 8, so the rest of the test goes by the array and not by a
        // fixed count.
        Assert.InRange(people.Length, 6, 8);
        await ann.AskAsync(people);
        // One answer is awaited for each person asked, and the order is left open. Who has
        // answered is not looked at here; the sorted lists compared afterwards show that nobody is
        // missing.
        foreach (var _ in people)
            Assert.True((await ann.ExpectAsync<BuddyResponseMessage>()).Payload!.buddyAcceptedAck);
        Assert.Equal(people.Order(), (await ann.GetBuddiesAsync()).Order());

        // One of them starts by himself.
        var invite = (await ann.ExpectAsync<InviteMessage>()).Payload!;
        // The invitation names its sender in gameCode and the table in roomId. It comes without
        // any step of hers, so only one of her new friends can have sent it.
        Assert.Contains(invite.gameCode, people);
        await ann.JoinAsync(Quick.PrivateGame(invite.roomId));
        await ann.ExpectAsync<GameStartMessage>();
        // She must be out of this room before she opens another for the challenge, so the server's
        // answer to her leaving is awaited too.
        await ann.SendAsync(GamePayloadURI.QuitGame, new GameQuitMessage { Payload = new() });
        await ann.ExpectAsync<GameQuitMessage>();

        // He is free again, and accepts when he is challenged himself.
        var friend = invite.gameCode;
        await ann.TellAsync(ChatPayloadURI.SendLobbyChat, new SendLobbyChatMessage { Payload = new() { recipientGameCode = friend, message = "Again?" } }, Protocol.Wire.RouterHeader.Chat);
        await ann.ExpectAsync<LobbyChatReceived>(line => line.Payload!.gameCode == friend);
        // A challenge may be declined, so she tries again with a new room until he arrives. Only
        // his arrival ends the loop.
        while (true)
        {
            var challenge = Quick.PrivateGame();
            challenge.challengedGameCode = friend;
            await ann.JoinAsync(challenge);
            await ann.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = friend } });
            // Either message can be the answer: PlayerInfoMessage when he sits down,
            // GameQuitMessage when the challenge fails. Waiting for the first alone would miss a
            // refusal.
            var answer = await ann.ExpectAsync<Protocol.Wire.WireMessage>(static message => message is PlayerInfoMessage or GameQuitMessage);
            if (answer is not PlayerInfoMessage arrived)
                continue; // he was at another table
            Assert.Equal(friend, arrived.Payload!.gameCode);
            break;
        }
        await ann.ExpectAsync<GameStartMessage>();
        // Both parts of the balance must still be zero after games and friendships with players
        // whom the server moves itself.
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
    }

    /// <summary>
    /// The opponent comes from the public tables and has no CompanionRecord when she meets him. He
    /// must still look like anybody else afterwards: listed among her recent games, with a profile,
    /// and able to answer a request.
    /// </summary>
    [Fact]
    public async Task ABotFromTheTablesCanBecomeAFriendToo()
    {
        await using var server = await World.StartAsync(settings);
        using var ann = await Player.EnterAsync(server, "ann");
        var known = GetPeople(server);
        var bot = await MeetAsync(ann, known);
        await LeaveAsync(ann);
        // Signing in again renews ann.User, from which the recent games are read below.
        await ann.SignInAsync();
        Assert.Equal(bot, ann.User.recentGames![^1].gameCode);
        // The newest game stands last. She left it after it had begun, so it counts as lost, with
        // an amount between 100 and 300.
        Assert.InRange(ann.User.recentGames[^1].amtWonOrLost, -300, -100);
        await ann.TellAsync(Protocol.User.UserPayloadURI.GetProfile, new GetProfileMessage { Payload = new() { friendGameCode = bot } });
        var profile = (await ann.ExpectAsync<GetProfileAckMessage>()).Payload!;
        Assert.Equal((ProfileError.None, bot), (profile.errorCode, profile.profile!.gameCode));
        await ann.AskAsync(bot);
        Assert.Equal(bot, (await ann.ExpectAsync<BuddyResponseMessage>()).Payload!.gameCode);
    }

    /// <summary>
    /// Here the request goes out while she still sits with him, whereas the test above asks after
    /// leaving. The second half does the same for a challenge, which must succeed at the first
    /// attempt.
    /// </summary>
    [Fact]
    public async Task WhoeverIsMetAtATableCanBeAskedAndChallengedWithoutDelay()
    {
        await using var server = await World.StartAsync(settings);
        using var ann = await Player.EnterAsync(server, "ann");
        var bot = await MeetAsync(ann, GetPeople(server));
        await ann.AskAsync(bot);
        Assert.Equal(bot, (await ann.ExpectAsync<BuddyResponseMessage>()).Payload!.gameCode);
        await LeaveAsync(ann);

        // The list is read anew, so whoever has received a CompanionRecord in the meantime counts
        // as known and is not taken for somebody new.
        var other = await MeetAsync(ann, GetPeople(server));
        await LeaveAsync(ann);
        await ChallengeAsync(ann, other);
        Assert.Equal(other, (await ann.ExpectAsync<PlayerInfoMessage>()).Payload!.gameCode);
    }

    /// <summary>
    /// With companions switched off there is nobody to act for a bot away from the tables. A
    /// challenge must then be answered with a refusal and not left open, and blocking has to work
    /// as it does for a person.
    /// </summary>
    [Fact]
    public async Task WhereNobodyMovesThemTheyRefuseAndCanBeBlocked()
    {
        await using var server = await World.StartAsync(settings with { HasCompanions = false });
        using var ann = await Player.EnterAsync(server, "ann");
        // With nobody known, the first opponent will do.
        var bot = await MeetAsync(ann, []);
        await ann.TellAsync(Protocol.User.UserPayloadURI.BlockUser, new BlockUserReqMessage { Payload = new() { gameCode = bot } });
        Assert.True((await ann.ExpectAsync<BlockUserAckMessage>()).Payload!.isUserBlocked);
        await LeaveAsync(ann);
        // The block was made at the table and must still be listed at the next sign-in, after she
        // has left.
        Assert.Equal([bot], (await ann.SignInAsync()).blockedUsers!);

        await ChallengeAsync(ann, bot);
        Assert.True((await ann.ExpectAsync<GameQuitMessage>()).Payload!.challengeRejected);
    }

    /// <summary>They become friends over several games, and never all at once.</summary>
    [Fact]
    public async Task ABeginnerIsNotAskedForFriendshipAfterEachGame()
    {
        await using var server = await World.StartAsync(settings);
        using var ann = await Player.EnterAsync(server, "ann");
        // Each round signs in first, because pendingBuddies is only as new as the last sign-in.
        // The loop ends with the first request, and the range check below ends it with a failure
        // if none comes within 100 games.
        for (var games = 0; (await ann.SignInAsync()).pendingBuddies!.Count == 0; games++)
        {
            Assert.InRange(games, 0, 100);
            await PlayAsync();
        }
        var asker = ann.User.pendingBuddies![0].gameCode;
        // Whoever asks must have played with her several times before: 3 to 20 of her recent games
        // are with him.
        Assert.InRange(ann.User.recentGames!.Count(game => game.gameCode == asker), 3, 20);
        for (var games = 0; games < 15; games++)
            await PlayAsync();
        // Fifteen more games bring no second request while the first is unanswered.
        Assert.Single((await ann.SignInAsync()).pendingBuddies!);
        // It is more fun to meet another one next.
        var met = ann.User.recentGames!.Select(static game => game.gameCode!).ToArray();
        // Zip pairs each opponent with the next: A, B, B gives (A, B) and (B, B). The second pair
        // fails the test only if B is a companion; another bot may come twice in a row.
        Assert.DoesNotContain(met.Zip(met.Skip(1)), pair => pair.First == pair.Second && GetPeople(server).Contains(pair.First));

        async Task PlayAsync()
        {
            // Waiting for the start makes this a game that has begun, and not merely a visit to a
            // table.
            await ann.JoinAsync(Quick.PublicGame());
            await ann.ExpectAsync<GameStartMessage>();
            await LeaveAsync(ann);
            ann.Wait(TimeSpan.FromSeconds(1));
        }
    }

    /// <summary>He would accept, and hear nothing of it.</summary>
    [Fact]
    public async Task NobodyIsAskedByACompanionWhoMayHaveNoMoreFriends()
    {
        await using var server = await World.StartAsync(settings);
        // The companions' lists are filled before ann enters, so none of them has room for her
        // from her first game on.
        server.Accounts.Change(static books =>
        {
            // ToArray matters here: the query creates accounts as it runs, and without it every
            // companion would go through it again and get a new set of friends.
            var friends = Enumerable.Range(0, BuddyLimits.Usual).Select(number => books.Create($"friend {number}").Id).ToArray();
            foreach (var companion in books.FindAll<CompanionRecord>())
                foreach (var friend in friends)
                    books.ChangeBoth(companion, friend, static (relations, other) => relations.Buddies.Add(other));
        });
        using var ann = await Player.EnterAsync(server, "ann");
        // In the test of the beginner a request comes from somebody met 3 to 20 times. Here 45
        // games in a row must bring none.
        for (var games = 0; games < 45; games++)
        {
            await ann.JoinAsync(Quick.PublicGame());
            await ann.ExpectAsync<GameStartMessage>();
            await LeaveAsync(ann);
            ann.Wait(TimeSpan.FromSeconds(1));
        }
        Assert.Empty((await ann.SignInAsync()).pendingBuddies!);
    }

    /// <summary>After a year there are thousands whom somebody has befriended once.</summary>
    [Fact]
    public async Task WhoeverWasBefriendedLivesOnlyWhileAFriendIsHere()
    {
        await using var server = await World.StartAsync(settings);
        using var ann = await Player.EnterAsync(server, "ann");
        // The friend is known by two keys: messages name him by game code, while Clients finds him
        // by account.
        var (friend, account) = await BefriendAsync(ann, server);

        ann.Dispose();
        var (clients, world) = (server.Get<Clients>(), World.Of(server));
        // He need not leave at the very moment she does. The minute in which he must stay away
        // begins once he is gone.
        world.Until(() => clients.Find(account) is null);
        // The time passes in steps of a second with a look after each, so that a short return in
        // between is noticed. One step of a minute would show only its end.
        for (var seconds = 0; seconds < 60; seconds++)
        {
            world.Pass(TimeSpan.FromSeconds(1));
            Assert.Null(clients.Find(account));
        }

        await ann.ConnectAsync();
        // His answer to this line shows that he lives again, since it can come only from him.
        await ann.TellAsync(ChatPayloadURI.SendLobbyChat, new SendLobbyChatMessage { Payload = new() { recipientGameCode = friend, message = "Still there?" } }, Protocol.Wire.RouterHeader.Chat);
        await ann.ExpectAsync<LobbyChatReceived>(line => line.Payload!.gameCode == friend);
    }

    /// <summary>As if he had come and gone all the time.</summary>
    [Fact]
    public async Task WhoeverComesBackMostlyFindsAFriendWhoHasSlept()
    {
        await using var server = await World.StartAsync(settings);
        using var ann = await Player.EnterAsync(server, "ann");
        var (_, account) = await BefriendAsync(ann, server);
        var (clients, found) = (server.Get<Clients>(), 0);
        // Each visit breaks her connection, lets a minute pass in which he goes, and comes back.
        // He is looked for directly after she connects, with no time allowed for him to arrive, so
        // only a friend who is there at once is counted.
        for (var visits = 0; visits < 20; visits++)
        {
            ann.Dispose();
            ann.Wait(TimeSpan.FromMinutes(1));
            Assert.Null(clients.Find(account));
            await ann.ConnectAsync();
            found += clients.Find(account) is null ? 0 : 1;
        }
        // At least half of the 20 visits must find him, but not all 20, as a friend who is there
        // without fail would not seem alive.
        Assert.InRange(found, 10, 19);
    }

    /// <summary>The player hears of friends who come.</summary>
    [Fact]
    public async Task NoFriendSleepsWhileThePlayersWindowIsOnlyAway()
    {
        await using var server = await World.StartAsync(settings);
        var (clients, world, token) = (server.Get<Clients>(), World.Of(server), new string('a', 32));
        // She enters with the token that the listener below presents together with her game code.
        using var ann = await Player.EnterAsync(server, "ann", new() { pnToken = token });
        var (_, account) = await BefriendAsync(ann, server);
        // The task is deliberately not awaited, since listening has to go on while the rest of the
        // test runs. What arrives is ignored; it matters only that somebody listens.
        _ = world.ListenAsync(new("Player", $"{ann.User.gameCode}:{token}"), static _ => { });
        ann.Dispose();
        // He must be seen to go before he is seen to come. Without this line the next one could be
        // met at once by a friend who had not left yet.
        world.Until(() => clients.Find(account) is null);
        world.Until(() => clients.Find(account) is not null);
    }

    [Fact]
    public async Task AFeatureTeachesThemAHabit()
    {
        // Clumsy throws at whatever he hears, and Proud is expected to speak all the same: one
        // failing habit must not silence another or stop the companion.
        await using var server = await World.StartAsync(settings, typeof(Clumsy), typeof(Proud));
        using var ann = await Player.EnterAsync(server, "ann");
        await ann.AskAsync(GetPeople(server));
        await ann.ExpectAsync<LobbyChatReceived>(static line => line.Payload!.message == Proud.Boast);
    }

    [Fact]
    public async Task TheyAreTheSamePeopleOnTheNextDay()
    {
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        string[] before;
        // The block disposes of the first server before the second one opens the same folder, so
        // the second can know the people only from what was stored there.
        await using (var server = await World.StartAsync(settings with { DataFolder = folder }))
            before = GetPeople(server);
        await using (var next = await World.StartAsync(settings with { DataFolder = folder }))
            Assert.Equal(before, GetPeople(next));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Makes a friend of somebody new from the tables.</summary>
    private static async Task<(string GameCode, long Account)> BefriendAsync(Player player, GameServer server)
    {
        // Whoever already has a CompanionRecord is passed over, so the friend is one who gets into
        // her circle only through this meeting.
        var friend = await MeetAsync(player, GetPeople(server));
        await LeaveAsync(player);
        await player.AskAsync(friend);
        await player.ExpectAsync<BuddyResponseMessage>();
        // The game code serves for messages and the account for Clients, so callers get both.
        return (friend, server.Accounts.Change(books => books.FindByGameCode(friend)!.Id));
    }

    /// <summary>Sits down with somebody new.</summary>
    private static async Task<string> MeetAsync(Player player, string[] known)
    {
        // Opponents who are known are left again and the search goes on. On return the player
        // still sits at the table of the one who was found, and it is for the caller to leave it.
        while (true)
        {
            await player.JoinAsync(Quick.PublicGame());
            var met = (await player.ExpectAsync<PlayerInfoMessage>()).Payload!.gameCode!;
            await player.ExpectAsync<GameStartMessage>();
            if (!known.Contains(met))
                return met;
            await LeaveAsync(player);
        }
    }

    /// <summary>
    /// The wait for the answer keeps the next JoinAsync from overtaking the departure.
    /// </summary>
    private static async Task LeaveAsync(Player player)
    {
        await player.SendAsync(GamePayloadURI.QuitGame, new GameQuitMessage { Payload = new() });
        await player.ExpectAsync<GameQuitMessage>();
    }

    /// <summary>
    /// A challenge takes two messages: the room is opened for the one who is challenged, and then
    /// he is invited into it. The outcome is left to the caller, who expects PlayerInfoMessage for
    /// an arrival or GameQuitMessage for a refusal.
    /// </summary>
    private static async Task ChallengeAsync(Player player, string other)
    {
        var challenge = Quick.PrivateGame();
        challenge.challengedGameCode = other;
        await player.JoinAsync(challenge);
        await player.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = other } });
    }

    /// <summary>
    /// FindAll yields accounts, which are turned into game codes because players are named by these
    /// in messages. ToArray runs the query while Change still has the books in hand.
    /// </summary>
    private static string[] GetPeople(GameServer server) => server.Accounts.Change(static books => books.FindAll<CompanionRecord>().Select(account => books.Find(account)!.GameCode).ToArray());

    /// <summary>
    /// A habit that fails at each message, to show that the others go on.
    /// </summary>
    private sealed class Clumsy : ICompanionHabit
    {
        public void Hear(Companion companion, Protocol.Wire.WireMessage message) => throw new InvalidOperationException();
    }

    /// <summary>
    /// Answers a request for friendship with a boast that no other code here sends, so a test can
    /// recognise it among the usual chat.
    /// </summary>
    private sealed class Proud : ICompanionHabit
    {
        public const string Boast = "I have a habit";

        public void Hear(Companion companion, Protocol.Wire.WireMessage message)
        {
            // Only a request that names its sender counts, as the line needs somebody to go to. It
            // is handed to Later and not spoken while the request is still being heard.
            if (message is AddBuddyRequestMessage { Payload.gameCode: { } asker })
                companion.Later(10, 10, () => companion.Say(Protocol.Wire.RouterHeader.Chat, ChatPayloadURI.SendLobbyChat, new SendLobbyChatMessage { Payload = new() { recipientGameCode = asker, message = Boast } }));
        }
    }
}
