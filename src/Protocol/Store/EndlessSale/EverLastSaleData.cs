/*
 * Carries a player's standing in the endless sale as JSON under short keys, as a message of its
 * own and inside the refresh and claim answers.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Store;

/// <summary>The player's place in the endless sale.</summary>
public class EverLastSaleData
{
    [JsonPropertyName("EID")] public int EventID; // above 0 a sale runs
    [JsonPropertyName("ATI")] public int ActiveTierID;
    [JsonPropertyName("EPBD")] public EndlessSaleProgressBarData? ProgressBarData;
    [JsonPropertyName("STE")] public double SecondsToEndEvent;
    [JsonPropertyName("STS")] public double SecondsToStartNextEvent;
}

/// <summary>
/// Totals in EverLastSaleData, but differences when sent as ProgressBarUpdate or ProgressBarDelta.
/// </summary>
public class EndlessSaleProgressBarData
{
    [JsonPropertyName("CP")] public int CurrentProgress;
    [JsonPropertyName("TP")] public int TotalProgress;
    [JsonPropertyName("RC")] public int RefreshCount;
}
