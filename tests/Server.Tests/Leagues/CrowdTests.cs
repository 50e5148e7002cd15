/*
 * Tests that the invented players on the leaderboards, in the league and in the club can be
 * treated like real ones: they can be looked up, befriended and challenged, and they keep their
 * name, frame and place. LookAsync asks for the boards one after the other and puts their rows
 * into one list, so that two looks at different moments can be compared whole. The first test
 * takes such looks before and after friendships are made, and then moves its clock to the next day
 * and the next week.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Tests.Leagues;

/// <summary>The invented players among whom real ones are ranked.</summary>
public class CrowdTests
{
    /// <summary>
    /// Day 3 lies inside a week, so one more day stays in the same week, and seven more lead into
    /// the next.
    /// </summary>
    private readonly Calendar clock = new() { Days = 3 };

    [Fact]
    public async Task WhoeverIsRankedCanBecomeAFriendAndStaysWhereHeStood()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, HasBots = true, HasCompanions = true, Haste = 60 });
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(static books =>
        {
            var account = books.FindByDevice("device")!.Id;
            books.Change<Profile>(account, static profile => (profile.Xp, profile.CountryCode) = (3000, "IS"));
            books.Write(account, new LeagueRecord { Data = { currentTier = LeagueTierType.Silver } });
        });
        var before = await LookAsync(player);
        // The winner of last week, a neighbour whom only the country's board shows, a rival in the league, and one from the club.
        var friends = new[] { Board.World, Board.Country, Board.League, Board.Club }
            .Select(board => before.Last(member => member.Board == board && member.Score > 0 && member.GameCode!.StartsWith(board == Board.Club ? "VIP" : "X", StringComparison.Ordinal)))
            .Append(before.First(static member => member is { Board: Board.World, Frame: "1" })).ToArray();
        // The four boards give friends 0 to 3 in the order of the array, so the club member is
        // friends[3], and the winner of last week comes after them.
        foreach (var friend in friends)
        {
            // The tier is read before the friendship and compared after it. For the club member
            // both sides of that comparison are this same value, so his tier is left out of the
            // check.
            var tier = (await GetProfileAsync(player, friend.GameCode)).currentLeague;
            await player.AskAsync(friend.GameCode);
            Assert.True((await player.ExpectAsync<BuddyResponseMessage>(answer => answer.Payload!.gameCode == friend.GameCode)).Payload!.buddyAcceptedAck);
            var profile = await GetProfileAsync(player, friend.GameCode);
            Assert.Equal((friend.Name, friend.Frame, tier), (profile.name, profile.frameID ?? "", friend.Board == Board.Club ? tier : profile.currentLeague));
        }
        // Nor does a friend from a table, who is good enough for the player's group, mix it up before the next day.
        server.Accounts.Change(static books => Newcomers.Open(books, new Profile { IsCompanion = true, Name = "New", Xp = 3000 }));
        // Place is a record, so this compares board, rank, code, name, frame and score row by row,
        // in order.
        Assert.Equal(before, await LookAsync(player));
        var among = await AskAsync(player, LeaderboardType.Friends);
        // A friend has the same score on the friends' board as on the public one where he was
        // found.
        foreach (var friend in friends.Where(static friend => friend.Board is Board.World or Board.Country))
            Assert.Equal(friend.Score, among.Single(member => member.gameCode == friend.GameCode).score);
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));

        // On the next day he is there, and they are all in one place each; in the next week they are still the same people.
        server.Accounts.Change(static books => books.Change<LeagueRecord>(books.FindByDevice("device")!.Id, static record => record.Score = 26)); // enough to stay in the tier
        clock.Days++;
        var after = await LookAsync(player);
        // Grouping by board and game code finds whoever stands twice on one board, for example
        // once as an invented player and once as a friend.
        Assert.All(after.GroupBy(static member => (member.Board, member.GameCode)), static places => Assert.Single(places));
        Assert.Contains(after, static member => member is { Board: Board.League, Name: "New" });
        // Single with a condition fails on none as well as on two, so the club member must still
        // be there and must not be doubled.
        clock.Days += 7;
        Assert.Single(await LookAsync(player), member => member.Board == Board.Club && member.GameCode == friends[3].GameCode);
    }

    [Fact]
    public async Task ARankedPlayerWhoIsChallengedComes()
    {
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true, HasCompanions = true, Haste = 60 });
        using var player = await Player.EnterAsync(server, "device");
        var challenge = Quick.PrivateGame();
        // The code goes into the wish for the room and into the invitation, and the player who is
        // then announced must carry it, too.
        challenge.challengedGameCode = (await AskAsync(player, LeaderboardType.Global))[0].gameCode;
        await player.JoinAsync(challenge);
        await player.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = challenge.challengedGameCode } });
        Assert.Equal(challenge.challengedGameCode, (await player.ExpectAsync<PlayerInfoMessage>()).Payload!.gameCode);
    }

    private enum Board { World, Country, League, Stars, Club }

    private sealed record Place(Board Board, int Rank, string? GameCode, string? Name, string Frame, double Score);

    /// <summary>
    /// The boards follow one another in a fixed order, which the comparison of two looks relies on.
    /// A missing frame becomes an empty string, so that absent and empty count as the same.
    /// </summary>
    private static async Task<List<Place>> LookAsync(Player player)
    {
        await player.TellAsync(UserPayloadURI.LeagueMembers, new LeagueMessage { Payload = new() });
        var league = (await player.ExpectAsync<LeagueMessage>()).Payload!.members!;
        await player.TellAsync(UserPayloadURI.LeagueStarsLeaderboard, new LeagueStarsLeaderboardRequestPacket { Payload = new() });
        var stars = (await player.ExpectAsync<LeagueStarsLeaderboardPacket>()).Payload!.Leaderboard!.Select(static star => star.Member!);
        await player.TellAsync(UserPayloadURI.VipLeaderboardData, new VipLeaderboardDataReqMessage { Payload = new() { StartRank = 1, EndRank = 100 } });
        var club = (await player.ExpectAsync<VipLeaderboardDataResMessage>()).Payload!.MemberList!;
        return
        [
            .. Place(Board.World, await AskAsync(player, LeaderboardType.Global)), .. Place(Board.Country, await AskAsync(player, LeaderboardType.National)),
            .. Place(Board.League, league), .. Place(Board.Stars, stars),
            .. club.Select(static member => new Place(Board.Club, member.Rank, member.GameCode, member.Name, member.FrameID ?? "", member.Score)),
        ];

        // Rows of the leaderboards, the league and the stars share one type and go through here,
        // while those of the club have another one and are converted above.
        static IEnumerable<Place> Place(Board board, IEnumerable<LeaderboardMember> members) =>
            members.Select(member => new Place(board, member.rank, member.gameCode, member.name, member.frameID ?? "", member.score));
    }

    private static async Task<List<LeaderboardMember>> AskAsync(Player player, LeaderboardType type)
    {
        await player.TellAsync(UserPayloadURI.LeaderboardData, new GetLeaderboardData { Payload = new() { leaderboardType = type, start = 1, end = 400 } });
        return (await player.ExpectAsync<GetLeaderboardData>()).Payload!.memberList!;
    }

    private static async Task<Protocol.Friends.Profile> GetProfileAsync(Player player, string? gameCode)
    {
        await player.TellAsync(UserPayloadURI.GetProfile, new GetProfileMessage { Payload = new() { friendGameCode = gameCode } });
        return (await player.ExpectAsync<GetProfileAckMessage>()).Payload!.profile!;
    }
}
