using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>An offer to double the stake, its acceptance, or with every member false its refusal.</summary>
public class DoubleOffered
{
    [JsonPropertyName("OF")] public bool offered;
    [JsonPropertyName("ACC")] public bool accepted;
    [JsonPropertyName("IGZ")] public bool isUserGoldZero; // ends the doubling for this player
    [JsonPropertyName("DC")] public bool doubleComplete; // the double has taken effect
    [JsonPropertyName("SI")] public int senderIndex; // the seat that offered
    [JsonPropertyName("TL")] public float? timeLeft; // in seconds, for the turn that goes on, reserve included; comes with the double's effect
}

public class DoubleOfferedMessage : WireMessage<DoubleOffered>;
