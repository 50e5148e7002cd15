using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>A player leaves the game; the server confirms with the same record.</summary>
public class GameQuit
{
    [JsonPropertyName("IN")] public int index; // the seat; in a tournament without a seat 2 x room + seat
    [JsonPropertyName("XP")] public int xp;
    [JsonPropertyName("KC")] public int killCount;
    [JsonPropertyName("GE")] public GameEnd? gameEnd; // the result for the receiver
    [JsonPropertyName("FQ")] public bool forceQuit; // straight to the lobby
    [JsonPropertyName("RII")] public string[]? roomIndToId; // tournaments: rooms by room index
    [JsonPropertyName("RI")] public int roomIndex; // tournaments: the quitter's room
    [JsonPropertyName("CR")] public bool challengeRejected; // the challenged friend refused
    [JsonPropertyName("QFC")] public bool quittingForChallenge; // the player leaves for a friend's challenge
}

public class GameQuitMessage : WireMessage<GameQuit>;

/// <summary>Cancels a match.</summary>
public class GameCancel
{
    [JsonPropertyName("IN")] public int index;
    [JsonPropertyName("FQ")] public int forceQuit; // a number here, a flag in GameQuit
}

public class GameCancelMessage : WireMessage<GameCancel>;
