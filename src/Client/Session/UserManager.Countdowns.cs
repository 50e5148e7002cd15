using Ruzizezare.Client.Core;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// The server tells when something begins or ends as seconds left. They run down here, in real time, and at zero the server is asked for news.
public sealed partial class UserManager
{
    private const double LeagueRetrySeconds = 2;

    private readonly Dictionary<string, Action> openRequests = [];   // for news that have not come yet, by payload URI
    private readonly List<Action> endings = [];
    private double countedUntil;
    private TimedCall? leagueRequest;

    protected override void Update() => CountDown();

    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        if (userData == null)
            return;
        CountDown();
        EventManager.I.TriggerEvent(EventType.OnApplicationResume, resumedAfterSeconds);
    }

    private void CountDown()
    {
        var elapsed = Stage.RealTime - countedUntil;
        countedUntil = Stage.RealTime;
        if (userData is not { } user)
            return;
        user.ageInSeconds += elapsed;
        CountBonuses(user, elapsed);
        CountEvents(user, elapsed);
        CountLeagues(user, elapsed);
        user.EachPart("countdowns", part => part.Count(elapsed));
        // Every time has had its share by now, so a failing end disturbs none.
        foreach (var ending in endings.ToArray())
        {
            endings.Remove(ending);
            ending();
        }
    }

    private void CountBonuses(UserData user, double elapsed)
    {
        if (PlayerPart.RunsOut(ref user.duruvIzizTimeLeft, elapsed))
            endings.Add(() =>
            {
                user.cardBonus = null;
                EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate);
            });
        if (PlayerPart.RunsOut(ref user.rerollAdSurfaceTimeLeft, elapsed))
        {
            user.canShowRerollAdPopup = true;
            user.rerollAdSurfaceTimeLeft = user.rerollAdSurfaceInterval;
        }
        if (PlayerPart.RunsOut(ref user.rewardBoxData.resetTimeLeft, elapsed))
        {
            user.rewardBoxData.adWatchCount = 0;
            user.rewardBoxData.resetTimeLeft = user.rewardBoxData.resetInterval;
            endings.Add(static () => EventManager.I.TriggerEvent(EventType.UpdateRewardBox));
        }
        if (PlayerPart.RunsOut(ref user.superBoostTime, elapsed))
            endings.Add(static () => EventManager.I.TriggerEvent(EventType.XpBoostUpdate));

        var opensQuest = false;
        foreach (var quest in DailyQuestManager.I.GetQuestData())
            opensQuest |= PlayerPart.RunsOut(ref quest.timeToActivate, elapsed);
        if (opensQuest)
            endings.Add(() => user.UpdateDailyQuests(triggerEvent: false));
    }

    private void CountEvents(UserData user, double elapsed)
    {
        if (PlayerPart.RunsOut(ref user.xpBoostData.eventEndTime, elapsed) | PlayerPart.RunsOut(ref user.xpBoostData.nextEventStartTime, elapsed))
        {
            user.ResetXpBoostData();
            AskAtEnd(UserPayloadURI.GetXpBoostData, PayloadSender.RequestXpBoostData);
        }
        if (PlayerPart.RunsOut(ref user.onARollData.nextEndTime, elapsed) | PlayerPart.RunsOut(ref user.onARollData.nextStartTime, elapsed))
        {
            user.ResetOnARollData();
            AskAtEnd(UserPayloadURI.OnARollData, PayloadSender.RequestOnARollData);
        }
        if (user.seasonPassData is { } season && PlayerPart.RunsOut(ref season.seasonEndTime, elapsed) | PlayerPart.RunsOut(ref season.nextSeasonStartTime, elapsed))
            AskAtEnd(UserPayloadURI.SeasonPassData, PayloadSender.RequestSeasonPassData);
        if (user.reroZurerData is { } reroZurer)
        {
            var isOver = PlayerPart.RunsOut(ref reroZurer.secondsToEventEnd, elapsed);
            if (isOver | PlayerPart.RunsOut(ref reroZurer.secondsToStartNextEvent, elapsed))
                AskAtEnd(UserPayloadURI.ReroZurerData, PayloadSender.RequestReroZurerData);
            if (isOver)
                endings.Add(static () => EventManager.I.TriggerEvent(EventType.OnReroZurerOver));
        }
        if (user.vadavariReroData is { } vadavariRero)
        {
            var isOver = PlayerPart.RunsOut(ref vadavariRero.secondsToEventEnd, elapsed);
            if (isOver | PlayerPart.RunsOut(ref vadavariRero.secondsToStartNextEvent, elapsed))
                AskAtEnd(UserPayloadURI.VadavariReroData, PayloadSender.RequestVadavariReroData);
            if (isOver)
                endings.Add(static () => EventManager.I.TriggerEvent(EventType.OnVadavariReroOver));
        }
        if (user.everLastSaleData is { } sale && PlayerPart.RunsOut(ref sale.SecondsToEndEvent, elapsed))
            AskAtEnd(UserPayloadURI.EverLastSaleData, PayloadSender.RequestEverlastData);
    }

    private void CountLeagues(UserData user, double elapsed)
    {
        if (PlayerPart.RunsOut(ref user.leaderboardTimeLeft, elapsed))
            endings.Add(RequestForLeaderboardRewards);
        if (user.leagueDisabled)
            return;
        PlayerPart.RunsOut(ref user.leagueSeasonTimeLeft, elapsed);
        if (PlayerPart.RunsOut(ref user.leagueDailyTimeLeft, elapsed) && HasReached(FeatureType.LEAGUE))
            leagueRequest = Every(LeagueRetrySeconds, RequestLeagueRewards, firstAfter: 0, realTime: true);
    }

    internal void AtEnd(Action ending) => endings.Add(ending);

    private void AskAtEnd(string payloadURI, Action request) => endings.Add(() => AskForNews(payloadURI, request));

    /// <summary>Asks until there is an answer: the question or the answer may be lost with the connection.</summary>
    internal void AskForNews(string payloadURI, Action request)
    {
        openRequests[payloadURI] = request;
        request();
    }

    private void AskForNewsAgain()
    {
        foreach (var request in openRequests.Values)
            request();
    }

    /// <summary>Asks for the result of the period that has just ended.</summary>
    public void RequestForLeaderboardRewards()
    {
        if (HasReached(FeatureType.LEADERBOARD))
            AskForNews(UserPayloadURI.LeaderboardResult, PayloadSender.RequestLeaderboardResult);
    }

    private void RequestLeagueRewards()
    {
        if (!Network.IsConnected)
        {
            EventManager.I.TriggerEvent(EventType.LeagueNoInternet);
            return;
        }
        leagueRequest!.Cancel();
        AskForNews(UserPayloadURI.LeagueRewards, PayloadSender.RequestLeagueRewards);
    }

    private bool HasReached(FeatureType feature) => GetCurrentLevel() >= FeatureManager.I.GetFeatureUnlockLevel(feature);
}
