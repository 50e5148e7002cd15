using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks to watch the game of a VIP room.</summary>
public class SpectatorRoomJoin
{
    [JsonPropertyName("RID")] public string? RoomID;
}

public class SpectatorRoomJoinMessage : WireMessage<SpectatorRoomJoin>;

/// <summary>The state of the VIP game to watch.</summary>
public class SpectatorRoomJoinAck
{
    [JsonPropertyName("ER")] public WatchError errorCode;
    [JsonPropertyName("RI")] public RoomInfo? roomInfo;
    [JsonPropertyName("PL")] public PlayerInfo[]? players;
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("TL")] public float timeLeft; // seconds of the current turn
    [JsonPropertyName("GS")] public GameState gameState;
    [JsonPropertyName("TT")] public float turnTime;
    [JsonPropertyName("PC")] public int playerCount;
    [JsonPropertyName("GE")] public GameEnd? gameEnd; // the result when the game is over
    [JsonPropertyName("S")] public Spectator[]? spectators;
    [JsonPropertyName("TI")] public int tossIndex; // the toss under way; -1 when none
    [JsonPropertyName("TSS")] public List<int>? tosses; // two dice a toss, seat 0 first
    [JsonPropertyName("PM")] public List<TokenMove>? previousMoves;
    [JsonPropertyName("IDD")] public bool isDoublingDisabled;
    [JsonPropertyName("CDV")] public int curDoubleValue;
    [JsonPropertyName("CDU")] public int curDoubleUser; // the seat that may double next; -1 when both may
    [JsonPropertyName("DTL")] public float doubleTimeLeft; // seconds to answer the pending offer
    [JsonPropertyName("DT")] public float doublingTime;
    [JsonPropertyName("DA")] public bool isDoublingActive; // an offer waits for its answer
    [JsonPropertyName("IGZ")] public bool isUserGoldZero;
    [JsonPropertyName("NDB")] public long nextDoubleBet; // coins in the pot after the next double
    [JsonPropertyName("BP")] public long betPool;
}

public class SpectatorRoomJoinAckMessage : WireMessage<SpectatorRoomJoinAck>;

/// <summary>The settings of a watched room.</summary>
public class RoomInfo
{
    [JsonPropertyName("RI")] public string? roomID;
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("ST")] public SuiteType suiteType;
    [JsonPropertyName("MD")] public int maxDoubling;
    [JsonPropertyName("IDD")] public bool isDoublingDisabled;
}

/// <summary>Stops watching the game of a VIP room.</summary>
public class SpectatorQuit
{
    [JsonPropertyName("RID")] public string? RoomID;
}

public class SpectatorQuitMessage : WireMessage<SpectatorQuit>;

public class SpectatorQuitAck
{
    [JsonPropertyName("RID")] public string? RoomID;
}

public class SpectatorQuitAckMessage : WireMessage<SpectatorQuitAck>;
