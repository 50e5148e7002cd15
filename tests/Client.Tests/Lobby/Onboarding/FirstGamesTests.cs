/*
 * Plays the simplified first games through the lobby made for them and checks how their progress
 * is counted. Two tests run the client against a real server; the last one feeds OnboardingManager
 * directly and needs none. Progress reads the counter, such as "1 / 3", and the tests wait on it
 * to know where the player stands. The folder carries what a server has stored from one run to the
 * next within a test.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>The simplified games with which a server lets new players begin.</summary>
public sealed class FirstGamesTests : IDisposable
{
    /// <summary>
    /// Both runs of the first test use this folder, so the second server finds the player with his
    /// finished game.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task TheFirstGameCostsNothingAndLeadsToTheSecond()
    {
        var settings = new ServerSettings { HasFirstGames = true, Haste = 50, Seed = 4 };
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            var gold = UserManager.I.userData!.gold;
            Play(driver);
            driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active);
            Assert.DoesNotContain(driver.Stage.Root.Find<ChatUI>()!.FindAll<IconButton>(), static button => button.IsActive);
            var end = driver.PlayToTheEnd();
            // Winning or losing is left open. The stake is not taken in either case, and a win
            // adds 100, so 1000 would become 1100 or stay 1000.
            Assert.Equal(gold + (GameManager.I.LastRank == 1 ? 100 : 0), UserManager.I.userData!.gold);
            driver.Skip();
            driver.Click(end.Find<Button>("Close")!);
            // The count rises after a defeat as well, since the result was not looked at.
            driver.LiveUntil(() => Progress(driver) == "1 / 3", "The game does not count.");
        });
        // And it counts for good: the same prize is not to be won twice.
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            driver.LiveUntil(() => Progress(driver) == "1 / 3");
            // Goes past the lobby and asks for the first game a second time, with its stake of
            // 100. The server has already counted it, so a window with OKAY has to appear in place
            // of a game.
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Onboarding, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true });
            driver.LiveUntil(() => driver.Stage.Root.FindAll<Button>().Any(button => button is { IsActive: true, Text: "OKAY" }), "Nobody refuses.");
        });
    }

    [Fact]
    public async Task ANewPlayerBeginsWithThemAndNotWithTheLesson()
    {
        await using var server = await World.StartAsync(new ServerSettings { HasFirstGames = true });
        await OnlineStage.StartProgramAsync(server, folder.Path, static driver => driver.LiveUntil(() => Progress(driver) == "0 / 3"));
    }

    [Fact]
    public void AfterTheLastGameTheWholeLobbyOpensOnce()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        OnboardingManager.I.ProcessUserGet(new OnboardingData { ShowOnboardingFlow = true, OnboardingGamesCompleted = 2, MaxOnboardingGames = 3 });
        // By then the server says that the first games are over, but the player has yet to see it.
        OnboardingManager.I.ProcessGameEnd(new OnboardingGameEndData { OnboardingGamesCompleted = 3 });
        driver.Stage.Scenes.Load("HomeScene");
        // The manager knows of 3 finished games, yet the lobby starts from 2, so that the player
        // sees the last step happen before the home scene takes over.
        Assert.True(driver.RunUntil(() => Progress(driver) == "2 / 3", 3));
        Assert.True(driver.RunUntil(() => driver.Stage.Root.Find<HomeScene>() is { IsActive: true }, 10));
        driver.Stage.Scenes.Load("HomeScene");
        // The shorter limit and the missing counter show that the step is not played again on the
        // second visit.
        Assert.True(driver.RunUntil(() => driver.Stage.Root.Find<HomeScene>() is { IsActive: true }, 1));
        Assert.Null(Progress(driver));
    }

    private static void Play(StageDriver driver)
    {
        driver.LiveUntil(() => Progress(driver) == "0 / 3", "There is no way into the first game.");
        driver.Live(3);
        var lobby = driver.Stage.Root.Find<OnboardingMainUI>()!;
        // There is no store yet that a plus could lead to.
        Assert.DoesNotContain(lobby.FindAll<Counter>(), static counter => counter.CatchesPointer);
        driver.Click(lobby.Find<Button>("Play")!);
    }

    /// <summary>
    /// Null when the lobby for the first games is not there or has no such label, so a comparison
    /// with "0 / 3" simply goes on waiting. If several labels fit, the last one counts.
    /// </summary>
    private static string? Progress(StageDriver driver) => driver.Stage.Root.Find<OnboardingMainUI>()?.FindAll<Label>().LastOrDefault(label => label.Text.Contains(" / ", StringComparison.Ordinal))?.Text;
}
