using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues
{
    /// <summary>How a player of the top league did in one period of the season.</summary>
    public enum LeagueStarsParticipation
    {
        NotRanked = 0,
        Success = 1,
        Failure = 2,
        Ongoing = 3,
    }

    public class LeagueStarsLeaderboardRequestPayload
    {
        [JsonPropertyName("I")] public int StartIndex; // from 0
    }

    public class LeagueStarsLeaderboardRequestPacket : WireMessage<LeagueStarsLeaderboardRequestPayload>;

    public class LeagueStarsLeaderboardMember
    {
        [JsonPropertyName("M")] public LeaderboardMember? Member;
        [JsonPropertyName("P")] public LeagueStarsParticipation[]? ParticipationArr; // of each period of the season
    }

    /// <summary>Some members of the top league, and the player's own entry.</summary>
    public class LeagueStarsLeaderboardPayload
    {
        /// <summary>So many of the best are announced at every table.</summary>
        public const int Announced = 3;

        [JsonPropertyName("T")] public int TotalMembers;
        [JsonPropertyName("LS")] public int LeagueSeasonCounter;
        [JsonPropertyName("O")] public LeagueStarsLeaderboardMember? OurMember;
        [JsonPropertyName("L")] public List<LeagueStarsLeaderboardMember>? Leaderboard;
    }

    public class LeagueStarsLeaderboardPacket : WireMessage<LeagueStarsLeaderboardPayload>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(LeagueStarsLeaderboardRequestPacket))]
    [JsonSerializable(typeof(LeagueStarsLeaderboardPacket))]
    internal partial class LeagueStarsRecords : JsonSerializerContext;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<LeagueStarsLeaderboardRequestPacket>, FromServer<LeagueStarsLeaderboardPacket>] public const string LeagueStarsLeaderboard = "LSL";
    }
}
