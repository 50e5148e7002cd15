using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Platform;

/// <summary>The settings of a player who is served adverts.</summary>
public class IAAData
{
    [JsonPropertyName("I")] public bool IsIAAUser;
    [JsonPropertyName("U")] public int UnlocksAt; // player level
    [JsonPropertyName("NP")] public bool NoAdsOnPurchaseBannerEnabled;
    [JsonPropertyName("SR")] public IAASessionResumeAdsConfig? SessionResumeAds;
    [JsonPropertyName("IBAE")] public bool IsBannerAdsEnabled;
}

public class IAASessionResumeAdsConfig
{
    [JsonPropertyName("E")] public bool IsEnabled;
    [JsonPropertyName("T")] public int TriggerThreshold; // seconds in the background
    [JsonPropertyName("R")] public GameReward? Reward;
}
