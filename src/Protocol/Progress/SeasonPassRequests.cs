using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Progress
{
    /// <summary>A player pays gems to reach the next tier at once. The answer tells what it cost and where he stands now.</summary>
    public class UnlockSeasonPassTier
    {
        [JsonPropertyName("T")] public int tier;
        [JsonPropertyName("G")] public long gems;
        [JsonPropertyName("E")] public int error;
        [JsonPropertyName("SP")] public int seasonPoints;
    }

    public class UnlockSeasonPassTierMessage : WireMessage<UnlockSeasonPassTier>;

    /// <summary>A player takes the reward of one tier, or everything that waits. The answer holds what he was given.</summary>
    public class SeasonPassRewardsClaim
    {
        [JsonPropertyName("CAP")] public bool claimAllPending;
        [JsonPropertyName("IBR")] public bool isBonusReward;
        [JsonPropertyName("T")] public int tier; // in an answer below 0 where it is not about a single one
        [JsonPropertyName("E")] public int error;
        [JsonPropertyName("SC")] public Dictionary<int, List<RewardDetail>>? successfulClaims; // by GameRewardType
        [JsonPropertyName("SPD")] public SeasonPassData? seasonPassData; // as it is after the claim
    }

    public class SeasonPassRewardsClaimMessage : WireMessage<SeasonPassRewardsClaim>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<UnlockSeasonPassTierMessage>, FromServer<UnlockSeasonPassTierMessage>] public const string UnlockSeasonPassTier = "USPT";
        [FromClient<SeasonPassRewardsClaimMessage>, FromServer<SeasonPassRewardsClaimMessage>] public const string ClaimSeasonPassTierRewards = "CSTR";
    }
}
