/*
 * Runs four-player tournaments of two first games and a final, and follows the stakes and prizes
 * through quits, lost connections and restarts of the server. SeatAsync fills the chairs in order,
 * so players 0 and 1 meet in room 0, players 2 and 3 in room 1, and the winners in room 2. Games
 * are decided by QuitAsync, while CancelAsync gives up a chair before play begins. Tests with a
 * restart keep the state in a temporary folder which two servers use one after the other. Many end
 * with NothingIsLeft, which waits until the tournament's rooms are gone.
 */
using System.Runtime.CompilerServices;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Modes.Tournaments;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Modes.Tournaments;

public class TournamentTests
{
    /// <summary>
    /// Each player enters with 5000 coins and pays 1000 to sit down. The winner gets 2500 and the
    /// second 1000, so they end with 6500 and 5000, and the other two with 4000.
    /// </summary>
    private const long Stake = 1000, Start = 5000;

    /// <summary>The first room ends first, or the second one; each game by a quit.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, 1)]
    public async Task FourPlayForTwoPrizes(int firstLoser, int secondLoser)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var players = await SeatAsync(server);
        foreach (var player in players)
            await player.ExpectAsync<GameStartMessage>();

        // Chair / 2 is the room, chair % 2 the seat in it, and chair ^ 1 the opponent. Chair 2,
        // for example, is seat 0 of room 1 and plays against chair 3.
        var firstRoom = firstLoser / 2;
        await QuitAsync(players[firstLoser]);
        var left = (await players[firstLoser].ExpectAsync<GameQuitMessage>()).Payload!;
        Assert.Equal((firstRoom, firstLoser % 2, 0), (left.roomIndex, left.index, left.gameEnd!.coinsWon));
        // The end of a first game goes to all who are still in, also to those in the other room.
        // Even its winner gets no coins yet, as prizes come from the final alone.
        foreach (var player in players.Where((_, i) => i != firstLoser))
        {
            var end = (await player.ExpectAsync<GameEndMessage>()).Payload!;
            Assert.Equal((firstRoom, 2, 0), (end.roomIndex, end.ranks![firstLoser % 2], end.coinsWon));
        }
        // A winner who signs in on another device is led back to the tournament.
        Assert.Equal((true, false), ((await players[firstLoser ^ 1].SignInAsync()).sitsAtTable, (await players[firstLoser].SignInAsync()).sitsAtTable));

        // Whoever is out looks on at the other game, and hears of its end once.
        var watcher = players[firstLoser];
        // The answer to the quit carries the ids of the rooms by their index, and that is how the
        // loser finds the other game.
        await watcher.SendAsync(new AddSpectatorMessage { PayloadURI = GamePayloadURI.AddSpectator, Payload = new() { roomId = left.roomIndToId![1 - firstRoom] } });
        var watched = (await watcher.ExpectAsync<AddSpectatorAckMessage>()).Payload!;
        Assert.Equal((WatchError.None, MatchType.Tournament), (watched.errorCode, watched.matchType));
        Assert.All(watched.players!, player => Assert.Equal(1 - firstRoom, player.index / 2));

        await QuitAsync(players[secondLoser]);
        // The winner of each first game, the earlier one first. With losers 0 and 3 these are
        // chairs 1 and 2; with losers 2 and 1 they are chairs 3 and 0.
        Player[] finalists = [players[1 - firstLoser % 2 + 2 * firstRoom], players[secondLoser ^ 1]];
        foreach (var player in finalists)
        {
            Assert.Equal(1 - firstRoom, (await player.ExpectAsync<GameEndMessage>()).Payload!.roomIndex);
            // The filter takes the next message with the Game header, whatever its type, so the
            // invitation to the final has to follow the end of the game directly.
            var final = Assert.IsType<TournFinalsJoinMessage>(await player.ExpectAsync<WireMessage>(static next => next.RouterHeader == RouterHeader.Game)).Payload!;
            // In the final the cards get the new indexes 4 and 5, after 0 to 3 of the first games.
            Assert.Equal([4, 5], final.players!.Select(static card => card.index));
            Assert.All(final.players!, static card => Assert.Equal((TournamentStatus.Final, 15), (card.tournamentStatus, card.tokens!.Length)));
            Assert.Equal(player.User.gameCode, final.players!.Single(static card => card.playerType == PlayerType.Self).gameCode);
        }
        // Were this end sent to him twice, the copy would turn up at his next wait for a
        // GameEndMessage, where room 2 is demanded.
        Assert.Equal(1 - firstRoom, (await watcher.ExpectAsync<GameEndMessage>()).Payload!.roomIndex);
        // The toss of the final reaches all four, also the two who are out, with the id of the
        // room.
        foreach (var player in players)
            Assert.True((await player.ExpectAsync<TossMessage>()).Payload is { isFirstToss: true, roomID.Length: > 0 });
        Assert.Equal(TournamentState.Finals, (await watcher.CheckAsync()).tournamentState);

