/*
 * Hangs leaderboard, league and race data on records that other features extend too, so that it
 * travels with a bet option, a game's end, the lobby's answer and the user's own data. The place
 * numbers are shared by the partial declarations of a record: GameEnd reaches 28 here and 29 is
 * taken in the lobby's fields. JSON names must be unique within one record but may recur in
 * another, as LTL and LBR do in GameEnd and UserPayload.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;

// What leagues, leaderboards and races add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class BetOption
    {
        [JsonPropertyName("LORT"), JsonPropertyOrder(21)] public int LiveOpsRaceTokens; // that a game yields
        [JsonPropertyName("RRM"), JsonPropertyOrder(29)] public int VuriRivalMultiplier;
    }

    public partial class GameEnd
    {
        [JsonPropertyName("LBR"), JsonPropertyOrder(12)] public int leaderboardRank; // 0 leaves the rank
        [JsonPropertyName("LTL"), JsonPropertyOrder(13)] public float leaderboardTimeLeft; // seconds; 0 leaves it
        /// <summary>
        /// Brings only the change of the score and the rivals as they now stand; the whole race
        /// comes as ZeduRovodiData in LobbyInfoGet.
        /// </summary>
        [JsonPropertyName("RRAD"), JsonPropertyOrder(28)] public ZeduRovodiGameEndData? zeduRovodiGameEndData;
    }
}

namespace Ruzizezare.Protocol.Lobby
{
    public partial class LobbyInfoGet
    {
        [JsonPropertyName("RRCD"), JsonPropertyOrder(8)] public ZeduRovodiData? zeduRovodiData;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class UserPayload
    {
        [JsonPropertyName("AF"), JsonPropertyOrder(32)] public string? activeFrame;
        [JsonPropertyName("LBE"), JsonPropertyOrder(33)] public bool leaderboardEnabled;
        [JsonPropertyName("LBID"), JsonPropertyOrder(34)] public string? leaderboardIdentifier;
        [JsonPropertyName("LTL"), JsonPropertyOrder(35)] public float leaderboardTimeLeft; // seconds
        [JsonPropertyName("LBR"), JsonPropertyOrder(36)] public int currentLeaderboardRank;
        [JsonPropertyName("LLR"), JsonPropertyOrder(38)] public LeaderboardResult? lastLeaderboardResult;
        [JsonPropertyName("LGD"), JsonPropertyOrder(62)] public bool leagueDisabled;
        [JsonPropertyName("LGDT"), JsonPropertyOrder(63)] public float leagueDuration;
        /// <summary>
        /// The same type is the payload of GLM and GLGR, so a change to LeaguePacket alters those
        /// messages as well.
        /// </summary>
        [JsonPropertyName("LGI"), JsonPropertyOrder(64)] public LeaguePacket? leaguePacket;
        [JsonPropertyName("ATL"), JsonPropertyOrder(86)] public Dictionary<int, int>? allTimeBestLeagueData; // by league tier, how often
        [JsonPropertyName("LORD"), JsonPropertyOrder(89)] public LiveOpsRaceData? liveOpsRaceData;
    }
}
