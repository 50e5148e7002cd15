using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

/// <summary>The players who came through invitations of this one.</summary>
public class ReferralRewardInfo
{
    /// <summary>So long a new player can still say who brought him: many install the game first and remember the link later.</summary>
    public static int DaysToNameReferrer => 7;

    [JsonPropertyName("ruid")] public string[]? ReferralUserIds;
    [JsonPropertyName("rcc")] public int RewardClaimCount; // how many of them have been rewarded
}
