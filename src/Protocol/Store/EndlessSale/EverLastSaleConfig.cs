using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Store;

/// <summary>The endless sale: tiers that are taken one after the other.</summary>
[ConfigType(28)]
public class EverLastSaleConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("disable_purchase_time")] public int DisablePurchaseTime;
    [JsonPropertyName("event_data")] public EverLastSaleEventData EventData;
    [JsonPropertyName("tiers")] public List<EverLastSaleTier>? Tiers; // in order, numbered from 1

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>What a full progress bar brings.</summary>
    [JsonIgnore] public static List<GameRewardsInfo> BarRewards => [new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 5 } }];

    public int GetMaxTiers() => Tiers?.Count ?? 0;

    /// <summary>An empty record for a number that no tier has.</summary>
    public EverLastSaleTier GetTier(int tier) => Tiers?.Find(entry => entry.TierID == tier) ?? default;
}

public struct EverLastSaleEventData
{
    [JsonPropertyName("event_id")] public int EventID;
    [JsonPropertyName("event_theme_title")] public string? EventThemeTitle;
    [JsonPropertyName("event_theme_name")] public string? EventThemeName;
}

public struct EverLastSaleTier
{
    [JsonPropertyName("Tier")] public int TierID;
    [JsonPropertyName("Type")] public string? Type; // "Free" or "Paid"
    [JsonPropertyName("Cost")] public string? Cost; // until the shop's own price is known
    [JsonPropertyName("ammo")] public int ammo; // what the tier adds to the progress bar
    [JsonPropertyName("pack_id")] public string? PackageId;
    [JsonPropertyName("rewards")] public List<GameRewardsInfo>? Rewards;

    [JsonIgnore] public readonly bool IsPaid => Type == "Paid";
    [JsonIgnore] public readonly bool IsFree => Type == "Free";
}
