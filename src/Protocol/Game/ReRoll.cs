using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Buys a re-roll.</summary>
public class DiceUndo
{
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("ND")] public int numDices;
}

public class UndoMessage : WireMessage<DiceUndo>;

/// <summary>The dice after a re-roll.</summary>
public class UndoAck
{
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("ND")] public int numDices;
    [JsonPropertyName("DS")] public int[]? dices; // replace the player's dice
    [JsonPropertyName("RL")] public int[]? rolls; // replace the dice shown as rolled
    [JsonPropertyName("NU")] public bool canNextUndo; // another one may be bought in this turn
    [JsonPropertyName("NUC")] public int nextUndoCost; // gems
    [JsonPropertyName("TGUC")] public bool totalGameUndoCheck; // the limit of totalGameUndoLeft applies
    [JsonPropertyName("TGUL")] public int totalGameUndoLeft;
    [JsonPropertyName("FRRC")] public int freeRerollCounts;
}

public class UndoAckMessage : WireMessage<UndoAck>;

/// <summary>The opponent took back the last checker move. It marks the place in the order of events and has no wire form.</summary>
public class RedoMove;
