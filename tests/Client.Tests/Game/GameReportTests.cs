using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Game;

public class GameReportTests
{
    [Fact]
    public void AGameOnAServerIsBookedAndCountedOnce()
    {
        using var driver = HeadlessGame.Start(3);
        ConfigManager.I.UpdateConfig(new LevelConfig());
        UserManager.I.userData = new UserData();
        List<string> counted = [];
        List<GameEnd> booked = [];
        AttributionManager.I.EventTracked += counted.Add;
        GameManager.I.GameBooked += booked.Add;
        var room = new TestRoom(driver.Stage, 3);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600));
        // The line was bad, and the result comes again.
        GameManager.I.GameEnd(booked[0]);
        driver.Run(1);

        bool won = GameManager.I.LastRank == 1;
        string[] expected = ["GAME_START_1ON1", "FIRST_GAME_START_1ON1", "GAME_END_1ON1", .. won ? ["GAME_WON_1ON1"] : Array.Empty<string>()];
        Assert.Equal(expected, counted);
        Assert.Single(booked);
        Assert.Equal(1, UserManager.I.userData.gameStat.gamesPlayed);
    }
}
