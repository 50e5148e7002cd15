using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues
{
    /// <summary>Where a game has brought the player in his group.</summary>
    public class LeagueRankChange
    {
        [JsonPropertyName("CRK")] public int currRank;
        [JsonPropertyName("RKB")] public int rankBefore; // with the score before the game
        [JsonPropertyName("LC")] public bool leagueChanged; // the period has ended during the game
    }

    public class LeagueRankPayload : WireMessage<LeagueRankChange>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<LeagueMessage>, FromServer<LeagueMessage>] public const string LeagueMembers = "GLM";
        [FromServer<LeagueRankPayload>] public const string LeagueRankChange = "LGRC";
    }
}
