using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks, with both members 0, and tells what leaving a paid game now would cost.</summary>
public class PredictWinType
{
    [JsonPropertyName("WT")] public WinType winType; // what the opponent would win by
    [JsonPropertyName("PA")] public long penaltyAmount; // coins on top of the pot
}

public class PredictWinTypeMessage : WireMessage<PredictWinType>;
