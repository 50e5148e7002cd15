using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks to watch a tournament game.</summary>
public class AddSpectator
{
    [JsonPropertyName("RI")] public string? roomId;
}

public class AddSpectatorMessage : WireMessage<AddSpectator>;

/// <summary>Stops watching; it is sent without a payload.</summary>
public class RemoveSpectatorMessage : WireMessage<AddSpectator>;

/// <summary>The state of the tournament game to watch.</summary>
public class AddSpectatorAck
{
    [JsonPropertyName("ER")] public WatchError errorCode;
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("PL")] public PlayerInfo[]? players;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("ST")] public SuiteType suiteType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("TL")] public float timeLeft; // seconds of the current turn
    [JsonPropertyName("GS")] public GameState gameState;
    [JsonPropertyName("TT")] public float turnTime;
    [JsonPropertyName("PC")] public int playerCount;
    [JsonPropertyName("GE")] public GameEnd? gameEnd;
    [JsonPropertyName("UC")] public int[]? undoCost;
    [JsonPropertyName("UND")] public bool undoDisabled;
    [JsonPropertyName("S")] public Spectator[]? spectators;
    [JsonPropertyName("TI")] public int tossIndex; // the toss under way; -1 when none
    [JsonPropertyName("TSS")] public int[]? tosses; // two dice a toss, seat 0 first
    [JsonPropertyName("PM")] public List<TokenMove>? previousMoves;
    [JsonPropertyName("RI")] public string? roomId;
}

public class AddSpectatorAckMessage : WireMessage<AddSpectatorAck>;

/// <summary>The end of watching a tournament game.</summary>
public class RemoveSpectatorAck
{
    [JsonPropertyName("ER")] public int errorCode; // 0: removed
    [JsonPropertyName("EM")] public string? errorMessage;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("TS")] public TournamentState tournamentState;
    [JsonPropertyName("SR")] public bool selfRemove; // this client asked for it
}

public class RemoveSpectatorAckMessage : WireMessage<RemoveSpectatorAck>;
