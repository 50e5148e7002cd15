/*
 * Carries five whole numbers that steer adverts and their popup, with the units in the field
 * names: the interval is in seconds and both ages are in days.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Platform;

/// <summary>When adverts and their popup are offered.</summary>
public class AdExperimentsConfig
{
    [JsonPropertyName("MPC")] public int maxPopupCountPerInterval;
    [JsonPropertyName("SPWC")] public int stopPopupSurfaceRBWatchCount;
    [JsonPropertyName("EPA")] public int enablePopupMinAgeInDays;
    [JsonPropertyName("PSI")] public int popupSurfaceIntervalInSeconds;
    [JsonPropertyName("EAA")] public int enableAdsMinAgeInDays;
}
