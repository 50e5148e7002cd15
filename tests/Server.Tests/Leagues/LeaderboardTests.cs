/*
 * Tests the weekly leaderboard: who stands where, which frame the best of a week wear in the next,
 * and how much memory an answer takes. Scores are written straight into the books under the number
 * of a week, and moving the shared clock by seven days turns this week into the last one. Then a
 * player asks over the wire, or the test calls the server's own parts inside Accounts.Change. The
 * tests of cost count the bytes that the current thread allocates, so what they measure has to run
 * synchronously between the two readings.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Tests.Leagues;

public class LeaderboardTests
{
    private readonly Calendar clock = new() { Days = 1 }; // a Monday

    [Theory]
    [InlineData(LeaderboardType.Global, 200)]
    [InlineData(LeaderboardType.National, 20)]
    [InlineData(LeaderboardType.Friends, 2)]
    public async Task EveryBoardRanksThePlayerAmongOthers(LeaderboardType type, int atLeast)
    {
        clock.Days += 4;
        await using var server = await StartAsync();
        using var player = await Player.EnterAsync(server, "device");
        using var friend = await Player.EnterAsync(server, "friend");
        server.Accounts.Change(books =>
        {
            // The change below runs for both accounts, each with the other one as partner, so the
            // friendship holds on both sides.
            var (own, other) = (books.FindByDevice("device")!.Id, books.FindByDevice("friend")!.Id);
            books.ChangeBoth(own, other, static (relations, partner) => relations.Buddies.Add(partner));
            books.Change<Profile>(own, static profile => profile.CountryCode = "IS");
        });
        Score(server, "device", 300);
        var board = await AskAsync(player, type, 1, 1000);
        Assert.InRange(board.memberList!.Count, atLeast, 1000);
        // Ranks run from 1 without a gap, so players with equal scores do not share one.
        Assert.Equal(Enumerable.Range(1, board.memberList.Count), board.memberList.Select(static member => member.rank));
        Assert.Equal(board.memberList.Select(static member => member.score).OrderDescending(), board.memberList.Select(static member => member.score));
        // Rank n is at index n - 1, and end tells the number of rows that were given, which may be
        // less than the 1000 asked for.
        Assert.Equal((player.User.gameCode, 300, board.memberList.Count), (board.memberList[board.selfRank - 1].gameCode, board.selfScore, board.end));
        Assert.Equal([1, 2], (await AskAsync(player, type, 1, 2)).memberList!.Select(static member => member.rank));
        foreach (var face in board.memberList.Take(30))
        {
            await player.TellAsync(UserPayloadURI.GetProfile, new GetProfileMessage { Payload = new() { friendGameCode = face.gameCode } });
            Assert.Equal(face.name, (await player.ExpectAsync<GetProfileAckMessage>()).Payload!.profile!.name);
        }
    }

    [Fact]
    public async Task TheBestOfAWeekWearAFrameInTheNext()
    {
        await using var server = await StartAsync();
        using var player = await Player.EnterAsync(server, "device");
        // Before a week has been won the rank is 0 and the frame is "0".
        Assert.Equal((0, "0"), (player.User.lastLeaderboardResult!.rank, player.User.activeFrame));
        Score(server, "device", 5000);
        // A week later the 5000 points belong to the past week, where they are enough for the
        // first place and frame "1".
        clock.Days += 7;
        await player.SendAsync(new GetLeaderboardResult { PayloadURI = UserPayloadURI.LeaderboardResult, Payload = new() }, RouterHeader.User);
        var result = (await player.ExpectAsync<GetLeaderboardResult>()).Payload!;
        Assert.Equal((1, 5000, "1", true), (result.rank, result.score, result.frameID, result.timeLeft > 0));
        Assert.NotEqual(player.User.leaderboardIdentifier, result.nextLBIdentifier);
        Assert.Equal("1", (await player.SignInAsync()).activeFrame);
        // The top three are looked up by rank here: the winner is found under 1.
        Assert.Equal(player.User.gameCode, (await AskAsync(player, LeaderboardType.Global, 1, 3)).lastWeekTop3![1].gameCode);
        // A frame lasts one week. Nothing was scored in the week between, so the next sign-in
        // shows "0" again.
        clock.Days += 7;
        Assert.Equal("0", (await player.SignInAsync()).activeFrame);
    }

    /// <summary>The winner may have played for months.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public async Task WhoeverIsOvertakenByHisOpponentHearsOfItWithTheResult(int weeksBefore)
    {
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, DiceScript = [1, 6] });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        Score(server, "first", 9);
        // The past weeks end just before the current one: if that is week 30 and there are 10
        // weeks before, the keys are 20 to 29, and with 0 the dictionary is empty. So the second
        // player starts this week without points, while the first leads with 9.
        var past = Enumerable.Range(server.Get<Almanac>().GetPeriod(Cycle.Week).Number - weeksBefore, weeksBefore).ToDictionary(static week => week, static _ => 9L);
        server.Accounts.Change(books => books.Write(books.FindByDevice("second")!.Id, new LeaderboardRecord { Scores = past }));
        var wish = Quick.OnBoard([5, 5, 5, 5, 5, 7, 7, 7, 12, 12, 12, 12, 12, 23, 23], [23]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        wish.roomId = (await first.JoinAsync(wish)).roomId;
        await second.JoinAsync(wish);
        await second.ExpectAsync<GameStartMessage>();
        // This roll ends the game. Both end messages must carry the new ranks, also the one to the
        // player who was overtaken and did nothing.
        await second.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new() });
        Assert.Equal((2, 1), ((await first.ExpectAsync<GameEndMessage>()).Payload!.leaderboardRank, (await second.ExpectAsync<GameEndMessage>()).Payload!.leaderboardRank));
    }

    [Fact]
    public async Task AFrameThatWasWonIsSeenByFriends()
    {
        await using var server = await StartAsync();
        using var winner = await Player.EnterAsync(server, "winner");
        using var friend = await Player.EnterAsync(server, "friend");
        Score(server, "winner", 5000);
        clock.Days += 7;
        // The frame reaches a friend in three ways, with the request, with the answer and in the
        // list of friends, and each of these messages is checked.
        await winner.SendAsync(new AddBuddyMessage { PayloadURI = UserPayloadURI.AddBuddy, Payload = new() { gameCode = friend.User.gameCode } }, RouterHeader.User);
        Assert.Equal("1", (await friend.ExpectAsync<AddBuddyRequestMessage>()).Payload!.frameID);
        await friend.SendAsync(new BuddyResponseMessage { PayloadURI = UserPayloadURI.BuddyResponse, Payload = new() { accepted = true, gameCode = winner.User.gameCode } }, RouterHeader.User);
        Assert.Equal("1", (await friend.ExpectAsync<BuddyResponseMessage>()).Payload!.frameID);
        await friend.SendAsync(new FriendsAndBuddiesGetMessage { PayloadURI = UserPayloadURI.FriendsAndBuddiesGet, Payload = new() { getGameBuddies = true } }, RouterHeader.User);
        Assert.Equal("1", Assert.Single((await friend.ExpectAsync<FriendsAndBuddiesGetMessage>()).Payload!.gameBuddiesInfo!).frameID);
    }

    /// <summary>A board shows a thousand faces at once, and everybody waits for the books meanwhile.</summary>
    [Fact]
    public async Task AFaceIsShownWithoutRankingAllPlayersAnew()
    {
        await using var server = await StartAsync();
        var lastWeek = server.Get<Almanac>().GetPeriod(Cycle.Week).Number - 1;
        server.Accounts.Change(books =>
        {
            var players = Enumerable.Range(0, 1000).Select(i => books.Create($"{i}")).ToArray();
            foreach (var (i, player) in players.Index())
                books.Write(player.Id, new LeaderboardRecord { Scores = { [lastWeek] = 10_000 - i } });
            var cards = server.Get<PlayerCards>();
            // The first lookup may rank the players, and it is not counted. The second may take
            // 50,000 bytes at the most, which is 50 for each of the thousand.
            Assert.Equal("1", cards.InRow(players[0], books).frameID);
            var before = GC.GetAllocatedBytesForCurrentThread();
            // With scores from 10,000 downwards players[5] has 9,995 and rank 6, which falls into
            // frame "2".
            Assert.Equal("2", cards.InRow(players[5], books).frameID);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 50_000);
        });
    }

    /// <summary>Nobody can play while those of a year are read.</summary>
    [Fact]
    public async Task TheFirstPlayerAfterAStartDoesNotWaitForTheRecordsOfAll()
    {
        var folder = Directory.CreateTempSubdirectory();
        var settings = Quick.Settings with { Clock = clock, DataFolder = folder.FullName };
        // The first server writes the records and is disposed before the second one opens the same
        // folder.
        await using (var server = await World.StartAsync(settings))
            server.Accounts.Change(books =>
            {
                foreach (var i in Enumerable.Range(0, 1000))
                {
                    var account = books.Create($"{i}").Id;
                    books.Write(account, new LeaderboardRecord { Scores = { [1] = i } });
                    books.Write(account, new LeagueRecord { Period = 1 });
                }
            });
        await using (var server = await World.StartAsync(settings))
            server.Accounts.Change(static books =>
            {
                // Nothing in this test has asked for the records since the start, so the count
                // includes whatever work was left for the first question. For 2000 records the
                // limit is 25 bytes each.
                var before = GC.GetAllocatedBytesForCurrentThread();
                Assert.Equal((1000, 1000), (books.ReadAll<LeaderboardRecord>().Count, books.ReadAll<LeagueRecord>().Count));
                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 50_000);
            });
        folder.Delete(recursive: true);
    }

    [Fact]
    public async Task WhoeverMovesUpWhenOthersDeleteTheirAccountsIsSeenInTheFrameThatHeHas()
    {
        await using var server = await StartAsync();
        var frames = server.Get<LeaderboardFrames>();
        var week = frames.ThisWeek.Last;
        server.Accounts.Change(books =>
        {
            var players = Enumerable.Range(0, 6).Select(i => books.Create($"{i}")).ToArray();
            foreach (var (i, player) in players.Index())
                books.Write(player.Id, new LeaderboardRecord { Scores = { [week.Number] = 10_000 - i } });
            // Asked before the deletions, so that a frame kept from this answer would be wrong
            // afterwards.
            Assert.Equal("2", Show());
            // With the five better ones gone the sixth moves up to rank 1. The card and the frame
            // worked out from the rank must agree on this.
            foreach (var player in players[..5])
                books.Forget(player.Id);
            Assert.Equal(("1", "1"), (Show(), frames.GetFrame(frames.GetRank(players[5].Id, week, books))));

            string? Show() => server.Get<PlayerCards>().Of(players[5], books).frameID;
        });
    }

    /// <summary>It is told at each sign-in and at the end of each game, so nobody is sorted for it.</summary>
    [Fact]
    public async Task ThePlaceOfEachPlayerIsThatOnTheBoard()
    {
        await using var server = await StartAsync();
        var frames = server.Get<LeaderboardFrames>();
        var week = frames.ThisWeek;
        server.Accounts.Change(books =>
        {
            // Read before the players are added, so that their scores can follow those already on
            // the board. There has to be one rival at least, as the index below is taken modulo
            // their number.
            var others = frames.GetAll(week, books);
            var players = Enumerable.Range(0, 1000).Select(i => books.Create($"{i}").Id).ToArray();
            // Each player gets one point more than some rival, which spreads them over the board.
            // If there are fewer than 1000 rivals the scores repeat, so equal scores are covered,
            // too.
            foreach (var (i, player) in players.Index())
                books.Write(player, new LeaderboardRecord { Scores = { [week.Number] = 1 + others[i % others.Count].Score } });
            // The place is the index plus one among all rivals. Those without an account are
            // filtered out after the counting, so they still take up their places.
            var places = frames.GetAll(week, books).Index().Where(static rival => rival.Item.Account is not null).ToDictionary(static rival => rival.Item.Account!.Value, static rival => rival.Index + 1);
            Assert.All(players, player => Assert.Equal(places[player], frames.GetRank(player, week, books)));
            // Ranks were asked for just before, so the limit applies to a repeated question.
            var before = GC.GetAllocatedBytesForCurrentThread();
            frames.GetRank(players[500], week, books);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 30_000);
        });
    }

    /// <summary>A row shows little of a player, and that is known once it was read.</summary>
    [Fact]
    public async Task ABoardIsShownWithoutReadingTheCareersOfAll()
    {
        await using var server = await StartAsync();
        server.Accounts.Change(books =>
        {
            var players = Enumerable.Range(0, 1000).Select(i => books.Create($"{i}").Id).ToArray();
            foreach (var player in players)
                books.Write(player, new Profile { Name = $"Player {player}", Xp = 1_000_000 });
            // The first round may read the profiles and is not counted. The second may take 5,000
            // bytes for each player, with the assertions included.
            ShowAll();
            var before = GC.GetAllocatedBytesForCurrentThread();
            ShowAll();
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 5_000 * players.Length);
            // Whatever is kept of a profile has to be renewed when the profile changes.
            books.Change<Profile>(players[7], static profile => profile.Name = "Ada");
            Assert.Equal("Ada", Show(players[7]).name);

            void ShowAll() => Assert.All(players, player => Assert.Equal($"Player {player}", Show(player).name));
            LeaderboardMember Show(long player) => server.Get<RivalCards>().Describe(new(player, null, 0), 1, books);
        });
    }

    private Task<GameServer> StartAsync() => World.StartAsync(Quick.Settings with { Clock = clock, HasBots = true });

    /// <summary>
    /// Replaces the whole record by one with this week alone, so scores of earlier weeks are not
    /// kept.
    /// </summary>
    private static void Score(GameServer server, string device, long score)
    {
        var week = server.Get<Almanac>().GetPeriod(Cycle.Week).Number;
        server.Accounts.Change(books => books.Write(books.FindByDevice(device)!.Id, new LeaderboardRecord { Scores = { [week] = score } }));
    }

    private static async Task<LeaderboardData> AskAsync(Player player, LeaderboardType type, int start, int end)
    {
        await player.SendAsync(new GetLeaderboardData { PayloadURI = UserPayloadURI.LeaderboardData, Payload = new() { leaderboardType = type, start = start, end = end } }, RouterHeader.User);
        return (await player.ExpectAsync<GetLeaderboardData>()).Payload!;
    }
}
