using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Tests;
using Ruzizezare.Worlds;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play.Table;

public class WayBackTests
{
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

    /// <summary>After other games, or on the next day, he would take it for one of those.</summary>
    [Fact]
    public async Task WhoeverComesBackWhenHisTableIsGoneReadsAtOnceHowTheGameHasEnded()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var player = table.Players[0];
        table.WhileCutOff(player, () => table.Players[1].Live(400));
        player.WaitToRead("The game is over.");
        player.ClickButton("OKAY");
        player.WaitToRead("Your last game is over");
        Assert.Equal(SceneNames.Home, player.Ask(static () => Stage.Current.Scenes.ActiveName));
    }

    /// <summary>He has told a friend the code, and carries his laptop to her with the lid shut. If it takes too long, he still doesn't read that a game is over.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(7, false)]
    public async Task WhoeverWaitsForAFriendStillHasHisRoomAfterMinutesWithoutALine(int minutes, bool isThere)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var host = new TablePlayer(cable, seed: 1);
        host.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        host.Live(3);
        host.Do(static () => PrivateGame.StartPrivateGame());
        host.WaitFor(static () => GameManager.I.gameData?.roomId is { Length: > 0 }, "for the code");
        var code = host.Look(static game => game.roomId);
        cable.IsBroken = true;
        cable.Cut();
        host.Live(minutes * 60);
        cable.IsBroken = false;
        if (!isThere)
        {
            host.WaitToRead("This table has already closed.");
            return;
        }
        host.WaitFor(static () => Client.Session.Network.IsConnected, "for the line");
        using var friend = await Player.EnterAsync(server, "friend");
        await friend.JoinAsync(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = code });
        host.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        Assert.Empty(host.Problems);
    }

    /// <summary>He was told that he could not join, so no game may begin behind his back, even if there are opponents.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ASearchThatThePlayerHasGivenUpEndsOnTheServer(bool hasBots)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = hasBots });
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

    /// <summary>He is not heard for so long that he goes home. His time at the table runs, and there is gold at stake.</summary>
    [Fact]
    public async Task WhoeverGivesUpHisGameForWantOfALineIsLedBackToIt()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var player = table.PlayUntil(static player => player.TryFind<Button>(static button => button is { Text: "ROLL", Interactable: true }));
        table.StallLineOf(player, TimeSpan.FromSeconds(50), isMute: true);
        player.ClickButton("ROLL");
        player.ClickButton("TRY_AGAIN");
        player.ClickButton("CANCEL");
        player.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to be back at the table");
        table.AssertPursesAreTheServers();
        Assert.Empty(player.Problems);
    }

    /// <summary>The lobby shows before the server has answered, or even after the line is given up. His time at the table runs all the same.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(30)]
    public async Task WhoeverBeginsAnewOnASilentLineIsLedBackFromTheLobby(int silence)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var folder = PlayAndCloseTheProgram(server);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 2, dataFolder: folder.FullName);
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(silence);
        player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.Live(silence - 1);
        Assert.True(player.TryFind<HomeScene>(static _ => true));
        player.Live(5);
        Assert.Equal(GameState.Active, player.Ask(static () => GameManager.I.gameState));
        Assert.Empty(player.Problems);
        folder.Delete(recursive: true);
    }

    /// <summary>He has waited long enough for the answer, and plays against the computer meanwhile.</summary>
    [Fact]
    public async Task AGameOnTheDeviceComesBetweenAGameAndTheWayBackToIt()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var folder = PlayAndCloseTheProgram(server);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 2, dataFolder: folder.FullName);
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(13);
        player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.Live(11);
        player.Ask(static () =>
        {
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, againstAI = true, playerNames = ["Ann", "Computer"] });
            return true;
        });
        player.Live(5);
        Assert.Equal((GameState.Active, false), player.Ask(static () => (GameManager.I.gameState, GameManager.I.gameConfiguration!.isRemoteGame)));
        player.Ask(static () =>
        {
            GameManager.I.MoveToLobby();
            return true;
        });
        player.WaitFor(static () => GameManager.I is { gameState: GameState.Active, gameConfiguration.isRemoteGame: true }, "to be led back");
        folder.Delete(recursive: true);
    }

    /// <summary>An opponent is there, and the line stalls before the first throw and is given up. The server begins, and keeps the stake of whoever leaves then.</summary>
    [Fact]
    public async Task WhoeverLeavesAGameWhoseBeginningWasLostReadsWhatItCost()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "for an opponent");
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(25);
        player.Live(4);
        player.Ask(static () => GameManager.I.GameQuit());
        player.ClickButton("QUIT");
        player.WaitToRead("You have given up the game. You lost 100 gold.");
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
    }

    /// <summary>The server has heard that he leaves, and its answer is lost with the line.</summary>
    [Fact]
    public async Task AGameCountsAlsoForWhoeverLeavesItOnABadLine()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        for (var step = 0; step < 30; step++)
            player.PlayOn();
        cable.Route.DeafUntil = cable.Route.Now + TimeSpan.FromSeconds(5);
        player.Ask(static () => GameManager.I.GameQuit());
        player.ClickButton("QUIT");
        player.Live(2);
        cable.Cut();
        player.Live(30);
        Assert.Empty(player.Ask(() => Belongings.Compare(UserManager.I.userData!, server)));
        Assert.Equal(1, player.Ask(static () => UserManager.I.userData!.gameStat.gamesPlayed));
    }

    /// <summary>The player catches up while an opponent is there, and once more when that one has left before the game.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheStakeIsPaidOnceHoweverManyOpponentsComeAndGo(bool hasTicket)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        using var player = new TablePlayer(server, seed: 1);
        if (hasTicket)
            player.TakeTicket(new ServerView(server));
        using var other = new TablePlayer(server, seed: 2);
        player.SitDown();
        other.SitDown();
        player.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "for an opponent");
        CatchUp();
        other.Ask(static () =>
        {
            GameManager.I.SendGameQuit();
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameData!.GetOpponentPlayer() == null, "for the opponent to leave");
        CatchUp();
        other.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        Assert.Equal(0, player.Tickets);

        void CatchUp()
        {
            player.Ask(static () =>
            {
                GameManager.I.OnApplicationResume(1);
                return true;
            });
            player.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "to search on");
        }
    }

    /// <summary>The game goes on without him.</summary>
    /// <returns>Where the player's data lies.</returns>
    private static DirectoryInfo PlayAndCloseTheProgram(GameServer server)
    {
        var folder = Directory.CreateTempSubdirectory();
        using var player = new TablePlayer(server, seed: 1, dataFolder: folder.FullName);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        return folder;
    }
}
