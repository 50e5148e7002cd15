using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>A seat's balance after a purchase during the game. It is an envelope itself, so its object repeats the
/// envelope's keys inside the message that carries it.</summary>
public class RoomPurchaseAck : WireMessage
{
    [JsonPropertyName("IN")] public int index;
    [JsonPropertyName("CO")] public long coins; // the balance after the purchase
    [JsonPropertyName("GM")] public long gems;
}

public class RoomPurchaseAckMessage : WireMessage<RoomPurchaseAck>;
