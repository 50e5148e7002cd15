using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>The active player keeps the dice as rolled.</summary>
public class DiceRoll
{
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("ND")] public int numDices; // 4 marks a double
    [JsonPropertyName("TDN")] public List<int>? testDiceNums; // the dice that the sender saw; a receiver trusts the dealt ones
}

public class DiceRollMessage : WireMessage<DiceRoll>;
