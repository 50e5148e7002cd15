/*
 * Holds the player's race and the times of its event, counts them down between two answers of the
 * server, and works out from them at which stage he is. Server data enters through
 * UpdateAndTriggerZeduRovodiData, which replaces what was there and raises RRDataUpdated; in
 * between, OnGameEnd adds the score of a finished game. When a clock runs out, Count asks the
 * server again. The end of a race takes two steps: ClaimResult asks for the outcome, and
 * ProcessZeduRovodiClaimRewardResp books it and tells the listeners.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Leagues;

public enum ZeduRovodiStatus
{
    Locked = 0,
    Active = 1, // the event runs, and a race can begin
    Playing = 2,
    InActive = 3,
    RewardUnclaimed = 4, // the race is over, and the client does not know yet how it ended
    Completed = 5, // won
}

/// <summary>The player's race against a rival, and the event in which he may run it.</summary>
public sealed class ZeduRovodiManager : PlayerPart
{
    private const int EventType = (int)FeatureEventType.ZeduRovodi;
    private const double RefreshesAfter = 120;

    /// <summary>
    /// Set to RefreshesAfter whenever data of a running race arrives, otherwise to 0. The rival's
    /// score can change without the player doing anything, so it has to be fetched from time to
    /// time.
    /// </summary>
    private double untilRefresh;

    /// <summary>The server may have paid already when its answer gets lost: it counts once, however late it comes.</summary>
    private bool awaitsResult;

    public static ZeduRovodiManager? Own => UserManager.I.userData?.Part<ZeduRovodiManager>();

    public ZeduRovodiData Data { get; private set; } = new();

    public FeatureEventTimeData Times { get; private set; } = new();

    public bool IsEventActive => Times.timeLeftToNextEndInSeconds > 0;

    /// <summary>The player has chosen a side for all races of this event.</summary>
    public bool IsCharacterSelected => Data.EventID != null && Data.EventID == Times.currentEventId;

    /// <summary>
    /// Never null: without a rival it is an empty profile, so callers can read it at any stage.
    /// </summary>
    public ZeduRovodiUserInfo GetOpponentProfile() => Data.users?.Values.FirstOrDefault() ?? new();

    /// <summary>A tie counts as winning.</summary>
    public bool IsUserWinningRace() => Data.users is { Count: > 0 } rivals && rivals.Values.All(rival => rival.RaceScore <= Data.RaceScore);

    public List<GameRewardsInfo> GetCurrentEventReward() => ConfigManager.I.GetConfig<ZeduRovodiConfig>().GetRewardsByEventId(Data.EventConfigId);

    public ZeduRovodiStatus GetRRCurrentStatus()
    {
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.ZeduRovodi))
            return ZeduRovodiStatus.Locked;
        if (Data.EventID != null)
        {
            // RaceEndTime is the time that is left, not a date: Count runs it down, and above 0
            // the race is still on.
            if (Data is { RaceEndTime: > 0, IsClaimed: false })
                return ZeduRovodiStatus.Playing;
            // A win counts as Completed only in its own event. Once another event has begun, the
            // claimed race falls through to the last line, which gives Active. A claimed loss gets
            // there even in the same event, so the player may race again.
            if (Data.IsCompleted && IsCharacterSelected)
                return ZeduRovodiStatus.Completed;
            // Stands before the look at the event, since a result can still be collected when the
            // event is over.
            if (!Data.IsClaimed)
                return ZeduRovodiStatus.RewardUnclaimed;
        }
        return IsEventActive ? ZeduRovodiStatus.Active : ZeduRovodiStatus.InActive;
    }

    public override void OnReconnected() => AskForData();

    public override void Count(double elapsed)
    {
        // From here on GetRRCurrentStatus gives RewardUnclaimed instead of Playing for an
        // unclaimed race, without a word from the server, so the listeners have to be told from
        // here.
        if (RunsOut(ref Data.RaceEndTime, elapsed))
        {
            AskForData();
            AtEnd(static () =>
            {
                EventManager.I.TriggerEvent(Core.EventType.RRDataUpdated);
                ShowResultSoon();
            });
        }
        // The single | runs down all three clocks on every call. With || the first to run out
        // would keep the later ones from being counted this time. However many run out together,
        // one request is sent.
        if (RunsOut(ref Times.timeLeftToNextEndInSeconds, elapsed) | RunsOut(ref Times.timeLeftToNextStartInSeconds, elapsed) | RunsOut(ref untilRefresh, elapsed))
            AskForData();
    }

    /// <summary>The server has added up the same.</summary>
    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (result.zeduRovodiGameEndData is not { } news)
            return;
        Data.users = news.users;
        // Added before CollectMarks, which gets both the gain and the new total: a score of 10 and
        // a delta of 3 hand it 3 and 13.
        Data.RaceScore += news.RaceScoreDelta;
        if (news.RaceScoreDelta > 0)
            (GameManager.I.gameBoard as GameBoard)?.CollectMarks(TokenSpecialAttribute.ZeduRovodi, news.RaceScoreDelta, Data.RaceScore);
        // A player who was away at the end may have heard of the score before the result.
        AskForData();
    }

    public void AskForData() => Ask(UserPayloadURI.VuriRivalRaceDataReq, new WireMessage(), UserPayloadURI.VuriRivalRaceDataReqAck);

    /// <summary>
    /// Either part may be null. Missing times leave the old ones in place; without a race the
    /// method ends there, and new times alone raise no event.
    /// </summary>
    public void UpdateAndTriggerZeduRovodiData(ZeduRovodiData? race, FeatureEventTimeData? times)
    {
        Times = times ?? Times;
        if (race == null)
            return;
        Data = race;
        untilRefresh = race.RaceEndTime > 0 ? RefreshesAfter : 0;
        EventManager.I.TriggerEvent(Core.EventType.RRDataUpdated);
        // A race can arrive already over, having ended while the player was away. Its result is
        // then queued from here and not from Count.
        if (race is { RaceEndTime: < 0, IsClaimed: false })
            ShowResultSoon();
    }

    internal void Read(LobbyInfoGet lobby) => UpdateAndTriggerZeduRovodiData(lobby.zeduRovodiData, lobby.featureTimeDataByType?.GetValueOrDefault(EventType));

    /// <summary>The race that begins is news like any other.</summary>
    /// <param name="failed">There is none yet.</param>
    public void StartRace(CharacterType team, Node asker, Action failed) =>
        new Request<StartZeduRovodiRaceResp>(UserPayloadURI.StartVuriRivalRaceReq, new StartZeduRovodiRaceMessage { Payload = new() { characterType = team } })
        {
            AnswerURI = UserPayloadURI.StartVuriRivalRaceReqAck,
            IsGood = static answer => answer.zeduRovodiData is { EventID: not null, RaceEndTime: > 0 },
            Failed = () =>
            {
                // The race may have begun although no good answer came, so the data is asked for
                // before the caller hears of the failure.
                AskForData();
                failed();
            },
            FailureText = null,
        }.Send(asker);

    /// <summary>How the race ended comes as <see cref="Core.EventType.RRClaimRewardResp"/>.</summary>
    /// <param name="failed">There is no answer yet.</param>
    public void ClaimResult(Action failed)
    {
        // Set before the request goes out, so that its answer is let through. A further try simply
        // sets it again.
        awaitsResult = true;
        new Request<ZeduRovodiClaimRewardResp>(UserPayloadURI.VuriRivalRaceRewardReq, new WireMessage())
        {
            AnswerURI = UserPayloadURI.VuriRivalRaceRewardReqAck,
            IsGood = static answer => answer.Error == 0,
            Failed = failed,
            FailureText = null,
            WaitsForLine = true,
        }.Send();
    }

    internal void ProcessZeduRovodiClaimRewardResp(ZeduRovodiClaimRewardResp answer)
    {
        // Lets one good answer through for each claim: the first clears the flag, and a repeated
        // one is dropped before its rewards are added twice. An answer with an error leaves the
        // flag as it is, so a later good one still counts.
        if (!awaitsResult || answer.Error != 0)
            return;
        awaitsResult = false;
        // An answer without users keeps the known rival, whose name and score the board still
        // shows with the outcome.
        Data.users = answer.users ?? Data.users;
        (Data.IsClaimed, Data.IsCompleted, Data.RaceEndTime) = (true, answer.HasWon, 0);
        User.AddGameRewardsInfo(answer.Rewards);
        // Data is marked as claimed by now, so a listener that asks for the status no longer gets
        // RewardUnclaimed. The result goes out first: it takes the pop-up to RaceWon or RaceLost,
        // where the RRDataUpdated that follows leaves it alone.
        EventManager.I.TriggerEventNew(Core.EventType.RRClaimRewardResp, answer);
        EventManager.I.TriggerEvent(Core.EventType.RRDataUpdated);
        // An open pop-up leads on to the rewards itself. Only without it are they queued here, and
        // a loss or an empty list queues nothing.
        if (answer is { HasWon: true, Rewards.Count: > 0 } && !ModalManager.I.IsModalOpenByName(ModalNames.ZeduRovodiMainPopUp))
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => ModalManager.I.OpenRewardsClaimModal(new(answer.Rewards!)), Priority.HIGH);
    }

    /// <summary>Tells the server from where a race was begun.</summary>
    internal void LogRaceStartButtonClickEvent(string source) => Log(ModalStatEvents.DualPopUp, source);

    internal void LogDualPopSurfacedEvent() => Log(ModalStatEvents.DuelPopupSurfaced, "");

    /// <summary>
    /// Kingdom carries the moment, Family the place it came from and Genus the event's id, which is
    /// empty while none is known.
    /// </summary>
    private void Log(string moment, string source) =>
        ServerEventsHelper.I.SendServerEvent(new ServerEventPayload { Kingdom = moment, Family = source, Genus = Times.currentEventId ?? "", Class = "", Order = "", Species = "" });

    /// <summary>
    /// The status is looked at when the turn comes, not when the entry is queued: the result may
    /// have been claimed by then, and nothing opens.
    /// </summary>
    private static void ShowResultSoon() => WaitlistManager.I.QueueInLobby(WaitlistType.None, static () =>
    {
        if (Own?.GetRRCurrentStatus() == ZeduRovodiStatus.RewardUnclaimed)
            ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
    }, Priority.FORCED);
}