        // Both have to see the start first, so that the quit below falls into the final and not
        // into the time before it.
        foreach (var player in finalists)
            await player.ExpectAsync<GameStartMessage>();
        await QuitAsync(finalists[0]);
        // The one who gives up the final gets a GameEndMessage with the second prize, where the
        // loser of a first game got a GameQuitMessage with nothing.
        Assert.Equal((2, 1000L), (await finalists[0].ExpectAsync<GameEndMessage>()).Payload is { } second ? (second.roomIndex, second.coinsWon) : default);
        Assert.Equal(2500, (await finalists[1].ExpectAsync<GameEndMessage>()).Payload!.coinsWon);
        Assert.Equal(2, (await watcher.ExpectAsync<GameEndMessage>()).Payload!.roomIndex);
        // Whoever has missed it, hears it when he is back.
        await watcher.CheckAsync();
        Assert.Equal(2, (await watcher.ExpectAsync<GameEndMessage>()).Payload!.roomIndex);

        long[] purses = [.. players.Select(player => player == finalists[1] ? Start - Stake + 2500 : player == finalists[0] ? Start : Start - Stake)];
        foreach (var (player, purse) in players.Zip(purses))
            Assert.Equal(purse, (await player.SignInAsync()).coins);
        // Reaching the final and winning it are counted apart, and the earnings are the prize of
        // 2500 without the stake taken off.
        Assert.Equal((1, 1, 1, 2500L), finalists[1].User.tournamentStats is { } won ? (won.tournamentsPlayed, won.tournamentsWon, (int)won.finalsReached, won.totalEarnings) : default);
        Assert.Equal((1, 0, 0), watcher.User.tournamentStats is { } lost ? (lost.tournamentsPlayed, lost.tournamentsWon, (int)lost.finalsReached) : default);

