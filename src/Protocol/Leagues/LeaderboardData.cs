using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues
{
    /// <summary>Whom a leaderboard compares the player with.</summary>
    public enum LeaderboardType
    {
        Friends = 0,
        National = 1,
        Global = 2,
    }

    /// <summary>What a leaderboard counts.</summary>
    public enum LeaderboardScoreType
    {
        GOAL = 0,
        KILL = 1,
        XP = 2,
        WIN = 3,
    }

    /// <summary>Some ranks of a leaderboard. The question names the first and the last that are wanted.</summary>
    public class LeaderboardData
    {
        [JsonPropertyName("DT")] public bool dirty;
        [JsonPropertyName("ST")] public int start; // from 1
        [JsonPropertyName("EN")] public int end; // inclusive
        [JsonPropertyName("TY")] public string? type; // the kind's name in small letters
        [JsonPropertyName("STY")] public string? subtype;
        [JsonPropertyName("LTY")] public LeaderboardType leaderboardType;
        [JsonPropertyName("ID")] public int identifier; // of the period
        [JsonPropertyName("SCT")] public LeaderboardScoreType scoreType;
        [JsonPropertyName("SR")] public int selfRank;
        [JsonPropertyName("SS")] public long selfScore;
        [JsonPropertyName("LST")] public int lastScoreType;
        [JsonPropertyName("LSR")] public int lastSelfRank; // in the last period
        [JsonPropertyName("LSS")] public long lastSelfScore; // 0: took no part
        [JsonPropertyName("TFD")] public Dictionary<string, float>? timeFrameData;
        [JsonPropertyName("ML")] public List<LeaderboardMember>? memberList;
        [JsonPropertyName("LWT3")] public Dictionary<int, LeaderboardMember>? lastWeekTop3; // by rank
        [JsonPropertyName("LWC")] public string? lastWeekCountry;
        [JsonPropertyName("TL")] public float timeLeft; // seconds of the period
    }

    public class GetLeaderboardData : WireMessage<LeaderboardData>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(GetLeaderboardData))]
    [JsonSerializable(typeof(LeagueRankPayload))]
    [JsonSerializable(typeof(ConfigMessage<LeagueConfig>))]
    [JsonSerializable(typeof(ConfigMessage<LeaderboardRewardConfig>))]
    [JsonSerializable(typeof(LeagueFTUEBotsConfig))]
    internal partial class LeaderboardRecords : JsonSerializerContext;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<GetLeaderboardData>, FromServer<GetLeaderboardData>] public const string LeaderboardData = "GLD";
    }
}
