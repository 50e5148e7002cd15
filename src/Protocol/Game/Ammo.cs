using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Game;

/// <summary>A piece of ammo on a board point.</summary>
public class AmmoData
{
    [JsonPropertyName("C")] public bool collected;
    [JsonPropertyName("PI")] public int pointIndex;
    [JsonPropertyName("AT")] public AmmoType ammoType;
    [JsonPropertyName("U")] public int units; // what it adds to the meter
}

/// <summary>What was earned of one kind of ammo.</summary>
public struct AmmoDelta
{
    [JsonPropertyName("AP")] public int ammoPicked; // in the meter's units
    [JsonPropertyName("ARA")] public int ammoRewardAwarded; // in the feature's own currency
}

/// <summary>The feature that ammo belongs to. A new one keeps its number with its records.</summary>
public enum AmmoType
{
    None = 0,
    ReroZurer = 1,
    VadavariRero = 2,
    ZedarovOdadir = 3,
}
