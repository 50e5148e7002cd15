using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>The offers for a limited time. Some are written down as they are, most are derived from a base offer by a set of factors.</summary>
    [ConfigType(38)]
    public class EdlpConfig : Config
    {
        private const int LastPlainID = 10000, Variants = 100;

        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("OFS")] public Dictionary<int, Offer>? offers;
        [JsonPropertyName("EDLP")] public Dictionary<int, Offer>? baseEdlpOffers;
        [JsonPropertyName("prices")] public List<int>? prices; // of derived offers: the first figures of their ids
        [JsonPropertyName("params")] public Dictionary<string, Dictionary<string, List<float>>>? edlpParameters; // by type of offer and name, a factor for each variant

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>The id of a derived offer.</summary>
        public static int GetOfferID(int baseOffer, int variant) => baseOffer * Variants + variant;

        /// <summary>Where a derived offer stands: its price among all prices, or after the last one, and its variant.</summary>
        public (int Price, int Variant) GetPlace(int id)
        {
            var price = prices?.IndexOf(id / LastPlainID) ?? -1;
            return (price < 0 ? prices?.Count ?? 0 : price, id % Variants);
        }

        /// <summary>
        /// What an id stands for; an empty offer for one that means nothing. Server and client both book what this says, so it rounds in single
        /// precision on either side.
        /// </summary>
        public Offer GetOfferDetails(int id)
        {
            if (offers?.GetValueOrDefault(id) is { } offer)
                return offer;
            return id > LastPlainID && baseEdlpOffers?.GetValueOrDefault(id / Variants) is { offerType: { } type } origin && edlpParameters?.GetValueOrDefault(type) is { } factors
                ? Derive(id, origin, factors) ?? new()
                : new();
        }

        private static Offer? Derive(int id, Offer origin, Dictionary<string, List<float>> factors)
        {
            if (Factor("xvalue") is not (> 0 and var value))
                return null;
            var derived = new Offer
            {
                id = id,
                packageId = origin.packageId,
                coins = (long)MathF.Round((Factor("xgold") ?? 0) * origin.coins, MidpointRounding.AwayFromZero),
                gems = (long)Math.Round(MathF.Round((Factor("xgem") ?? 0) * origin.gems * 10) * (double).1f, MidpointRounding.AwayFromZero),
                hrs = origin.hrs,
                currency = origin.currency,
                cost = origin.cost,
                off = string.Create(CultureInfo.InvariantCulture, $"{(int)((1 - 1 / value) * 100)}%"),
                additionalRewards = origin.additionalRewards,
            };
            if (float.TryParse(origin.cost, CultureInfo.InvariantCulture, out var cost) && cost != 0)
                derived.actualPrice = (value * cost).ToString(CultureInfo.InvariantCulture);
            return derived;

            float? Factor(string name) => factors.GetValueOrDefault(name) is { } list && id % Variants < list.Count ? list[id % Variants] : null;
        }
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<EdlpConfig>>] public const string EdlpConfig = "EDLPC";
    }
}
