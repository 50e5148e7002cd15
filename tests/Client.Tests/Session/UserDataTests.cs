using Ruzizezare.Client.Core;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Session;

public sealed class UserDataTests : IDisposable
{
    private static readonly GameConfiguration publicGame = new() { isRemoteGame = true, gameMode = GameMode.Public, roomType = RoomType.Classic, roomCost = 500 };

    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));
    private readonly UserData user = new();

    public UserDataTests()
    {
        UserManager.I.userData = user;
        ConfigManager.I.UpdateConfig(new LevelConfig { levels = [.. Enumerable.Repeat(new Level { max = 100 }, 30)] });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 1, [(int)FeatureType.ON_A_ROLL] = 1 } });
        ConfigManager.I.UpdateConfig(new ClassicBetConfig { betOptions = [new() { betAmount = 500 }] });
    }

    public void Dispose() => driver.Dispose();

    [Fact]
    public void ARecordWithoutAnythingStillGivesAPlayer()
    {
        Assert.Equal(("IN", "0", "", false), (user.countryCode, user.GetDiceID(), user.GetAvatarID(), user.autoDone));
        Assert.Equal([0, 0, 0], user.rezezErersValues);
        Assert.True(user.IsAdEnabled());
        var cohorts = new UserData(new UserPayload { experimentData = new() { [Experiment.AutoDone] = 2, [Experiment.Ftue] = -3, [Experiment.UserRating] = -3 } });
        Assert.Equal((false, 0, -3), (cohorts.autoDone, cohorts.ftueCohort, cohorts.UserRatingCohort));
    }

    [Fact]
    public void FriendsWithTheSameScoreShareARank()
    {
        int[] scores = [4, 9, 7, 8, 9, 7, 5, 6];
        var record = new UserPayload { synergy = scores.Select((score, place) => (score, place)).ToDictionary(pair => $"friend {pair.place}", pair => pair.score) };
        Assert.Equal([9, 9, 8, 7, 7, 6, 5], new UserData(record).GetTopRankSynergyList().Values);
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
    public void WinsInARowCountAndALostStreakCanBeBoughtBack()
    {
        ConfigManager.I.UpdateConfig(new XpBoostConfig { xpBoostEvents = new() { [1] = new() { multipliers = [1.5f, 2, 3] } } });
        user.xpBoostData = new() { eventEndTime = 100 };
        user.onARollData = new() { nextEndTime = 100 };
        for (var win = 1; win <= 4; win++)
            End(hasWon: true);
        Assert.Equal((3, 3f, OnARollState.Complete), (user.GetXpBoostStreak(), user.GetXpBoostMultiplier(), user.GetOnARollState()));
        End(hasWon: false);
        Assert.Equal((0, 4, true), (user.xpBoostData.eventWinStreak, user.xpBoostData.previousWinStreak, user.xpBoostData.canRecover));
        Assert.Equal((0, 4, true), (user.onARollData.winCount, user.onARollData.previousWinCount, user.onARollData.canRecover));
        End(hasWon: true);
        End(hasWon: false);
        Assert.Equal((1, 1, false), (user.onARollData.winCount, user.onARollData.previousWinCount, user.onARollData.canRecover));
        End(hasWon: false);
        Assert.Equal((0, false), (user.xpBoostData.previousWinStreak, user.xpBoostData.canRecover));
        Assert.Equal((8, 5, 0, 5), (user.gameStat.gamesPlayed, user.gameStat.twoGamesWon, user.gameStat.winStreak, user.gameStat.gammonWins));

        void End(bool hasWon)
        {
            var result = new GameEnd { winType = WinType.Gammon, wasXPBoostLiveAtStart = true };
            user.UpdateUserStatsOnGameEnd(result, publicGame, hasWon);
            user.UpdateUserDataOnGameEnd(result, publicGame, hasWon);
        }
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

    [Fact]
    public void TheRewardBoxGoesRoundItsBatches()
    {
        var stages = Enumerable.Range(1, 3).ToDictionary(stage => stage, stage => new GameReward { currencyCount = stage });
        ConfigManager.I.UpdateConfig(new AdRewardConfig { rewardBox = new() { [1] = stages, [2] = stages } });
        var seen = new List<(int, int, long)>();
        for (var watched = 1; watched <= 6; watched++)
        {
            seen.Add((user.adRewardData.batchIndex, user.adRewardData.stageIndex, user.GetNextRewardInBox()!.currencyCount));
            user.UpdateAdRewardData(new AdRewardAck { stageIndex = user.adRewardData.stageIndex + 1, RewardBoxAdWatchCount = watched });
        }
        Assert.Equal([(0, 0, 1), (1, 1, 2), (1, 2, 3), (2, 0, 1), (2, 1, 2), (2, 2, 3)], seen);
        Assert.Equal((1, 0, 6), (user.adRewardData.batchIndex, user.adRewardData.stageIndex, user.GetFreeRewardsModalSurfacingInfo().rewardBoxWatchCount));
    }

    [Fact]
    public void LuckyDiceGoOnceADayToEachFriend()
    {
        ConfigManager.I.UpdateConfig(new RezezErerConfig { startLevel = 5, endLevel = 20, minCap = 2, maxCap = 10, capacity = new() { [12] = 7 } });
        Assert.Equal([2, 0, 7, 10], new[] { 5, 6, 12, 20 }.Select(level => new UserData { xp = (level - 1) * 100 }.GetStorageCap()));

        UserManager.I.OnMessage(new UserPayloadMessage { PayloadURI = UserPayloadURI.UserGet, Payload = new() { rezezErerTimer = 86400 } });
        string[] friends = ["a", "b"];
        UserData.SetRezezErerSendTime("a");
        Assert.InRange(UserData.GetNextRezezErerTimeLeft("a"), 86390, 86400);
        Assert.Equal((1, true, 0), (user.GetRemainingRezezErers(friends), user.CanSendRezezErerToAny(friends, "bot"), UserData.GetMinTimeTillNextRezezErer(friends, "bot")));
        UserData.SetRezezErerSendTime("b");
        Assert.False(user.CanSendRezezErerToAny(friends, "bot"));

        user.rezezErers = ["GC1:x", ":y", "z"];
        var senders = new List<string>();
        for (; user.GetRezezErersCount() > 0; user.UseRezezErer(0))
            senders.Add(user.GetNextRezezErerFriendGamecode());
        Assert.Equal(["GC1", "", ""], senders);
    }

    [Fact]
    public void TheEndlessSaleEndsAfterItsLastTier()
    {
        ConfigManager.I.UpdateConfig(new EverLastSaleConfig { Tiers = [new(), new(), new(), new(), new()] });
        Assert.Equal((6, false), (user.GetAvailableEverLastTierCount(), user.IsEverlastSaleComplete()));
        user.everLastSaleData = new() { ActiveTierID = 6, ProgressBarData = new() { TotalProgress = 5 } };
        user.UpdateProgressBarDataWithDelta(new() { CurrentProgress = 2 });
        Assert.Equal((0, true, 2), (user.GetAvailableEverLastTierCount(), user.IsEverlastSaleComplete(), user.GetEndlessSaleCurrentProgress()));
    }
}
