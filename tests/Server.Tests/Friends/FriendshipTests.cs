/*
 * Checks what passes between players who know each other: friend requests, status, looks, chat,
 * blocks, invitations, rewards for bringing friends, and the deletion of accounts. The tests start
 * their own servers and let players enter by name, mostly ann and ben; one side acts and the other
 * side's messages are expected. What a player is told at once comes through ExpectAsync, while
 * what is stored for later is read after SignInAsync, which renews User. Most checks therefore
 * depend on the order of the steps, and on a sign-in before User is read.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Friends;

public class FriendshipTests
{
    [Fact]
    public async Task NobodyIsFloodedByAFriendNorByRequests()
    {
        const int Attempts = 60;
        // Haste is set to 1 here because the test counts how much gets through within a second.
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 1 });
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.BefriendAsync(ben);
        for (var i = 0; i < Attempts; i++)
            await ann.WriteAsync(ben, $"{i}");
        ann.Wait(TimeSpan.FromSeconds(1));
        // Of 60 lines, between 8 and 30 may have come through after a second: a short burst
        // passes, but not the whole flood.
        Assert.InRange(await CountAsync(), 8, Attempts / 2);
        // But none is lost.
        ann.Wait(TimeSpan.FromMinutes(1));
        Assert.Equal(Attempts, await CountAsync());

        // Counts the lines kept for ben. Fetching takes nothing away, so the second count includes
        // the lines of the first and can reach all 60.
        async Task<int> CountAsync()
        {
            await ben.TellAsync(ChatPayloadURI.FetchLobbyChat, new LobbyChatInfoPayload { Payload = new() }, RouterHeader.Chat);
            return (await ben.ExpectAsync<FetchLobbyChatAck>()).Payload!.Count;
        }
    }

    /// <summary>
    /// Follows a friendship from the request to its end, and looks at both sides after each step,
    /// since each player has a list of his own that must agree with the other.
    /// </summary>
    [Fact]
    public async Task BuddiesAreBuddiesOnBothSidesFromTheAnswerUntilOneOfThemLeaves()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");

        await ann.AskAsync(ann.User.gameCode, "NOBODY", ben.User.gameCode, ben.User.gameCode); // himself, nobody and twice: one request
        Assert.Equal(ann.User.gameCode, (await ben.ExpectAsync<AddBuddyRequestMessage>()).Payload!.gameCode);
        // The message has come already; signing in shows that the request is also stored, with him
        // as pending and with her as one she has made.
        await ben.SignInAsync();
        Assert.Equal(ann.User.gameCode, Assert.Single(ben.User.pendingBuddies!).gameCode);
        await ann.SignInAsync();
        Assert.Equal(ben.User.gameCode, Assert.Single(ann.User.buddyRequestIds!));

        // Whom nobody has asked cannot accept.
        Assert.False((await ann.AnswerAsync(ben, accepted: true)).acceptedAck);
        // She asks once more, and he answers only after this request has reached him.
        await ann.AskAsync(ben.User.gameCode);
        await ben.ExpectAsync<AddBuddyRequestMessage>();
        Assert.True((await ben.AnswerAsync(ann, accepted: true)).acceptedAck);
        // The one who asked hears of the answer with the name as well as the code.
        var news = (await ann.ExpectAsync<BuddyResponseMessage>()).Payload!;
        Assert.Equal((true, ben.User.gameCode, ben.User.name), (news.buddyAcceptedAck, news.gameCode, news.name));
        Assert.Equal(ben.User.gameCode, Assert.Single(await ann.GetBuddiesAsync()));
        Assert.Equal(ann.User.gameCode, Assert.Single(await ben.GetBuddiesAsync()));
        await ben.SignInAsync();
        Assert.Empty(ben.User.pendingBuddies!);

        // The same kind of message goes both ways with different fields: the one who leaves fills
        // in buddyGameCode, and the one who is left finds the leaver in gameCode.
        await ben.TellAsync(UserPayloadURI.RemoveBuddy, new RemoveBuddyUserserverMessage { Payload = new() { buddyGameCode = ann.User.gameCode } });
        Assert.Equal(ben.User.gameCode, (await ann.ExpectAsync<RemoveBuddyUserserverMessage>()).Payload!.gameCode);
        Assert.Empty(await ann.GetBuddiesAsync());
        Assert.Empty(await ben.GetBuddiesAsync());

        // Each asks, and neither has anything left to answer.
        await ann.AskAsync(ben.User.gameCode);
        // His request meets hers, which is still open, and so counts as acceptance: they are
        // buddies without an answer, and her request no longer waits.
        await ben.AskAsync(ann.User.gameCode);
        Assert.Equal(ann.User.gameCode, Assert.Single(await ben.GetBuddiesAsync()));
        Assert.Empty((await ben.SignInAsync()).pendingBuddies!);
    }

    /// <summary>
    /// The status strings seen here are "1:0:0" for a player who is there, "1:3:0" for one in a
    /// game, and "0:0:0" for one who is gone or hidden. A friend cannot tell the last two apart.
    /// </summary>
    [Fact]
    public async Task BuddiesSeeEachOtherComePlayAndGoUnlessTheyHide()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.BefriendAsync(ben);
        await ann.TellAsync(StatusPayloadURI.StatusGet, new StatusGetMessage { Payload = new() }, RouterHeader.Status);
        // The refresh flag picks out the full list she has asked for; news of a single friend may
        // come in between.
        var all = (await ann.ExpectAsync<StatusUpdateMessage>(static status => status.Payload!.refresh)).Payload!;
        Assert.Equal("1:0:0", all.buddiesList![ben.User.gameCode!]);
        Assert.NotNull(all.list);

        // He is not playing before his guest has come, and nothing is told till then.
        using var eve = await Player.EnterAsync(server, "eve");
        await Quick.StartAsync(ben, eve, Quick.PrivateGame());
        // This takes the next status that arrives. Had ben been announced while he waited alone,
        // that earlier news would turn up here instead.
        await ExpectAsync("1:3:0");
        await ben.SendAsync(GamePayloadURI.QuitGame, new GameQuitMessage { Payload = new() });
        await ExpectAsync("1:0:0");
        await Hide(true);
        await ExpectAsync("0:0:0");
        await ben.ConnectAsync(); // a hidden player stays hidden when he comes back
        // Had his return been told in spite of hiding, another "1:0:0" would be waiting, and the
        // check for "0:0:0" at the end would meet it first.
        await Hide(false);
        await ExpectAsync("1:0:0");
        ben.Dispose();
        await ExpectAsync("0:0:0");

        // The field works the other way round from its name: true hides the player and false shows
        // him.
        Task Hide(bool hides) => ben.TellAsync(StatusPayloadURI.StatusSet, new StatusSetMessage { Payload = new() { status = hides } }, RouterHeader.Status);

        // Each call uses up one update, so the calls above also prove the order of the news and
        // that nothing superfluous comes between.
        async Task ExpectAsync(string status) => Assert.Equal(status, (await ann.ExpectAsync<StatusUpdateMessage>()).Payload!.buddiesList![ben.User.gameCode!]);
    }

    /// <summary>
    /// A changed name or picture must reach a friend without either of them signing in again. The
    /// checks wait for an update that shows the new look, and pass over those that do not.
    /// </summary>
    [Fact]
    public async Task BuddiesSeeAtOnceWhenAPlayerLooksDifferent()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.BefriendAsync(ben);
        await RenameAsync("Benno");
        await ExpectAsync(static look => look.name == "Benno");
        await ben.TellAsync(UserPayloadURI.AvatarChange, new AvatarChangeMessage { Payload = new() { avatarID = "faces/otto" } });
        await ExpectAsync(static look => look.avatarID == "faces/otto");
        // A frame comes and goes with other things, and is noticed when he next goes somewhere.
        server.Accounts.Change(static books => Quick.MakeMember("ben", books));
        // Changing the books alone sends nothing. Going to a table is a step at which he is shown
        // again, and then the frame is noticed.
        await ben.JoinAsync(Quick.PrivateGame());
        await ExpectAsync(static look => look is { name: "Benno", frameID: not null });

        // She learns with all the rest what has changed while she was away, and the way back is news again.
        ann.Dispose();
        // She is away and gets no message of this change.
        await RenameAsync("Ben");
        await ann.ConnectAsync();
        // "Benno" is also the last name she was told before she left. If the server compared only
        // with that, it would see no change and keep silent, so what she had been told must not
        // count after her return.
        await RenameAsync("Benno");
        await ExpectAsync(static look => look.name == "Benno");

        Task RenameAsync(string name) => ben.TellAsync(UserPayloadURI.NameChange, new NameChangeMessage { Payload = new() { name = name } });

        // An update may cover several friends, so it is enough that one entry is ben with the
        // wanted look.
        Task ExpectAsync(Func<FriendOrBuddyInfo, bool> look) =>
            ann.ExpectAsync<BuddyUpdateMessage>(news => news.Payload!.gameBuddiesInfo!.Any(buddy => buddy.gameCode == ben.User.gameCode && look(buddy)));
    }

    /// <summary>With each step that a player takes he is shown to his friends, most of whom are away.</summary>
    [Fact]
    public async Task WhoeverIsAwayIsNotAskedWhetherHeWantsToSeeAFriend()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        // The relations are written straight into the books, on both sides, to give ann 100
        // friends who have accounts but have never connected.
        var (anns, bens) = server.Accounts.Change(static books =>
        {
            var ann = books.FindByDevice("ann")!.Id;
            // ToArray makes sure that the accounts are created once; the ids are used twice below,
            // and the bare query would create new ones each time.
            var friends = Enumerable.Range(0, 100).Select(i => books.Create($"{i}").Id).ToArray();
            books.Write(ann, new Relations { Buddies = [.. friends] });
            foreach (var friend in friends)
                books.Write(friend, new Relations { Buddies = [ann] });
            return (ann, books.FindByDevice("ben")!.Id);
        });
        // A first call bears costs that arise only once, such as compiling the methods. It goes to
        // ben, who has no friends, so that the measured call contains little but the work for
        // ann's.
        Show(bens);
        // For 100 friends this leaves about 200 bytes each, too little for doing much on behalf of
        // everyone who is away.
        Assert.InRange(Show(anns), 0, 20_000);

        // The counter covers only the current thread, so the measurement takes in what Show does
        // before it returns, and not what other threads allocate meanwhile.
        long Show(long account)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            server.Get<Looks>().Show(account);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>
    /// Tries the ways by which ben could still reach ann after she has blocked him: status,
    /// invitation and chat. Then she lifts the block, and chat works again.
    /// </summary>
    [Fact]
    public async Task NothingPassesBetweenPlayersOfWhomOneHasBlockedTheOther()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.BefriendAsync(ben);
        await ann.TellAsync(UserPayloadURI.BlockUser, new BlockUserReqMessage { Payload = new() { gameCode = ben.User.gameCode } });
        Assert.True((await ann.ExpectAsync<BlockUserAckMessage>()).Payload!.isUserBlocked);
        // To him she looks like somebody who has gone offline; he is not told of the block.
        Assert.Equal("0:0:0", (await ben.ExpectAsync<StatusUpdateMessage>()).Payload!.buddiesList![ann.User.gameCode!]);

        await ben.JoinAsync(Quick.PrivateGame());
        await ben.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = ann.User.gameCode } });
        await ben.WriteAsync(ann, "hello?");
        // This comes before the look at her side, as finding nothing there would prove little
        // while his messages were still on their way.
        await ben.CheckAsync();
        Assert.Empty(await ann.FetchLinesAsync());
        await ann.SignInAsync();
        Assert.Equal(ben.User.gameCode, Assert.Single(ann.User.blockedUsers!));
        Assert.Empty(ann.User.challenges!);

        await ann.TellAsync(UserPayloadURI.UnBlockUser, new UnBlockUserReqMessage { Payload = new() { gameCode = ben.User.gameCode } });
        // The flag tells that the request was carried out and not how things stand: it is true
        // here as well, although the block has just been lifted.
        Assert.True((await ann.ExpectAsync<UnBlockUserAckMessage>()).Payload!.isUserBlocked);
        // The line arrives without a new request for friendship.
        await ben.WriteAsync(ann, "hello!");
        Assert.Equal("hello!", (await ann.ExpectAsync<LobbyChatReceived>()).Payload!.message);
    }

    /// <summary>
    /// A code that belongs to nobody is acknowledged like any other, so the player gets his answer,
    /// but nothing is added to the list of blocked users.
    /// </summary>
    [Fact]
    public async Task WhoeverIsGoneCanStillBeBlocked()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        await ann.TellAsync(UserPayloadURI.BlockUser, new BlockUserReqMessage { Payload = new() { gameCode = "WHOHASLEFT" } });
        Assert.True((await ann.ExpectAsync<BlockUserAckMessage>()).Payload!.isUserBlocked);
        await ann.SignInAsync();
        Assert.Empty(ann.User.blockedUsers!);
    }

    /// <summary>
    /// Runs with bots, whose codes also turn up at tables. Lifting a block on a code that nobody
    /// has must be answered as usual, yet must not bring an account for it into being.
    /// </summary>
    [Fact]
    public async Task WhoeverUnblocksAnInventedPlayerOpensNoAccount()
    {
        const string Invented = "XAAAAAA";
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true });
        using var ann = await Player.EnterAsync(server, "ann");
        await ann.TellAsync(UserPayloadURI.UnBlockUser, new UnBlockUserReqMessage { Payload = new() { gameCode = Invented } });
        Assert.True((await ann.ExpectAsync<UnBlockUserAckMessage>()).Payload!.isUserBlocked);
        Assert.Null(server.Accounts.Change(static books => books.FindByGameCode(Invented)));
    }

    /// <summary>
    /// Having sent a line is not enough to forget it. It stays until the reader has fetched it and
    /// then asks for deletion.
    /// </summary>
    [Fact]
    public async Task ALineIsKeptUntilItsReaderSurelyHasIt()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        // They are not buddies yet, so this line is dropped; it is missing from everything fetched
        // below.
        await ann.WriteAsync(ben, "to a stranger");
        await ann.BefriendAsync(ben);
        await ann.WriteAsync(ben, "first");
        var first = (await ben.ExpectAsync<LobbyChatReceived>()).Payload!;
        Assert.Equal((ann.User.gameCode, ann.User.name, "first"), (first.gameCode, first.name, first.message));

        // The line breaks before anybody knows whether the first one has arrived.
        await ben.ConnectAsync();
        await ann.WriteAsync(ben, "second");
        Assert.Equal("second", (await ben.ExpectAsync<LobbyChatReceived>()).Payload!.message);
        // Both lines were delivered already and still come again, because a delivery alone does
        // not show that he has them.
        var fetched = await ben.FetchLinesAsync();
        Assert.Equal(["first", "second"], fetched.Select(static line => line.message));
        // The time stays that of the first delivery, so the repeated line can be recognised as the
        // same one.
        Assert.Equal(first.timestamp, fetched[0].timestamp);
        await ann.WriteAsync(ben, "third");
        await ben.ExpectAsync<LobbyChatReceived>();
        // The deletion covers what he had fetched before. "third" was delivered but not yet
        // fetched, so it stays and comes with the next fetch.
        await ben.TellAsync(ChatPayloadURI.DeleteLobbyChat, new LobbyChatInfoPayload { Payload = new() }, RouterHeader.Chat);
        Assert.Equal(["third"], (await ben.FetchLinesAsync()).Select(static line => line.message));

        await ben.TellAsync(UserPayloadURI.LobbyChatMuteUser, new LobbyChatUserPrefPayload { Payload = new() { gameCode = ann.User.gameCode } });
        Assert.NotEqual("1", (await ben.ExpectAsync<LobbyChatMuteUserAckMessage>()).Payload!.error);
        await ann.WriteAsync(ben, "fourth");
        await ann.CheckAsync();
        // The one line is still "third". A line from somebody who is muted is not kept for later
        // either.
        Assert.Single(await ben.FetchLinesAsync());
    }

    /// <summary>Before the writer learned that the line had arrived, the connection broke.</summary>
    [Fact]
    public async Task ALineThatIsSentAgainIsReadOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.BefriendAsync(ben);
        // Each round uses a new connection and the same sequence number, which is how the server
        // can tell a repeated line from a new one with the same words.
        for (var i = 0; i < 2; i++)
        {
            await ann.ConnectAsync();
            await ann.TellAsync(ChatPayloadURI.SendLobbyChat, new SendLobbyChatMessage { Sequence = 1, Payload = new() { recipientGameCode = ben.User.gameCode, message = "Tea?" } }, RouterHeader.Chat);
            // The repetition must be acknowledged just like the first, or the writer would go on
            // sending. If the pattern does not match, default gives (0, 0), which differs from (1,
            // 0) and fails the test.
            Assert.Equal((1, 0), await ann.ExpectAsync<ChangeAckMessage>() is { Payload: { } answer, Sequence: var number } ? (number, answer.error) : default);
        }
        Assert.Single(await ben.FetchLinesAsync());
    }

    /// <summary>
    /// An invitation is both a message for a player who is there and an entry that he finds when he
    /// signs in. When the room closes, both have to go.
    /// </summary>
    [Fact]
    public async Task AnInvitationWaitsForWhoeverComesLaterAndGoesWithItsRoom()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        var challenge = Quick.PrivateGame();
        challenge.challengedGameCode = ben.User.gameCode;
        var room = (await ann.JoinAsync(challenge)).roomId;
        // Naming ben in the room does not yet tell him; he is told by this message.
        await ann.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = ben.User.gameCode } });
        await ben.ExpectAsync<InviteMessage>();
        await ben.SignInAsync();
        // The pattern with var matches whatever it is given and only serves to name the entry, so
        // that room and sender can be compared in one go.
        Assert.Equal((room, ann.User.gameCode), Assert.Single(ben.User.challenges!) is var listed ? (listed.roomID, listed.gameCode) : default);

        await ann.SendAsync(GamePayloadURI.QuitGame, new GameQuitMessage { Payload = new() });
        // He hears at once which room is gone, and that the entry is to be deleted, without
        // signing in first.
        Assert.Equal((room, true), (await ben.ExpectAsync<ChallengeStatusMessage>()).Payload is { } end ? (end.roomID, end.delete) : default);
        await ben.SignInAsync();
        Assert.Empty(ben.User.challenges!);
    }

    /// <summary>His room is kept for a while, but she may be in a game of her own, and would give that up for an empty table.</summary>
    [Fact]
    public async Task AnInvitationGoesWithTheHostWhoHasClosedTheProgram()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        using var cleo = await Player.EnterAsync(server, "cleo");
        var room = (await ben.JoinAsync(Quick.PrivateGame())).roomId;
        // Both invitations lead to the same room. Waiting for each message also uses it up, so an
        // invitation that ann gets later must be a new one.
        foreach (var friend in new[] { ann, cleo })
        {
            await ben.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = friend.User.gameCode } });
            await friend.ExpectAsync<InviteMessage>();
        }
        // She declines by naming the room, and this must be remembered beyond ben's absence.
        await cleo.SendAsync(new RejectChallengeMessage { PayloadURI = GamePayloadURI.RejectPrivateChallenge, Payload = new() { rejectedRoomID = room } });
        ben.Dispose();
        ann.Wait(TimeSpan.FromSeconds(30));
        Assert.Empty((await ann.SignInAsync()).challenges!);
        // He is back and waits for her as before, and not for the friend who has declined.
        using var again = await Player.EnterAsync(server, "ben");
        await again.CheckAsync();
        // The same name leads back to the same account, so the renewed invitation bears the code
        // that ben had before.
        Assert.Equal(ben.User.gameCode, (await ann.ExpectAsync<InviteMessage>()).Payload!.gameCode);
        Assert.Single((await ann.SignInAsync()).challenges!);
        Assert.Empty((await cleo.SignInAsync()).challenges!);
    }

    /// <summary>
    /// Three near misses come before the match. A player joins the other's room only if each has
    /// challenged the other and for the same type of game; otherwise he gets a room of his own.
    /// </summary>
    [Fact]
    public async Task FriendsWhoChallengeEachOtherMeetAtOneTable()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        using var cleo = await Player.EnterAsync(server, "cleo");
        var room = (await ann.JoinAsync(Challenge(ben))).roomId;
        // ann waits for ben, but he challenges cleo, so her room is not for him.
        Assert.NotEqual(room, (await ben.JoinAsync(Challenge(cleo))).roomId);
        // cleo does challenge ann, but ann's room is meant for ben.
        Assert.NotEqual(room, (await cleo.JoinAsync(Challenge(ann))).roomId);
        // The right two players, but ann has asked for Classic.
        Assert.NotEqual(room, (await ben.JoinAsync(Challenge(ann, RoomType.Hypergammon))).roomId);
        // Now persons and type agree, and he is given the room in which she has been waiting since
        // her own challenge.
        Assert.Equal(room, (await ben.JoinAsync(Challenge(ann))).roomId);
        await ann.ExpectAsync<GameStartMessage>();
        await ben.ExpectAsync<GameStartMessage>();

        static RoomJoin Challenge(Player friend, RoomType roomType = RoomType.Classic)
        {
            var wish = Quick.PrivateGame();
            (wish.challengedGameCode, wish.roomType) = (friend.User.gameCode, roomType);
            return wish;
        }
    }

    /// <summary>
    /// Only games played together count: after one game ben stands at 1, and cleo, though a buddy
    /// as well, does not appear at all. The exact dictionary is compared, so an entry of 0 for her
    /// would fail.
    /// </summary>
    [Fact]
    public async Task BuddiesWhoPlayMuchTogetherGetOnBest()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        using var cleo = await Player.EnterAsync(server, "cleo");
        await ann.BefriendAsync(ben);
        await ann.BefriendAsync(cleo);
        await Quick.StartAsync(ann, ben, Quick.PrivateGame());
        await ben.SendAsync(GamePayloadURI.QuitGame, new GameQuitMessage { Payload = new() });
        await ann.ExpectAsync<GameEndMessage>();
        Assert.Equal(new Dictionary<string, int> { [ben.User.gameCode!] = 1 }, (await ann.SignInAsync()).synergy);
    }

    /// <summary>
    /// Three friends come through ann's invitation and play one game each against elder, after
    /// which ann collects her reward. In between and afterwards come attempts that must not count:
    /// a second invitation, inviting oneself, an account that is too old, and a game left at the
    /// start.
    /// </summary>
    [Fact]
    public async Task EveryFriendWhoComesThroughAnInvitationCountsOnceAndEveryStepIsPaidOnce()
    {
        // The test moves this clock itself, to make an account grow old without waiting.
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var elder = await Player.EnterAsync(server, "elder");
        using var ann = await Player.EnterAsync(server, "ann");
        // This names ann by game code, while the later friends name her by user id; both forms
        // must lead to her.
        var invitation = new UserGet { reffererId = ann.User.gameCode };
        for (var friends = 1; friends <= 3; friends++)
        {
            using var friend = await Player.EnterAsync(server, $"friend {friends}", friends == 1 ? invitation : null);
            if (friends > 1)
                await friend.SignInAsync(new UserGet { reffererId = ann.User.userId }); // found the link after the first start
            await PlayAsync(friend, [5, 5, 5], [5, 5, 5]);
            // The count must be 1, 2 and 3 in turn, and she hears of it only after the friend has
            // played, not when he enters.
            Assert.Equal(friends, (await ann.ExpectAsync<UpdateInvitometerRewardDataMessage>()).Payload!.ReferralUserIds!.Length);
            // The same invitation again must not count him twice; the next round's expected number
            // would show it.
            await friend.SignInAsync(invitation);
            await friend.SignInAsync(new UserGet { reffererId = elder.User.userId }); // was brought already
        }
        // All three friends are paid in one claim of 60 gems, and a second claim brings 0, since
        // the steps are marked as paid.
        Assert.Equal(60, await ClaimAsync());
        Assert.Equal(0, await ClaimAsync());
        await ann.SignInAsync(invitation);
        await elder.SignInAsync(invitation); // was there before
        using var late = await Player.EnterAsync(server, "late");
        // late entered on the first day and presents the invitation only 8 days after, by which
        // time the account is no longer new enough to be brought by anybody.
        clock.Days = 8;
        await late.SignInAsync(invitation);
        await ann.SignInAsync();
        await elder.SignInAsync();
        // Still three friends and three paid steps. The gems are the 60 she has claimed on top of
        // 50, so nothing was added by the attempts since.
        Assert.Equal((3, 3, 50 + 60), (ann.User.referralRewardInfo!.ReferralUserIds!.Length, ann.User.referralRewardInfo.RewardClaimCount, ann.User.gems));
        // The friends also presented elder's id, but only after ann had brought them, so the first
        // invitation holds.
        Assert.Empty(elder.User.referralRewardInfo!.ReferralUserIds!);

        // Whoever leaves at the start has not played.
        using (var guest = await Player.EnterAsync(server, "guest", invitation))
            await PlayAsync(guest, null, null);
        Assert.Equal(3, (await ann.SignInAsync()).referralRewardInfo!.ReferralUserIds!.Length);

        // Both boards are given or neither. With them the game starts from that position and
        // counts; without them it is an ordinary private game, given up right at the start.
        async Task PlayAsync(Player friend, int[]? own, int[]? others)
        {
            await Quick.StartAsync(elder, friend, own is null ? Quick.PrivateGame() : Quick.OnBoard(own, others!));
            await friend.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            await elder.ExpectAsync<GameEndMessage>();
            // elder plays against every friend in turn, so he must have left this table before the
            // next game begins.
            await elder.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            await elder.ExpectAsync<GameQuitMessage>();
        }

        // Returns the gems that this claim has added, which is 0 when nothing is left to claim.
        async Task<int> ClaimAsync()
        {
            await ann.TellAsync(UserPayloadURI.ClaimInviteReward, new WireMessage());
            return (await ann.ExpectAsync<ClaimInvitometerRewardsAckMessage>()).Payload!.gemDelta;
        }
    }

    [Fact]
    public async Task WhoeverDeletesHisAccountLeavesNoGhostAmongHisBuddies()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.BefriendAsync(ben);
        await ben.TellAsync(UserPayloadURI.UserDelete, new WireMessage());
        // Reads until the server ends the connection, so that the deletion is done before ann's
        // side is looked at.
        while (await ben.ReadAsync() is not null)
        {
        }
        // Her list is open, and he still stood there as one who is online.
        Assert.Equal(ben.User.gameCode, (await ann.ExpectAsync<RemoveBuddyUserserverMessage>()).Payload!.gameCode);
        Assert.Empty(await ann.GetBuddiesAsync());
    }

    /// <summary>
    /// A device that has lost its account gets a new one at the next visit. A late repetition of
    /// the deletion comes from the same device but names the old code, and must leave the new
    /// account alone.
    /// </summary>
    [Fact]
    public async Task ADeletionThatIsAskedForAgainNeverMeetsTheNextGuestOfTheDevice()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        string first, second;
        using (var guest = await Player.EnterAsync(server, "desk"))
            first = guest.User.gameCode!;
        // The second request finds nothing left to delete and is answered with 0 like the first,
        // so a sender who missed the answer can simply ask again.
        Assert.Equal(0, Delete(first));
        Assert.Equal(0, Delete(first));
        using (var guest = await Player.EnterAsync(server, "desk"))
            second = guest.User.gameCode!;
        Assert.NotEqual(first, second);
        // Only the code separates this request from one against the new account, as the device is
        // the same. It is answered with 0, and the visit below finds the second account still
        // there.
        Assert.Equal(0, Delete(first));
        using (var guest = await Player.EnterAsync(server, "desk"))
            Assert.Equal(second, guest.User.gameCode);

        // Speaks to the server over a bare line, because the join has to name the account that is
        // meant, even one that no longer exists. It returns the error number from the answer.
        int Delete(string gameCode)
        {
            var world = World.Of(server);
            using var line = new Siege.Line(world.Connect());
            return world.Await(async () =>
            {
                await line.JoinAsync("desk", gameCode: gameCode);
                // The number serves to find the answer to this request among the other messages.
                await line.SendAsync(new WireMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserDelete, Sequence = 7 });
                // Other messages are passed over. If the line ends without the answer, the
                // exception keeps silence from being taken for success.
                while (await line.ReceiveAsync() is { } message)
                    if (message is ChangeAckMessage { Sequence: 7, Payload: { } answer })
                        return answer.error;
                throw new InvalidOperationException("The server has said nothing of the deletion.");
            });
        }
    }
}
