using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<GetLeaderboardResult>, FromServer<GetLeaderboardResult>] public const string LeaderboardResult = "GLR";
        [FromClient<LeagueMessage>, FromServer<LeagueMessage>] public const string LeagueRewards = "GLGR";
        [FromClient<EmptyRequest>] public const string UpdateLiveOpsRaceData = "ULRDRQ";
        [FromClient<StartZeduRovodiRaceMessage>] public const string StartVuriRivalRaceReq = "SRR";
        [FromClient<WireMessage>] public const string VuriRivalRaceDataReq = "RRDR";
        [FromClient<WireMessage>] public const string VuriRivalRaceRewardReq = "RRRR";
    }
}

namespace Ruzizezare.Protocol.Leagues
{
    public class GetLeaderboardResult : WireMessage<LeaderboardResult>;

    public class LeagueMessage : WireMessage<LeaguePacket>;

    /// <summary>The player enters the race of two teams.</summary>
    public class StartZeduRovodiRace
    {
        [JsonPropertyName("CT")] public int characterType;
    }

    public class StartZeduRovodiRaceMessage : WireMessage<StartZeduRovodiRace>;
}
