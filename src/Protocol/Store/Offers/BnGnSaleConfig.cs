/*
 * Maps a product to its paid and bonus bundles and flattens these into the rewards that a buyer
 * gets. GetAllRewards asks GetRewardsLists once for each kind and joins the answers. A missing
 * table, product or kind ends as an empty sequence, so callers need no null checks.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>Products that consist of bundles: some are paid for, and others come with them.</summary>
    [ConfigType(58)]
    public class BnGnSaleConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("product_items")] public Dictionary<string, Dictionary<string, List<BnGnItemBundle>>>? ProductItems; // by product, then paid or bonus

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>
        /// Looks for the key alone, so a product whose bundles are empty still counts.
        /// </summary>
        public bool IsBngnProductID(string? product) => product is not null && ProductItems?.ContainsKey(product) == true;

        /// <summary>What is in each bundle of a product.</summary>
        public IEnumerable<List<GameRewardsInfo>> GetRewardsLists(string? product, string kind) =>
            (product is null ? null : ProductItems?.GetValueOrDefault(product))?.GetValueOrDefault(kind)?.Select(static bundle => bundle.Rewards ?? []) ?? [];

        /// <summary>
        /// Paid bundles come before bonus ones, each in table order: paid [[a, b]] and bonus [[c]]
        /// give a, b, c. Equal rewards stay separate entries.
        /// </summary>
        public List<GameRewardsInfo> GetAllRewards(string? product) => [.. GetRewardsLists(product, RewardTypes.Paid).Concat(GetRewardsLists(product, RewardTypes.Bonus)).SelectMany(static bundle => bundle)];

        public static class RewardTypes
        {
            public const string Paid = "paid", Bonus = "bonus";
        }
    }

    public class BnGnItemBundle
    {
        [JsonPropertyName("rewards")] public List<GameRewardsInfo>? Rewards;
        [JsonPropertyName("meta_data")] public BnGnBundleMetadata? MetaData;
    }

    public class BnGnBundleMetadata
    {
        [JsonPropertyName("name")] public string? Name;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<BnGnSaleConfig>>] public const string BnGnSaleConfig = "BNGNSC";
    }
}
