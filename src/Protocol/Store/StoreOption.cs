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
}
