/*
 * Runs two full clients side by side against one server, each in its own action handed to the
 * world. They share captured variables or the referee, and each waits on these for the other to
 * get ready. One test compares the rooms that both reach by a challenge, the other has a referee
 * look at both clients throughout several games and checks their purses against the server.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>Two clients play each other through real sockets, with moves taken back, other dice, doubles and lines that break.</summary>
public class WholeGameTests
{
    private const int Games = 3;

    [Fact]
    public async Task AFriendJoinsByTheChallenge()
    {
        await using var server = await World.StartAsync(new ServerSettings { Haste = 1000, HasBots = false });
        string? friendsCode = null, room = null, friendsRoom = null;
        // The host waits for the code that the friend sets after signing in, so the two must run
        // at the same time; one after the other, the host would wait for ever.
        World.Of(server).Tell(
            () =>
            {
                using var host = Enter(1);
                host.LiveUntil(() => friendsCode != null);
                room = host.Challenge(friendsCode!);
            },
            () =>
            {
                using var friend = Enter(2);
                friendsCode = friend.User.gameCode;
                friendsRoom = friend.AcceptChallenge();
            });
        Assert.Equal(room, friendsRoom);

        OnlinePlayer Enter(int seed)
        {
            var player = new OnlinePlayer(server, seed);
            player.SignIn();
            return player;
        }
    }

    [Theory]
    [InlineData(RoomType.Classic, false, 1)]
    [InlineData(RoomType.Classic, true, 2)]
    [InlineData(RoomType.Hypergammon, true, 3)]
    public async Task BothClientsAgreeWithTheServerAfterEveryTurn(RoomType roomType, bool isLineCut, int seed)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = seed, Haste = 1000, HasBots = false });
        var view = new ServerView(server);
        var referee = new Referee(view);
        // Each side has its own chance: seed 2 gives 20 and 21.
        World.Of(server).Tell(() => Play(seed * 10), () => Play(seed * 10 + 1));
        // With 3 games, more than 15 comparisons are required, so the test can't pass because
        // hardly anything was compared.
        Assert.True(referee.CompareOpponents() > Games * 5);

        void Play(int chance)
        {
            var cable = new Cable(server);
            using var player = new OnlinePlayer(cable, chance);
            var random = new Random(chance);
            player.SignIn();
            referee.Devices.Add(player.Device);
            // Neither side starts before the referee knows both devices.
            player.LiveUntil(() => referee.Devices.Count == 2);
            for (var game = 0; game < Games; game++)
            {
                player.PlayGame(roomType, data =>
                {
                    if (isLineCut && random.Next(1000) == 0)
                        cable.Cut();
                    referee.Look(player, data);
                });
                // Compared after each game while still at the table, so a wrong payment shows in
                // the game that caused it.
                Assert.Equal(view.GetPurse(player.Device), player.Purse);
                player.LeaveTable();
            }
            Assert.Empty(player.Errors);
        }
    }
}
