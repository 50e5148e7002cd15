/*
 * Keeps one player's state in the second ammo pass, and mirrors ReroZurerData member for member
 * behind IPassData. The event, the free claims and the two times have the same wire names in both;
 * the other five differ, so the JSON of one pass cannot be read as the other's without losing
 * them.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The player's second ammo pass.</summary>
public class VadavariReroData : IPassData
{
    [JsonPropertyName("EID")] public int eventID;
    [JsonPropertyName("MPSA")] public bool vadavariReroActive; // bought
    [JsonPropertyName("FPC")] public Dictionary<int, bool>? freePassClaims; // by tier
    /// <summary>
    /// Reached as RoyalClaims through the interface. It may be null, so code that records a claim
    /// has to set a dictionary first.
    /// </summary>
    [JsonPropertyName("MPSC")] public Dictionary<int, bool>? vadavariReroClaims; // by tier
    [JsonPropertyName("P")] public int propeller; // left to roll
    [JsonPropertyName("MPSP")] public int vadavariReroPoints;
    [JsonPropertyName("STE")] public double secondsToEventEnd;
    [JsonPropertyName("STS")] public double secondsToStartNextEvent;
    [JsonPropertyName("IFPC")] public bool isFreePropellerClaimed;

    int IPassData.EventID { get => eventID; set => eventID = value; }
    bool IPassData.HasRoyalPass { get => vadavariReroActive; set => vadavariReroActive = value; }
    Dictionary<int, bool>? IPassData.FreeClaims { get => freePassClaims; set => freePassClaims = value; }
    Dictionary<int, bool>? IPassData.RoyalClaims { get => vadavariReroClaims; set => vadavariReroClaims = value; }
    int IPassData.Rolls { get => propeller; set => propeller = value; }
    int IPassData.Points { get => vadavariReroPoints; set => vadavariReroPoints = value; }
    double IPassData.SecondsToEnd { get => secondsToEventEnd; set => secondsToEventEnd = value; }
    double IPassData.SecondsToNext { get => secondsToStartNextEvent; set => secondsToStartNextEvent = value; }
    /// <summary>
    /// Follows isFreePropellerClaimed as it stands, so true means claimed and not waiting to be
    /// claimed.
    /// </summary>
    bool IPassData.HasFreeRolls { get => isFreePropellerClaimed; set => isFreePropellerClaimed = value; }
}
