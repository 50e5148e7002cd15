/*
 * Holds what the client sends about its objectives: a spin, a reminder, the note that one was
 * seen, and a claim. Each request names its objective by id, and the envelope beside it is what
 * UserPayloadURI binds to a payload URI.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Coop;

/// <summary>Spins the ammo wheel for an objective.</summary>
public class CoOpEventWheelSpinReq
{
    /// <summary>
    /// Should be a key of MultiplierAmmoCostMap, as FindCost returns null for others. A missing "M"
    /// reads as 0, which that table's check doesn't allow.
    /// </summary>
    [JsonPropertyName("M")] public int Multiplier;
    [JsonPropertyName("OID")] public string? objectiveID;
}

public class CoOpEventWheelSpinReqMessage : WireMessage<CoOpEventWheelSpinReq>;

/// <summary>Reminds the partner of an objective.</summary>
public class CoOpEventPokeReq
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
    [JsonPropertyName("PGC")] public string? PokeGameCode;
}

public class CoOpEventPokeReqMessage : WireMessage<CoOpEventPokeReq>;

/// <summary>The player has seen the partner's reminder.</summary>
public class CoOpEventPokeSeenAck
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
}

public class CoOpEventPokeSeenAckMessage : WireMessage<CoOpEventPokeSeenAck>;

public class CoOpEventClaimObjectReward
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
}

public class CoOpEventClaimObjectRewardMessage : WireMessage<CoOpEventClaimObjectReward>;
