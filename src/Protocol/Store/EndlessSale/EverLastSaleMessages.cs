using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    public class EverLastSaleDataMessage : WireMessage<EverLastSaleData>;

    /// <summary>Another sale has begun, with tiers of its own.</summary>
    public class EverLastSaleRefresh
    {
        [JsonPropertyName("EVD")] public EverLastSaleData? EverlastSaleData;
        [JsonPropertyName("EVSC")] public EverLastSaleConfig? EverLastSaleConfig;
    }

    public class EverLastSaleRefreshMessage : WireMessage<EverLastSaleRefresh>;

    /// <summary>What the free tier has brought that the player has taken.</summary>
    public class EverLastSaleClaimResponse
    {
        [JsonPropertyName("T")] public int Tier;
        [JsonPropertyName("IF")] public bool IsFree;
        [JsonPropertyName("SC")] public List<GameRewardsInfo>? SuccessfulClaims;
        [JsonPropertyName("A")] public int Ammo;
        [JsonPropertyName("PBUPD")] public EndlessSaleProgressBarData? ProgressBarUpdate; // the differences
        [JsonPropertyName("EVD")] public EverLastSaleData? EverlastSaleData; // as it is now
        [JsonPropertyName("SPR")] public List<GameRewardsInfo>? ProgressBarRewards; // of a bar that is full
        [JsonPropertyName("E")] public int Error; // not 0: there was nothing to take
    }

    public class EverLastSaleClaimResponseMessage : WireMessage<EverLastSaleClaimResponse>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>, FromServer<EverLastSaleDataMessage>] public const string EverLastSaleData = "GEVD";
        [FromServer<EverLastSaleRefreshMessage>] public const string EverLastSaleRefresh = "EVLSR";
        [FromClient<EmptyRequest>, FromServer<EverLastSaleClaimResponseMessage>] public const string EverLastSaleTierClaim = "EVTC"; // of the free tier that comes next
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<EverLastSaleConfig>>] public const string EverLastSaleConfig = "EVLC";
    }
}
