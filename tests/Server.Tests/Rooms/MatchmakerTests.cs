/*
 * Tests who is seated with whom, and what happens to the stake of a player who waits, leaves or is
 * refused. Each test starts its own server, and its players enter under device names and join with
 * a private or a public wish. Public wishes meet if room type and cost agree; a private room is
 * found by its number. User keeps the purse of the last sign-in, against which later purses are
 * compared.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

public class MatchmakerTests
{
    [Fact]
    public async Task ARefusedJoinLeavesTheOwnRoomAlive()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        using var late = await Player.EnterAsync(server, "late");
        var own = await host.JoinAsync(Quick.PrivateGame());
        Assert.Matches("^[0-9]{7}$", own.roomId);

        Assert.Equal(own.roomId, (await host.JoinAsync(Quick.PrivateGame())).roomId); // asked again, told again
        Assert.Equal(JoinError.OwnRoom, (await host.JoinAsync(Quick.PrivateGame(own.roomId))).errorCode);
        // Room numbers have seven digits, so "0" cannot belong to a room.
        Assert.Equal(JoinError.UnknownRoom, (await host.JoinAsync(Quick.PrivateGame("0"))).errorCode);
        Assert.Equal(JoinError.TooFewCoins, (await host.JoinAsync(Quick.PublicGame(cost: 100_000))).errorCode);
        // After four more wishes, three of them refused, the host must still be waiting in the
        // room he opened first.
        Assert.Equal((GameState.Matching, own.roomId), await host.CheckAsync() is var state ? (state.gameState, state.roomId) : default);

        Assert.Equal(2, (await guest.JoinAsync(Quick.PrivateGame(own.roomId))).players!.Length);
        Assert.Equal(guest.User.userId, (await host.ExpectAsync<PlayerInfoMessage>()).Payload!.id);
        Assert.Equal(JoinError.RoomFull, (await late.JoinAsync(Quick.PrivateGame(own.roomId))).errorCode);
    }

    [Fact]
    public async Task LeavingBeforeTheTossIsFreeAndTheOtherGoesOnWaiting()
    {
        // Both sit at the table long enough for one of them to think better of it.
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 1 });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        using var third = await Player.EnterAsync(server, "third");
        await first.JoinAsync(Quick.PublicGame());
        await second.JoinAsync(Quick.PublicGame());

        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        // Without a gameEnd the quit counts as no game at all, which is why the whole stake
        // returns.
        Assert.Null((await first.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd);
        Assert.Equal(first.User.coins, (await first.SignInAsync()).coins);

        // The player who stays is set back to waiting in the same room and has his stake back. The
        // free seat can then go to the third player.
        var alone = (await second.ExpectAsync<RoomCheckAckMessage>()).Payload!;
        Assert.Equal((GameState.Matching, 1, second.User.coins), (alone.gameState, alone.players!.Length, alone.coins));
        Assert.Equal(alone.roomId, (await third.JoinAsync(Quick.PublicGame())).roomId);
        Assert.Equal(third.User.userId, (await second.ExpectAsync<PlayerInfoMessage>()).Payload!.id);
    }

    /// <summary>
    /// The first case keeps the stake of 100 and changes the room type, the second raises the stake
    /// to 250. Either difference is enough to keep the two players apart.
    /// </summary>
    [Theory]
    [InlineData(RoomType.Hypergammon, 100)]
    [InlineData(RoomType.Classic, 250)]
    public async Task WhoeverLooksForAnotherGameIsBroughtTogetherWithNobody(RoomType roomType, long cost)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        var room = (await first.JoinAsync(Quick.PublicGame())).roomId;
        var other = Quick.PublicGame(cost);
        other.roomType = roomType;
        var joined = await second.JoinAsync(other);
        Assert.Equal((JoinError.None, roomType, cost), (joined.errorCode, joined.roomType, joined.roomCost));
        Assert.NotEqual(room, joined.roomId);
    }

    [Fact]
    public async Task WhoeverGoesAllInStakesWhatHeHasAndGetsItBackIfNobodyComes()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "player");
        Assert.True(player.User.isAllInBetEnabled);
        // This stake of 100 is already paid when he goes all in. The new stake must still equal
        // his full purse, so the first room has to be given up and its stake returned before the
        // new one is reckoned.
        await player.JoinAsync(Quick.PublicGame());
        // What the client thinks that he has does not count.
        var wish = Quick.PublicGame(cost: 1);
        wish.isAllInBet = true;
        var room = await player.JoinAsync(wish);
        // Asking a second time leads to the same room and does not stake again.
        Assert.Equal((player.User.coins, room.roomId), (room.roomCost, (await player.JoinAsync(wish)).roomId));
        Assert.Equal(0, server.Accounts.Change(static books => books.FindByDevice("player")!.Gold));
        await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        await player.ExpectAsync<GameQuitMessage>();
        Assert.Equal(player.User.coins, (await player.SignInAsync()).coins);
    }

    /// <summary>Nobody pays for a game that he does not know of.</summary>
    [Fact]
    public async Task WhoeverIsGoneWhileHeWaitsIsBroughtTogetherWithNobody()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        var room = (await first.JoinAsync(Quick.PublicGame())).roomId;
        // The line is cut without a quit, so the server has had no word from him that he is
        // leaving. His room must nevertheless not be offered to the second player.
        first.Dispose();
        Assert.NotEqual(room, (await second.JoinAsync(Quick.PublicGame())).roomId);

        // After a while the stake is his again.
        World.Of(server).Until(() => server.Accounts.Change(static books => books.FindByDevice("first")!.Gold) == first.User.coins, "the stake");
    }
}
