/*
 * Follows daily quests from the deeds that advance them to the notices, the claim and the badge in
 * the lobby. Some tests hand quest lists straight to DailyQuestManager and report deeds through
 * TellDeed; others let a ScriptedServer send the lists, to check what happens while an answer is
 * on its way. Progress is counted in the client and replaced by the server's lists, so much here
 * is about the order in which the two arrive. UserManager.I.userData has to be set before deeds
 * are told.
 */
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Progress;

public sealed class DailyQuestTests
{
    [Fact]
    public void QuestsCountWhatThePlayerDoes()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData();
        // Four places for the five quests below, so the last one stays locked. Of the two stake
        // quests only the first has its stake, 500, in the configuration.
        ConfigManager.I.UpdateConfig(new DailyQuestConfig
        {
            maxQuests = 4,
            quests = new() { ["stake"] = new() { localValue = "500", questType = QuestType.PlayBet, difficulty = QuestDifficulty.Hard } },
            questRewardsByDifficultyByQuestTypeByArenaIndex = new() { [0] = new() { [(int)QuestType.PlayBet] = new() { [(int)QuestDifficulty.Hard] = new() { currencyType = GameCurrencyType.Gem, currencyCount = 7 } } } },
        });
        QuestData Quest(string id, QuestType type, int goal, long done = 0) => new() { questID = id, questType = type, maxProgress = goal, currentProgress = done };
        var stake = Quest("stake", QuestType.PlayBet, 1);
        var unknown = Quest("unknown", QuestType.PlayBet, 1);
        var dice = Quest("dice", QuestType.SendRezezErer, 5, done: 3);
        var hits = Quest("hits", QuestType.KillToken, 1);
        var late = Quest("late", QuestType.KillToken, 1);
        DailyQuestManager.I.UpdateQuestData([stake, unknown, dice, hits, late]);
        // The stake must match the configured 500, so 5000 does not count. The quest missing from
        // the configuration has no stake to match and is not advanced by either bet.
        user.TellDeed(QuestType.PlayBet, 5000);
        Assert.Equal(0, stake.currentProgress);
        user.TellDeed(QuestType.PlayBet, 500);
        user.TellDeed(QuestType.SendRezezErer, 4);
        user.TellDeed(QuestType.KillToken, 1);
        // Dice goes from 3 by 4 to its goal of 5 and not to 7. The locked quest has the same type
        // as hits, yet gains nothing from the same deed.
        Assert.Equal([stake, dice, hits], DailyQuests.GetCompletedQuests());
        Assert.Equal((5, QuestState.Locked), (dice.currentProgress, late.questState));
        // The number beside each id is the progress before the deed, from which a notice can count
        // up. The hit is kept in a separate list for notices during a game.
        Assert.Equal([new("stake", 0), new("dice", 3)], QuestInfo.GetPendingQuestNotifs());
        Assert.Equal([new("hits", 0)], DailyQuestManager.I.InGamePendingNotifs);

