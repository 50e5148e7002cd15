/*
 * Keeps the player's league state from the user record and counts its times down. Read takes over
 * what the record holds, and Count runs the clocks. When the daily one runs out, the rewards are
 * asked for, or tried again every 2 seconds while there is no connection.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>The player's tier and rank in the league.</summary>
public sealed class League : PlayerPart
{
    private const double LeagueRetrySeconds = 2;

    public bool leagueDisabled;
    public LeagueData? leagueData;
    public double leagueDailyTimeLeft, leagueSeasonTimeLeft;
    public float leagueDuration;
    public int currentLeagueRank;
    public Dictionary<int, int>? allTimeBestLeagueData;   // by league tier, how often
    /// <summary>
    /// null while nothing is due, above 0 while a new try waits, 0 or less when it is time to ask.
    /// </summary>
    private double? secondsToRequest;   // a result is due

    protected override void Read(UserPayload record)
    {
        (leagueDisabled, leagueDuration) = (record.leagueDisabled, record.leagueDuration);
        allTimeBestLeagueData = record.allTimeBestLeagueData;
        // A record without a league packet leaves tier, rank and times as they were.
        if (record.leaguePacket is not { } league)
            return;
        (leagueData, currentLeagueRank) = (league.leagueData, league.currentRank);
        (leagueDailyTimeLeft, leagueSeasonTimeLeft) = (league.leagueDailyTimeleft, league.leagueSeasonTimeleft);
    }

    public override void Count(double elapsed)
    {
        if (leagueDisabled)
            return;
        RunsOut(ref leagueSeasonTimeLeft, elapsed);
        // null less elapsed stays null, and null <= 0 is false, so nothing is asked while no
        // result is due.
        secondsToRequest -= elapsed;
        if (RunsOut(ref leagueDailyTimeLeft, elapsed) && UserManager.I.HasReached(FeatureType.LEAGUE))
            secondsToRequest = 0;
        if (secondsToRequest <= 0)
            RequestLeagueRewards();
    }

    /// <summary>The league's screen says that there is no connection as long as that is so.</summary>
    private void RequestLeagueRewards()
    {
        if (Network.IsConnected)
        {
            // Cleared on asking, or the next Count would ask again.
            secondsToRequest = null;
            Ask(UserPayloadURI.LeagueRewards, new LeagueMessage { Payload = new() });
            return;
        }
        secondsToRequest = LeagueRetrySeconds;
        AtEnd(static () => EventManager.I.TriggerEvent(EventType.LeagueNoInternet));
    }
}
