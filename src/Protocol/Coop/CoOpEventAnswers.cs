/*
 * Holds the payloads with which the server answers or informs a player in the event for two, each
 * beside the envelope that carries it. UserPayloadURI ties every envelope to its payload URI, and
 * CoopRecords lists it for the generated serializer, so a new answer needs an entry in both. The
 * members are plain fields, which are serialized only because CoopRecords sets IncludeFields.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Coop;

public class CoOpEventDataAckMessage : WireMessage<CoOpEventData>;

/// <summary>What a spin of the wheel has brought.</summary>
public class CoopEventWheelSpinResponse
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
    /// <summary>
    /// Keeps the stages apart because one spin can add enough points to pass several of them.
    /// </summary>
    [JsonPropertyName("SWRC")] public Dictionary<int, List<GameRewardsInfo>>? StageWiseRewardClaims; // by stage
    [JsonPropertyName("ERC")] public List<GameRewardsInfo>? EventRewardClaims; // the grand rewards
    [JsonPropertyName("SI")] public string? SlotID;
    [JsonPropertyName("AD")] public int AmmoDelta;
    [JsonPropertyName("PPD")] public int ProgressPointsDelta;
    [JsonPropertyName("E")] public int Error;
}

public class CoopEventWheelSpinResponseMessage : WireMessage<CoopEventWheelSpinResponse>;

/// <summary>The partner has added something.</summary>
public class CoOpObjectiveProgressUpdate
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
    /// <summary>
    /// What was added, not the new total; ObjectiveDetail.ProgressPoints holds the total of both
    /// players.
    /// </summary>
    [JsonPropertyName("PD")] public int ProgressPointsDelta;
    [JsonPropertyName("CGC")] public string? ContributorGameCode;
}

public class CoOpObjectiveProgressUpdateMessage : WireMessage<CoOpObjectiveProgressUpdate>;

/// <summary>The rewards of the stages that the player has reached, also by his partner's points.</summary>
public class CoOpEventClaimObjectRewardResponse
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
    /// <summary>
    /// One flat list for all stages, unlike the spin's answer, so a reward's stage can't be read
    /// from it.
    /// </summary>
    [JsonPropertyName("SRC")] public List<GameRewardsInfo>? StageRewardClaims;
    [JsonPropertyName("ERC")] public List<GameRewardsInfo>? EventRewardClaims;
}

public class CoOpEventClaimObjectRewardResponseMessage : WireMessage<CoOpEventClaimObjectRewardResponse>;

public class CoOpEventFreeAmmoClaim
{
    [JsonPropertyName("FAD")] public int FreeAmmoDelta;
    [JsonPropertyName("E")] public int Error;
}

public class CoOpEventFreeAmmoClaimMessage : WireMessage<CoOpEventFreeAmmoClaim>;

public class CoOpEventPokeRes
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
    [JsonPropertyName("PBGC")] public string? PokedToGameCode;
    [JsonPropertyName("E")] public int Error;
}

public class CoOpEventPokeResMessage : WireMessage<CoOpEventPokeRes>;
