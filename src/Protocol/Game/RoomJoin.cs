using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks for a seat in a game.</summary>
public class RoomJoin
{
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("ST")] public SuiteType suiteType;
    [JsonPropertyName("RI")] public string? roomId; // of a private room, VIP room or challenge; empty for matchmaking
    [JsonPropertyName("IDD")] public bool isDoublingDisabled;
    [JsonPropertyName("CBS")] public bool customBoardSetup; // a test board of the debug tools; the set-ups below belong to it
    [JsonPropertyName("ITP")] public Dictionary<int, List<int>>? initialTokenPoints; // by seat, one entry a checker
    [JsonPropertyName("ITS")] public Dictionary<int, List<int>>? initialTokenStates; // by seat, one entry a checker (TokenState)
    [JsonPropertyName("QTP")] public Dictionary<int, List<int>>? qualifierTokenPoints;
    [JsonPropertyName("QTS")] public Dictionary<int, List<int>>? qualifierTokenStates;
    [JsonPropertyName("FTP")] public Dictionary<int, List<int>>? finalTokenPoints;
    [JsonPropertyName("FTS")] public Dictionary<int, List<int>>? finalTokenStates;
    [JsonPropertyName("IBS")] public string? initialBoardSetup;
    [JsonPropertyName("CBJD")] public float customBotJoinDelay; // seconds
    [JsonPropertyName("PU")] public string? profilePicURL;
    [JsonPropertyName("MXP")] public int customXpMult; // 1 unless a test set-up changes it
    [JsonPropertyName("CDWRC")] public bool customDisableWinRateControl; // for tests
    [JsonPropertyName("OS")] public bool isOnlineStatusDisabled;
    [JsonPropertyName("BL")] public int BotLevel;
    [JsonPropertyName("DCGC")] public ZidaVuvaGameConfig? zidaVuvaGameConfig;
    [JsonPropertyName("RES_G")] public bool resumeGame;
    [JsonPropertyName("IFRF")] public bool isFirstRerollFree;
    [JsonPropertyName("CGC")] public string? challengedGameCode; // the friend challenged to this private game, or empty
    [JsonPropertyName("CGI")] public string? challengedFbID;
    [JsonPropertyName("IAIB")] public bool isAllInBet;
    [JsonPropertyName("PGC")] public PuzzlesGameConfig? puzzlesGameConfig;
    [JsonPropertyName("GSS")] public GameStartSource gameStartSource;
}

public class RoomJoinMessage : WireMessage<RoomJoin>;

/// <summary>The answer to a join: the room, its seats so far and the terms of the game.</summary>
public class RoomJoinAck
{
    [JsonPropertyName("ER")] public JoinError errorCode;
    [JsonPropertyName("EM")] public string? errorMessage; // shown in place of the text for the code when not empty
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("GMS")] public long gems;
    [JsonPropertyName("OT")] public bool isOnTicket; // a free ticket has paid for this game
    [JsonPropertyName("RC")] public long roomCost; // also the first pot
    [JsonPropertyName("RI")] public string? roomId;
    [JsonPropertyName("PL")] public PlayerInfo[]? players; // in a tournament every player of the tournament, see PlayerInfo.index
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("ST")] public SuiteType suiteType;
    [JsonPropertyName("NUC")] public int nextUndoCost; // gems
    [JsonPropertyName("MUC")] public int maxUndoCost; // a count in spite of its name: the paid re-rolls that the game allows
    [JsonPropertyName("MSTUC")] public int maxSameTurnUndoCount;
    [JsonPropertyName("IDD")] public bool isDoublingDisabled;
    [JsonPropertyName("DT")] public float doublingTime; // seconds to answer a double
    [JsonPropertyName("RSB")] public bool resetBoard; // false: the client numbers its messages from 1 again
    [JsonPropertyName("TI")] public string? tournamentId;
    [JsonPropertyName("TGUC")] public bool totalGameUndoCheck; // the limit of totalGameUndoLeft applies
    [JsonPropertyName("TGUL")] public int totalGameUndoLeft;
    [JsonPropertyName("FRRC")] public int freeRerollCount;
    [JsonPropertyName("WSPL")] public bool wasSeasonPassLiveAtStart;
    [JsonPropertyName("CEIS")] public float challengeExpireInSec; // until a friend's challenge or the wait in a VIP room ends
    [JsonPropertyName("CGC")] public string? challengedGameCode;
    [JsonPropertyName("BVC")] public int betViewersCount; // players who look at this bet of a VIP room
    [JsonPropertyName("AD")] public Dictionary<int, List<AmmoData>>? ammoData; // by board point, the pieces of every kind that lie on it
    [JsonPropertyName("PGC")] public PuzzlesGameConfig? puzzlesGameConfig;
    [JsonPropertyName("IWO")] public bool IsWinStreakOn;
}

public class RoomJoinAckMessage : WireMessage<RoomJoinAck>;

/// <summary>Where the player started the game from.</summary>
public enum GameStartSource
{
    Lobby = 0,
    NextButton = 1,
}
