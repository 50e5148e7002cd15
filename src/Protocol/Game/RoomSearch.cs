using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>The server looks for an opponent; a code other than 0 says that the search failed.</summary>
public class RoomSearchAck
{
    [JsonPropertyName("ER")] public int errorCode;
    [JsonPropertyName("EM")] public string? errorMessage;
}

public class RoomSearchAckMessage : WireMessage<RoomSearchAck>;
