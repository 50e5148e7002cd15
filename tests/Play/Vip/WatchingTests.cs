/*
 * Lets a client look on at a VIP game between two bare players and loses its line just as the game
 * ends. The host opens the table, the guest joins by the room id, and only then does the watcher
 * enter as a spectator. The end is kept from him by a slow and then cut line, so the result he
 * shows at last can only come from what he learns after the line is back.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Tests;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Vip;

public class WatchingTests
{
    /// <summary>He hears of nothing from then on, or comes back when all is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverLooksOnSeesWhoHasWonThoughHisLineBreaksAtTheEnd(bool isAway)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var cable = new Cable(server);
        using var watcher = new TablePlayer(cable, seed: 1);
        watcher.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        watcher.Live(3);
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        var room = await SitDownAsync(host);
        await SitDownAsync(guest, room);
        watcher.Do(() =>
        {
            var game = Table(room);
            GameManager.I.Init(new GameConfiguration
            {
                roomId = room,
                gameMode = game.gameMode,
                gameType = game.gameType,
                roomType = game.roomType,
                suiteType = game.suiteType,
                roomCost = game.roomCost,
                isRemoteGame = true,
                isSpectator = true,
            });
        });
        watcher.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to see the game");
        // When true, he stays cut off until the game is long over. When false, he may connect
        // again at once, but over a line that is still an hour slow.
        cable.IsBroken = isAway;
        // Has to be set before the guest quits, or the end of the game could reach the watcher
        // before the cut.
        cable.Route.Slowness = TimeSpan.FromHours(1);
        await guest.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() }, RouterHeader.VipGame);
        // The host's message proves that the server has ended the game, so the cut comes after the
        // end and not before it.
        await host.ExpectAsync<GameEndMessage>();
        cable.Cut();
        watcher.Live(5);
        cable.IsBroken = false;
        cable.Route.Slowness = default;
        watcher.WaitFor(() => watcher.TryFind<GameEndScreen>(static _ => true), "to see the result");
        // The guest has quit, so the host, who sat down first and has seat 0, must have rank 1.
        Assert.Equal(1, watcher.Look(static game => game.GetPlayer(0)!.rank));
        Assert.Empty(watcher.Problems);
    }

    private static async Task<string> SitDownAsync(Player player, string? room = null)
    {
        await player.SendAsync(new RoomJoinMessage { PayloadURI = GamePayloadURI.RoomJoin, Payload = Table(room) }, RouterHeader.VipGame);
        return (await player.ExpectAsync<RoomJoinAckMessage>()).Payload!.roomId!;
    }

    /// <summary>
    /// Serves both the players' join messages and the watcher's configuration, so that all three
    /// name the same table.
    /// </summary>
    private static RoomJoin Table(string? room) =>
        new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip, roomCost = 1000, roomId = room };
}
