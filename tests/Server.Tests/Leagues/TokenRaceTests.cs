/*
 * Tests the token race, in which each checker a player bears off is a point against other racers.
 * The first test walks through start, play, claim and the change of event, the others check the
 * size of the field, a race that ends in the middle of a game, and how the others' scores grow
 * towards the end. All of them share the settable clock through Settings, and the helpers turn
 * each request and its answers into one call. A race is started, runs out when the clock is moved,
 * and must be claimed before the next start is accepted.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Leagues;

public class TokenRaceTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so a clock moved by one test doesn't reach
    /// another.
    /// </summary>
    private readonly Calendar clock = new();

    /// <summary>
    /// Built afresh at each use, but with the same clock, so a test can move the time of a server
    /// that is already running.
    /// </summary>
    private ServerSettings Settings => Quick.Settings with
    {
        DiceScript = [6, 1],
        HasBots = true,
        Clock = clock,
        Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.LIVE_OPS_RACE] = 1 } }],
    };

    [Fact]
    public async Task WhoeverIsFirstIsPaidOnceAndRacesForMore()
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        // Before his first start he is shown a race that counts as claimed, so nothing keeps him
        // from starting.
        Assert.Equivalent(new { raceEndTime = 0d, isClaimed = true, IsRacePartOfCurrentEvent = false, raceType = LiveOpsRaceType.AirShow }, player.User.liveOpsRaceData);
        Assert.Empty((await ClaimAsync(player)).gameRewardsInfo!);

        var race = await StartAsync(player);
        Assert.Equal((1, 0, false, 4), (race.raceLevel, race.raceScore, race.isClaimed, race.raceUsersInfo!.Count));
        // The start was lost on its way: it is the same race.
        clock.Minutes = 1;
        // The end is told as seconds still to go: a minute later it must be 60 less. A new race
        // would show the full time again.
        Assert.Equal(race.raceEndTime - 60, (await StartAsync(player)).raceEndTime);
        for (var game = 1; game <= 4; game++)
            Assert.Equal(game, await PlayAsync(player));
        // A claim during the race is answered but changes nothing: the claim after the end still
        // pays.
        Assert.False((await ClaimAsync(player)).liveOpsRaceData!.isClaimed);

        clock.Minutes = 61;
        // An ended race that is not yet claimed blocks the next start with error 1.
        // AskToStartAsync is used here because StartAsync insists on error 0.
        Assert.Equal(1, (await AskToStartAsync(player)).Ack.error);
        // The tuple is evaluated from left to right, so the coins are read before the claim pays.
        var (before, won) = ((await player.SignInAsync()).coins, await ClaimAsync(player));
        Assert.Equal((true, 4, 0d), (won.liveOpsRaceData!.isClaimed, won.liveOpsRaceData.raceScore, won.liveOpsRaceData.raceEndTime));
        // The second claim returns the same rewards, and the next line shows that they were paid
        // only once.
        Assert.Equal(won.gameRewardsInfo, (await ClaimAsync(player)).gameRewardsInfo);
        Assert.Equal(before + won.gameRewardsInfo![0].gold, (await player.SignInAsync()).coins);

        // Without a point he is last, and tries the same one again.
        Assert.Equal(2, (await StartAsync(player)).raceLevel);
        // The second race began at minute 61, so at 122 it is over as well, with a score of 0.
        clock.Minutes = 122;
        Assert.Empty((await ClaimAsync(player)).gameRewardsInfo!);
        Assert.Equal(2, (await StartAsync(player)).raceLevel);

        // The next event looks different, begins from the start, and waits for whoever has something to claim.
        clock.Days = 4;
        // The race begun at minute 122 is still waiting to be claimed, so he sees its old look,
        // although it no longer belongs to the current event.
        var later = (await player.SignInAsync()).liveOpsRaceData!;
        Assert.Equal((false, false, LiveOpsRaceType.AirShow), (later.isClaimed, later.IsRacePartOfCurrentEvent, later.raceType));
        await ClaimAsync(player);
        Assert.Equal((1, LiveOpsRaceType.RoadStar), await StartAsync(player) is var next ? (next.raceLevel, next.raceType) : default);
    }

    [Fact]
    public async Task TheTableTellsAgainstHowManyAPlayerRaces()
    {
        // "with" replaces the whole list of tables, so those of Settings are spread in again.
        // Without them the unlock level would be lost.
        await using var server = await World.StartAsync(Settings with { Tables = [.. Settings.Tables, new LiveOpsRaceConfig { raceLevelsInfo = new() { [1] = new() { playerCount = 3 } } }] });
        using var player = await Player.EnterAsync(server, "device");
        // The table counts the player himself, the list does not: 3 players leave 2 others.
        // Without this table the first test sees 4.
        Assert.Equal(2, (await StartAsync(player)).raceUsersInfo!.Count);
    }

    /// <summary>What he has borne off by then stays his, the rest comes too late.</summary>
    [Fact]
    public async Task TheRaceEndsDuringAGame()
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        await StartAsync(player);
        // With the scripted 6 and 1 the first checker goes from 18 to 24 and is off the board, the
        // second only to 19. So he has one point and the game goes on.
        var wish = Quick.OnBoard([18, 18], [0, 0, 0]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await player.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 0, start = 18, nums = [6] } });
        await player.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 1, start = 18, nums = [1] } });
        await player.SendAsync(GamePayloadURI.AllMovesDone);
        await player.ExpectAsync<TurnSwitchMessage>();
        // While both race and game are running the point isn't shown yet. Once the race has ended
        // it counts, without waiting for the end of the game.
        Assert.Equal(0, (await player.SignInAsync()).liveOpsRaceData!.raceScore);
        clock.Minutes = 61;
        Assert.Equal(1, (await player.SignInAsync()).liveOpsRaceData!.raceScore);
        await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        await player.ExpectAsync<GameQuitMessage>();
        Assert.Equal((1, true), (await ClaimAsync(player)).liveOpsRaceData is { } race ? (race.raceScore, race.isClaimed) : default);
    }

    /// <summary>Whoever leads a minute before the end has mostly won.</summary>
    [Fact]
    public async Task HardlyAnyOfTheOthersScoresInTheLastMinute()
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        const int Races = 50, Others = 4 + 1;
        var rivals = server.Get<RivalRaces>();
        // The races differ by their number. Sum runs the lazy query inside Change, while the books
        // are at hand.
        var late = server.Accounts.Change(books => Enumerable.Range(1, Races).Select(number =>
        {
            var race = new TokenRaceRecord { Number = number, Level = 4 };
            // The same race is asked for twice, at 59 of 60 parts of its time and at its end. Zip
            // pairs the racers by position, so both lists must have the same order.
            var (minute, end) = (TokenRacers.Get(1, race, 4, 59 / 60d, ownFace: null), TokenRacers.Get(1, race, 4, 1, ownFace: null));
            var isRivalLate = GetRival(number, 239, books) < GetRival(number, 240, books);
            return (isRivalLate ? 1 : 0) + minute.Zip(end).Count(static racer => racer.First.raceScore < racer.Second.raceScore);
        }).Sum());
        // 50 races with 4 racers and 1 rival each make 250 chances, of which at most 25 may score
        // in the last minute. The lower bound of 1 fails if the scores simply stand still.
        Assert.InRange(late, 1, Races * Others / 10);

        // Sets the start back by the given minutes instead of moving the clock: 239 and 240 are a
        // minute before the end of a rival race and the end itself. Single throws unless there is
        // exactly one rival.
        int GetRival(int number, int minutes, Books books) =>
            rivals.GetRivals(1, new() { Number = number, Began = clock.GetUtcNow().AddMinutes(-minutes) }, books).Values.Single().RaceScore;
    }

    private static async Task<(LiveOpsRaceData Race, LiveOpsRaceStartAck Ack)> AskToStartAsync(Player player)
    {
        await player.SendAsync(UserPayloadURI.StartLiveOpsRace, RouterHeader.User);
        // The race data is awaited first and the acknowledgement second, in the order in which the
        // tuple is evaluated.
        return ((await player.ExpectAsync<UpdateLiveOpsRaceDataMessage>()).Payload!, (await player.ExpectAsync<LiveOpsRaceStartAckMessage>()).Payload!);
    }

    private static async Task<LiveOpsRaceData> StartAsync(Player player)
    {
        var (race, ack) = await AskToStartAsync(player);
        Assert.Equal((0, race.raceLevel, race.raceType), (ack.error, ack.raceLevel, ack.raceType));
        return race;
    }

    private static async Task<LiveOpsRaceRewardAck> ClaimAsync(Player player)
    {
        await player.SendAsync(UserPayloadURI.ClaimLiveOpsRaceReward, RouterHeader.User);
        return (await player.ExpectAsync<LiveOpsRaceRewardAckMessage>()).Payload;
    }

    /// <summary>Bears off his only checker, and returns his score.</summary>
    private static async Task<int> PlayAsync(Player player)
    {
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await player.ExpectAsync<GameEndMessage>();
        // The new score comes in a message of its own after the end of the game, so it is read
        // here and not from the result.
        var race = (await player.ExpectAsync<UpdateLiveOpsRaceDataMessage>()).Payload!;
        await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = false } });
        return race.raceScore;
    }
}