        // The rooms stay open while somebody still looks at the results, so each player has to
        // leave before NothingIsLeft can succeed.
        foreach (var player in players)
        {
            await QuitAsync(player);
            // Answered also when the room has closed at this very moment.
            await player.SignInAsync();
            player.Dispose();
        }
        NothingIsLeft(server);
    }

    [Fact]
    public async Task AChairIsFreeAgainUntilAllAreThereAndAfterwardsABotTakesIt()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 20 });
        var players = await Task.WhenAll(Enumerable.Range(0, 4).Select(i => Player.EnterAsync(server, $"device{i}")));
        // Three of four chairs are taken, so the tournament cannot begin and a cancel still frees
        // the chair for somebody else.
        foreach (var player in players[..3])
            await player.JoinAsync(Wish);
        await CancelAsync(players[1]);
        Assert.Equal((1, 0), (await players[1].ExpectAsync<GameQuitMessage>()).Payload is { } own ? (own.index, own.roomIndex) : default);
        foreach (var player in (Player[])[players[0], players[2]])
            Assert.Equal(1, (await player.ExpectAsync<GameQuitMessage>()).Payload!.index);
        // His own card comes first, then the one other player who is left; chair 1 is missing
        // because it was given up.
        Assert.Equal([2, 0], (await players[2].CheckAsync()).players!.Select(static card => card.index));

        // He sits down on the free chair again, and the fourth player then fills the table, so the
        // next cancel meets a full tournament.
        await players[1].JoinAsync(Wish);
        Assert.Equal([0, 1, 2, 3], (await players[3].JoinAsync(Wish)).players!.Select(static card => card.index).Order());
        await CancelAsync(players[0]);
        await players[0].ExpectAsync<GameQuitMessage>();
        // The stake comes back even now that all four chairs were taken.
        Assert.Equal(Start, (await players[0].SignInAsync()).coins);
        foreach (var player in players[1..])
            await player.ExpectAsync<GameStartMessage>();
        // The bot plays on under the game code of the player who left, so the others still see
        // four places filled.
        Assert.Contains((await players[1].CheckAsync()).players!, card => card.gameCode == players[0].User.gameCode && card.isBot);
        foreach (var player in players)
            player.Dispose();
    }

    /// <summary>One person plays with three bots, closes the program in the middle, and comes back to the same tournament.</summary>
    [Fact]
    public async Task WhoeverIsAloneFindsThreeBotsAndTheSameOnesTheNextDay()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var settings = Quick.Settings with { DataFolder = folder, HasBots = true };
        string[] names;
        // The block disposes the first server before the second one opens the same folder; the
        // second reads the tournament from there.
        await using (var server = await World.StartAsync(settings))
        {
            using var player = await Player.EnterAsync(server, "alone");
            await player.JoinAsync(Wish);
            // One introduction arrives for each of the three bots, and the game starts after them.
            for (var i = 0; i < 3; i++)
                await player.ExpectAsync<PlayerInfoMessage>();
            await player.ExpectAsync<GameStartMessage>();
            var all = (await player.CheckAsync()).players!;
            names = [.. all.Select(static card => card.name!).Order()];
            Assert.Equal(4, all.Select(static card => card.avatarID).Distinct().Count());
            // He gives up his first game, so the tournament that is resumed later has him as Out
            // and only bots left to play.
            await QuitAsync(player);
            await player.ExpectAsync<GameQuitMessage>();
        }
        await using (var server = await World.StartAsync(settings))
        {
            using var player = await Player.EnterAsync(server, "alone");
            var picture = await player.CheckAsync();
            Assert.Equal(names, picture.players!.Select(static card => card.name!).Order());
            // The restart must keep his defeat as well as the names, or he would be put back into
            // a game he has lost.
            Assert.Equal(TournamentStatus.Out, picture.players!.Single(static card => card.playerType == PlayerType.Self).tournamentStatus);
            // The bots play it to its end without him, and he sees how far they are.
            Assert.Equal([true, true], (await player.ExpectAsync<TournPipCountMessage>()).Payload!.pipCount!.Select(static pips => pips > 0));
            // The other games end first, so the filter waits for the one in room 2, the final.
            await player.ExpectAsync<GameEndMessage>(static end => end.Payload!.roomIndex == 2);
            Assert.Equal(Start - Stake, (await player.SignInAsync()).coins);
            // He joins the next one, and goes in the middle: nobody is left to play for.
            await player.JoinAsync(Wish);
            await player.ExpectAsync<GameStartMessage>();
            await QuitAsync(player);
            await player.ExpectAsync<GameQuitMessage>();
            // The first quit loses the game and is answered. The second one comes from a player
            // who is already out, and takes him away from the tournament, so that its rooms can
            // close.
            await QuitAsync(player);
            NothingIsLeft(server);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The finalists have gone, and the others still look at the results when the server is started anew.</summary>
    [Fact]
    public async Task ATournamentThatIsOverBringsItsPrizesOnce()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var settings = Quick.Settings with { DataFolder = folder };
        await using (var server = await World.StartAsync(settings))
        {
            var players = await SeatAsync(server);
            foreach (var player in players)
                await player.ExpectAsync<GameStartMessage>();
            // Chair 0 loses room 0 and chair 2 loses room 1, so chairs 1 and 3 meet in the final.
            // There chair 1 gives up and chair 3 wins.
            foreach (var loser in (Player[])[players[0], players[2], players[1]])
            {
                await QuitAsync(loser);
                await players[3].ExpectAsync<GameEndMessage>();
                // After the second loser the final begins. Without waiting for it, the quit of
                // chair 1 could come before there is a final to lose.
                if (loser == players[2])
                    await players[3].ExpectAsync<GameStartMessage>();
            }
            await QuitAsync(players[3]);
            await players[3].ExpectAsync<GameQuitMessage>();
            foreach (var player in players)
                player.Dispose();
        }
        await using (var server = await World.StartAsync(settings))
        {
            var players = await Task.WhenAll(Enumerable.Range(0, 4).Select(i => Player.EnterAsync(server, $"device{i}")));
            foreach (var player in players)
                await player.CheckAsync();
            // Gives the restarted server five minutes of its own time, in which a prize booked a
            // second time would show up in the purses below.
            World.Of(server).Pass(TimeSpan.FromMinutes(5));
            // In the order of the chairs: 4000, 5000, 4000 and 6500 coins.
            foreach (var (player, purse) in players.Zip([Start - Stake, Start, Start - Stake, Start - Stake + 2500]))
            {
                Assert.Equal(purse, (await player.SignInAsync()).coins);
                player.Dispose();
            }
            NothingIsLeft(server);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>In one of the first games the dice have been thrown, and perhaps one has given up already. In the other one the players still see each other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverPlaysAloneInATournamentWhenTheServerEndsHasHisStakeAgain(bool hasWon)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var settings = Quick.Settings with { DataFolder = folder, Haste = 1 };
        await using (var server = await World.StartAsync(settings))
        {
            var players = await SeatAsync(server);
            // Four seconds bring the tournament to a point where a cancel puts a bot on the chair.
            // Its introduction holds up room 0, while room 1 goes on to its toss.
            players[0].Wait(TimeSpan.FromSeconds(4));
            await CancelAsync(players[0]); // a bot takes his place, and is introduced
            // Chair 2 plays in room 1, so this toss shows that his game has begun before the
            // server ends.
            await players[2].ExpectAsync<TossMessage>();
            if (hasWon)
            {
                // Chair 3 gives up, which makes chair 2 the winner of a first game whose final has
                // not been played.
                await QuitAsync(players[3]);
                await players[2].ExpectAsync<GameEndMessage>();
            }
            foreach (var player in players)
                player.Dispose();
        }
        await using (var server = await World.StartAsync(settings))
        {
            using var player = await Player.EnterAsync(server, "device2");
            // He has all 5000 again in both cases, so a won first game does not cost him the stake
            // either.
            Assert.Equal(Start, player.User.coins);
            // The tournament is not resumed: asked for his place, the server answers that the game
            // is lost.
            Assert.Equal(Absence.GameLost, (await player.CheckAsync()).errorCode);
            NothingIsLeft(server);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>While he waits for the others he can go as he came. One chair at his table may be taken by then.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, false)]
    [InlineData(1, true)]
    public async Task WhoeverClosesTheProgramWhileATournamentFillsHasHisStakeAgain(int seconds, bool hasCompany)
    {
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true, Haste = 1 });
        using var player = await Player.EnterAsync(server, "alone");
        await player.JoinAsync(Wish);
        using var other = await Player.EnterAsync(server, "other");
        if (hasCompany)
            await other.JoinAsync(Wish);
        // The time decides how far the filling has come when he goes: after one second or three,
        // with or without a second person at the table.
        player.Wait(TimeSpan.FromSeconds(seconds));
        player.Dispose();
        // The other one has to go too, or he would keep the tournament alive and the check for
        // open rooms would wait in vain.
        if (hasCompany)
            await CancelAsync(other);
        // The connection is closed, but his clock can still be moved. Five minutes let the server
        // give up waiting for him and settle the stake before he returns.
        player.Wait(TimeSpan.FromMinutes(5));
        using var back = await Player.EnterAsync(server, "alone");
        Assert.Equal(Start, back.User.coins);
        NothingIsLeft(server);
        // A tournament that nobody fills any more must also drop its alarm for the next bot, or
        // the entry would outlive the rooms.
        Assert.Empty(AwaitedBotsOf(server.Get<Server.Modes.Tournaments.Tournaments>()));
    }

    /// <summary>The last two sit down while his stake still waits for him. His opponent has to know why nothing happens.</summary>
    [Fact]
    public async Task WhoeverClosesTheProgramJustBeforeATournamentIsFullIsSaidToBeAway()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 1 });
        var players = await Task.WhenAll(Enumerable.Range(0, 4).Select(i => Player.EnterAsync(server, $"device{i}")));
        foreach (var player in players)
        {
            await player.JoinAsync(Wish);
            // He goes after the third has sat down and before the fourth does, so his chair still
            // counts when the table becomes full.
            if (player == players[2])
                players[0].Dispose();
        }
        // Chair 1 is his opponent in room 0. The toss shows that the game was begun with the
        // absent player in his chair.
        await players[1].ExpectAsync<TossMessage>();
        Assert.Equal(0, (await players[1].ExpectAsync<PlayerInfoMessage>(static news => news.Payload!.playerState == PlayerState.Left)).Payload!.index);
    }

    [Fact]
    public async Task AServerThatHasEndedSeatsNoMoreBots()
    {
        var log = new List<string>();
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true, Haste = 1, Log = log.Add });
        using var player = await Player.EnterAsync(server, "alone");
        await player.JoinAsync(Wish);
        // One bot has come and two more are due, so there is still seating to do when the server
        // ends.
        await player.ExpectAsync<PlayerInfoMessage>();
        var world = World.Of(server);
        await world.EndAsync();
        // The alarms for the other bots would ring within this minute. If they still did something
        // and failed, the server would log it, and the list would not be empty.
        world.Pass(TimeSpan.FromMinutes(1));
        Assert.Empty(log);
    }

    [Fact]
    public async Task TournamentsOpenWithAPlayersLevel()
    {
        // Outside development the level counts; with the usual settings of these tests a new
        // player may join at once.
        await using var server = await World.StartAsync(Quick.Settings with { IsDevelopment = false });
        using var player = await Player.EnterAsync(server, "device");
        var refused = await player.JoinAsync(Wish);
        server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        Assert.Equal((JoinError.NotOffered, JoinError.None), (refused.errorCode, (await player.JoinAsync(Wish)).errorCode));
    }

    /// <summary>The first of them is open from level 5 on.</summary>
    [Theory]
    [InlineData(true, JoinError.NotOffered)]
    [InlineData(false, JoinError.None)]
    public async Task DearOnesOpenLaterIfTheHostWishesSo(bool isLocked, JoinError answer)
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsDevelopment = false, Tables = [new SwitchesConfig { tournamentBetLevelLock = isLocked }] });
        using var player = await Player.EnterAsync(server, "device");
        // Exactly the least experience for level 5, so the lock and not the level makes the
        // difference between the two cases.
        var level = (int)server.Get<GameTables>().Levels.GetMinXpForLevel(5);
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice("device")!.Id, profile => profile.Xp = level));
        var wish = Wish;
        // Wish builds a new request at each reading, so changing the price here does not touch
        // other tests.
        wish.roomCost = 2500;
        Assert.Equal(answer, (await player.JoinAsync(wish)).errorCode);
    }

    /// <summary>
    /// Rooms close a little after the last player has left, so this waits for the count to reach
    /// zero instead of checking it once.
    /// </summary>
    private static void NothingIsLeft(GameServer server) =>
        World.Of(server).Until(() => server.Get<Matchmaker>().FindRooms(server.Get<TournamentGame>()).Count == 0, "the end of all rooms");

    /// <summary>
    /// Reaches the private field of that name without reflection. Name and type must match the
    /// field exactly, or the call throws at run time although it compiles.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "bots")]
    private static extern ref Dictionary<Tournament, Alarm> AwaitedBotsOf(Server.Modes.Tournaments.Tournaments tournaments);

    private static RoomJoin Wish => new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.Tournament, roomCost = Stake };

    /// <summary>
    /// They enter at the same time but join one after the other, because the order of joining
    /// decides the chairs on which the tests count.
    /// </summary>
    private static async Task<Player[]> SeatAsync(GameServer server)
    {
        var players = await Task.WhenAll(Enumerable.Range(0, 4).Select(i => Player.EnterAsync(server, $"device{i}")));
        foreach (var player in players)
            Assert.NotEmpty((await player.JoinAsync(Wish)).tournamentId!);
        return players;
    }

    /// <summary>
    /// For a game that runs or a tournament already lost. It does not wait for an answer, as that
    /// differs with the situation.
    /// </summary>
    private static Task QuitAsync(Player player) => player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });

    /// <summary>
    /// For a chair in a tournament whose games have not begun; the stake is then given back.
    /// </summary>
    private static Task CancelAsync(Player player) => player.SendAsync(new GameCancelMessage { PayloadURI = GamePayloadURI.GameCancel, Payload = new() });
}
