/*
 * Checks the two kinds of race, the one of LiveOpsRaceManager and the rival race of
 * ZeduRovodiManager, without a server. Each test signs a player in with SignIn, then hands race
 * data and answers to the managers directly or through EventManager.I. Time passes only through
 * driver.Run, and the tests look at which pages are open afterwards. SignIn comes before any use
 * of a manager's Own.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Leagues;

public sealed class RaceTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public void Dispose() => driver.Dispose();

    /// <summary>The result is on its way and does not come: the page waits for it no longer than a person would.</summary>
    [Theory]
    [InlineData(ModalNames.LiveOpsRaceLeaderboardModal)]
    [InlineData(ModalNames.ZeduRovodiMainPopUp)]
    public void WhoeverHearsNothingOfHisRaceFindsTheWayOut(string page)
    {
        // Both races are set up, since the same test opens the page of either.
        SignIn(new() { raceLevel = 1 });
        ZeduRovodiManager.Own!.UpdateAndTriggerZeduRovodiData(new() { EventID = "1", RaceEndTime = 0 }, times: null);
        ModalManager.I.OpenModal(page);
        // No answer is ever sent. After 15 seconds the page must have given up waiting, so that
        // Escape closes it.
        driver.Run(15);
        driver.Press(Key.Escape);
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpenByName(page));
        Assert.Empty(driver.Problems);
    }

    /// <summary>
    /// The best rival has 5 points. Level 1 with 5 is a tie and leads to 2; with 4 it is lost and 1
    /// is repeated. Level 4 leads no further even when won, and a race of another event starts over
    /// at 1, whatever its score.
    /// </summary>
    [Theory]
    [InlineData(1, 5, true, 2)]
    [InlineData(1, 4, true, 1)]
    [InlineData(4, 9, true, 4)]
    [InlineData(3, 9, false, 1)]
    public void WhoeverIsFirstGoesOnToTheNextRaceAndATieIsHis(int level, int score, bool isOfThisEvent, int next)
    {
        SignIn(new() { raceLevel = level, raceScore = score, isClaimed = true, IsRacePartOfCurrentEvent = isOfThisEvent, raceUsersInfo = [new() { name = "A", raceScore = 5 }, new() { name = "B", raceScore = 2 }] });
        Assert.Equal(next, LiveOpsRaceManager.Own!.GetNextLiveOpsRaceLevel());
    }

    /// <summary>The table stays until he has read it.</summary>
    [Fact]
    public void ALostRaceIsLeftWhenThePlayerGoesOn()
    {
        SignIn(new() { raceLevel = 1, raceEndTime = 500, featureEventTimeData = new() { timeLeftToNextEndInSeconds = 5000 } });
        ModalManager.I.OpenModal(ModalNames.LiveOpsRaceLeaderboardModal);
        // The race runs out under the open page, which was opened with 500 seconds left.
        LiveOpsRaceManager.Own!.Data.raceEndTime = 0;
        // The empty list is the answer to a claim that brought nothing, as for a lost race.
        EventManager.I.TriggerEventNew<IReadOnlyList<GameRewardsInfo>>(EventType.LiveOpsRaceGameRewardClaimAck, []);
        LiveOpsRaceManager.Own.Data.isClaimed = true;
        driver.Run(30);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceLeaderboardModal));
        driver.Press(Key.Enter);
        driver.Run(1);
        // Both halves matter: the table goes, and the start of the next race takes its place.
        Assert.Equal((false, true), (ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceLeaderboardModal), ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceStartPopup)));
    }

    /// <summary>After some days away much waits for him, and the race opens first.</summary>
    [Fact]
    public void AWonRivalRaceShowsUnderOtherRewardsUntilHeHasSeenIt()
    {
        SignIn(new());
        ZeduRovodiManager.Own!.UpdateAndTriggerZeduRovodiData(new() { EventID = "1", RaceEndTime = 0 }, times: null);
        ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
        GameRewardsInfo[] rewards = [new() { type = GameRewardType.Gold, gold = 100 }];
        ModalManager.I.OpenRewardsClaimModal(new(rewards));
        // The win arrives while the page lies under the claim of other rewards.
        EventManager.I.TriggerEventNew(EventType.RRClaimRewardResp, new ZeduRovodiClaimRewardResp { HasWon = true, Rewards = [.. rewards] });
        // Long enough for the page to have closed itself if its time ran while it was covered.
        driver.Run(20);
        ModalManager.I.CloseModalByName(ModalNames.RewardsClaimModal);
        // Once uncovered it must still be there after 3 seconds and gone after 7, so its time
        // starts when he can see it.
        driver.Run(3);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.ZeduRovodiMainPopUp));
        driver.Run(4);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.ZeduRovodiMainPopUp));
    }

    [Fact]
    public void AWonRivalRaceIsGoneFromTheLobbyUntilTheNextOneIsAnnounced()
    {
        SignIn(new());
        var thing = driver.Stage.Catalog.Find<LobbyThing>("rival")!;
        Assert.True(Stands(hasWon: false, secondsToNext: 0));
        Assert.False(Stands(hasWon: true, secondsToNext: 0));
        Assert.True(Stands(hasWon: true, secondsToNext: 500));

        // The race is always claimed here; only the win and the time to the next event vary. A
        // lost race stays in the lobby, a won one comes back only when a next start is known.
        bool Stands(bool hasWon, double secondsToNext)
        {
            ZeduRovodiManager.Own!.UpdateAndTriggerZeduRovodiData(new() { EventID = "1", IsClaimed = true, IsCompleted = hasWon }, new() { currentEventId = "1", timeLeftToNextStartInSeconds = secondsToNext });
            return thing.IsThere();
        }
    }

    private static void SignIn(LiveOpsRaceData race) => UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", xp = 1_000_000, liveOpsRaceData = race });
}
