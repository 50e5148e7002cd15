using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

/// <summary>The players who came through invitations of this one.</summary>
public class ReferralRewardInfo
{
    [JsonPropertyName("ruid")] public string[]? ReferralUserIds;
    [JsonPropertyName("rcc")] public int RewardClaimCount; // how many of them have been rewarded
}
