using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Play begins with the winner of the toss.</summary>
public class GameStart
{
    [JsonPropertyName("GS")] public GameState gameState;
    [JsonPropertyName("TT")] public float turnTime; // seconds
    [JsonPropertyName("AI")] public int activeIndex; // the seat that moves first
    [JsonPropertyName("RI")] public string? roomId;
    [JsonPropertyName("PC")] public int playerCount;
    [JsonPropertyName("DS")] public int[]? dices; // of the first turn, one entry per die to play: four for a double
    [JsonPropertyName("UND")] public bool undoDisabled; // no paid re-rolls in this game
    [JsonPropertyName("NDB")] public long nextDoubleBet; // coins in the pot after the next double
}

public class GameStartMessage : WireMessage<GameStart>;
