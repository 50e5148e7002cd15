using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Games on a server, played at the table by the pointer alone.</summary>
public class OnlineTableTests
{
    /// <summary>Whatever the seat, and whatever was missed while the line was cut: in the end everybody sees the same board.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, true)]
    [InlineData(5, true)]
    public void TheTableShowsWhatTheServerHas(int seed, bool isLineBad)
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed);
        var random = new Random(seed);
        var room = new TestRoom(driver.Stage, seed);
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.MatchMaking,
            isRemoteGame = true,
            showMatchingScreen = false,
        });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active), "no game began");
        var board = driver.Stage.Root.Find<GameBoard>()!;
        while (GameManager.I.gameState != GameState.Over)
        {
            Assert.True(driver.Stage.Time < 7200, $"the game stands still: {string.Join(' ', room.Heard.TakeLast(20))}; refused {string.Join(' ', room.Refusals)}");
            if (TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
                driver.Click(step);
            driver.Run(.3);
            if (!isLineBad || random.Next(40) > 0)
                continue;
            room.IsCut = true;
            driver.Run(random.NextDouble() * 5);
            room.IsCut = false;
            GameManager.I.RouterJoinAckHandler();
            driver.Run(3);
            board.AssertShowsGame();
        }
        driver.Run(2);
        board.AssertShowsGame();
        Assert.Equal(room.Game.GetPosition(), GameManager.I.gameData!.GetPosition());
        driver.AssertNoErrors();
    }
}
