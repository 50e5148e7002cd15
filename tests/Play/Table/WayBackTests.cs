using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

public class WayBackTests
{
    /// <summary>The server has let the player in, and he has given up waiting for its answer. His stake lies in the pot.</summary>
    [Fact]
    public async Task AGameWhoseBeginningWasLostIsGoneBackInto()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var (cable, view) = (new Cable(server), new ServerView(server));
        using var player = new TablePlayer(cable, seed: 1);
        cable.Route.Slowness = TimeSpan.FromSeconds(20);
        player.SitDown();
        player.WaitFor(() => server.Get<Matchmaker>().FindRoomOf(view.Change(player.Device, static (_, account) => account)) is { IsPlaying: true }, "for the game");
        Assert.Equal(GameState.Joining, player.Ask(static () => GameManager.I.gameState));
        cable.IsBroken = true;
        cable.Cut();
        player.ClickButton("CANCEL");
        player.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
        (cable.IsBroken, cable.Route.Slowness) = (false, default);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to be led back");
    }

    /// <summary>That his line breaks takes the place of what he reads, and goes when it is back.</summary>
    [Fact]
    public async Task WhoeverLosesTheLineWhileHeReadsThatHisGameIsGoneComesHome()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var player = table.Players[0];
        player.Ask(static () =>
        {
            GameManager.I.OnMessage(new RoomCheckAckMessage { PayloadURI = GamePayloadURI.RoomCheckAck, Payload = new() { errorCode = Absence.GameOver } });
            return true;
        });
        player.WaitToRead("The game is over.");
        table.WhileCutOff(player, () => player.WaitFor(() => !player.Reads("The game is over."), "to read of the line"));
        player.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
    }

    /// <summary>He was told that he could not join, so no game may begin behind his back.</summary>
    [Fact]
    public async Task ASearchThatThePlayerHasGivenUpEndsOnTheServer()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var (cable, view) = (new Cable(server), new ServerView(server));
        using var player = new TablePlayer(cable, seed: 1);
        var purse = player.Purse;
        cable.Route.Slowness = TimeSpan.FromSeconds(20);
        player.SitDown();
        player.WaitFor(() => view.GetPurse(player.Device) != purse, "for the server to take the stake");
        cable.IsBroken = true;
        cable.Cut();
        player.ClickButton("CANCEL");
        (cable.IsBroken, cable.Route.Slowness) = (false, default);
        Assert.NotEqual(purse, view.GetPurse(player.Device));
        player.WaitFor(() => view.GetPurse(player.Device) == purse, "for his stake");
        player.Live(3);
        Assert.Equal((GameState.InActive, SceneNames.Home), player.Ask(static () => (GameManager.I.gameState, Stage.Current.Scenes.ActiveName)));
        Assert.Equal(purse, player.Purse);
    }
}
