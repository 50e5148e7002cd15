using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>What a player gets for friends who come through his invitations.</summary>
    [ConfigType(22)]
    public class InvitometerConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("gemBalanceToDisplayPopUp")] public int GemBalanceToDisplayPopUp;
        [JsonPropertyName("maxDailyInvitometerCount")] public int MaxDailyInvitometerCount;
        [JsonPropertyName("levelToDisplayToolTip")] public int LevelToDisplayToolTip;
        [JsonPropertyName("rewardConfig")] public InvitometerRewardConfig[]? RewardConfig;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>The steps, each for more friends than the one before.</summary>
        public IReadOnlyList<InvitometerRewardConfig> GetInvitometerRewardConfig() => RewardConfig ?? [];

        public int GetMaxReferralCount() => GetInvitometerRewardConfig().LastOrDefault()?.ReferralCount ?? 0;

        public int GetMaxGemsCount() => GetInvitometerRewardConfig().LastOrDefault()?.GemDelta ?? 0;

        /// <summary>The dice that can be won, an empty text where there is none.</summary>
        public string GetDiceId() => GetInvitometerRewardConfig().LastOrDefault(static step => step.DiceIds is { Length: > 0 })?.DiceIds![0] ?? "";

        /// <summary>The steps that lie between the friends who have been rewarded and those who have come by now.</summary>
        public IEnumerable<InvitometerRewardConfig> GetStepsBetween(int rewarded, int came) =>
            GetInvitometerRewardConfig().Where(step => step.ReferralCount > rewarded && step.ReferralCount <= came);
    }

    public class InvitometerRewardConfig
    {
        [JsonPropertyName("Gem")] public int GemDelta;
        [JsonPropertyName("DiceId")] public string[]? DiceIds;
        [JsonPropertyName("referralCount")] public int ReferralCount;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<InvitometerConfig>>] public const string InvitometerConfig = "IMC";
    }
}
