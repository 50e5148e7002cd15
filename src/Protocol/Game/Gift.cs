/*
 * Names a gift by id alone, its cost and pictures being in GiftConfig; both directions carry this
 * same record.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>A gift from one seat to another.</summary>
public class GiftPayload
{
    [JsonPropertyName("R")] public int receiver;
    [JsonPropertyName("S")] public int sender;
    [JsonPropertyName("G")] public string? giftId;
}

public class GiftMessage : WireMessage<GiftPayload>;
