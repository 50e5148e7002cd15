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
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        using var guest = new TablePlayer(server, seed: 1);
        guest.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        guest.Live(3);
        using var host = await Player.EnterAsync(server, "host");
        await host.SendAsync(new RoomJoinMessage
        {
            PayloadURI = GamePayloadURI.RoomJoin,
            Payload = new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, suiteType = SuiteType.Vip, roomCost = 1000 },
        }, RouterHeader.VipGame);
        var room = (await host.ExpectAsync<RoomJoinAckMessage>()).Payload!.roomId;
        guest.Do(() =>
        {
            VipMatchingScreen.SetPlayers(null, new() { name = "The host" });
            GameManager.I.Init(new GameConfiguration
            {
                roomId = room,
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                suiteType = SuiteType.Vip,
                roomCost = 1000,
                isRemoteGame = true,
            });
        });
        guest.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "to sit opposite the host");
        guest.Live(after);
        await host.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() }, RouterHeader.VipGame);
        guest.WaitToRead("The lamp stays on until somebody sits down.");
        Assert.Equal((true, false), (guest.Reads("Waiting"), guest.Reads("The host")));
        Assert.Empty(guest.Problems);
    }
}
