/*
 * Spreads the player's progress over five shared records: what a stake can win or lose in
 * BetOption, what a game changed in GameEnd, what a purchase brought in CompletePurchaseAck, and
 * the player's standing in CustomDataUpdate and UserPayload. A JSON key has to be unique only
 * within its record, so the same key can mean different things in two of them. The orders share
 * one sequence with the other parts of each class, such as those in PlatformFields.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;

// What experience, quests, streaks, trophies and the season pass add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class BetOption
    {
        [JsonPropertyName("SPM"), JsonPropertyOrder(15)] public float spMultiplier;
        [JsonPropertyName("SPP"), JsonPropertyOrder(17)] public float spPoints;
        [JsonPropertyName("TG"), JsonPropertyOrder(25)] public int trophyGain;
        [JsonPropertyName("TL"), JsonPropertyOrder(26)] public int trophyLoss;
        [JsonPropertyName("TRDID"), JsonPropertyOrder(27)] public string? trophyRoadDispensationID;
    }

    public partial class GameEnd
    {
        [JsonPropertyName("SP"), JsonPropertyOrder(17)] public int seasonPoints;
        [JsonPropertyName("WOARL"), JsonPropertyOrder(18)] public bool wasOnARollLiveAtStart;
        [JsonPropertyName("WXPBL"), JsonPropertyOrder(19)] public bool wasXPBoostLiveAtStart;
        [JsonPropertyName("OARD"), JsonPropertyOrder(20)] public OnARollData? onARollData;
        /// <summary>
        /// UserPayload has the same type under the same key, but as the player's standing. A delta
        /// of 8 on 120 trophies makes 128; stored like the other it would leave 8.
        /// </summary>
        [JsonPropertyName("TRPY"), JsonPropertyOrder(24)] public TrophyData? trophyDelta; // what to add; only its trophy count is set
    }
}

namespace Ruzizezare.Protocol.Store
{
    public partial class CompletePurchaseAck
    {
        [JsonPropertyName("XM"), JsonPropertyOrder(14)] public int xpBoostMinutes;
        /// <summary>
        /// The number of a season, though GameEnd uses the key SP for points.
        /// </summary>
        [JsonPropertyName("SP"), JsonPropertyOrder(16)] public int seasonPassNumber;
        [JsonPropertyName("SPBP"), JsonPropertyOrder(33)] public int spBonusPoints;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("SPT"), JsonPropertyOrder(7)] public int seasonPassTier;
        [JsonPropertyName("XPBWS"), JsonPropertyOrder(8)] public int xpBoostWinStreak;
        [JsonPropertyName("OARWC"), JsonPropertyOrder(9)] public int onARollWinCount;
        /// <summary>
        /// Such a count picks the price in OnARollConfig.GetRecoverCost: with costs of 10, 20 and
        /// 30, a count of 1 costs 20, and 5 still costs 30.
        /// </summary>
        [JsonPropertyName("OARRC"), JsonPropertyOrder(10)] public int onARollRecoverCount;
        [JsonPropertyName("TRD"), JsonPropertyOrder(24)] public TrophyData? trophyData;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("QD"), JsonPropertyOrder(53)] public List<QuestData>? questsData;
        [JsonPropertyName("DLD"), JsonPropertyOrder(55)] public DailyLoginData? dailyLoginData;
        /// <summary>
        /// Separate from dailyLoginData, which can be null and has a timeLeft of its own.
        /// </summary>
        [JsonPropertyName("DLTL"), JsonPropertyOrder(57)] public float dailyLoginTimeLeft;
        [JsonPropertyName("XBD"), JsonPropertyOrder(58)] public XpBoostData? xpBoostData;
        [JsonPropertyName("SPD"), JsonPropertyOrder(73)] public SeasonPassData? seasonPassData;
        [JsonPropertyName("OARD"), JsonPropertyOrder(81)] public OnARollData? onARollData;
        [JsonPropertyName("TRPY"), JsonPropertyOrder(94)] public TrophyData? trophyData;
        [JsonPropertyName("TRMD"), JsonPropertyOrder(95)] public TrophyMigrationData? trophyMigrationData;
    }
}
