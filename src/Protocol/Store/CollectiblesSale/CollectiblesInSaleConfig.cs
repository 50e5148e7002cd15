using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>Dice and boards that are sold for a limited time, each with something beside it.</summary>
    [ConfigType(33)]
    public class CollectiblesInSaleConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("collectibles_in_sale_event_config")] public Dictionary<string, CollectiblesInSaleEventConfig>? collectiblesInSaleEventConfig;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>An empty record for an unknown sale.</summary>
        public CollectiblesInSaleEventConfig GetCollectiblesInSaleEventConfigById(string? id) =>
            (id is null ? null : collectiblesInSaleEventConfig?.GetValueOrDefault(id)) ?? new();
    }

    public class CollectiblesInSaleEventConfig
    {
        [JsonPropertyName("id")] public string? Id;
        [JsonPropertyName("secondary_rewards")] public List<GameRewardsInfo>? SecondaryRewards; // what comes with it
        [JsonPropertyName("primary_reward")] public GameRewardsInfo PrimaryReward; // the dice or the board
        [JsonPropertyName("hia")] public bool HasIntroAnimation;
        [JsonPropertyName("iasa")] public string? IntroAnimationSoundAsset;
        [JsonPropertyName("dasa")] public string? DisplayAnimationSoundAsset;
        [JsonPropertyName("iad")] public float IntroAnimationDuration;

        /// <summary>All that a buyer gets.</summary>
        public IEnumerable<GameRewardsInfo> GetContents() => [.. SecondaryRewards ?? [], PrimaryReward];
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<CollectiblesInSaleConfig>>] public const string CollectiblesInSaleConfig = "CISC";
    }
}
