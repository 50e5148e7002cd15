/*
 * Plays one shortened game on a real server whose table holds three quests, two of which the won
 * game completes, and checks that their rewards are paid on the end screen or in the lobby. Each
 * test visits twice with the same data folder and server settings: the first visit plays and
 * claims, the second compares the user data with what the first one noted. Locals declared outside
 * the callbacks carry those numbers across. The fixed seed and the small goals make the outcome
 * the same for both tests.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Progress;

/// <summary>Games on the real server, and the quests that they complete.</summary>
public sealed class QuestVisitTests : IDisposable
{
    /// <summary>
    /// One won game reaches the goal of 1 for "win" and "off", while "hit" with its goal of 9 stays
    /// open. Rewards are keyed by arena index, quest type and difficulty, so a quest that changes
    /// its difficulty here needs its reward moved along. The 300 gold and 7 gems come back as
    /// literals in the tests.
    /// </summary>
    private static readonly DailyQuestConfig quests = new()
    {
        version = 9,
        maxQuests = 5,
        quests = new()
        {
            ["win"] = new() { questType = QuestType.WinMatch, difficulty = QuestDifficulty.challenge, goal = 1 },
            ["off"] = new() { questType = QuestType.BearoffToken, difficulty = QuestDifficulty.Easy, goal = 1 },
            ["hit"] = new() { questType = QuestType.KillToken, difficulty = QuestDifficulty.Medium, goal = 9 },
        },
        questRewardsByDifficultyByQuestTypeByArenaIndex = new()
        {
            [0] = new()
            {
                [(int)QuestType.WinMatch] = new() { [(int)QuestDifficulty.challenge] = new() { currencyType = GameCurrencyType.Gem, currencyCount = 7 } },
                [(int)QuestType.BearoffToken] = new() { [(int)QuestDifficulty.Easy] = new() { currencyType = GameCurrencyType.Gold, currencyCount = 300 } },
                [(int)QuestType.KillToken] = new() { [(int)QuestDifficulty.Medium] = new() { currencyType = GameCurrencyType.Gold, currencyCount = 500 } },
            },
        },
    };

    private readonly DataFolder folder = new();
    /// <summary>
    /// Daily tasks open at level 1, so a new player has quests from the very first game.
    /// </summary>
    private readonly ServerSettings server = new()
    {
        Seed = 1,
        Haste = 10,
        IsDevelopment = true,
        Tables = [quests, new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.DAILY_TASKS] = 1 } }],
    };

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task WhatAGameCompletesIsTakenWhereItsEndIsTold()
    {
        long gold = 0;
        await OnlineStage.PlayAsync(folder, server, driver =>
        {
            // The player's own side comes first in Shorten, so 1 against 7 is a game that the
            // player wins.
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 250, isRemoteGame = true }.Shorten(1, 7));
            var end = driver.PlayToTheEnd();
            driver.Skip();
            // Read after the game is over, so that the 300 gold of "off" is the only change still
            // to come.
            gold = UserManager.I.userData!.gold + 300;
            var take = end.FindAll<EndAction>().First(static button => button.Text == "TAKE_IT");
            driver.Click(take);
            // Both conditions are needed: the button has stopped waiting for the answer, and it
            // cannot be pressed a second time.
            driver.LiveUntil(() => take is { Waits: false, Interactable: false }, "Nothing is paid.");
            Assert.Equal(gold, UserManager.I.userData.gold);
            // It flies into the purse that the page shows, and no other comes down over that.
            driver.Live(.1);
            Assert.NotEqual(NumberFormatter.ToSimpleK(gold), end.Find<Counter>()!.Text);
            Assert.False(ModalManager.I.IsModalOpen());
            driver.LiveUntil(() => end.Find<Counter>()!.Text == NumberFormatter.ToSimpleK(gold), "The gold does not arrive.");
            Assert.True(end.Active);
        });
        // A new visit gets its purse from the server, so an amount that only the client had added
        // would show here.
        await OnlineStage.PlayAsync(folder, server, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    [Fact]
    public async Task WhatAGameCompletesIsTakenOnceAndThePurseIsTheServers()
    {
        (long, long) purse = default;
        (string?, long)[] left = [];
        await OnlineStage.PlayAsync(folder, server, driver =>
        {
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 250, isRemoteGame = true }.Shorten(1, 7));
            var end = driver.PlayToTheEnd();
            driver.Skip();
            // Leaving without a claim keeps both finished quests open for the lobby.
            driver.Click(end.Find<Button>("Close")!);
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene");
            driver.LiveUntil(() => QuestInfo.GetPendingQuestNotifs().Count == 0, "The lobby says nothing of the quest.");
            var (gold, gems) = Purse();
            // Until its introduction stands, the dark takes every click.
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen() && ScreenState.I.RunningTutorial != null, "Nothing introduces the quests.");
            Assert.DoesNotContain(driver.Stage.Root.FindAll<Tip>(), static tip => tip.IsActive);
            driver.Live(1);
            driver.ClickThing("quests");
            driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.DailyQuestModal), "The quests do not open.");
            var list = driver.Stage.Root.Find<DailyQuestModal>()!;
            driver.Live(1);
            // One after the other, faster than anything can be answered.
            foreach (var quest in new[] { "win", "off", "win" })
                driver.Click(list.Find<DailyQuestItem>(quest)!.ClaimButton!);
            // "off" adds 300 gold and "win" adds 7 gems, although "win" was clicked twice.
            driver.LiveUntil(() => Purse() == (gold + 300, gems + 7), "Nothing is paid.");
            // The rewards still fly, and the second click of a double one comes.
            driver.Click(list.Find<DailyQuestItem>("off")!.ClaimButton!);
            driver.Live(.3);
            // The extra click must be swallowed quietly, with no message to the player.
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
            driver.LiveUntil(() => list.FindAll<DailyQuestItem>().Count() == 1 && !ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal), "The list keeps what was taken.");
            // Read again once the animations are over, when a late second payment for "win" would
            // show as 14 gems instead of 7.
            purse = Purse();
            Assert.Equal((gold + 300, gems + 7), purse);
            left = Describe();
            Assert.Equal([("hit", 0)], left);
        });
        // Length and first entry are compared separately, because an array inside a tuple is
        // compared by reference and two equal lists would count as different.
        await OnlineStage.PlayAsync(folder, server, _ => Assert.Equal((purse, 1, left[0]), (Purse(), Describe().Length, Describe()[0])));

        static (long, long) Purse() => (UserManager.I.userData!.gold, UserManager.I.userData.gems);
        static (string?, long)[] Describe() => [.. DailyQuestManager.I.GetQuestData().Select(static quest => (quest.questID, quest.currentProgress))];
    }
}
