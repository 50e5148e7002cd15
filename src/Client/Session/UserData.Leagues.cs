/*
 * Copies the player's standing in leaderboard and league from a user record into public fields.
 * The leaderboard values and the general league settings are overwritten by each record, while the
 * details of the running league change only if the record carries a league packet.
 */
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// Where the player stands in leaderboard and league.
public sealed partial class UserData
{
    public bool leaderboardEnabled;
    public string? leaderboardIdentifier;   // the period that runs
    public double leaderboardTimeLeft;
    public int currentLeaderboardRank;
    public LeaderboardResult? lastLeaderboardResult;

    public bool leagueDisabled;
    public LeagueData? leagueData;
    public double leagueDailyTimeLeft, leagueSeasonTimeLeft;
    public float leagueDuration;
    public int currentLeagueRank;
    public Dictionary<int, int>? allTimeBestLeagueData;   // by league tier, how often

    /// <summary>
    /// The early return has to stay behind the unconditional copies. A record without a packet can
    /// thus set leagueDisabled while leagueData, rank and both league times keep their former
    /// values.
    /// </summary>
    private void ReadLeagues(UserPayload record)
    {
        (leaderboardEnabled, leaderboardIdentifier) = (record.leaderboardEnabled, record.leaderboardIdentifier);
        (leaderboardTimeLeft, currentLeaderboardRank) = (record.leaderboardTimeLeft, record.currentLeaderboardRank);
        lastLeaderboardResult = record.lastLeaderboardResult;
        (leagueDisabled, leagueDuration) = (record.leagueDisabled, record.leagueDuration);
        allTimeBestLeagueData = record.allTimeBestLeagueData;
        if (record.leaguePacket is not { } league)
            return;
        (leagueData, currentLeagueRank) = (league.leagueData, league.currentRank);
        (leagueDailyTimeLeft, leagueSeasonTimeLeft) = (league.leagueDailyTimeleft, league.leagueSeasonTimeleft);
    }
}
