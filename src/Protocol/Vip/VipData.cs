using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Vip;

/// <summary>A player's VIP membership.</summary>
public class VipData
{
    [JsonPropertyName("FTC")] public int FreeTrialsClaimed;
    [JsonPropertyName("PET")] public float PassExpiryTimeStamp;
    [JsonPropertyName("CPI")] public string? CurrActivePackID;
    [JsonPropertyName("NPP")] public string? NextPaidPackID;
    [JsonPropertyName("NFP")] public string? NextFreePackID;
    [JsonPropertyName("SPRP")] public string? SubscriptionPriceRefPack;
    [JsonPropertyName("VET")] public double VipExpireTime; // seconds left; above 0 the player is a member
}
