using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks, with all members empty, and tells what leaving a paid game now would cost.</summary>
public class PredictWinType
{
    [JsonPropertyName("WT")] public WinType winType; // what the opponent would win by
    [JsonPropertyName("PA")] public long penaltyAmount; // coins on top of the pot
    [JsonPropertyName("TP")] public long ticketPays; // of the player's part in the pot, what a free ticket has paid
    [JsonPropertyName("QU")] public string? question; // the key of the words that say what is lost, if it is not the stake
}

public class PredictWinTypeMessage : WireMessage<PredictWinType>;
