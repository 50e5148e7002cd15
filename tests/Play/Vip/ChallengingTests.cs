/*
 * Plays through two ways in which a host and a challenger miss each other at a VIP table: the host
 * quits before the toss, or his line is away while a guest sits down. The side under test is a
 * whole client that reads its screens, the other a bare player that sends and awaits wire
 * messages. Both reach the table by its room id, which whoever sits down first gets from the
 * server and the second hands back.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Vip;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Tests;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Vip;

public class ChallengingTests
{
    /// <summary>The table is his now, and he waits there for somebody else, also if he was still on his way to it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public async Task WhoeverChallengesAHostWhoLeavesBeforeTheTossNoLongerSeesHimOppositeHimself(int after)
    {
        // Without bots nobody takes the empty seat, so the guest is still waiting when his screen
        // is read.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        using var guest = new TablePlayer(server, seed: 1);
        guest.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        guest.Live(3);
        using var host = await Player.EnterAsync(server, "host");
        var room = await SitDownAsync(host);
        guest.Do(() =>
        {
            VipMatchingScreen.SetPlayers(null, new() { name = "The host" });
            SitDown(room);
        });
        guest.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "to sit opposite the host");
        // With 0 the host quits as soon as the guest's game data knows an opponent, with 2 only
        // after the guest has lived on a little, so both moments are covered.
        guest.Live(after);
        await host.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() }, RouterHeader.VipGame);
        guest.WaitToRead("The lamp stays on until somebody sits down.");
        // Both halves are needed: the screen has to say that he waits, and the name set before
        // sitting down has to be gone.
        Assert.Equal((true, false), (guest.Reads("Waiting"), guest.Reads("The host")));
        Assert.Empty(guest.Problems);
    }

    /// <summary>A guest has come meanwhile, and plays somebody else there.</summary>
    [Fact]
    public async Task AHostWhoseLineIsAwayTooLongReadsThatHisStakeIsBackAndDoesNotWatchHisTable()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var host = new TablePlayer(cable, seed: 1);
        // Taken before the stake of 1000 is paid, so that the comparison at the end shows it has
        // come back in full.
        var purse = host.Purse;
        host.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        host.Live(3);
        host.Do(static () => SitDown(room: null));
        host.WaitFor(static () => GameManager.I.gameData?.roomId != null, "to hold the table");
        // Broken before it is cut, and mended only after the toss, so that the host can't be back
        // at his table before the guest plays.
        cable.IsBroken = true;
        cable.Cut();
        using var guest = await Player.EnterAsync(server, "guest");
        // The id comes from the host's own client, which still remembers the room while its line
        // is down.
        await SitDownAsync(guest, host.Look(static game => game.roomId));
        await guest.ExpectAsync<TossMessage>();
        cable.IsBroken = false;
        host.WaitToRead("Your stake is back in your purse.");
        Assert.Equal(purse, host.Purse);
        Assert.Empty(host.Problems);
    }

    private static void SitDown(string? room) => GameManager.I.Init(new GameConfiguration
    {
        roomId = room,
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        suiteType = SuiteType.Vip,
        roomCost = 1000,
        isRemoteGame = true,
    });

    /// <summary>
    /// Sends the same table as the client's SitDown. Without a room it opens a new one, with a room
    /// it joins that one; either way the id in the answer is returned.
    /// </summary>
    private static async Task<string> SitDownAsync(Player player, string? room = null)
    {
        await player.SendAsync(new RoomJoinMessage
        {
            PayloadURI = GamePayloadURI.RoomJoin,
            Payload = new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip, roomCost = 1000, roomId = room },
        }, RouterHeader.VipGame);
        return (await player.ExpectAsync<RoomJoinAckMessage>()).Payload!.roomId!;
    }
}
