/*
 * Plays rows of won games against a bot and checks two rewards that grow with them: a factor on
 * the experience for a win, and free re-rolls. Each game goes through PlayAsync, which joins,
 * plays or quits, and returns the count from the join answer together with the result. ReviveAsync
 * and RecoverAsync then buy back the two streaks after a loss, each for its own price in gems. The
 * clock is shared with the server through Settings, so a test moves the events on by setting its
 * days.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Platform;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Progress;

/// <summary>The events that reward wins in a row.</summary>
public class StreakTests
{
    private const int XpOfWin = 15 + 1; // for the checker that is borne off

    private readonly Calendar clock = new();

    /// <summary>
    /// Built anew at each read, but always around the one clock of this test object. The server
    /// therefore sees every later change of clock.Days.
    /// </summary>
    private ServerSettings Settings => Quick.Settings with
    {
        DiceScript = [6, 1],
        HasBots = true,
        Clock = clock,
        Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [12] = 1, [18] = 1 } }],
    };

    [Fact]
    public async Task WinsInARowBringMoreUntilOneIsLostAndAPriceBringsThemBack()
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(static books => books.Give(books.FindByDevice("device")!.Id, gems: 50));
        // The index is the number of wins before the game, so the expected experience is 16 * 1.5
        // = 24, then 32, 48 and 48. The factor stops growing at the third game.
        foreach (var (streak, factor) in new[] { 1.5f, 2, 3, 3 }.Index())
        {
            var (freeReRolls, won) = await PlayAsync(player);
            Assert.Equal((int)MathF.Ceiling(XpOfWin * factor), won.xp);
            Assert.Equal((true, true, streak + 1), (won.wasXPBoostLiveAtStart, won.wasOnARollLiveAtStart, won.onARollData!.winCount));
            // The count comes with the join answer, before this game is decided. Three wins must
            // already stand, so only the fourth game shows the 3 free re-rolls.
            Assert.Equal(streak < 3 ? 0 : 3, freeReRolls);
        }
        // A clip pays for one more.
        server.Accounts.Change(static books => books.Change<AdRecord>(books.FindByDevice("device")!.Id, static record => record.FreeReRollAt = 100));
        var (all, lost) = await PlayAsync(player, quits: true);
        Assert.Equal(3 + 1, all);
        Assert.Equal((0, true), (lost.onARollData!.winCount, lost.onARollData.canRecover));
        var user = await player.SignInAsync();
        Assert.Equal((0, 4, true), (user.xpBoostData!.eventWinStreak, user.xpBoostData.previousWinStreak, user.xpBoostData.canRecover));

        // A revival is bound to the game that was lost: the summary of any other is refused, and
        // the right one works only once. The failed try must cost nothing, or the gems counted
        // below would not agree.
        Assert.NotEqual(0, (await ReviveAsync(player, "another game")).errorCode);
        // The request asks for a streak of 99, yet the answer says 4. The server goes by its own
        // record of the lost streak, not by the number sent.
        Assert.Equivalent(new { streakToRevive = 4, revivingGems = 40, errorCode = 0 }, await ReviveAsync(player, lost.roomSummary!));
        Assert.NotEqual(0, (await ReviveAsync(player, lost.roomSummary!)).errorCode);
        var recovered = await RecoverAsync(player);
        Assert.Equal((0, 4, 1), (recovered.errorCode, recovered.onARollData!.winCount, recovered.onARollData.recoverCount));
        var after = await player.SignInAsync();
        // Both streaks stand at 4 again, for 40 gems for the one and 20 for the other.
        Assert.Equal((user.gems - 40 - 20, 4, 4), (after.gems, after.xpBoostData!.eventWinStreak, after.onARollData!.winCount));
        Assert.NotEqual(0, (await RecoverAsync(player)).errorCode);
    }

    /// <summary>Nobody takes a streak along into the next event, and who has begun a game keeps what it promised.</summary>
    [Fact]
    public async Task EventsEndAndBeginAnew()
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        await PlayAsync(player);
        Assert.Equal((1, 1), (await player.SignInAsync() is var now ? (now.xpBoostData!.eventWinStreak, now.onARollData!.winCount) : default));
        // The experience event is over by now and only its next start is announced, while the
        // other event already runs again with its count at 0. The game below thus brings the plain
        // 16, although one win came before it.
        clock.Days = 3;
        var rest = await player.SignInAsync();
        Assert.Equal((0, true, 0d), (rest.xpBoostData!.eventWinStreak, rest.xpBoostData.nextEventStartTime > 0, rest.xpBoostData.eventEndTime));
        Assert.Equal((0, true), (rest.onARollData!.winCount, rest.onARollData.nextEndTime > 0));
        Assert.Equal((XpOfWin, false, true), await PlayAsync(player) is var (_, end) ? (end.xp, end.wasXPBoostLiveAtStart, end.wasOnARollLiveAtStart) : default);
    }

    private static async Task<(int FreeReRolls, GameEnd Result)> PlayAsync(Player player, bool quits = false)
    {
        // The player's only checker stands on 23, one step from the end, so the first roll wins.
        // The private board is then made a public game at 100.
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        var joined = await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        if (quits)
        {
            await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            return (joined.freeRerollCount, (await player.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!);
        }
        // No move follows the roll; the end of the game is awaited at once.
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        var result = (await player.ExpectAsync<GameEndMessage>()).Payload!;
        await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = false } });
        return (joined.freeRerollCount, result);
    }

    private static async Task<XpBoostStreakRevive> ReviveAsync(Player player, string game)
    {
        await player.SendAsync(new XpBoostStreakReviveMessage { PayloadURI = UserPayloadURI.GetXPBoostStreakRevive, Payload = new() { roomSummary = game, streakToRevive = 99 } }, RouterHeader.User);
        return (await player.ExpectAsync<XpBoostStreakReviveMessage>()).Payload!;
    }

    private static async Task<OnARollRecover> RecoverAsync(Player player)
    {
        await player.SendAsync(new OnARollRecoverMessage { PayloadURI = UserPayloadURI.RecoverOnARoll, Payload = new() }, RouterHeader.User);
        return (await player.ExpectAsync<OnARollRecoverMessage>()).Payload!;
    }
}
