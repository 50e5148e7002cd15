using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>The league as the player sees it.</summary>
public class LeaguePacket
{
    [JsonPropertyName("LC")] public bool leagueChanged; // a result waits to be shown
    [JsonPropertyName("LD")] public LeagueData? leagueData;
    [JsonPropertyName("LDTL")] public float leagueDailyTimeleft; // seconds, as the season
    [JsonPropertyName("LSTL")] public float leagueSeasonTimeleft;
    [JsonPropertyName("MM")] public List<LeaderboardMember>? members; // in rank order
    [JsonPropertyName("CR")] public int currentRank; // 0: not ranked
    [JsonPropertyName("ABL")] public Dictionary<int, int>? AllTimeBestLeagueTierData; // by league tier, how often
}

/// <summary>The tiers of the player and the result of the last period.</summary>
public class LeagueData
{
    [JsonPropertyName("CT")] public LeagueTierType currentTier;
    [JsonPropertyName("CS")] public int currentSeason;
    [JsonPropertyName("LT")] public LeagueTierType lastTier; // None: no period has ended yet
    [JsonPropertyName("LS")] public int lastSeason;
    [JsonPropertyName("LLR")] public Dictionary<string, long>? lastLeagueRewards; // by "gold" and "gems", as the season
    [JsonPropertyName("LSR")] public Dictionary<string, long>? lastSeasonRewards;
    [JsonPropertyName("TBS")] public LeagueTierType tierInBetweenSeason; // the tier at the end of a season
    [JsonPropertyName("LRK")] public int lastRank;
    [JsonPropertyName("LM")] public int lastMovement; // 1 up, 0 stayed, -1 down
    [JsonPropertyName("CR")] public int currentLeagueRank;
}
