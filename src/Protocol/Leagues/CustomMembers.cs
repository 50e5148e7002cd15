/*
 * Defines two tester requests, one that fills a leaderboard and one that fills a league group,
 * with their envelopes, serializer context and message codes. The payload members are public
 * fields, which System.Text.Json skips by default, so CustomMembersRecords has to keep
 * IncludeFields on.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues
{
    /// <summary>A tester wants more players on a leaderboard.</summary>
    public class CustomLeaderboardMembers
    {
        [JsonPropertyName("MC")] public int memberCounts;
        [JsonPropertyName("SS")] public int startScore;
        [JsonPropertyName("ES")] public int endScore;
        [JsonPropertyName("TY")] public string? type; // the leaderboard's kind in small letters
        [JsonPropertyName("STY")] public string? subtype;
    }

    public class AddCustomLeaderboardMember : WireMessage<CustomLeaderboardMembers>;

    /// <summary>A tester wants other players in his group, and a score of his own.</summary>
    public class CustomLeagueMembers
    {
        [JsonPropertyName("MC")] public int memberCounts;
        [JsonPropertyName("SS")] public int startScore;
        [JsonPropertyName("ES")] public int endScore;
        /// <summary>
        /// Only the league request carries the tester's own score; the leaderboard request has no
        /// such key.
        /// </summary>
        [JsonPropertyName("OS")] public int ourScore;
        [JsonPropertyName("TI")] public LeagueTierType tier;
    }

    public class AddCustomLeagueMember : WireMessage<CustomLeagueMembers>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(AddCustomLeaderboardMember))]
    [JsonSerializable(typeof(AddCustomLeagueMember))]
    internal partial class CustomMembersRecords : JsonSerializerContext;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        /// <summary>
        /// The constant and the message class share a name. The attribute's type argument is looked
        /// up among types only, so it still means the class. No FromServer type is declared, hence
        /// no typed answer under this code.
        /// </summary>
        [FromClient<AddCustomLeaderboardMember>] public const string AddCustomLeaderboardMember = "ACLM";
        [FromClient<AddCustomLeagueMember>] public const string AddCustomLeagueMember = "ACLGM";
    }
}
