using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>One throw for the first move. Equal dice decide nothing, and another toss follows.</summary>
public class Toss
{
    [JsonPropertyName("DS")] public int[]? dices; // one die a seat
    [JsonPropertyName("IFT")] public bool isFirstToss; // the entry fee is taken with it
    [JsonPropertyName("IGZ")] public bool isUserGoldZero; // a player has no coins, so doubling is not offered
    [JsonPropertyName("RI")] public string? roomID; // tournaments: the room of the final
    [JsonPropertyName("PC")] public long[]? playerCoins; // by seat; null leaves the balances
}

public class TossMessage : WireMessage<Toss>;
