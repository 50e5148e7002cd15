/*
 * Holds the player's race data, runs its timers down and talks to the server about it. Fresh data
 * go through Keep, from the user record or from UpdateLiveOpsRaceData, which also tells the open
 * pages. Count asks again when a timer runs out and announces the end of the race or of the event.
 * StartRace and ClaimResult send requests, while their effects happen in the two Ack methods. A
 * race goes from active to an open result to claimed, and IsLiveOpsRaceActive and IsResultOpen
 * read that state from Data.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Leagues;

/// <summary>The player's race for tokens: the one that runs, or the last one.</summary>
public sealed class LiveOpsRaceManager : PlayerPart
{
    /// <summary>
    /// Data are asked for again after 240, but only if more than 250 is left. With 600 left that
    /// timer is set; with 200 left it is not, and the end of the race asks anyway.
    /// </summary>
    private const double RefreshesAbove = 250, RefreshesAfter = 240;
    private const int LevelWithAcePack = 3, AcePack = 5;

    /// <summary>The server may have paid already when its answer gets lost: it counts once, however late it comes.</summary>
    private bool awaitsResult;

    public static LiveOpsRaceManager? Own => UserManager.I.userData?.Part<LiveOpsRaceManager>();

    /// <summary>
    /// Counts as claimed until data arrive, so that no result seems open before then.
    /// </summary>
    public LiveOpsRaceData Data { get; private set; } = new() { isClaimed = true };

    internal RaceTheme Theme => RaceTheme.Of(Data.raceType);

    /// <summary>
    /// Despite its name raceEndTime holds the time left, not a moment: Count runs it down, and zero
    /// means that no race runs.
    /// </summary>
    public bool IsLiveOpsRaceActive => Data.raceEndTime > 0;

    public bool IsEventActive => Data.featureEventTimeData is { timeLeftToNextEndInSeconds: > 0 };

    /// <summary>A race is over, and the player does not know yet what it has brought.</summary>
    public bool IsResultOpen => !IsLiveOpsRaceActive && !Data.isClaimed;

    /// <summary>
    /// A record without race data leaves the present data in place.
    /// </summary>
    protected override void Read(UserPayload record) => Keep(record.liveOpsRaceData ?? Data);

    public override void OnReconnected() => AskForData();

    /// <summary>
    /// The timers are passed by reference, so the time left is kept in Data itself and new data
    /// replace it.
    /// </summary>
    public override void Count(double elapsed)
    {
        if (RunsOut(ref Data.raceEndTime, elapsed))
        {
            AskForData();
            AtEnd(EndRace);
        }
        if (Data.featureEventTimeData is not { } times)
            return;
        if (RunsOut(ref times.timeLeftToNextEndInSeconds, elapsed))
        {
            AskForData();
            AtEnd(static () => EventManager.I.TriggerEvent(EventType.OnLiveOpsRaceEventEnd));
        }
        // The single | is needed: with || the second timer would miss this step whenever the first
        // one runs out.
        if (RunsOut(ref times.timeLeftToNextStartInSeconds, elapsed) | RunsOut(ref Data.nextUpdateTimer, elapsed))
            AskForData();
    }

    public void AskForData() => Ask(UserPayloadURI.LiveOpsRaceDataRequest, answerURI: UserPayloadURI.UpdateLiveOpsRaceData);

    public void UpdateLiveOpsRaceData(LiveOpsRaceData data)
    {
        Keep(data);
        EventManager.I.TriggerEvent(EventType.OnLiveOpsRaceDataUpdate);
    }

    /// <summary>
    /// Success is not reported here but through OnLiveOpsRaceStarted. After a failure the race may
    /// have begun all the same, so the data are asked for; failed() then frees the start button,
    /// and the start page's Catch goes on only if that button is not waiting.
    /// </summary>
    public void StartRace(Node asker, Action failed) => new Request<LiveOpsRaceStartAck>(UserPayloadURI.StartLiveOpsRace, new WireMessage())
    {
        AnswerURI = UserPayloadURI.LiveOpsRaceStartAck,
        IsGood = static answer => answer.error == 0,
        Failed = () =>
        {
            AskForData();
            failed();
        },
    }.Send(asker);

    internal void OnLiveOpsRaceStartAck(LiveOpsRaceStartAck answer)
    {
        if (answer.error != 0)
            return;
        // Cleared before the event goes out, because its listener leads on to the leaderboard,
        // which lets the toys drive in only while this is false.
        GamePrefs.SetBool(Prefs.IsLiveOpsRaceLeaderBoardEntryAnimSeen, false);
        GamePrefs.Flush();
        EventManager.I.TriggerEvent(EventType.OnLiveOpsRaceStarted);
        // The answer may come late, and must not cover a table.
        if (!RaceOpeners.IsRaceOpen && GameHelper.IsActiveScene(SceneNames.Home))
            RaceOpeners.OpenLeaderboard(showLastRaceRewards: true);
    }

    /// <summary>What it has brought comes as <see cref="EventType.LiveOpsRaceGameRewardClaimAck"/>.</summary>
    /// <param name="failed">There is no answer yet. A player who opens the race again asks again.</param>
    public void ClaimResult(Action failed)
    {
        // Failed does not take this back, so an answer that comes after the failure is still
        // accepted.
        awaitsResult = true;
        new Request<LiveOpsRaceRewardAck>(UserPayloadURI.ClaimLiveOpsRaceReward, new EmptyRequest())
        {
            AnswerURI = UserPayloadURI.LiveOpsRaceRewardAck,
            IsGood = static answer => answer.liveOpsRaceData is { isClaimed: true },
            Failed = failed,
            FailureText = null,
            WaitsForLine = true,
        }.Send();
    }

    internal void OnClaimLiveOpsRewardsAck(LiveOpsRaceRewardAck answer)
    {
        // Stops an answer nobody waits for, and one that is not marked as claimed. The latter
        // leaves the flag set, so a good answer can still follow.
        if (!awaitsResult || answer.liveOpsRaceData is not { isClaimed: true } data)
            return;
        // Cleared before the rewards are added, so a second copy of the answer adds nothing.
        awaitsResult = false;
        IReadOnlyList<GameRewardsInfo> rewards = answer.gameRewardsInfo ?? [];
        User.AddGameRewardsInfo(rewards);
        // Comes before the reward event, since the leaderboard reads the final scores and the
        // level from Data when it shows the result.
        UpdateLiveOpsRaceData(data);
        // An open leaderboard gets the empty list too, as that is how it learns of a loss. With
        // the page closed only a win is worth a popup.
        if (RaceOpeners.IsLeaderboardOpen)
            EventManager.I.TriggerEventNew(EventType.LiveOpsRaceGameRewardClaimAck, rewards);
        else if (rewards.Count > 0)
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => ModalManager.I.OpenGiftRewardsModal(rewards, giftIconIndex: 0), Priority.HIGH);
    }

    /// <summary>The player first among equals.</summary>
    public List<LiveOpsRaceUserInfo> GetSortedLiveOpsRacePlayersInfo()
    {
        // The player's row is made here from his own data and appended to the others, so the list
        // has his row even when raceUsersInfo is null.
        var player = User.GetPlayerMiniInfo();
        var own = new LiveOpsRaceUserInfo
        {
            name = player.name,
            profilePic = player.profilePicURL,
            avatarID = player.avatarID,
            countryCode = player.countryCode,
            raceScore = Data.raceScore,
            isUser = true,
        };
        // The name settles the remaining ties, which keeps the order steady between calls. With
        // rivals at 7 and 5 and the player at 5, he is second and the rival with 5 is third.
        return [.. (Data.raceUsersInfo ?? []).Append(own)
            .OrderByDescending(static racer => racer.raceScore).ThenByDescending(static racer => racer.isUser).ThenBy(static racer => racer.name, StringComparer.Ordinal)];
    }

    /// <summary>
    /// Counts from 1. The player's row is in the list, so the search does find it.
    /// </summary>
    public int GetLiveOpsRaceRank() => GetSortedLiveOpsRacePlayersInfo().FindIndex(static racer => racer.isUser) + 1;

    /// <summary>A player who was first goes on to the next one; the last one can be raced again and again.</summary>
    public int GetNextLiveOpsRaceLevel() => !Data.IsRacePartOfCurrentEvent ? 1
        : GetLiveOpsRaceRank() == 1 ? Math.Min(Data.raceLevel + 1, LiveOpsRaceConfig.LastLevel)
        : Data.raceLevel;

    public List<GameRewardsInfo> GetRewards(int level) =>
        ConfigManager.I.GetConfig<LiveOpsRaceConfig>().GetRewardsInfoForRaceLevel(level, Data.featureEventTimeData?.currentEventId);

    public bool DoesRace3HaveAcePackInRewards() => GetRewards(LevelWithAcePack).Exists(static reward => reward is { type: GameRewardType.CardPack, cardPackInfo.PackType: AcePack });

    private void Keep(LiveOpsRaceData data)
    {
        // The timer below is set on the same object that Data now holds.
        Data = data;
        // The others go on collecting.
        if (data.raceEndTime > RefreshesAbove)
            data.nextUpdateTimer = RefreshesAfter;
    }

    private static void EndRace()
    {
        // An open leaderboard hears this and claims the result itself; the popup queued below then
        // finds a race page open, or no open result, and does nothing.
        EventManager.I.TriggerEvent(EventType.OnLiveOpsRaceEnd);
        if (Stage.Current.Scenes.ActiveName == SceneNames.Home)
            WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, static () =>
            {
                // The player may have seen the result elsewhere.
                if (Own is { IsResultOpen: true })
                    RaceOpeners.Open();
            });
        else
            ModalManager.I.OpenFloatMessage("RACE_ENDED");
    }
}
