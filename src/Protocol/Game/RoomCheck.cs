using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks for the whole state of a room, to enter, resume or catch up with its game.</summary>
public class RoomCheck
{
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("ST")] public SuiteType suiteType;
    [JsonPropertyName("RI")] public string? roomId;
    [JsonPropertyName("TI")] public string? tournamentId;
    [JsonPropertyName("RC_RS")] public RoomCheckRequestScreen requestScreen; // the screen that asks
}

public class RoomCheckMessage : WireMessage<RoomCheck>;

/// <summary>A full picture of a room: seats, turn, dice, doubling, re-roll limits, tournament, watchers and features.</summary>
public class RoomCheckAck
{
    [JsonPropertyName("ER")] public Absence errorCode;
    [JsonPropertyName("EM")] public string? errorMessage; // shown in place of the text for the code when not empty
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("GMS")] public long gems;
    [JsonPropertyName("OT")] public bool isOnTicket; // a free ticket has paid for this game
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("RI")] public string? roomId;
    [JsonPropertyName("PL")] public PlayerInfo[]? players; // in a tournament every player of the tournament, see PlayerInfo.index
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("MT")] public MatchType matchType;
    [JsonPropertyName("ST")] public SuiteType suiteType;
    [JsonPropertyName("AI")] public int activeIndex;
    [JsonPropertyName("TL")] public float timeLeft; // seconds of the current turn
    [JsonPropertyName("GS")] public GameState gameState;
    [JsonPropertyName("TT")] public float turnTime;
    [JsonPropertyName("PC")] public int playerCount;
    [JsonPropertyName("GE")] public GameEnd? gameEnd; // the result when the game is over
    [JsonPropertyName("NUC")] public int nextUndoCost; // gems
    [JsonPropertyName("MUC")] public int maxUndoCost; // a count in spite of its name: the paid re-rolls that the game allows
    [JsonPropertyName("UND")] public bool undoDisabled;
    [JsonPropertyName("PM")] public List<TokenMove>? previousMoves; // made in the current turn
    [JsonPropertyName("TI")] public int tossIndex;
    [JsonPropertyName("TSS")] public List<int>? tosses; // two dice a toss, seat 0 first; the last pair is the current toss
    [JsonPropertyName("RN")] public bool rerollNudge;
    [JsonPropertyName("IDD")] public bool isDoublingDisabled;
    [JsonPropertyName("CDV")] public int curDoubleValue;
    [JsonPropertyName("CDU")] public int curDoubleUser; // the seat that may double next; -1 when both may
    [JsonPropertyName("DTL")] public float doubleTimeLeft; // seconds to answer the pending offer
    [JsonPropertyName("DT")] public float doublingTime;
    [JsonPropertyName("DA")] public bool isDoublingActive; // an offer waits for its answer
    [JsonPropertyName("IGZ")] public bool isUserGoldZero; // a seated player has no coins, so doubling is not offered
    [JsonPropertyName("NDB")] public long nextDoubleBet; // coins in the pot after the next double
    [JsonPropertyName("BP")] public long betPool;
    [JsonPropertyName("TS")] public TournamentState tournamentState;
    [JsonPropertyName("RII")] public string[]? roomIndToId; // tournament rooms by room index
    [JsonPropertyName("S")] public Spectator[]? spectators;
    [JsonPropertyName("IS")] public bool isSpectator;
    [JsonPropertyName("SRI")] public int spectatorRoomIndex; // the tournament room that the user watches
    [JsonPropertyName("QST")] public float qualifierStartTimeLeft;
    [JsonPropertyName("FST")] public float finalStartTimeLeft; // 0 or less: the final is being played
    [JsonPropertyName("MSTUC")] public int maxSameTurnUndoCount;
    [JsonPropertyName("DCGC")] public ZidaVuvaGameConfig? zidaVuvaGameConfig;
    [JsonPropertyName("TGUC")] public bool totalGameUndoCheck; // the limit of totalGameUndoLeft applies
    [JsonPropertyName("TGUL")] public int totalGameUndoLeft;
    [JsonPropertyName("FRRC")] public int freeRerollCount;
    [JsonPropertyName("WSPL")] public bool wasSeasonPassLiveAtStart;
    [JsonPropertyName("CEIS")] public float challengeExpireInSec; // until a friend's challenge or the wait in a VIP room ends
    [JsonPropertyName("CGC")] public string? challengedGameCode;
    [JsonPropertyName("BVC")] public int betViewersCount; // players who look at this bet of a VIP room
    [JsonPropertyName("AD")] public Dictionary<int, List<AmmoData>>? ammoData; // by board point, the pieces of every kind that lie on it
    [JsonPropertyName("AMD")] public Dictionary<int, AmmoDelta>? ammoDelta; // by AmmoType, earned so far
    [JsonPropertyName("IAIB")] public bool isAllInBet;
    [JsonPropertyName("SIAA")] public bool ShowIAAInTurn; // an advert is shown when the user ends this turn
    [JsonPropertyName("ARR")] public bool CanShowAdBasedReRoll; // a re-roll may be paid with an advert
    [JsonPropertyName("PGC")] public PuzzlesGameConfig? puzzlesGameConfig;
    [JsonPropertyName("PMD")] public ProbabilityMeterData? probabilityMeterData;
    [JsonPropertyName("IWO")] public bool IsWinStreakOn;
}

public class RoomCheckAckMessage : WireMessage<RoomCheckAck>;

/// <summary>The screen that asks for a room check.</summary>
public enum RoomCheckRequestScreen
{
    None = 0,
    ZidaVuvaScreen = 1,
}