        // Stake is named twice, and late is claimed though it was not done. The claim must go
        // through regardless, and the places it frees turn late from locked to active.
        user.Part<DailyQuests>().Claim(new() { claimedQuests = ["stake", "dice", "stake", "late"] });
        Assert.DoesNotContain(stake, DailyQuestManager.I.GetQuestData());
        Assert.Equal(QuestState.Active, late.questState);
    }

    /// <summary>Its list came in the middle of the game, or only after its end.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGamesEndShowsWhatTheServerHasCounted(bool comesLate)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData();
        Tell(done: 1);
        // Brings the client's own count to 2. The 5 asked for at the end can therefore come only
        // from the server's list.
        user.TellDeed(QuestType.KillToken, 1);
        if (!comesLate)
            Tell(done: 5);
        user.Part<DailyQuests>().OnGameEnd(new(), new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true }, hasWon: false);
        if (comesLate)
            Tell(done: 5);
        // When the list comes late, the game has already ended. What is kept of the last game must
        // then follow the new list and not stay at 2.
        Assert.Equal(5, user.Part<DailyQuests>().FurthestOfLastGame?.currentProgress);

        static void Tell(int done) => DailyQuestManager.I.UpdateQuestData([new() { questID = "hit_8", questType = QuestType.KillToken, questState = QuestState.Active, maxProgress = 8, currentProgress = done }]);
    }

    /// <summary>The server counts it for the new ones, and has sent their list before it heard of it.</summary>
    [Fact]
    public void WhatIsDoneWhileTheNextDaysQuestsAreOnTheirWayIsNotMissingThere()
    {
        using var server = new ScriptedServer { User = new UserPayload { userId = "1", questsData = [Quest(secondsLeft: 1)] } };
        using var driver = server.StartClient();
        // The quest runs out after a second, which makes the client ask for new ones. The deed is
        // told between this question and its answer.
        driver.WaitFor(() => server.Count(UserPayloadURI.UpdateExpiredQuest) == 1);
        UserManager.I.userData!.TellDeed(QuestType.KillToken, 1);
        server.Send(RouterHeader.User, UserPayloadURI.UpdateExpiredQuestAck, new DailyQuestUpdateExpiredQuestAck { Payload = [Quest(secondsLeft: 9000)] });
        // The list just sent still has no progress, so the client has to ask once more to learn of
        // the deed. With 9000 seconds left, expiry cannot be the reason for the second request.
        driver.WaitFor(() => server.Count(UserPayloadURI.UpdateExpiredQuest) == 2);

        static QuestData Quest(double secondsLeft) => new() { questID = "hit_8", questType = QuestType.KillToken, questState = QuestState.Active, maxProgress = 8, expiryTimeLeft = secondsLeft };
    }

    /// <summary>The quest was drawn while he was a member. At the club's tables nothing would count.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void AFormerMemberIsLedToTheMembershipWhereTheHostStillHasOne(int club, bool isOffered)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The record has plenty of experience but no membership; club decides whether the host
        // still offers one.
        UserManager.I.userData = new UserData(new UserPayload { xp = 100_000, experimentData = new() { [Experiment.Vip] = club } });
        var quest = ConfigManager.I.GetConfig<DailyQuestConfig>().quests!.First(static quest => quest.Value.questType == QuestType.VipGame).Key;
        DailyQuestManager.I.UpdateQuestData([new() { questID = quest, questType = QuestType.VipGame, questState = QuestState.Active, maxProgress = 2 }]);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        ModalManager.I.OpenModal(ModalNames.DailyQuestModal);
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button is { Name: "Go", IsActive: true }));
        driver.Run(2);
        // With the offer the Go button leads to the perks of membership, without it to neither
        // window. The club itself must stay closed in both cases.
        Assert.Equal((isOffered, false), (ModalManager.I.IsModalOpenByName(ModalNames.VipSubscriptionPerksModal), ModalManager.I.IsModalOpenByName(ModalNames.VipModal)));
    }

    /// <summary>They are counted from the first game on.</summary>
    [Fact]
    public void WhatIsCompleteIsToldWhenTheQuestsAreOpen()
    {
        using var server = new ScriptedServer { User = new UserPayload { userId = "1", coins = 5000 } };
        using var driver = server.StartClient();
        driver.Stage.Scenes.Load("LoadingScene");
        driver.WaitFor(() => driver.Stage.Scenes.ActiveName == "HomeScene");
        driver.Run(1);
        QuestInfo.AppendPendingNotifs(new(ConfigManager.I.GetConfig<DailyQuestConfig>().quests!.Keys.First(), 0));
        EventManager.I.TriggerEvent(EventType.ShowDailyQuestProgressNotifs);
        driver.Run(5);
        // The player has no experience yet, so the quests are locked and the notice must stay in
        // the list instead of being shown or thrown away.
        Assert.Single(QuestInfo.GetPendingQuestNotifs());
        // Exactly the least experience that opens the quests, read from the configuration, so the
        // test holds when the levels are changed. The event then has to be triggered again.
        UserManager.I.UpdateXp((int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(FeatureManager.I.GetFeatureUnlockLevel(FeatureType.DAILY_TASKS)));
        EventManager.I.TriggerEvent(EventType.ShowDailyQuestProgressNotifs);
        driver.WaitFor(static () => QuestInfo.GetPendingQuestNotifs().Count == 0);
    }

    /// <summary>He has looked at them, and there is nothing more to do about them now.</summary>
    [Fact]
    public void NewQuestsAreNoLongerCountedOnceTheirListWasOpen()
    {
        using var server = new ScriptedServer
        {
            User = new UserPayload
            {
                userId = "1",
                coins = 5000,
                xp = 100_000,
                questsData = [.. new[] { "play_2", "win_3", "hit_8" }.Select(static quest => new QuestData { questID = quest, questState = QuestState.Active, maxProgress = 8, expiryTimeLeft = 9000 })],
            },
        };
        using var driver = server.StartClient();
        driver.Stage.Scenes.Load("LoadingScene");
        // Three quests the player has not looked at yet give a badge of 3.
        driver.WaitFor(() => Badge() == 3);
        ModalManager.I.OpenModal(ModalNames.DailyQuestModal);
        driver.Run(1);
        ModalManager.I.CloseModalByName(ModalNames.DailyQuestModal);
        driver.Run(1);
        Assert.Equal(0, Badge());

        // Null while the lobby has no such shelf yet, so waiting for a number can begin during
        // loading.
        int? Badge() => driver.FindThing("quests")?.Find<ShelfThing>()!.Count;
    }
}
