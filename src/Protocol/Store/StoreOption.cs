using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Store;

/// <summary>A pack that the store sells.</summary>
public class StoreOption
{
    [JsonPropertyName("curr")] public string? currency;
    [JsonPropertyName("cost")] public string? cost; // a decimal number as text
    [JsonPropertyName("seq")] public int seq; // its place in the section, from 1
    [JsonPropertyName("id")] public string? pkgId;
    [JsonPropertyName("grant")] public long grant; // gold, gems or minutes
    [JsonPropertyName("loc")] public string? locKey;
    [JsonPropertyName("dsc")] public string? discount; // percent
    [JsonPropertyName("rws")] public List<GameRewardsInfo>? StoreRewards;
    [JsonPropertyName("dcpb")] public List<GameRewardsInfo>? directChannelPurchaseBenefit; // extra rewards of a purchase on the web

    /// <summary>What the pack costs by the table; null for one without a price.</summary>
    [JsonIgnore] public float? Price => float.TryParse(cost, NumberStyles.Float, CultureInfo.InvariantCulture, out var price) ? price : null;

    /// <summary>What a buyer reads on the pack.</summary>
    public virtual long GetGrantAmount() => grant;

    /// <summary>A pack with a price is always dearer than one without.</summary>
    public bool HasGreaterPriceThan(StoreOption option) => Price is { } price && !(price <= option.Price);
}
