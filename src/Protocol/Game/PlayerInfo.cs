using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>One seated player: identity and looks, dice, every checker, counters, balance and standing.</summary>
public class PlayerInfo
{
    [JsonPropertyName("IN")] public int index; // the seat; in a tournament 2 x room + seat
    [JsonPropertyName("ID")] public string? id;
    [JsonPropertyName("CID")] public string? cipherID;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("AV")] public string? avatarID;
    [JsonPropertyName("DI")] public string? diceID;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("PUL")] public string? profilePicURL;
    [JsonPropertyName("PT")] public PlayerType playerType;
    [JsonPropertyName("PS")] public PlayerState playerState;
    [JsonPropertyName("GAC")] public string? gameCode;
    [JsonPropertyName("CV")] public int clientVersion;
    [JsonPropertyName("RK")] public int rank;
    [JsonPropertyName("DS")] public int[]? dices; // dealt and not yet rolled
    [JsonPropertyName("RL")] public int[]? rolls; // rolled and not yet played
    [JsonPropertyName("LR")] public int[]? lastRolls; // as shown on the dice
    [JsonPropertyName("CS")] public int consecutive;
    [JsonPropertyName("TK")] public TokenInfo[]? tokens;
    [JsonPropertyName("BTO")] public List<int>? initialBarTokensOrder; // checker indices in the order they are placed
    [JsonPropertyName("BGO")] public List<int>? initialBearingTokensOrder; // likewise, borne off
    [JsonPropertyName("PO")] public Dictionary<int, List<int>>? initialPointTokensOrder; // likewise, by board point
    [JsonPropertyName("UC")] public int undoCount; // re-rolls used in this game
    [JsonPropertyName("SUC")] public int sameTurnUndoCount; // and in this turn
    [JsonPropertyName("PTL")] public float penaltyTimeLeft; // seconds
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("TC")] public int turnCount;
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("IB")] public bool isBot;
    [JsonPropertyName("TST")] public TournamentStatus tournamentStatus;
    [JsonPropertyName("CC")] public string? countryCode;
    [JsonPropertyName("XP")] public long xp;
    [JsonPropertyName("CLT")] public LeagueTierType CurrentLeagueTier;
    [JsonPropertyName("RAD")] public RatingData? RatingData;
    [JsonPropertyName("TRPY")] public TrophyData? trophyData;
    [JsonPropertyName("VIPD")] public VipData? vipData;
    [JsonPropertyName("CBSID")] public string? customBoardSkinID; // empty when none is equipped
    [JsonPropertyName("EE")] public string? EntryEffectsId;
    [JsonPropertyName("ST")] public PlayerStat? playerStats;

    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        id = id,
        name = name,
        gameCode = gameCode,
        fbID = fbid,
        avatarID = avatarID,
        profilePicURL = profilePicURL,
        frameID = frameID,
        countryCode = countryCode,
        xp = xp,
        trophyData = trophyData,
        vipData = vipData,
    };
}

public class PlayerInfoMessage : WireMessage<PlayerInfo>;

/// <summary>Who plays a seat, as the receiver sees it.</summary>
public enum PlayerType
{
    Self = 0,
    SelfBot = 1,
    Bot = 2,
    Remote = 3,
}

public enum PlayerState
{
    Active = 0,
    Left = 1,
    Completed = 2,
    DiceRoll = 3,
    TokenMove = 4,
    TimeOut = 5,
    Toss = 6,
}

public enum TournamentStatus
{
    None = 0,
    Out = 1,
    Qualifier = 2,
    Final = 3,
}
