using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Tests;

/// <summary>Servers that lose no time, and games on them.</summary>
internal static class Quick
{
    private const int TokenCount = 15;

    public static ServerSettings Settings { get; } = new() { Haste = 1000, Seed = 1, HasBots = false, IsDevelopment = true };

    public static RoomJoin PublicGame(long cost = 100) =>
        new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.MatchMaking, roomCost = cost };

    public static RoomJoin PrivateGame(string? code = null) =>
        new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = code };

    /// <summary>A private game that begins on a test board, given by the points of each seat's checkers. Both count them alike, from 0 to 23: the first seat moves
    /// up, the second down. -1 is the bar; those that are not named are borne off.</summary>
    public static RoomJoin OnBoard(int[] first, int[] second)
    {
        var wish = PrivateGame();
        wish.customBoardSetup = true;
        wish.initialTokenPoints = new() { [0] = Complete(first, 0), [1] = Complete(second, 0) };
        wish.initialTokenStates = new() { [0] = StatesOf(first), [1] = StatesOf(second) };
        return wish;
    }

    /// <summary>Seats both players and begins.</summary>
    public static async Task<GameStart> StartAsync(Player first, Player second, RoomJoin wish)
    {
        var joined = await first.JoinAsync(wish);
        await second.JoinAsync(wish.gameMode == GameMode.Private ? PrivateGame(joined.roomId) : wish);
        await second.ExpectAsync<GameStartMessage>();
        return (await first.ExpectAsync<GameStartMessage>()).Payload!;
    }

    /// <summary>A whole first turn, after which the opponent may double.</summary>
    public static async Task PlaySixAndOneAsync(Player first)
    {
        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 12, start = 11, nums = [6] } });
        await first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 7, start = 16, nums = [1] } });
        await first.SendAsync(GamePayloadURI.AllMovesDone);
    }

    /// <summary>For good, and of a level that opens the club.</summary>
    public static void MakeMember(string device, Books books)
    {
        var account = books.FindByDevice(device)!.Id;
        books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
        books.Change<MembershipRecord>(account, static record => (record.Pack, record.Ends) = ("ruz_vip_pass_9.99usd", DateTimeOffset.MaxValue));
    }

    private static List<int> StatesOf(int[] points) =>
        Complete([.. points.Select(point => (int)(point < 0 ? TokenState.Bar : TokenState.OnBoard))], (int)TokenState.BearingOff);

    private static List<int> Complete(int[] values, int rest) => [.. values, .. Enumerable.Repeat(rest, TokenCount - values.Length)];
}
