using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Coop;

/// <summary>How much of an objective's progress the player has seen. It is an envelope itself, so its object repeats the
/// envelope's keys inside the message that carries it.</summary>
public class CoOpEventUpdateLastViewProgressPoint : WireMessage
{
    [JsonPropertyName("OID")] public string? ObjectiveID;
    [JsonPropertyName("PP")] public int ProgressPoint;
}

public class CoOpEventUpdateLastViewProgressPointMessage : WireMessage<CoOpEventUpdateLastViewProgressPoint>;
