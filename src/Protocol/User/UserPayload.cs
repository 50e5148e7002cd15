using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>All that the server knows of the signed-in player, sent at login.</summary>
public partial class UserPayload
{
    [JsonPropertyName("UI"), JsonPropertyOrder(0)] public string? userId;
    [JsonPropertyName("NM"), JsonPropertyOrder(1)] public string? name;
    [JsonPropertyName("FBID"), JsonPropertyOrder(2)] public string? fbid;
    [JsonPropertyName("APID"), JsonPropertyOrder(3)] public string? apid;
    [JsonPropertyName("CO"), JsonPropertyOrder(4)] public long coins;
    [JsonPropertyName("GM"), JsonPropertyOrder(5)] public long gems;
    [JsonPropertyName("XP"), JsonPropertyOrder(6)] public int xp;
    [JsonPropertyName("GC"), JsonPropertyOrder(7)] public string? gameCode;
    [JsonPropertyName("UNU"), JsonPropertyOrder(8)] public bool undoNotUsed;
    [JsonPropertyName("CV"), JsonPropertyOrder(9)] public Dictionary<int, int>? configVersions; // by table kind
    [JsonPropertyName("IBO"), JsonPropertyOrder(10)] public int increasingBetOrder; // which stake the bet selectors offer first: 0 the lowest
    [JsonPropertyName("CC"), JsonPropertyOrder(15)] public string? countryCode;
    [JsonPropertyName("GS"), JsonPropertyOrder(16)] public GameStat? gameStat;
    [JsonPropertyName("UT"), JsonPropertyOrder(17)] public int updateType; // 0 none, 1 the client must be updated, 2 it may be
    [JsonPropertyName("BFB"), JsonPropertyOrder(18)] public bool bypassFBAuth;
    [JsonPropertyName("AGE"), JsonPropertyOrder(19)] public int ageInSeconds;
    [JsonPropertyName("NC"), JsonPropertyOrder(20)] public bool newlyCreated; // by this login
    [JsonPropertyName("FBR"), JsonPropertyOrder(21)] public bool fbReward; // granted by this login; the amounts follow and are already in the balances
    [JsonPropertyName("FBC"), JsonPropertyOrder(22)] public int fbLoginCoins;
    [JsonPropertyName("FBG"), JsonPropertyOrder(23)] public int fbLoginGems;
    [JsonPropertyName("EXP"), JsonPropertyOrder(27)] public Dictionary<string, int>? experimentData; // switches (on at 1) and cohorts by short name
    [JsonPropertyName("PLU"), JsonPropertyOrder(28)] public List<int>? pendingLevelUps; // levels reached and not yet celebrated
    [JsonPropertyName("PPU"), JsonPropertyOrder(39)] public string? profilePicURL;
    [JsonPropertyName("AV"), JsonPropertyOrder(43)] public string? avatarId;
    [JsonPropertyName("BT"), JsonPropertyOrder(44)] public Dictionary<long, BetTicket>? betTickets; // by bet amount
    [JsonPropertyName("XPM"), JsonPropertyOrder(60)] public int xpMultiplier;
    [JsonPropertyName("XPMEX"), JsonPropertyOrder(61)] public float xpMulExpireTime; // seconds
    [JsonPropertyName("RAD"), JsonPropertyOrder(76)] public RatingData? RatingData;
    [JsonPropertyName("DFP"), JsonPropertyOrder(79)] public bool disableFreezePopup;
    [JsonPropertyName("IAIBE"), JsonPropertyOrder(88)] public bool isAllInBetEnabled; // the last stake of an arena is the all-in bet
    [JsonPropertyName("AVMC"), JsonPropertyOrder(96)] public List<int>? mandatoryConfigUpdateList; // table kinds to fetch again after an update of the client
    [JsonPropertyName("FS"), JsonPropertyOrder(99)] public Dictionary<int, bool>? featuresSwitch; // by feature
    [JsonPropertyName("SID"), JsonPropertyOrder(104)] public string? SessionID;
    [JsonPropertyName("SAT"), JsonPropertyOrder(112)] public bool sitsAtTable; // in a game that is not over, or whose end he has not heard; maybe begun on another device
    [JsonPropertyName("BCL"), JsonPropertyOrder(113)] public List<long>? bookedClaims; // of this device, see WireMessage.Claim: what they have brought is in this record
    [JsonPropertyName("NOW"), JsonPropertyOrder(114)] public long now; // by the server's clock, in seconds since 1970
    [JsonPropertyName("LG"), JsonPropertyOrder(115)] public string? lastGame; // the last one that is in this record, see PurseNews

    public bool IsExperimentOn(string name) => GetExperimentCohort(name) == 1;

    /// <summary>The player's group in an experiment as the server sends it, which may be below 0.</summary>
    public int GetExperimentCohort(string name) => experimentData?.GetValueOrDefault(name) ?? 0;
}

public class UserPayloadMessage : WireMessage<UserPayload>;

/// <summary>The same record for a player who is signed in, and has missed the end of a game.</summary>
public class MissedGameMessage : WireMessage<UserPayload>;
