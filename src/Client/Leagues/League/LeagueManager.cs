using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>The player's tier and rank in the league, and the group in which he plays.</summary>
public sealed class LeagueManager : PlayerPart
{
    private const double LeagueRetrySeconds = 2;

    public bool leagueDisabled;
    public LeagueData? leagueData;
    public double leagueDailyTimeLeft, leagueSeasonTimeLeft;
    public float leagueDuration;
    public int currentLeagueRank;
    public Dictionary<int, int>? allTimeBestLeagueData;   // by league tier, how often

    private LeaguePacket? record;   // as long as its news have not been told
    private double? secondsToRequest;   // a result is due

    public static LeagueManager? Own => UserManager.I.userData?.Part<LeagueManager>();

    public static LeagueConfig Table => ConfigManager.I.GetConfig<LeagueConfig>();

    /// <summary>The tier that is shown. A player without one begins in the lowest.</summary>
    public LeagueTierType Tier => Table.Clamp(leagueData?.currentTier ?? LeagueTierType.Bronze);

    /// <summary>The group, in rank order, as it was last heard of.</summary>
    public List<LeaderboardMember>? Members { get; private set; }

    /// <summary>Where the player stood before his last game that counted.</summary>
    public int RankBeforeGame { get; private set; }

    protected override void Read(UserPayload record)
    {
        (leagueDisabled, leagueDuration) = (record.leagueDisabled, record.leagueDuration);
        allTimeBestLeagueData = record.allTimeBestLeagueData;
        if (record.leaguePacket is not { } league)
            return;
        this.record = league;
        (leagueData, currentLeagueRank) = (league.leagueData, league.currentRank);
        (leagueDailyTimeLeft, leagueSeasonTimeLeft) = (league.leagueDailyTimeleft, league.leagueSeasonTimeleft);
    }

    public override void OnMissedGame(UserPayload record) => RequestLeagueData();

    public override void Count(double elapsed)
    {
        if (leagueDisabled)
            return;
        RunsOut(ref leagueSeasonTimeLeft, elapsed);
        secondsToRequest -= elapsed;
        if (RunsOut(ref leagueDailyTimeLeft, elapsed) && UserManager.I.HasReached(FeatureType.LEAGUE))
            secondsToRequest = 0;
        if (secondsToRequest <= 0)
            AtEnd(RequestLeagueRewards);
    }

    /// <summary>Asks for the group.</summary>
    public void RequestLeagueData()
    {
        if (UserManager.I.HasReached(FeatureType.LEAGUE))
            AskForGroup();
    }

    internal void TellOfRecord()
    {
        CheckForLeagueRewards(record);
        record = null;
    }

    internal void TakeMembers(LeaguePacket packet)
    {
        UpdateLeagueData(packet);
        CheckForLeagueRewards(packet);
        if (packet.members is { Count: > 0 })
        {
            Members = packet.members;
            currentLeagueRank = packet.currentRank;
        }
        EventManager.I.TriggerEvent(EventType.LeagueMembersFetched, new EventDataLeagueMembers(packet.members));
    }

    internal void TakeResult(LeaguePacket packet)
    {
        UpdateLeagueData(packet);
        if (packet.leagueChanged)
        {
            Members = null;
            currentLeagueRank = packet.currentRank;
            CheckForLeagueRewards(packet);
            if (LeagueTour.IsOver)
                ModalManager.I.CloseModalByName(ModalNames.LeagueModal);
            // The new group, for the end of the tour, and when the next result is due: this one may have waited for the line since.
            RequestLeagueData();
            GameManager.I.leagueChangeMidGame = true;
        }
        allTimeBestLeagueData = packet.AllTimeBestLeagueTierData ?? allTimeBestLeagueData;
    }

    /// <summary>The last game has moved the player within his group.</summary>
    internal void TakeRank(LeagueRankChange change)
    {
        // The others have played on since the player's rank was last told.
        RankBeforeGame = change.rankBefore > 0 ? change.rankBefore : currentLeagueRank;
        currentLeagueRank = GameManager.I.leagueRankChangeOnGameEnd = change.currRank;
        GameManager.I.leagueChangeMidGame |= change.leagueChanged;
        // Also after the game that opens the league to him: the board still shows its last move, and his new level comes after that.
        AskForGroup();
        EventManager.I.TriggerEvent(EventType.OnLeagueRankChangeReceived);
    }

    private static void AskForGroup() => Ask(UserPayloadURI.LeagueMembers, new LeagueMessage { Payload = new() });

    private void UpdateLeagueData(LeaguePacket packet)
    {
        (leagueDailyTimeLeft, leagueSeasonTimeLeft) = (packet.leagueDailyTimeleft, packet.leagueSeasonTimeleft);
        if (!packet.leagueChanged || packet.leagueData is not { } data)
            return;
        leagueData = data;
        EventManager.I.TriggerEvent(EventType.LeagueRefreshed);
    }

    /// <summary>Shows what a period that is over has brought, as soon as the player has time for it.</summary>
    private void CheckForLeagueRewards(LeaguePacket? packet)
    {
        if (leagueDisabled || packet is not { leagueChanged: true, leagueData: { lastTier: not LeagueTierType.None } data })
            return;
        var result = new LeagueChangeModalData(data) { showCollectAnim = true };
        User.Expect(GameCurrencyType.Gold, result.lastLeagueRewards.GetValueOrDefault("gold") + result.lastSeasonRewards.GetValueOrDefault("gold"));
        User.Expect(GameCurrencyType.Gem, result.lastLeagueRewards.GetValueOrDefault("gems") + result.lastSeasonRewards.GetValueOrDefault("gems"));
        if (ModalManager.I.IsModalOpenByName(ModalNames.LeagueModal))
            ModalManager.I.OpenLeagueDelightModal(result);
        else
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => ModalManager.I.OpenLeagueDelightModal(result), Priority.HIGH);
    }

    /// <summary>The league's screen says that there is no connection as long as that is so.</summary>
    private void RequestLeagueRewards()
    {
        if (Network.IsConnected)
        {
            secondsToRequest = null;
            new Request<LeaguePacket>(UserPayloadURI.LeagueRewards, new LeagueMessage { Payload = new() }) { WaitsForLine = true, FailureText = null }.Send();
            return;
        }
        secondsToRequest = LeagueRetrySeconds;
        EventManager.I.TriggerEvent(EventType.LeagueNoInternet);
    }
}

public sealed class EventDataLeagueMembers(List<LeaderboardMember>? members) : EventData
{
    public readonly List<LeaderboardMember>? members = members;
}
