/*
 * Plays through the members' rooms over the wire: opening, joining and watching tables, the list
 * of rooms, the games that a player without membership has each day, and the weekly ranking. Table
 * builds the wish for a room, JoinAsync and WatchAsync send it and return the answer with its
 * errorCode unchecked, and messages about rooms go under RouterHeader.VipGame. Each Player reads
 * his line in order with ExpectAsync, so the order of the expectations is part of what is tested.
 * Tests that need days to pass hand a Calendar to the server and move it; stakes, xp and scores
 * are written straight into server.Accounts.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Server.Vip;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Vip;

public class VipTests
{
    [Fact]
    public async Task OnePlayerHoldsATableAnotherChallengesHimAndAThirdLooksOn()
    {
        // The dice are set beforehand, so the host's moves of 6 and 1 and the pips that are left
        // are known.
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1] });
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        using var third = await Player.EnterAsync(server, "third");
        // The answer is the present list, still empty. From here on the third is told of each
        // change, and the later expectations on him read that news.
        await third.SendAsync(VipPayloadURI.SubscribeToVipUpdates, RouterHeader.VipGame);
        Assert.Empty((await third.ExpectAsync<VipRoomsDataMessage>()).Payload!.OpenRoomsData!);

        var own = await JoinAsync(host, Table());
        Assert.Equal((1, true), (own.betViewersCount, own.challengeExpireInSec is > 50 and <= 60));
        var open = (await third.ExpectAsync<VipRoomCreateMessage>()).Payload!;
        Assert.Equal((own.roomId, 1000, 8, host.User.gameCode), (open.roomInfo!.roomID, open.roomInfo.roomCost, open.roomInfo.maxDoubling, open.hostInfo!.gameCode));
        // Too early for onlookers.
        Assert.Equal(WatchError.NotBegun, (await WatchAsync(third, own.roomId!)).errorCode);

        // Somebody who opens a table for the same stake does not land at this one.
        Assert.NotEqual(own.roomId, (await JoinAsync(guest, Table())).roomId);
        // He still has the table that he opened in the line above. By naming the roomId he gets to
        // the host's table instead, and the answer shows both players.
        Assert.Equal(2, (await JoinAsync(guest, Table(own.roomId))).players!.Length);
        Assert.Equal(guest.User.userId, (await host.ExpectAsync<PlayerInfoMessage>()).Payload!.id);
        Assert.Equal(own.roomId, (await third.ExpectAsync<VipRoomLiveMessage>()).Payload!.roomInfo!.roomID);
        Assert.Equal(JoinError.RoomFull, (await JoinAsync(third, Table(own.roomId))).errorCode);

        // From now on it is listed as a game, so he is let in, though the players only look at each other yet.
        var seen = await WatchAsync(third, own.roomId!);
        Assert.Equal((WatchError.None, GameState.Toss, 2, PlayerType.Remote), (seen.errorCode, seen.gameState, seen.players!.Length, seen.players[0].playerType));
        // His coming is told twice: to the players as a SpectatorAddMessage, and to those who
        // follow the list of rooms, of whom he is one himself.
        Assert.Equal(third.User.gameCode, (await host.ExpectAsync<SpectatorAddMessage>()).Payload!.gameCode);
        Assert.Equal(third.User.gameCode, (await third.ExpectAsync<VipRoomSpectatorAdditionMessage>()).Payload!.SpectatorInfo!.Single().gameCode);

        // The onlooker saw the game in GameState.Toss, so the start has to be awaited before the
        // host may throw.
        await host.ExpectAsync<GameStartMessage>();
        await host.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() }, RouterHeader.VipGame);
        await host.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 12, start = 11, nums = [6] } }, RouterHeader.VipGame);
        await host.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 7, start = 16, nums = [1] } }, RouterHeader.VipGame);
        await host.SendAsync(GamePayloadURI.AllMovesDone, RouterHeader.VipGame);
        Assert.Equal(6, (await third.ExpectAsync<TokenMoveMessage>()).Payload!.nums!.Single());
        // Each side begins with 167 pips. The host has moved 6 + 1 = 7, so 160 are left to him.
        // Order makes the check independent of whose count comes first.
        Assert.Equal([160, 167], (await third.ExpectAsync<VipRoomPipCountUpdateMessage>()).Payload!.PipInfo!.Order());

        // His line breaks; he comes back to the same game, and leaves it when he likes.
        await third.ConnectAsync();
        await third.SendAsync(new RoomCheckMessage { PayloadURI = GamePayloadURI.RoomCheck, Payload = new RoomCheck { roomId = own.roomId } }, RouterHeader.VipGame);
        var again = (await third.ExpectAsync<RoomCheckAckMessage>()).Payload!;
        // The host's turn is over, so activeIndex is 1 now. He is told that he comes back as an
        // onlooker and not as a player.
        Assert.Equal((Absence.None, true, 1), (again.errorCode, again.isSpectator, again.activeIndex));
        await QuitWatchingAsync(third);
        await host.ExpectAsync<SpectatorRemoveMessage>();
        // By now he watches nothing, and must still get his acknowledgement.
        await QuitWatchingAsync(third);

        await third.SendAsync(new EmptyRequest { PayloadURI = VipPayloadURI.GetVipRoomsData }, RouterHeader.VipGame);
        // The game goes on and is still listed, but nobody looks on any more.
        Assert.Empty((await third.ExpectAsync<VipRoomsDataMessage>()).Payload!.LiveRoomsData!.Single().spectatorInfo!);
        await guest.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() }, RouterHeader.VipGame);
        // One player's leaving ends the game: the room is taken off the list, and whoever wants to
        // watch now is told GameOver, no longer NotBegun.
        Assert.Equal(own.roomId, (await third.ExpectAsync<VipRoomDelMessage>()).Payload!.RoomID);
        Assert.Equal(WatchError.GameOver, (await WatchAsync(third, own.roomId!)).errorCode);
    }

    /// <summary>All who look at the list of rooms hear of each time.</summary>
    [Theory]
    [InlineData(GamePayloadURI.RoomJoin)]
    [InlineData(GamePayloadURI.SpectatorRoomJoin)]
    [InlineData(GamePayloadURI.RoomCheck)] // as if his line had broken while he looked on
    public async Task WhoeverComesAndGoesWithoutEndIsHeardLessOften(string way)
    {
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 1 });
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        var room = (await JoinAsync(host, Table())).roomId!;
        // The rounds are timed with the clock of the world that the server runs in.
        var clock = World.Of(server).Clock;
        var began = clock.Now;
        for (var i = 0; i < 100; i++)
            switch (way)
            {
                case GamePayloadURI.RoomJoin:
                    // Without a roomId he opens a table of his own, and then leaves it, so each
                    // round brings a room into the list and takes it out again.
                    await JoinAsync(guest, Table());
                    await guest.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() }, RouterHeader.VipGame);
                    break;
                case GamePayloadURI.SpectatorRoomJoin:
                    // The host sits alone, so there is nothing to see yet. What is answered does
                    // not matter here: the attempts themselves must be slowed down.
                    await WatchAsync(guest, room);
                    break;
                case GamePayloadURI.RoomCheck:
                    await guest.SendAsync(new RoomCheckMessage { PayloadURI = way, Payload = new RoomCheck { roomId = room } }, RouterHeader.VipGame);
                    await guest.ExpectAsync<RoomCheckAckMessage>();
                    break;
            }
        // A hundred rounds in 30 to 60 seconds are 0.3 to 0.6 seconds each. Less would mean that
        // nobody slows him down, more that he is held up too long.
        Assert.InRange((clock.Now - began).TotalSeconds, 30, 60);
    }

    /// <summary>Its players still talk to each other when it is over. At his own table he would take that for his opponent's words.</summary>
    [Fact]
    public async Task WhoeverPlaysHimselfHearsNoMoreOfTheGameThatHeHasWatched()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        using var third = await Player.EnterAsync(server, "third");
        var room = (await JoinAsync(host, Table())).roomId!;
        await JoinAsync(guest, Table(room));
        await WatchAsync(third, room);
        await guest.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() }, RouterHeader.VipGame);
        // He has to see the end first, so that he goes to his own table from a finished game and
        // not from one in progress.
        await third.ExpectAsync<GameEndMessage>();
        await JoinAsync(third, Table());
        await host.SendAsync(new ChatMessage { PayloadURI = GamePayloadURI.ChatMessage, Payload = new() { message = "GOOD_GAME", isQuickChat = true } }, RouterHeader.VipGame);
        // The answer to this request serves as a mark. Whichever of the two kinds comes first is
        // returned below, so a chat message that had been passed on to him would be found in its
        // place.
        await third.SendAsync(UserPayloadURI.VipData, RouterHeader.User);
        Assert.IsNotType<ChatMessage>(await third.ExpectAsync<WireMessage>(static message => message is ChatMessage or VipDataMessage));
    }

    [Fact]
    public async Task BotsKeepTheRoomsAliveForSomebodyWhoComesAlone()
    {
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true, Haste = 20 });
        using var player = await Player.EnterAsync(server, "device");
        // Bots need some time to sit down, so LookAsync asks until there are enough rooms of both
        // kinds.
        var rooms = await LookAsync(player, static rooms => rooms.OpenRoomsData!.Count >= 3 && rooms.LiveRoomsData!.Count >= 1);
        // It is not enough that rooms are open: at least one must be within his means.
        Assert.Contains(rooms.OpenRoomsData!, room => room.roomInfo!.roomCost <= player.User.coins);
        var host = rooms.OpenRoomsData![0].hostInfo!;
        // A bot can be looked up by its gameCode as a player can, and must have the same name
        // there as in the list.
        await player.TellAsync(UserPayloadURI.GetProfile, new GetProfileMessage { Payload = new() { friendGameCode = host.gameCode } });
        Assert.Equal(host.name, (await player.ExpectAsync<GetProfileAckMessage>()).Payload!.profile!.name);

        // A game that is watched to its end: every message follows the one before.
        var game = await WatchAsync(player, rooms.LiveRoomsData![0].roomInfo!.roomID!);
        // The game may have ended between the look at the list and this request. Then there is
        // nothing to follow, and the loop is not entered.
        Assert.True(game.errorCode is WatchError.None or WatchError.GameOver);
        // The count begins at 1, so the first message after the answer must have the number 2. A
        // gap or a repetition fails at once.
        for (var sequence = 1; game.errorCode == 0;)
        {
            var message = await player.ExpectAsync<WireMessage>(static message => message.RouterHeader == RouterHeader.VipGame);
            Assert.Equal(++sequence, message.Sequence);
            // A GameEndMessage without ranks does not stop the loop; the one that names them does.
            if (message is GameEndMessage { Payload.ranks: not null })
                break;
        }
        await QuitWatchingAsync(player);

        // A bot comes to the player's own table.
        await JoinAsync(player, Table());
        // Whoever joins him is shown as a member. The toss that follows proves that a game really
        // begins.
        Assert.True((await player.ExpectAsync<PlayerInfoMessage>()).Payload!.vipData!.VipExpireTime > 0);
        await player.ExpectAsync<TossMessage>();
    }

    [Fact]
    public async Task NobodySitsAtTwoTables()
    {
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true, IsDevelopment = true });
        using var player = await Player.EnterAsync(server, "device");
        // The server grants this wish only to testers, hence IsDevelopment above.
        await player.SendAsync(new CustomVipRoomCreationMessage { PayloadURI = VipPayloadURI.CustomVipRoomCreation, Payload = new() { OpenRooms = 4, LiveRooms = 5 } }, RouterHeader.VipGame);
        var rooms = await LookAsync(player, static rooms => rooms.OpenRoomsData!.Count >= 4 && rooms.LiveRoomsData!.Count >= 5);
        // An open room has one name and a live one two, so there are at least 4 + 2 * 5 = 14. If
        // one occurs twice, somebody sits in two rooms.
        var names = rooms.OpenRoomsData!.Select(static room => room.hostInfo!.name)
            .Concat(rooms.LiveRoomsData!.SelectMany(static room => new[] { room.hostInfo!.name, room.opponentInfo!.name })).ToArray();
        Assert.Equal(names.Distinct().Count(), names.Length);
    }

    [Fact]
    public async Task WhoeverIsNoMemberPlaysThreeTimesADayUntilHeTriesIt()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        // He has plenty of gold, so that a refusal can only come from the rule about members and
        // not from the stake.
        server.Accounts.Change(books => books.Give(books.FindByDevice("host")!.Id, gold: 100_000));
        await PlayAsync();
        clock.Days++; // the two that he has not played are not all that he has today
        for (var left = 3; left > 0; left--)
        {
            // As long as a game is left there is nothing to wait for, so the second number stays 0
            // at 3, 2 and 1.
            Assert.Equal((left, 0), await AskGuestDataAsync(host));
            await PlayAsync();
            clock.Hours += 2;
        }
        // Three games with two hours after each put the first one 6 hours back, and 24 - 6 = 18
        // hours remain.
        Assert.Equal((0, 18 * 3600), await AskGuestDataAsync(host)); // a day after the first of them
        var refused = await JoinAsync(host, Table());
        Assert.Equal((JoinError.MembersOnly, "VIP_MEMBERS_ONLY"), (refused.errorCode, refused.errorMessage));
        clock.Days++;
        Assert.Equal((3, 0), await AskGuestDataAsync(host));

        // The same claim is sent three times: refused while his level is too low, granted once it
        // is not, and refused again because the trial is used up. An Error or ErrorCode other than
        // 0 means refused.
        var claim = new VipFreeTrialClaimMessage { PayloadURI = UserPayloadURI.VipFreeTrialClaim, Payload = new() { PackID = host.User.vipData!.NextFreePackID } };
        // Nobody spends his only trial, or money, on a club that is still closed to him.
        await host.SendAsync(claim, RouterHeader.User);
        Assert.NotEqual(0, (await host.ExpectAsync<VipFreeTrialClaimAckMessage>()).Payload!.Error);
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(host, "ruz_vip_pass_9.99usd")).ErrorCode);
        // This lifts him to a level at which the club is open to him, and the payment that has
        // just been refused goes through.
        server.Accounts.Change(static books => books.Change<Server.Users.Profile>(books.FindByDevice("host")!.Id, static profile => profile.Xp = 1_000_000));
        Assert.Equal(0, (await Buying.OpenPaymentAsync(host, "ruz_vip_pass_9.99usd")).ErrorCode);
        await host.SendAsync(claim, RouterHeader.User);
        // The trial lasts seven days. The calendar has not moved since the claim, so the time can
        // be compared exactly.
        Assert.Equal(7 * 86400, (await host.ExpectAsync<VipFreeTrialClaimAckMessage>()).Payload!.VipData!.VipExpireTime);
        await host.SendAsync(claim, RouterHeader.User);
        Assert.NotEqual(0, (await host.ExpectAsync<VipFreeTrialClaimAckMessage>()).Payload!.Error);
        // Members may have 100 buddies. When the seven days are over, the limit is back at 50.
        Assert.Equal(100, (await host.SignInAsync()).buddyLimit);
        await PlayAsync();
        Assert.Equal((3, 0), await AskGuestDataAsync(host)); // members play for nothing
        clock.Days += 7;
        // The pattern gives the awaited record a name within the expression, so that both numbers
        // come from one sign-in. A var pattern matches whatever it is given, so the default is
        // never chosen.
        Assert.Equal((50, 0), await host.SignInAsync() is var user ? (user.buddyLimit, user.vipData!.VipExpireTime) : default);

        // Uses up one game of the host's. He opens a table, the guest joins it by its id and gives
        // up as soon as the game has started.
        async Task PlayAsync()
        {
            // The other one sits down without a care: what he may do is not the matter.
            server.Accounts.Change(books => books.Write(books.FindByDevice("guest")!.Id, new MembershipRecord()));
            server.Accounts.Change(books => books.Give(books.FindByDevice("guest")!.Id, gold: 10_000));
            var room = await JoinAsync(host, Table());
            await JoinAsync(guest, Table(room.roomId));
            await guest.ExpectAsync<GameStartMessage>();
            await guest.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() }, RouterHeader.VipGame);
            await host.ExpectAsync<GameEndMessage>();
            // The host has to leave the finished game as well. Waiting for the answer makes sure
            // that he is free before the next table is opened.
            await host.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() }, RouterHeader.VipGame);
            await host.ExpectAsync<GameQuitMessage>();
        }
    }

    [Fact]
    public async Task WhoeverBuysAnotherMonthAsAMemberHasBoth()
    {
        // The calendar moves only when a test moves it, so the time that remains can be compared
        // to the second.
        await using var server = await World.StartAsync(Quick.Settings with { Clock = new Calendar() });
        using var player = await Player.EnterAsync(server, "device");
        // Without this level the server would refuse the payment.
        server.Accounts.Change(static books => books.Change<Server.Users.Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        for (var months = 1; months <= 2; months++)
        {
            Assert.True((await Buying.PurchaseAsync(server, player, "ruz_vip_pass_9.99usd")).success);
            // The second month is added to what is left of the first: 2 * 30 * 86400 = 5,184,000
            // seconds.
            Assert.Equal(months * 30 * 86400, (await player.SignInAsync()).vipData!.VipExpireTime);
        }
    }

    [Fact]
    public async Task ARematchIsOneOfTheThreeGamesToo()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, DiceScript = [6, 1] });
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        foreach (var who in new[] { "host", "guest" })
            server.Accounts.Change(books => books.Give(books.FindByDevice(who)!.Id, gold: 100_000));
        // The board is set so that a single throw ends the game: below, a DiceRoll is sent and no
        // move, and then the GameEndMessage comes.
        var wish = Quick.OnBoard([23], [5, 5, 5, 5, 5, 7, 7, 7, 12, 12, 12, 12, 12, 23, 23]);
        (wish.gameMode, wish.suiteType, wish.roomCost) = (GameMode.Public, SuiteType.Vip, 1000);
        // The host's answer supplies the roomId, and the guest then joins with the very same wish.
        wish.roomId = (await JoinAsync(host, wish)).roomId;
        await JoinAsync(guest, wish);
        // One game and two rematches: after each start the host has 2, 1 and at last 0 games left.
        for (var left = 2; left >= 0; left--)
        {
            // The count is part of the condition, so older news with another number is passed
            // over.
            await host.ExpectAsync<VIPGuestDataMessage>(message => message.Payload!.GamesAllowed == left);
            // The host sat down first and so has index 0. Whose turn it is changes from game to
            // game, and only that player may throw.
            var mover = (await guest.ExpectAsync<GameStartMessage>()).Payload!.activeIndex == 0 ? host : guest;
            await mover.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new() }, RouterHeader.VipGame);
            foreach (var player in new[] { host, guest })
            {
                await player.ExpectAsync<GameEndMessage>();
                // Both agree after the third game as well. That would be a fourth one, so there
                // they are told VIP_MEMBERS_ONLY and no game starts.
                await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new() { accepted = true } }, RouterHeader.VipGame);
            }
        }
        foreach (var player in new[] { host, guest })
            await player.ExpectAsync<RematchMessage>(static message => message.Payload!.message == "VIP_MEMBERS_ONLY");
        clock.Days++;
        Assert.Equal((3, 0), await AskGuestDataAsync(host));
    }

    /// <summary>It is told with every sign-in, and all others wait meanwhile.</summary>
    [Fact]
    public async Task APlaceInALongRankingIsFoundWithoutDescribingAllOfIt()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        // A sign-in tells the place in the week before, so the scores are written under that
        // week's number.
        var lastWeek = server.Get<Almanac>().GetPeriod(Cycle.Week).Number - 1;
        server.Accounts.Change(books =>
        {
            var players = Enumerable.Range(0, 1000).Select(i => books.Create($"{i}")).ToArray();
            // Player i gets 1000 - i points and so has place i + 1: the one with index 5 has 995
            // and is sixth.
            foreach (var (i, player) in players.Index())
                books.Write(player.Id, new VipWeekRecord { Scores = { [lastWeek] = 1000 - i } });
            // Asked before the measuring begins, so that what is only set up at the first question
            // does not count below.
            Assert.Equal(6, Ask(players[5]));
            var before = GC.GetAllocatedBytesForCurrentThread();
            Assert.Equal(501, Ask(players[500]));
            // Counts what this thread has allocated for one question, and allows a million bytes
            // with a thousand players in the ranking.
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);

            // Calls the ranking's part of the record directly, with an empty record, so that the
            // rest of a sign-in is not measured.
            int Ask(Account player)
            {
                var record = new UserPayload();
                server.Get<VipLeaderboard>().AddTo(record, player, books);
                return record.VipLeaderboardEntry!.PrevLeaderboardRank;
            }
        });
    }

    [Fact]
    public async Task TheBestOfAWeekWearLaurelInTheNext()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, HasBots = true });
        using var player = await Player.EnterAsync(server, "device");
        var week = server.Get<Almanac>().GetPeriod(Cycle.Week).Number;
        // The score is written straight into the current week, so no games have to be played for
        // it. It is meant to be high enough for one of the first three places among the bots.
        server.Accounts.Change(books => books.Write(books.FindByDevice("device")!.Id, new VipWeekRecord { Scores = { [week] = 250_000 } }));
        var ranks = await AskRanksAsync(player, 1, 1000);
        // The places must run from 1 without a gap or a repetition.
        Assert.Equal(Enumerable.Range(1, ranks.MemberList!.Count), ranks.MemberList.Select(static member => member.Rank));
        // SelfRank counts from 1 and the list from 0, hence the - 1.
        Assert.Equal((250_000, player.User.gameCode), (ranks.SelfScore, ranks.MemberList[ranks.SelfRank - 1].GameCode));
        // Bots are in these lists too. Each face must lead to a profile of the same name.
        foreach (var face in ranks.MemberList.Concat(ranks.LastWeekTop3!.Values))
        {
            await player.TellAsync(UserPayloadURI.GetProfile, new GetProfileMessage { Payload = new() { friendGameCode = face.GameCode } });
            Assert.Equal(face.Name, (await player.ExpectAsync<GetProfileAckMessage>()).Payload!.profile!.name);
        }
        Assert.Equal([1, 2, 3], (await AskRanksAsync(player, 1, 3)).MemberList!.Select(static member => member.Rank));

        // A week later the result belongs to the past week. It brings the laurel and counts as not
        // shown until the player reports that he has seen it, which the next sign-in must
        // remember.
        clock.Days += 7;
        var result = (await player.SignInAsync()).VipLeaderboardEntry!;
        Assert.Equal((true, false, "vip_laurel"), (result.PrevLeaderboardRank is >= 1 and <= 3, result.PrevLeaderboardResultShown, result.LeaderBoardFrameID));
        Assert.Equal(player.User.gameCode, (await AskRanksAsync(player, 1, 3)).LastWeekTop3![result.PrevLeaderboardRank].GameCode);
        await player.SendAsync(UserPayloadURI.VipLeaderboardResultSeen, RouterHeader.User);
        Assert.True((await player.ExpectAsync<VipLeaderboardResultMarkedMessage>()).Payload!.PrevLeaderboardResultShown);
        Assert.True((await player.SignInAsync()).VipLeaderboardEntry!.PrevLeaderboardResultShown);
        // He has no score in the week that has just passed, so the laurel is gone.
        clock.Days += 7;
        Assert.Null((await player.SignInAsync()).VipLeaderboardEntry!.LeaderBoardFrameID);
    }

    [Fact]
    public async Task WithoutBotsNobodyIsRankedWhoIsNotThere()
    {
        // There are no bots and no scores. Not even the player who asks is listed.
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        Assert.Empty((await AskRanksAsync(player, 1, 1000)).MemberList!);
    }

    /// <summary>
    /// Without an id the server opens a new table, even if another one waits at the same stake.
    /// With an id the player goes to that very room.
    /// </summary>
    private static RoomJoin Table(string? id = null) =>
        new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip, roomCost = 1000, roomId = id };

    /// <summary>
    /// Returns the answer whether he was let in or not. Where that matters, the caller has to look
    /// at errorCode.
    /// </summary>
    private static async Task<RoomJoinAck> JoinAsync(Player player, RoomJoin wish)
    {
        await player.SendAsync(new RoomJoinMessage { PayloadURI = GamePayloadURI.RoomJoin, Payload = wish }, RouterHeader.VipGame);
        return (await player.ExpectAsync<RoomJoinAckMessage>()).Payload!;
    }

    private static async Task<SpectatorRoomJoinAck> WatchAsync(Player player, string room)
    {
        await player.SendAsync(new SpectatorRoomJoinMessage { PayloadURI = GamePayloadURI.SpectatorRoomJoin, Payload = new() { RoomID = room } }, RouterHeader.VipGame);
        return (await player.ExpectAsync<SpectatorRoomJoinAckMessage>()).Payload!;
    }

    [Fact]
    public async Task AMembersPackBringsAllThatIsInIt()
    {
        // The same id stands for the pack and for the product that is paid for, and thereby ties
        // the purchase to its contents.
        const string product = "ruz_vip_store_gold_1.99usd";
        var pack = new VipStoreSectionPack { pkgId = product, Rewards = [new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 30 } }, new() { type = GameRewardType.Gold, gold = 700 }] };
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [new VipStoreSectionConfig { Packs = [pack] }] });
        using var player = await Player.EnterAsync(server, "device");
        // The pack is for members. The record to compare with is taken only afterwards, so that
        // nothing the membership brings is mistaken for the pack's.
        server.Accounts.Change(static books => Quick.MakeMember("device", books));
        var before = await player.SignInAsync();
        var receipt = await Buying.PurchaseAsync(server, player, product);
        // The receipt tells gold as coins and lists other rewards apart. So the list holds the
        // boost alone, though the pack has two rewards.
        Assert.Equal((700, 30), (receipt.coins, receipt.DirectStorePurchaseBenefitRewards!.Single().xpMulInfo.minutes));
        var after = await player.SignInAsync();
        Assert.Equal((before.coins + 700, true), (after.coins, after.xpMulExpireTime > before.xpMulExpireTime));
    }

    private static async Task QuitWatchingAsync(Player player)
    {
        await player.SendAsync(new SpectatorQuitMessage { PayloadURI = GamePayloadURI.SpectatorQuit, Payload = new() }, RouterHeader.VipGame);
        await player.ExpectAsync<SpectatorQuitAckMessage>();
    }

    /// <summary>
    /// Asks for the list again and again until isReady accepts it, and returns that very list, so
    /// the caller can rely on the condition. The pause of a second between two questions gives the
    /// rooms time to fill.
    /// </summary>
    private static async Task<VipRoomsData> LookAsync(Player player, Func<VipRoomsData, bool> isReady)
    {
        while (true)
        {
            await player.SendAsync(new EmptyRequest { PayloadURI = VipPayloadURI.GetVipRoomsData }, RouterHeader.VipGame);
            if ((await player.ExpectAsync<VipRoomsDataMessage>()).Payload is { } rooms && isReady(rooms))
                return rooms;
            player.Wait(TimeSpan.FromSeconds(1));
        }
    }

    /// <summary>
    /// Returns how many games are left to him and the seconds that he has to wait, 0 while he may
    /// play.
    /// </summary>
    private static async Task<(int, int)> AskGuestDataAsync(Player player)
    {
        // The same news came unasked after the last sign-in, before this answer.
        await player.SendAsync(UserPayloadURI.VipData, RouterHeader.User);
        // Reading as far as this answer leaves the unasked news behind, so the VIPGuestDataMessage
        // awaited below is the reply to the request and not an older count.
        await player.ExpectAsync<VipDataMessage>();
        await player.SendAsync(UserPayloadURI.VipGuestData, RouterHeader.User);
        var data = (await player.ExpectAsync<VIPGuestDataMessage>()).Payload!;
        return (data.GamesAllowed, (int)data.CoolDownDuration);
    }

    /// <summary>
    /// Ranks count from 1, and both ends are included: 1 and 3 give three members.
    /// </summary>
    private static async Task<VipLeaderboardDataRes> AskRanksAsync(Player player, int first, int last)
    {
        await player.SendAsync(new VipLeaderboardDataReqMessage { PayloadURI = UserPayloadURI.VipLeaderboardData, Payload = new() { StartRank = first, EndRank = last } }, RouterHeader.User);
        return (await player.ExpectAsync<VipLeaderboardDataResMessage>()).Payload!;
    }
}
