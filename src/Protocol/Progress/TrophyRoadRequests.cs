/*
 * Carries claims of trophy road milestones between client and server, either for one milestone by
 * number or for all that are pending. The single claim has separate types for request and answer,
 * while the bulk claim uses one type in both directions. The attributes on the payload constants
 * tie each code to its messages. TrophyRoadRecords lists these messages and the road's config for
 * JSON source generation, with IncludeFields because the payloads are public fields, which the
 * serializer would otherwise skip.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Progress
{
    public class ClaimTrophyRoadMilestoneRequest
    {
        [JsonPropertyName("MN")] public int MilestoneNumber;
    }

    public class ClaimTrophyRoadMilestoneRequestMessage : WireMessage<ClaimTrophyRoadMilestoneRequest>;

    public class ClaimTrophyRoadMilestoneResponse
    {
        [JsonPropertyName("MN")] public int MilestoneNumber;
        [JsonPropertyName("RWDS")] public List<GameRewardsInfo>? ClaimedRewards;
        [JsonPropertyName("E")] public int Error;
    }

    public class ClaimTrophyRoadMilestoneResponseMessage : WireMessage<ClaimTrophyRoadMilestoneResponse>;

    /// <summary>Asked without anything in it; the answer says what was given.</summary>
    public class ClaimAllPendingTrophyRoadMilestones
    {
        /// <summary>
        /// Null in a request, which is sent without content, so readers must allow for that.
        /// </summary>
        [JsonPropertyName("MC")] public List<int>? MilestonesClaimed;
        [JsonPropertyName("RWDS")] public List<GameRewardsInfo>? ClaimedRewards;
        [JsonPropertyName("E")] public int Error;
    }

    public class ClaimAllPendingTrophyRoadMilestonesMessage : WireMessage<ClaimAllPendingTrophyRoadMilestones>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(ClaimTrophyRoadMilestoneRequestMessage))]
    [JsonSerializable(typeof(ClaimTrophyRoadMilestoneResponseMessage))]
    [JsonSerializable(typeof(ClaimAllPendingTrophyRoadMilestonesMessage))]
    [JsonSerializable(typeof(ConfigMessage<TrophyRoadConfig>))]
    internal partial class TrophyRoadRecords : JsonSerializerContext;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<ClaimTrophyRoadMilestoneRequestMessage>, FromServer<ClaimTrophyRoadMilestoneResponseMessage>] public const string ClaimTrophyRoadMilestone = "CTRM";
        /// <summary>
        /// One type serves both ways, so changing its fields changes request and answer together.
        /// </summary>
        [FromClient<ClaimAllPendingTrophyRoadMilestonesMessage>, FromServer<ClaimAllPendingTrophyRoadMilestonesMessage>] public const string ClaimAllPendingTrophyRoadMilestones = "CAPTRM";
    }
}
