using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Leagues;

/// <summary>Where the player stands among all players in the period that runs, and what the last one has brought him.</summary>
public sealed class LeaderboardManager : PlayerPart
{
    private const double LastDay = 24 * 60 * 60;

    public bool leaderboardEnabled;
    public string? leaderboardIdentifier;   // the period that runs
    public double leaderboardTimeLeft;
    public int currentLeaderboardRank;
    public LeaderboardResult? lastLeaderboardResult;

    /// <summary>What the board counts that was shown last.</summary>
    public LeaderboardScoreType scoreType;

    /// <summary>The board that was shown last.</summary>
    public LeaderboardType shownType = LeaderboardType.Global;

    public static LeaderboardManager? Own => UserManager.I.userData?.Part<LeaderboardManager>();

    public static LeaderboardRewardConfig Table => ConfigManager.I.GetConfig<LeaderboardRewardConfig>();

    /// <summary>The player has others to compare with.</summary>
    public static bool HasFriends => FriendsManager.I.gameBuddies.Count + FriendsManager.I.fbFriends.Count > 0;

    /// <summary>Each account remembers by itself which result it has seen.</summary>
    private static string SeenKey => Prefs.LeaderboardIdentifier + UserManager.I.loginType;

    protected override void Read(UserPayload record)
    {
        (leaderboardEnabled, leaderboardIdentifier) = (record.leaderboardEnabled, record.leaderboardIdentifier);
        (leaderboardTimeLeft, currentLeaderboardRank) = (record.leaderboardTimeLeft, record.currentLeaderboardRank);
        lastLeaderboardResult = record.lastLeaderboardResult;
    }

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (result.leaderboardRank != 0)
            currentLeaderboardRank = result.leaderboardRank;
        if (result.leaderboardTimeLeft != 0)
            CountDownFrom(result.leaderboardTimeLeft);
    }

    public override void OnMissedGame(UserPayload record) => currentLeaderboardRank = record.currentLeaderboardRank;

    public override void Count(double elapsed)
    {
        if (RunsOut(ref leaderboardTimeLeft, elapsed))
            RequestForLeaderboardRewards();
    }

    /// <summary>Asks for the result of the period that has just ended.</summary>
    public void RequestForLeaderboardRewards()
    {
        if (UserManager.I.HasReached(FeatureType.LEADERBOARD))
            Ask(UserPayloadURI.LeaderboardResult, new GetLeaderboardResult { Payload = new() });
    }

    /// <summary>A frame is won for the time until the next result.</summary>
    public void TakeResult(LeaderboardResult result)
    {
        leaderboardTimeLeft = result.timeLeft;
        // The countdown here may end a moment before the week does. Then the server tells once more of the one before.
        if (GamePrefs.GetString(SeenKey) != result.nextLBIdentifier)
        {
            (lastLeaderboardResult, leaderboardIdentifier, currentLeaderboardRank) = (result, result.nextLBIdentifier, 0);
            if (result.rank == 0)
                WaitlistManager.I.RemoveWaitlistOfType(WaitlistType.LeaderboardRank);
            Celebrate(WaitlistType.LeaderboardRank);
        }
        EventManager.I.TriggerEvent(EventType.LeaderboardRefreshed);
    }

    public void TakePage(LeaderboardData page)
    {
        if (page.leaderboardType == LeaderboardType.Global)
        {
            currentLeaderboardRank = page.selfRank;
            CountDownFrom(page.timeLeft);
            EventManager.I.TriggerEvent(EventType.LeaderboardRefreshed);
        }
        EventManager.I.TriggerEvent(EventType.LeaderboardDataFetched, new EventDataLeaderboard(page));
    }

    /// <summary>The player is in the lobby: he hears of a result once.</summary>
    public void CheckForLeaderboardRewards()
    {
        if (!leaderboardEnabled || !FeatureManager.I.IsFeatureUnlocked(FeatureType.LEADERBOARD) || GamePrefs.GetString(SeenKey) == leaderboardIdentifier)
            return;
        if (lastLeaderboardResult == null)
            RequestForLeaderboardRewards();
        else
            Celebrate(WaitlistType.Reward);
    }

    /// <summary>Reminds a player who has a place to lose that the week is nearly over, once a day.</summary>
    public void CheckForLastDayLeaderboard()
    {
        var today = ClockTime.LocalNow.DayOfYear;
        if (!leaderboardEnabled || !FeatureManager.I.IsFeatureUnlocked(FeatureType.LEADERBOARD) || leaderboardTimeLeft is <= 0 or >= LastDay || User.gameStat.gamesPlayed == 0
            || GamePrefs.GetInt(Prefs.LeaderboardLastDay) == today)
            return;
        GamePrefs.SetInt(Prefs.LeaderboardLastDay, today);
        GamePrefs.Flush();
        WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () => ModalManager.I.OpenModal(ModalNames.LeaderboarLastDayModal, new LastDayModalData(leaderboardTimeLeft)));
    }

    /// <summary>A game or a board may tell of the next period while the countdown to its beginning still runs. Then that never ends, and would ask for no result.</summary>
    private void CountDownFrom(double secondsLeft)
    {
        if (leaderboardTimeLeft > 0 && secondsLeft > leaderboardTimeLeft + LastDay)
            RequestForLeaderboardRewards();
        leaderboardTimeLeft = secondsLeft;
    }

    private void Celebrate(WaitlistType type)
    {
        var result = lastLeaderboardResult!;
        GamePrefs.SetString(SeenKey, leaderboardIdentifier ?? "");
        GamePrefs.Flush();
        VipManager.I?.WearOwnFrame(result.frameID);
        EventManager.I.TriggerEvent(EventType.UpdateFrame);
        if (result.rank < 1 || result.rank > Table.GetLastRankToWinFrameInLeaderboard(LeaderboardType.Global, scoreType))
            return;
        if (ModalManager.I.IsModalOpenByName(ModalNames.LeaderboardModal))
            ModalManager.I.OpenModal(ModalNames.LeaderboardGlobalResult);
        else
            WaitlistManager.I.QueueInLobby(type, () =>
            {
                // A newer one may have come while the player was busy.
                if (Own?.lastLeaderboardResult?.nextLBIdentifier == result.nextLBIdentifier)
                    ModalManager.I.OpenModal(ModalNames.LeaderboardGlobalResult);
            });
    }
}

public sealed class EventDataLeaderboard(LeaderboardData data) : EventData
{
    public readonly LeaderboardData data = data;
}
