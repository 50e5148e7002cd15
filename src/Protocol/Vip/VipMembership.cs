using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<WireMessage>, FromServer<VipDataMessage>] public const string VipData = "VD";
        [FromClient<WireMessage>, FromServer<VIPGuestDataMessage>] public const string VipGuestData = "VIPGD";
        [FromClient<VipFreeTrialClaimMessage>, FromServer<VipFreeTrialClaimAckMessage>] public const string VipFreeTrialClaim = "VFTC";
        [FromServer<SeasonPassVIPBoostMessage>] public const string VipSeasonPassBoost = "VSPB";
        [FromServer<VipBoostAckMessage>] public const string VipSeasonPassBoostAck = "VSBA";
        [FromServer<CardCollectionVIPBoostMessage>] public const string VipCardCollectionBoost = "VCCB";
        [FromServer<VipBoostAckMessage>] public const string VipCardCollectionBoostAck = "VCCBA";
    }
}

namespace Ruzizezare.Protocol.Vip
{
    public class VipDataMessage : WireMessage<VipData>;

    /// <summary>What a player who is no member may play in the VIP rooms.</summary>
    public class VIPGuestData
    {
        [JsonPropertyName("GA")] public int GamesAllowed; // that are left
        [JsonPropertyName("GL")] public int GamesLimit; // whenever they are renewed
        [JsonPropertyName("CD")] public double CoolDownDuration; // seconds until then
        [JsonPropertyName("E")] public int Error;
    }

    public class VIPGuestDataMessage : WireMessage<VIPGuestData>;

    /// <summary>The player takes a pass on trial.</summary>
    public class VipFreeTrialClaim
    {
        [JsonPropertyName("PI")] public string? PackID;
    }

    public class VipFreeTrialClaimMessage : WireMessage<VipFreeTrialClaim>;

    public class VipFreeTrialClaimAck
    {
        [JsonPropertyName("E")] public int Error;
        [JsonPropertyName("PI")] public string? PackID;
        [JsonPropertyName("VIPD")] public VipData? VipData;
    }

    public class VipFreeTrialClaimAckMessage : WireMessage<VipFreeTrialClaimAck>;

    /// <summary>Members may have so many season points more, once a season.</summary>
    public class SeasonPassVIPBoost
    {
        [JsonPropertyName("SP")] public int SeasonPoints;
        [JsonPropertyName("R")] public List<GameRewardsInfo>? Rewards;
        [JsonPropertyName("EC")] public int ErrorCode;
    }

    public class SeasonPassVIPBoostMessage : WireMessage<SeasonPassVIPBoost>;

    /// <summary>Members may have these cards more, once an album.</summary>
    public class CardCollectionVIPBoost
    {
        [JsonPropertyName("R")] public List<GameRewardsInfo>? Rewards;
        [JsonPropertyName("EC")] public int ErrorCode;
    }

    public class CardCollectionVIPBoostMessage : WireMessage<CardCollectionVIPBoost>;

    /// <summary>Whether a member has got what members may have more than others.</summary>
    public class VipBoostAck
    {
        [JsonPropertyName("E")] public int Error;
    }

    public class VipBoostAckMessage : WireMessage<VipBoostAck>;
}
