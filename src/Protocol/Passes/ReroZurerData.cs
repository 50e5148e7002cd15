/*
 * Keeps one player's state in the first ammo pass: the event, the claims by tier, the rolls and
 * points, and the times. The fields are what goes over the wire, and the explicit IPassData
 * members read and write those same fields, so a change made by shared code is in the next message
 * written from this object.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The player's first ammo pass.</summary>
public class ReroZurerData : IPassData
{
    [JsonPropertyName("EID")] public int eventID;
    [JsonPropertyName("RPA")] public bool royalPassActive; // bought
    [JsonPropertyName("FPC")] public Dictionary<int, bool>? freePassClaims; // by tier
    [JsonPropertyName("RPC")] public Dictionary<int, bool>? royalPassClaims; // by tier
    [JsonPropertyName("TD")] public int tumblerDice; // left to roll
    [JsonPropertyName("DHP")] public int reroZurerPoints;
    /// <summary>
    /// A span and not a moment, so it holds only for the time at which it was set.
    /// </summary>
    [JsonPropertyName("STE")] public double secondsToEventEnd;
    [JsonPropertyName("STS")] public double secondsToStartNextEvent;
    [JsonPropertyName("IFTC")] public bool isFreeTumblerDiceClaimed;

    int IPassData.EventID { get => eventID; set => eventID = value; }
    bool IPassData.HasRoyalPass { get => royalPassActive; set => royalPassActive = value; }
    Dictionary<int, bool>? IPassData.FreeClaims { get => freePassClaims; set => freePassClaims = value; }
    Dictionary<int, bool>? IPassData.RoyalClaims { get => royalPassClaims; set => royalPassClaims = value; }
    int IPassData.Rolls { get => tumblerDice; set => tumblerDice = value; }
    int IPassData.Points { get => reroZurerPoints; set => reroZurerPoints = value; }
    double IPassData.SecondsToEnd { get => secondsToEventEnd; set => secondsToEventEnd = value; }
    double IPassData.SecondsToNext { get => secondsToStartNextEvent; set => secondsToStartNextEvent = value; }
    /// <summary>
    /// Passed on without being inverted: true here means that isFreeTumblerDiceClaimed is true.
    /// </summary>
    bool IPassData.HasFreeRolls { get => isFreeTumblerDiceClaimed; set => isFreeTumblerDiceClaimed = value; }
}
