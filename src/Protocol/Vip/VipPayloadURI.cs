using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<WireMessage>] public const string VipData = "VD";
        [FromClient<WireMessage>] public const string VipGuestData = "VIPGD";
        [FromClient<VipFreeTrialClaimMessage>] public const string VipFreeTrialClaim = "VFTC";
        [FromClient<VipLeaderboardDataReqMessage>] public const string VipLeaderboardData = "VLDREQ";
        [FromClient<WireMessage>] public const string VipLeaderboardResult = "VIPLR";
        [FromClient<WireMessage>] public const string VipLeaderboardResultSeen = "MVIPLRS";

        [FromClient<EmptyRequest>(On = RouterHeader.VipGame)] public const string GetVipRoomsData = "GVD";
        [FromClient<WireMessage>(On = RouterHeader.VipGame)] public const string SubscribeToVipUpdates = "SVU";
        [FromClient<WireMessage>(On = RouterHeader.VipGame)] public const string UnSubscribeToVipUpdates = "UVU";
    }
}

namespace Ruzizezare.Protocol.Vip
{
    /// <summary>The player takes a pass on trial.</summary>
    public class VipFreeTrialClaim
    {
        [JsonPropertyName("PI")] public string? PackID;
    }

    public class VipFreeTrialClaimMessage : WireMessage<VipFreeTrialClaim>;

    /// <summary>Asks for some ranks of the leaderboard, both ends included.</summary>
    public class VipLeaderboardDataReq
    {
        [JsonPropertyName("SR")] public int StartRank;
        [JsonPropertyName("ER")] public int EndRank;
    }

    public class VipLeaderboardDataReqMessage : WireMessage<VipLeaderboardDataReq>;
}
