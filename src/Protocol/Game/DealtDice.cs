using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks for dice.</summary>
public class FetchDice
{
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("ND")] public int numDices;
}

public class FetchDiceMessage : WireMessage<FetchDice>;

/// <summary>Dice to add to those of the seat and to roll.</summary>
public class FetchDiceAck
{
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("ND")] public int numDices;
    [JsonPropertyName("DS")] public int[]? dices;
    [JsonPropertyName("RN")] public bool rerollNudge; // hint at the re-roll
}

public class FetchDiceAckMessage : WireMessage<FetchDiceAck>;

/// <summary>Dice that take the place of those of the seat.</summary>
public class UpdateDice
{
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("ND")] public int numDices;
    [JsonPropertyName("DS")] public int[]? dices;
    [JsonPropertyName("RD")] public bool rollDice; // roll them at once
    [JsonPropertyName("NUC")] public int nextUndoCost; // gems
}

public class UpdateDiceMessage : WireMessage<UpdateDice>;
