using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Vip;

/// <summary>A tester's wish for rooms to look at.</summary>
public class CustomVipRoomCreation
{
    [JsonPropertyName("OR")] public int OpenRooms;
    [JsonPropertyName("LR")] public int LiveRooms;
}

public class CustomVipRoomCreationMessage : WireMessage<CustomVipRoomCreation>;
