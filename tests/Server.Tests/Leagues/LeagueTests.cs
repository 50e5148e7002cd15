/*
 * Tests the league, where players are ranked in groups, move between tiers and are paid when a day
 * or a season ends. A test signs a player in with enough experience, sets his tier or score
 * straight in the books, and moves the shared clock to close a period. The player learns of the
 * result when he asks for it or signs in. It may be told more than once but is paid once, so the
 * tests compare what the messages say with the gold in the books.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Leagues;

public class LeagueTests
{
    private readonly Calendar clock = new(); // a Sunday, the last day of a season

    [Fact]
    public async Task AGroupStandsInThreeZonesAndEverybodyInItCanBeLookedUp()
    {
        await using var server = await StartAsync(hasBots: true);
        using var player = await EnterAsync(server, "device");
        // The first question finds the player in the lowest tier: the league counts as changed,
        // and there is no last tier.
        var league = await AskAsync(player, UserPayloadURI.LeagueMembers);
        Assert.Equal((true, LeagueTierType.Bronze, LeagueTierType.None), (league.leagueChanged, league.leagueData!.currentTier, league.leagueData.lastTier));
        Assert.Equal(Enumerable.Range(1, 30), league.members!.Select(static member => member.rank));
        // OrderByDescending keeps the order of equal scores, so this holds for a list that is
        // sorted already, with ties or without.
        Assert.Equal(league.members!.OrderByDescending(static member => member.score), league.members!);
        // All of them have come to the league, and some wear what they have won on the leaderboard.
        var levels = server.Get<GameTables>().Levels;
        Assert.All(league.members!, member => Assert.InRange(levels.GetLevelForXp(member.xp), 6, 100));
        Assert.Contains(league.members!, static member => member.frameID is { Length: > 0 });
        Assert.Equal(player.User.gameCode, league.members![league.currentRank - 1].gameCode);
        // Nobody falls out of the lowest league.
        Assert.Equal([(10, LeagueZone.Promotion), (20, LeagueZone.Safe)], league.members!.CountBy(static member => member.zone).Select(static zone => (zone.Value, zone.Key)));
        // The code of each member has to lead to a profile with the same name and tier, also for
        // an invented one.
        foreach (var member in league.members!)
        {
            await player.TellAsync(UserPayloadURI.GetProfile, new Protocol.Friends.GetProfileMessage { Payload = new() { friendGameCode = member.gameCode } });
            var profile = (await player.ExpectAsync<Protocol.Friends.GetProfileAckMessage>()).Payload!.profile!;
            Assert.Equal((member.name, (int)LeagueTierType.Bronze), (profile.name, profile.currentLeague));
        }
    }

    [Theory]
    [InlineData(LeagueTierType.Silver, 10, 10, 10)]
    [InlineData(LeagueTierType.Titan, 0, 20, 10)]
    public async Task AboveTheLowestLeagueTheLastGoDown(LeagueTierType tier, int up, int stay, int down)
    {
        await using var server = await StartAsync(hasBots: true);
        using var player = await EnterAsync(server, "device");
        // PlaysIn decides the tier of the group. In Titan nobody is promoted, so the first twenty
        // are safe, and the last ten go down as they do in Silver.
        server.Accounts.Change(books => books.Change<LeagueRecord>(books.FindByDevice("device")!.Id, record => record.PlaysIn = tier));
        var zones = (await AskAsync(player, UserPayloadURI.LeagueMembers)).members!.ConvertAll(static member => member.zone);
        Assert.Equal([.. Enumerable.Repeat(LeagueZone.Promotion, up), .. Enumerable.Repeat(LeagueZone.Safe, stay), .. Enumerable.Repeat(LeagueZone.Demotion, down)], zones);
    }

    /// <summary>The player has done his part for the quest all the same.</summary>
    [Fact]
    public async Task WhoeverOnlyStandsInTheGroupDeclinesAChallenge()
    {
        // HasCompanions is not set here, in contrast to CrowdTests, where the challenged player
        // comes.
        await using var server = await StartAsync(hasBots: true);
        using var player = await EnterAsync(server, "device");
        // One challenge is enough for this quest, and its progress is read after the refusal.
        server.Accounts.Change(books => books.Change<QuestRecord>(books.FindByGameCode(player.User.gameCode!)!.Id, static record =>
            record.Quests = [new() { questID = "challenge_1", questType = QuestType.ChallengeGameBuddy, questState = QuestState.Active, maxProgress = 1 }]));
        var other = (await AskAsync(player, UserPayloadURI.LeagueMembers)).members!.First(member => member.gameCode != player.User.gameCode).gameCode;
        var challenge = Quick.PrivateGame();
        challenge.challengedGameCode = other;
        await player.JoinAsync(challenge);
        await player.SendAsync(GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { gameCode = other } });
        // The challenge comes back as a quit message that is marked as rejected, and the quest
        // counts it nevertheless.
        Assert.True((await player.ExpectAsync<GameQuitMessage>()).Payload!.challengeRejected);
        Assert.Equal(1, server.Accounts.Change(books => books.Read<QuestRecord>(books.FindByGameCode(player.User.gameCode!)!.Id)).Quests.Single().currentProgress);
    }

    [Fact]
    public async Task AGameMovesTheWinnerToTheTop()
    {
        // Without bots no invented member can outscore the few points of one game.
        await using var server = await StartAsync(hasBots: false);
        using var loser = await EnterAsync(server, "loser");
        using var winner = await EnterAsync(server, "winner");
        await Quick.StartAsync(loser, winner, Quick.OnBoard([5, 5, 5], [5, 5, 5]));
        await loser.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var xp = (await winner.ExpectAsync<GameEndMessage>()).Payload!.xp;
        // The rank message follows the end of the game, and the score in the league is the
        // experience that was won in it.
        Assert.Equal((1, false), (await winner.ExpectAsync<LeagueRankPayload>()).Payload! is var change ? (change.currRank, change.leagueChanged) : default);
        var league = await AskAsync(winner, UserPayloadURI.LeagueMembers);
        Assert.Equal((1, winner.User.gameCode, xp), (league.currentRank, league.members![0].gameCode, league.members[0].score));
    }

    /// <summary>The others have played on since the player was last told his rank.</summary>
    [Fact]
    public async Task TheRankBeforeAGameIsThatOfTheMoment()
    {
        await using var server = await StartAsync(hasBots: true);
        using var loser = await EnterAsync(server, "loser");
        using var winner = await EnterAsync(server, "winner");
        // These points are set in the books after the sign-in, so a rank kept from then could be
        // out of date.
        Score(server, "winner", 10);
        var before = (await AskAsync(winner, UserPayloadURI.LeagueMembers)).currentRank;
        await Quick.StartAsync(loser, winner, Quick.OnBoard([5, 5, 5], [5, 5, 5]));
        await loser.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var change = (await winner.ExpectAsync<LeagueRankPayload>()).Payload!;
        // Asks again after the game, as the rank in the message has to be that of the list. A
        // lower number is a better rank.
        Assert.Equal((before, (await AskAsync(winner, UserPayloadURI.LeagueMembers)).currentRank), (change.rankBefore, change.currRank));
        Assert.True(change.currRank < before);
    }

    [Fact]
    public async Task APeriodThatIsOverPaysEachOfItsPlayersOnceHoweverHeLearnsOfIt()
    {
        // Day 0 would end a season, so the test starts a day later and sees the end of a plain
        // day.
        clock.Days = 1;
        await using var server = await StartAsync(hasBots: true);
        using var awake = await EnterAsync(server, "awake");
        using var asleep = await EnterAsync(server, "asleep");
        Score(server, "awake", 5000);
        Score(server, "asleep", 4000);
        Assert.False((await AskAsync(awake, UserPayloadURI.LeagueRewards)).leagueChanged);

        clock.Days++;
        // The list may be asked for first. It sends the client to the result.
        var list = await AskAsync(awake, UserPayloadURI.LeagueMembers);
        Assert.Equal((false, true), (list.leagueChanged, list.leagueDailyTimeleft < 1));
        // Read after the list was asked for, so the sum below also shows that the list has not
        // paid the reward.
        var before = Gold(server, "awake");
        var result = await AskAsync(awake, UserPayloadURI.LeagueRewards, number: 1);
        var reward = result.leagueData!.lastLeagueRewards!["gold"];
        Assert.Equal((true, LeagueTierType.Silver, 1, 1), (result.leagueChanged, result.leagueData.currentTier, result.leagueData.lastRank, result.leagueData.lastMovement));
        // The same number is a repeated question: it gets the result again, but the gold has grown
        // by just one reward. Number 2 is a new question, and then nothing is left to tell.
        Assert.Equal((true, before + reward), ((await AskAsync(awake, UserPayloadURI.LeagueRewards, number: 1)).leagueChanged, Gold(server, "awake")));
        Assert.False((await AskAsync(awake, UserPayloadURI.LeagueRewards, number: 2)).leagueChanged);

        // The other one hears of it days later, with his purse.
        clock.Days += 2;
        before = Gold(server, "asleep");
        var record = await asleep.SignInAsync();
        var told = record.leaguePacket!;
        // The reward is paid before the record is put together, so its coins contain it already.
        Assert.Equal((true, 2, before + told.leagueData!.lastLeagueRewards!["gold"]), (told.leagueChanged, told.leagueData.lastRank, record.coins));
        Assert.True((await asleep.SignInAsync()).leaguePacket!.leagueChanged); // the first record may have got lost with the line
        // Once the client asks for the lobby, the result counts as received. The next sign-in does
        // not tell it again, and the coins stay the same.
        await asleep.SendAsync(UserPayloadURI.LobbyInfoGetReq, RouterHeader.User);
        Assert.Equal((false, record.coins), (await asleep.SignInAsync() is var again && again.leaguePacket!.leagueChanged, again.coins));
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
    }

    [Fact]
    public async Task TheEndOfASeasonPaysByTheTierAndGivesAHeadStart()
    {
        await using var server = await StartAsync(hasBots: true);
        using var player = await EnterAsync(server, "device");
        server.Accounts.Change(books => books.Change<LeagueRecord>(books.FindByDevice("device")!.Id, static record => record.PlaysIn = LeagueTierType.Diamond));
        Score(server, "device", 5000);
        clock.Days = 9; // the player is away for the whole next season
        var before = Gold(server, "device");
        var result = await player.SignInAsync();
        var league = result.leaguePacket!.leagueData!;
        // The result names three tiers: the one he played in, the one between the seasons and the
        // one he is in now.
        Assert.Equal((LeagueTierType.Diamond, LeagueTierType.Crystal, LeagueTierType.Gold), (league.lastTier, league.tierInBetweenSeason, league.currentTier));
        // The reward of the group and that of the season are paid in the same sign-in.
        Assert.Equal(before + league.lastLeagueRewards!["gold"] + league.lastSeasonRewards!["gold"], result.coins);
        Assert.True(league.lastSeasonRewards["gems"] > 0);
        // The next day has its own result, without the season's.
        clock.Days++;
        league = (await AskAsync(player, UserPayloadURI.LeagueRewards)).leagueData!;
        Assert.Equal((LeagueTierType.None, 0), (league.tierInBetweenSeason, league.lastSeasonRewards!.Count));
    }

    [Fact]
    public async Task TheBestOfTheHighestLeagueAreListedAndAnnounced()
    {
        clock.Days = 4;
        await using var server = await StartAsync(hasBots: true);
        using var player = await EnterAsync(server, "device");
        var board = await LookAsync();
        // Whoever is not there yet sees how he stands, too.
        Assert.Equal((-1, 0, 7), (board.OurMember!.Member!.rank, board.OurMember.Member.score, board.OurMember.ParticipationArr!.Length));
        Assert.Equal(Enumerable.Range(1, board.TotalMembers), board.Leaderboard!.Select(static star => star.Member!.rank));

        // 90,000 points are enough to pass the others and take rank 1, which also shows on the
        // player when he joins a room.
        server.Accounts.Change(books => books.Change<LeagueRecord>(books.FindByDevice("device")!.Id, static record => (record.Data.currentTier, record.PlaysIn, record.SeasonScore) = (LeagueTierType.Titan, LeagueTierType.Titan, 90_000)));
        board = await LookAsync();
        Assert.Equal((1, player.User.gameCode), (board.OurMember!.Member!.rank, board.Leaderboard![0].Member!.gameCode));
        var own = (await player.JoinAsync(Quick.PublicGame())).players!.Single();
        Assert.Equal(("LS_1", LeagueTierType.Titan), (own.EntryEffectsId, own.CurrentLeagueTier));

        // In the end he meets the others.
        for (var opponent = await MeetAsync(); opponent.EntryEffectsId is null; opponent = await MeetAsync())
        {
            // This opponent has no entry effect, so the game is left again. The quit has to be
            // confirmed before the next room is joined.
            await player.ExpectAsync<GameStartMessage>();
            await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            await player.ExpectAsync<GameQuitMessage>();
            // The gold is topped up, so that the number of games is not bounded by what the player
            // can pay.
            server.Accounts.Change(static books => books.Give(books.FindByDevice("device")!.Id, gold: 1000));
            await player.JoinAsync(Quick.PublicGame());
        }

        async Task<PlayerInfo> MeetAsync() => (await player.ExpectAsync<PlayerInfoMessage>()).Payload!;

        async Task<LeagueStarsLeaderboardPayload> LookAsync()
        {
            await player.SendAsync(new LeagueStarsLeaderboardRequestPacket { PayloadURI = UserPayloadURI.LeagueStarsLeaderboard, Payload = new() }, RouterHeader.User);
            return (await player.ExpectAsync<LeagueStarsLeaderboardPacket>()).Payload!;
        }
    }

    private Task<GameServer> StartAsync(bool hasBots) => World.StartAsync(Quick.Settings with { Clock = clock, HasBots = hasBots });

    /// <summary>Signs a player in whose level has opened the league.</summary>
    private static async Task<Player> EnterAsync(GameServer server, string device)
    {
        // The account has to exist before its experience can be raised, so the player signs in a
        // second time below, and that sign-in already sees the new level.
        var player = await Player.EnterAsync(server, device);
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(device)!.Id, static profile => profile.Xp = 3000));
        await player.SignInAsync();
        return player;
    }

    /// <summary>
    /// Changes the score in the record that is there and leaves its tier and period as they are.
    /// Score in LeaderboardTests replaces its whole record instead.
    /// </summary>
    private static void Score(GameServer server, string device, long score) =>
        server.Accounts.Change(books => books.Change<LeagueRecord>(books.FindByDevice(device)!.Id, record => record.Score = score));

    private static long Gold(GameServer server, string device) => server.Accounts.Change(books => books.FindByDevice(device)!.Gold);

    /// <summary>
    /// The address chooses between the list and the result, which come in the same type of message.
    /// The number goes out as its sequence and lets the server tell a repeated question from a new
    /// one.
    /// </summary>
    private static async Task<LeaguePacket> AskAsync(Player player, string uri, int number = 0)
    {
        await player.SendAsync(new LeagueMessage { PayloadURI = uri, Sequence = number, Payload = new() }, RouterHeader.User);
        return (await player.ExpectAsync<LeagueMessage>()).Payload!;
    }
}
