/*
 * Checks which usage reports a game leaves behind, that a repeated result is not counted again,
 * and when a new level is celebrated. The tests play against a TestRoom or call the logging
 * directly, then read UsageReports.Current or the open dialogs.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Game;

public class GameReportTests
{
    [Fact]
    public void AGameOnAServerIsBookedAndCountedOnce()
    {
        using var driver = HeadlessGame.Start(3);
        ConfigManager.I.UpdateConfig(new LevelConfig());
        UserManager.I.userData = new UserData();
        PluginManager.I.Initialize();
        var room = new TestRoom(driver.Stage, 3);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600));
        // The line was bad, and the result comes again.
        GameManager.I.GameEnd(GameManager.I.lastGameEnd!);
        driver.Run(1);

        bool won = GameManager.I.LastRank == 1;
        // A win gives four names and a loss three. The FIRST_ entry is expected because the user
        // data is new and holds no earlier game.
        string[] expected = ["GAME_START_1ON1", "FIRST_GAME_START_1ON1", "GAME_END_1ON1", .. won ? ["GAME_WON_1ON1"] : Array.Empty<string>()];
        Assert.Equal(expected, UsageReports.Current.Latest.Where(static report => report.Kind == ReportKind.Attribution).Select(static report => report.Name));
        // GameEnd has run twice with the same result, yet one game is counted.
        Assert.Equal(1, UserManager.I.userData.gameStat.gamesPlayed);
    }

    [Theory]
    [InlineData(GameMode.Offline, RoomType.None, true, "game_start_Local_bot")]
    [InlineData(GameMode.Private, RoomType.Classic, false, "game_start_Friends_2p")]
    [InlineData(GameMode.Public, RoomType.Hypergammon, false, "game_start_1_on_1_2p")]
    [InlineData(GameMode.Public, RoomType.None, true, null)]
    [InlineData(GameMode.ZidaVuva, RoomType.Classic, true, null)]
    public void OnlySomeKindsOfGameAreCounted(GameMode mode, RoomType room, bool isBot, string? expected)
    {
        using var driver = new StageDriver(Catalog.Empty);
        FirebaseManager.LogGameStartEvent(new GameConfiguration { gameMode = mode, roomType = room }, isBot);
        // A null expectation means no report at all, and SingleOrDefault would throw if there were
        // more than one.
        Assert.Equal(expected, UsageReports.Current.Latest.SingleOrDefault()?.Name);
    }

    /// <summary>Nothing opens by itself over the result. However many levels a game has brought, the dialog begins with the first and comes once.</summary>
    [Fact]
    public void ANewLevelIsCelebratedWhenThePlayerWantsToSeeIt()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        UserManager.I.userData = new UserData();
        int level = UserManager.I.GetCurrentLevel();
        var room = new TestRoom(driver.Stage, 1);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        var result = room.Game.GetGameEnd(0);
        // Enough to climb more than one level at once, which the check against level + 1 below
        // confirms.
        result.xp = 500;
        room.Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = result });
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        Assert.True(driver.RunUntil(() => end.Active), string.Join('\n', driver.Problems));
        driver.Run(5);
        // Five seconds after the result no dialog may have opened; it has to wait for the click
        // below.
        Assert.False(ModalManager.I.IsModalOpen());
        Assert.True(UserManager.I.GetCurrentLevel() > level + 1);
        driver.Click(end.Find<EndAction>()!);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal));
        // Nothing is left waiting, so the levels gained together do not bring up a second dialog.
        Assert.Equal(0, WaitlistManager.I.GetCountByType(WaitlistType.Levelup));
    }
}
