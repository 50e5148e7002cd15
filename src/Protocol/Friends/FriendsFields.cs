/*
 * Adds members to two partial records, which are serialized as one object each. The order numbers
 * decide where a member is written among all those of its record, so a new one needs a number that
 * is not taken there. When JSON is read, members are matched by name instead.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;

// What friends, chat and collections add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.User;

public partial class CustomDataUpdate
{
    [JsonPropertyName("BGC"), JsonPropertyOrder(25)] public string? buddyGameCode;
    [JsonPropertyName("RMR"), JsonPropertyOrder(31)] public bool ResetRmData;
    [JsonPropertyName("RMCSP"), JsonPropertyOrder(32)] public bool CanShowRmPopupPostReset;
}

public partial class UserPayload
{
    [JsonPropertyName("SNG"), JsonPropertyOrder(24)] public Dictionary<string, int>? synergy; // by friend, how well the two get on
    [JsonPropertyName("LMF"), JsonPropertyOrder(25)] public List<string>? lobbyChatMutedUsers;
    [JsonPropertyName("LND"), JsonPropertyOrder(26)] public bool lobbyChatNotificationDisabled;
    [JsonPropertyName("RG"), JsonPropertyOrder(45)] public List<RecentGameInfo>? recentGames;
    [JsonPropertyName("PB"), JsonPropertyOrder(46)] public List<PendingBuddies>? pendingBuddies;
    [JsonPropertyName("CH"), JsonPropertyOrder(47)] public List<ChallengeInfo>? challenges;
    [JsonPropertyName("RGL"), JsonPropertyOrder(48)] public int recentGamesLimit;
    /// <summary>
    /// Told to each player, since members may have more buddies than BuddyLimits.Usual, which is
    /// 50.
    /// </summary>
    [JsonPropertyName("BL"), JsonPropertyOrder(49)] public int buddyLimit;
    /// <summary>
    /// Starts empty, unlike the other collections here, so entries can be added to a new payload at
    /// once; a null in the JSON still replaces it.
    /// </summary>
    [JsonPropertyName("ULA"), JsonPropertyOrder(56)] public Dictionary<string, bool>? unlockedAvatars = [];
    [JsonPropertyName("BLU"), JsonPropertyOrder(67)] public string[]? blockedUsers;
    /// <summary>
    /// An array here, but a List under the same name in FriendsAndBuddiesGet.
    /// </summary>
    [JsonPropertyName("BRI"), JsonPropertyOrder(68)] public string[]? buddyRequestIds; // game codes asked to become friends
    /// <summary>
    /// DiceConfig.GetDiceInfo gives an empty record for null, and also for the plain dice, which
    /// its table lacks.
    /// </summary>
    [JsonPropertyName("DI"), JsonPropertyOrder(74)] public string? diceID;
    [JsonPropertyName("DD"), JsonPropertyOrder(75)] public Dictionary<string, long>? diceData; // by dice, see DiceData
    [JsonPropertyName("rri"), JsonPropertyOrder(80)] public ReferralRewardInfo? referralRewardInfo;
    [JsonPropertyName("SCD"), JsonPropertyOrder(87)] public List<string>? showcaseDice;
    [JsonPropertyName("BRDS"), JsonPropertyOrder(91)] public Dictionary<string, BoardSkinData>? boards;
    /// <summary>
    /// May be null: BoardSkinConfig.GetBoardInfo then gives an empty record.
    /// </summary>
    [JsonPropertyName("ABI"), JsonPropertyOrder(92)] public string? activeBoardId;
    [JsonPropertyName("RM"), JsonPropertyOrder(102)] public RelationshipManagerStatusData? RmStatus;
}
