using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.User;

/// <summary>Free tickets for one bet amount.</summary>
public record BetTicket
{
    [JsonPropertyName("C")] public int classic;
    [JsonPropertyName("H")] public int hypergammon;
}
