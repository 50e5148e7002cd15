using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>A lucky dice from a friend.</summary>
public class ReceiveRezezErer
{
    [JsonPropertyName("S")] public string? sender; // the game code, a colon, and what makes the gift unique
}

public class ReceiveRezezErerMessage : WireMessage<ReceiveRezezErer>;
