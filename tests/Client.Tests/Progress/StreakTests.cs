/*
 * Tests the XP boost and On a Roll on a stage without a server, from the counting of wins to the
 * reminder, the lobby card and the way into the store. User data and tables are put into the
 * static managers by hand, and a game is ended by calling the two update methods of the user data
 * directly. Event times are given in seconds from the start, and the driver's runs move the clock.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Progress;

public sealed class StreakTests
{
    /// <summary>
    /// The cost of 500 matches the single bet option that the streak test puts into its table.
    /// </summary>
    private static readonly GameConfiguration publicGame = new() { isRemoteGame = true, gameMode = GameMode.Public, roomType = RoomType.Classic, roomCost = 500 };

    [Fact]
    public void WinsInARowCountAndALostStreakCanBeBoughtBack()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData(new UserPayload { xpBoostData = new() { eventEndTime = 100 }, onARollData = new() { nextEndTime = 100 } });
        var (boost, roll) = (user.Part<XpBoostManager>(), user.Part<OnARollManager>());
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 0, [(int)FeatureType.ON_A_ROLL] = 0 } });
        ConfigManager.I.UpdateConfig(new ClassicBetConfig { betOptions = [new() { betAmount = 500 }] });
        // Three multipliers for four wins: the steps are 1.5, 2 and 3, and the fourth win stays at
        // 3.
        ConfigManager.I.UpdateConfig(new XpBoostConfig { xpBoostEvents = new() { [1] = new() { multipliers = [1.5f, 2, 3] } } });
        for (var win = 1; win <= 4; win++)
            End(hasWon: true);
        // The streak is reported as 3 after four wins, because it stops at the last multiplier.
        // The stored count goes on to 4, as the values after the defeat show.
        Assert.Equal((3, 3f, OnARollState.Complete), (boost.GetXpBoostStreak(), boost.GetXpBoostMultiplier(), roll.GetOnARollState()));
        End(hasWon: false);
        Assert.Equal((0, 4, true), (boost.Data.eventWinStreak, boost.Data.previousWinStreak, boost.Data.canRecover));
        Assert.Equal((0, 4, true), (roll.Data.winCount, roll.Data.previousWinCount, roll.Data.canRecover));
        End(hasWon: true);
        End(hasWon: false);
        // A defeat after a single win offers no recovery, and winCount stays at 1 here, whereas
        // the defeat after four wins set it to 0.
        Assert.Equal((1, 1, false), (roll.Data.winCount, roll.Data.previousWinCount, roll.Data.canRecover));
        End(hasWon: false);
        // The second defeat in a row has no streak before it, so the earlier count is overwritten
        // with 0.
        Assert.Equal((0, false), (boost.Data.previousWinStreak, boost.Data.canRecover));
        // Four wins, a defeat, a win and two defeats make eight games with five wins. Each result
        // is a gammon, so the gammon wins are five as well.
        Assert.Equal((8, 5, 0, 5), (user.gameStat.gamesPlayed, user.gameStat.twoGamesWon, user.gameStat.winStreak, user.gameStat.gammonWins));

        // Ends one game the way the client does it, statistics first. The flags say that both
        // events were running when the game began.
        void End(bool hasWon)
        {
            var result = new GameEnd { winType = WinType.Gammon, wasXPBoostLiveAtStart = true, wasOnARollLiveAtStart = true };
            user.UpdateUserStatsOnGameEnd(result, publicGame, new PlayerData(new GameData(publicGame)), hasWon);
            user.UpdateUserDataOnGameEnd(result, publicGame, hasWon);
        }
    }

    /// <summary>Once a day, while the event runs, and not before its introduction.</summary>
    [Theory]
    [InlineData(true, 100, 1)]
    [InlineData(true, 0, 0)]
    [InlineData(false, 100, 0)]
    public void WhoKnowsTheRollIsRemindedOfItOnceADay(bool knowsIt, double endsIn, int expected)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.ON_A_ROLL] = 0 } });
        UserManager.I.userData = new UserData(new UserPayload { onARollData = new() { nextEndTime = endsIn } });
        // This flag stands for the introduction: without it no reminder may come, even while the
        // event runs.
        GamePrefs.SetBool(Prefs.OnARollFTUE, knowsIt);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(.5);
        var reminders = 0;
        // All three visits fall on the same day, so only the first may bring the reminder. Closing
        // the modals after each visit keeps one from being counted twice.
        for (var visit = 0; visit < 3; visit++)
        {
            UserManager.I.userData.Part<OnARollManager>().CheckForOnARollPriorityPopup();
            driver.Run(1);
            reminders += ModalManager.I.IsModalOpenByName(ModalNames.OnARollModal) ? 1 : 0;
            ModalManager.I.CloseAllModals();
            driver.Run(1);
        }
        Assert.Equal(expected, reminders);
    }

    /// <summary>
    /// In each case one of the two times is zero: the event either runs for another 200,000 seconds
    /// or rests for 50,000 until the next one.
    /// </summary>
    [Theory]
    [InlineData(200_000, 0)]
    [InlineData(0, 50_000)]
    public void ABoostThatWasWonShowsItsOwnTimeWhetherTheEventRunsOrRests(double eventEnds, double nextBegins)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { xp = 100_000, xpMulExpireTime = 3600, xpBoostData = new() { eventEndTime = eventEnds, nextEventStartTime = nextBegins } });
        var card = LobbyEvent.Find(FeatureEventType.XpBoost)!;
        Assert.Equal((FeatureEventStatus.Active, 3600), (card.State, card.TimeLeft));
        // Ends the won boost, so that the card has to fall back on the event itself.
        UserManager.I.userData.superBoostTime = 0;
        // As one of the times is zero, their sum is the time to show: the end of a running event
        // or the start of the next.
        Assert.Equal((eventEnds > 0 ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, eventEnds + nextBegins), (card.State, card.TimeLeft));
    }

    [Fact]
    public void TheLampBesideAResultLeadsToBoostsInTheStore()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Find returns a factory, and the second pair of parentheses builds the sample's node.
        driver.Add(driver.Stage.Catalog.Find<Sample>("streaks/won")!());
        driver.Run(5);
        driver.Click(driver.Stage.Root.FindAll<Pressable>().Single(static lamp => lamp.Name == "Boost"));
        driver.Run(1);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.StoreModal));
        // An open store is not enough: the label shows that its boosts are there to be seen.
        Assert.Contains(driver.Stage.Root.Find<StoreModal>()!.FindAll<Locale>(), static label => label is { IsActive: true, ShownText: "XP boost" });
    }
}
