using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;

namespace Ruzizezare.Play;

/// <summary>Two clients play each other through real sockets, with moves taken back, other dice, doubles and lines that break.</summary>
public class WholeGameTests
{
    private const int Games = 3;

    [Fact]
    public async Task AFriendJoinsByTheChallenge()
    {
        await using var server = await GameServer.StartAsync(new ServerSettings { Haste = 1000, HasBots = false });
        var friendsCode = new TaskCompletionSource<string>();
        var rooms = await Task.WhenAll(
            Live(host => host.Challenge(friendsCode.Task.Result)),
            Live(friend =>
            {
                friendsCode.SetResult(friend.User.gameCode!);
                return friend.AcceptChallenge();
            }));
        Assert.Equal(rooms[0], rooms[1]);

        Task<string> Live(Func<OnlinePlayer, string> play) => Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server.Address, seed: 1);
            player.SignIn();
            return play(player);
        }, TaskCreationOptions.LongRunning);
    }

    [Theory]
    [InlineData(RoomType.Classic, false, 1)]
    [InlineData(RoomType.Classic, true, 2)]
    [InlineData(RoomType.Hypergammon, true, 3)]
    public async Task BothClientsAgreeWithTheServerAfterEveryTurn(RoomType roomType, bool isLineCut, int seed)
    {
        await using var server = await GameServer.StartAsync(new ServerSettings { Seed = seed, Haste = 1000, HasBots = false });
        var view = new ServerView(server);
        var referee = new Referee(view);
        using var bothAreThere = new Barrier(2);
        await Task.WhenAll(Play(seed * 10), Play(seed * 10 + 1));
        Assert.True(referee.CompareOpponents() > Games * 5);

        Task Play(int chance) => Task.Factory.StartNew(() =>
        {
            using var cable = new Cable(server.Address);
            using var player = new OnlinePlayer(cable.Address, chance);
            var random = new Random(chance);
            player.SignIn();
            referee.Devices.Add(player.Device);
            bothAreThere.SignalAndWait();
            for (var game = 0; game < Games; game++)
            {
                player.PlayGame(roomType, data =>
                {
                    if (isLineCut && random.Next(1000) == 0)
                        cable.Cut();
                    referee.Look(player, data);
                });
                Assert.Equal(view.GetPurse(player.Device), player.Purse);
                player.LeaveTable();
            }
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }
}
