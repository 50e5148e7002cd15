using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Cards;

/// <summary>A pack of cards; type 0 is none.</summary>
public class CardCollectionCardPackData
{
    [JsonPropertyName("ptp")] public int PackType;
    [JsonPropertyName("crd")] public List<CardCollectionCardData>? Cards;
}

/// <summary>One card of the album. Two with the same numbers are the same card.</summary>
public record CardCollectionCardData
{
    [JsonPropertyName("stn")] public int SetNumber;
    [JsonPropertyName("crd")] public int CardNumber;
}
