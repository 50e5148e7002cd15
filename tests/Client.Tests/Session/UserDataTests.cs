using Ruzizezare.Client.Core;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Session;

public sealed class UserDataTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));
    private readonly UserData user = new();

    public UserDataTests()
    {
        UserManager.I.userData = user;
        ConfigManager.I.UpdateConfig(new LevelConfig { levels = [.. Enumerable.Repeat(new Level { max = 100 }, 30)] });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 1 } });
        ConfigManager.I.UpdateConfig(new ClassicBetConfig { betOptions = [new() { betAmount = 500 }] });
    }

    public void Dispose() => driver.Dispose();

    [Fact]
    public void ARecordWithoutAnythingStillGivesAPlayer()
    {
        Assert.Equal(("IN", "0", "", false), (user.countryCode, user.GetDiceID(), user.GetAvatarID(), user.autoDone));
        var cohorts = new UserData(new UserPayload { experimentData = new() { [Experiment.AutoDone] = 2, [Experiment.Ftue] = -3, [Experiment.UserRating] = -3 } });
        Assert.Equal((false, 0, -3), (cohorts.autoDone, cohorts.ftueCohort, cohorts.UserRatingCohort));
    }

    [Fact]
    public void QuestsCountWhatThePlayerDoes()
    {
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
        user.ProgressQuest(QuestType.PlayBet, 5000);
        Assert.Equal(0, stake.currentProgress);
        user.ProgressQuest(QuestType.PlayBet, 500);
        user.ProgressQuest(QuestType.SendRezezErer, 4);
        user.ProgressQuest(QuestType.KillToken, 1);
        Assert.Equal([stake, dice, hits], user.GetCompletedQuests());
        Assert.Equal((5, QuestState.Locked), (dice.currentProgress, late.questState));
        Assert.Equal([new("stake", 0), new("dice", 3)], QuestInfo.GetPendingQuestNotifs());
        Assert.Equal([new("hits", 0)], DailyQuestManager.I.InGamePendingNotifs);

        user.ClaimQuest(stake, notify: false);
        user.ClaimQuest(dice, notify: false);
        Assert.Equal((7, 0), (user.gems, user.gold));
        Assert.Equal(QuestState.Active, late.questState);
    }

    [Fact]
    public void SeasonRewardsWaitUntilTheyAreClaimed()
    {
        var reward = new RewardDetail { type = GameRewardType.Gold, quantity = 1 };
        ConfigManager.I.UpdateConfig(new SeasonPassConfig
        {
            tierDeltas = [10, 10, 0, 10],
            tiers = new[] { 0, 1, 2 }.ToDictionary(tier => tier, tier => new SeasonTier { tierID = tier, freeReward = reward, bonusReward = reward }),
        });
        Assert.Equal(0, user.GetUnclaimedSeasonTierRewardsCount(20));
        user.SetSeasonPassData(new() { seasonPoints = 21, freePassClaims = new() { [0] = true, [1] = true } });
        Assert.Equal([0, 0, 1, 1], new[] { 9, 19, 20, 21 }.Select(user.GetUnclaimedSeasonTierRewardsCount));
        user.seasonPassData!.bonusPassActive = true;
        Assert.Equal(4, user.GetUnclaimedSeasonTierRewardsCount(20));
        user.ClaimAllPendingSeasonTierRewards();
        Assert.Equal(0, user.GetUnclaimedSeasonTierRewardsCount(21));
        user.SetSeasonPassData(null);
        Assert.Equal(21, user.seasonPassData.seasonPoints);
    }

    [Fact]
    public void ATicketOpensOnePublicGameOfItsKind()
    {
        user.AddBetTicket(500, RoomType.Hypergammon);
        Assert.True(Opens(500, GameMode.Public, RoomType.Hypergammon, SuiteType.Regular));
        Assert.False(Opens(500, GameMode.Public, RoomType.Classic, SuiteType.Regular));
        Assert.False(Opens(500, GameMode.Private, RoomType.Hypergammon, SuiteType.Regular));
        Assert.False(Opens(500, GameMode.Public, RoomType.Hypergammon, SuiteType.Vip));
        user.UseBetTicket(500, RoomType.Hypergammon);
        user.UseBetTicket(500, RoomType.Hypergammon);
        Assert.Equal(0, user.betTickets[500].hypergammon);

        bool Opens(long bet, GameMode mode, RoomType room, SuiteType suite) => user.IsGoldSufficient(bet, mode, room, suite);
    }
}
