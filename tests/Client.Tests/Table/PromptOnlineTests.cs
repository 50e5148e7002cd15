using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

public class PromptOnlineTests
{
    private const int Games = 8;

    /// <summary>In his first games a new player is told what happens, each thing once, and every time the game goes on.</summary>
    [Fact]
    public void TheFirstGamesAreExplainedAndGoOn()
    {
        using var folder = new DataFolder();
        List<string> told = [];
        for (var seed = 1; seed <= Games; seed++)
        {
            using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), seed);
            Launch.Current = new Launch { DataFolder = folder.Path };
            var room = new TestRoom(driver.Stage, seed) { Mode = GameMode.Onboarding };
            OnboardingManager.I.ProcessUserGet(new OnboardingData { ShowOnboardingFlow = true, OnboardingGamesCompleted = seed, MaxOnboardingGames = 20 });
            EventManager.I.StartListening(EventType.ShowInGamePrompt, data => told.Add(((InGamePromptsHandler.InGamePromptData)data!).PromptLocaleTag));
            GameManager.I.Init(new GameConfiguration
            {
                gameMode = GameMode.Onboarding,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.MatchMaking,
                isRemoteGame = true,
            });
            // Nobody wins without thinking, unless the other player gives up.
            if (seed == Games)
                WinByForfeit(driver, room);
            while (driver.Stage.Root.Find<GameEndScreen>() is not { Active: true })
            {
                Assert.True(driver.Stage.Time < 3000, $"game {seed} stands still after {string.Join(' ', room.Heard.TakeLast(9))}, {string.Join(' ', told)}");
                if (driver.Stage.Scenes.Active is { } scene && TablePerson.NextStep(scene) is { } step)
                    driver.Click(step);
                driver.Run(.25);
            }
        }
        // The goal and the way off the board are told in every game that comes so far.
        Assert.InRange(told.RemoveAll(static text => text == "ONBOARDING_PROMPT_GAME_OBJECTIVE"), 2, Games);
        Assert.InRange(told.RemoveAll(static text => text == "ONBOARDING_PROMPT_ALL_REACHED_HOME"), 1, Games);
        // The praise for a win has no text of its own.
        Assert.Equal(["", "ONBOARDING_PROMPT_CAPTURED", "ONBOARDING_PROMPT_DOUBLES_ROLLED", "ONBOARDING_PROMPT_MOVE_BLOCKED", "ONBOARDING_PROMPT_ROLL_ON_BAR"], told.Order());
    }

    private static void WinByForfeit(StageDriver driver, TestRoom room)
    {
        Assert.True(driver.RunUntil(() => GameManager.I.gameData is { activeIndex: >= 0 }));
        driver.Run(5);
        room.Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = room.Game.GetGameEnd(GameManager.I.gameData!.selfIndex) });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Over));
        Assert.False(driver.Stage.Root.Find<GameEndScreen>()!.Active);
    }
}
