/*
 * Seats a user and a bot at a table and reads the tips on the bot's panel as games start. Sit
 * fills GameManager with the configuration and the game before it builds the panel. Each test then
 * hands the bot to Initialize, which has to come before StartGame.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

public class WinStreakTests
{
    [Fact]
    public void TheTipAtTheBoardsIsReadInPeaceAndTheStreakExplainedInTheNextGame()
    {
        using var driver = new StageDriver(Catalog.From(typeof(PlayerHandler).Assembly));
        var panel = Sit(driver, out var bot);
        bot.customBoardSkinID = "Jade";
        panel.Initialize(bot);
        panel.PointAtBoards();
        driver.Run(1);
        // The streak would be explained now, but the tip at the boards is open. It still stands 3
        // seconds after it came and is gone after 6, and the streak waits for the next StartGame.
        panel.StartGame();
        driver.Run(2);
        Assert.Equal("Switch boards here", Read());
        driver.Run(3);
        Assert.Null(Read());
        panel.StartGame();
        driver.Run(1);
        Assert.Equal("Has won 5 in a row", Read());

        // SingleOrDefault throws if two tips are active at once, and gives null if there is none.
        string? Read() => panel.FindAll<Tip>().SingleOrDefault(static tip => tip.IsActive)?.Find<Label>()!.Text;
    }

    [Fact]
    public void AnOpponentsStreakExplainsItselfInThreeGamesAndThenWhenAsked()
    {
        using var driver = new StageDriver(Catalog.From(typeof(PlayerHandler).Assembly));
        var panel = Sit(driver, out var bot);
        var tip = panel.Find<Tip>()!;

        List<bool> explained = [];
        // Each round is one game of 5 seconds. The tip shows after the first and must be gone by
        // the end, so the next round starts without it.
        for (var i = 0; i < 4; i++)
        {
            panel.Initialize(bot);
            panel.StartGame();
            driver.Run(1);
            explained.Add(tip.IsActive);
            driver.Run(4);
            Assert.False(tip.IsActive);
        }
        Assert.Equal([true, true, true, false], explained);

        // Bots have no career: theirs is a little better than the user's.
        driver.Click(panel.FindAll<Label>().Single(label => label is { IsActive: true, Text: "5" }));
        driver.Run(1);
        Assert.True(tip.IsActive);
    }

    private static PlayerHandler Sit(StageDriver driver, out PlayerData bot)
    {
        var config = GameManager.I.gameConfiguration = new GameConfiguration { gameMode = GameMode.Public, roomType = RoomType.Classic, isRemoteGame = true };
        var game = GameManager.I.gameData = new GameData(config) { IsWinStreakOn = true };
        // The bot gets no stats of his own: his streak of 5 comes from this 4 and one more.
        game.AddPlayer(new() { id = "1", index = 0, playerStats = new() { winStreak = 4 } });
        bot = game.AddPlayer(new() { id = "2", index = 1, playerType = PlayerType.Remote, isBot = true })!;
        return driver.Add(new PlayerHandler(isNear: false));
    }
}
