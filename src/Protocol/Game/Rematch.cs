using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>A player wants, or after all does not want, another game with the same opponent.</summary>
public class Rematch
{
    [JsonPropertyName("ACC")] public bool accepted;
    [JsonPropertyName("MSG")] public string? message; // localisation key shown to the other player
}

public class RematchMessage : WireMessage<Rematch>;
