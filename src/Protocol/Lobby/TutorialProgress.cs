using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>How far a new player came in the scripted first game, told when the player leaves it.</summary>
public class FTUEData
{
    [JsonPropertyName("FTS")] public int TutStart; // 1: the player wanted to learn
    [JsonPropertyName("FTE")] public int TutEnd; // 1: the player has come to the end
}

public class FTUEDataMessage : WireMessage<FTUEData>;
