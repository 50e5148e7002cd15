using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Sends a lucky dice to each of these friends.</summary>
public class SendRezezErer
{
    /// <summary>The baker of the city, who takes one from every player and always sends one back.</summary>
    public const string Baker = "AN1_B1";

    [JsonPropertyName("uid")] public string? uid; // the player's own game code
    [JsonPropertyName("FR")] public string[]? friends; // by social id or, without one, by game code
}

public class SendRezezErerMessage : WireMessage<SendRezezErer>;

public class SendRezezErerAck
{
    [JsonPropertyName("ER")] public int errorCode;
    [JsonPropertyName("SS")] public int successSend;
    [JsonPropertyName("SR")] public int requestSendCount; // how many have arrived
    [JsonPropertyName("FR")] public string[]? friends; // with whom, as the question named them
}

public class SendRezezErerAckMessage : WireMessage<SendRezezErerAck>;
