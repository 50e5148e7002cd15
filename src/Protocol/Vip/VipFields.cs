using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Vip;

// What VIP membership adds to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Store
{
    public partial class CompletePurchaseAck
    {
        [JsonPropertyName("VIPD"), JsonPropertyOrder(29)] public VipData? vipData;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("VIPD"), JsonPropertyOrder(21)] public VipData? vipData;
        [JsonPropertyName("VLM"), JsonPropertyOrder(26)] public int vipLeaderboardMemberCount;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("VIPD"), JsonPropertyOrder(97)] public VipData? vipData;
        [JsonPropertyName("VLDE"), JsonPropertyOrder(100)] public VipLeaderboardEntry? VipLeaderboardEntry;
    }
}
