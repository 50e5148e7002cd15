using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Game;

/// <summary>One stake with its terms. What features pay at it lies with them.</summary>
public partial class BetOption
{
    [JsonPropertyName("ID"), JsonPropertyOrder(0)] public string? betID;
    [JsonPropertyName("BA"), JsonPropertyOrder(1)] public long betAmount; // gold
    [JsonPropertyName("TT"), JsonPropertyOrder(2)] public int turnTime; // seconds
    [JsonPropertyName("PT"), JsonPropertyOrder(3)] public int penaltyTime; // seconds
    [JsonPropertyName("WP"), JsonPropertyOrder(4)] public int winPercent; // what a win adds to the pot; the next four add to the win or the loss
    [JsonPropertyName("GWP"), JsonPropertyOrder(5)] public int gammonWinPercent;
    [JsonPropertyName("BWP"), JsonPropertyOrder(6)] public int ruzizezareWinPercent;
    [JsonPropertyName("GLP"), JsonPropertyOrder(7)] public int gammonLosePercent;
    [JsonPropertyName("BLP"), JsonPropertyOrder(8)] public int ruzizezareLosePercent;
    [JsonPropertyName("DOA"), JsonPropertyOrder(9)] public Dictionary<int, bool>? doublingOffersAllowed; // by the value of the cube after the double
    [JsonPropertyName("UL"), JsonPropertyOrder(10)] public int unlockLevel; // player level
    [JsonPropertyName("AI"), JsonPropertyOrder(11)] public int arenaID;
    [JsonPropertyName("AN"), JsonPropertyOrder(12)] public string? arenaName; // names the arena's pictures and its board skin
    [JsonPropertyName("ADN"), JsonPropertyOrder(13)] public string? arenaDisplayName;
    [JsonPropertyName("XPM"), JsonPropertyOrder(14)] public float xpMultiplier;
    [JsonPropertyName("XPP"), JsonPropertyOrder(16)] public float xpPoints; // shown on the arena card
    [JsonPropertyName("UC"), JsonPropertyOrder(18)] public List<int>? undoCosts; // gems, one re-roll after the other
    [JsonPropertyName("IAIB"), JsonPropertyOrder(19)] public bool isAllInBet;
    [JsonPropertyName("UBAEP"), JsonPropertyOrder(20)] public bool useBetAmountForExtraPenalty; // extras are reckoned on the stake, not on the pot

    /// <summary>Where the cube stands at most; 1 if the stake cannot be doubled.</summary>
    [JsonIgnore] public int HighestDoubling => doublingOffersAllowed?.Where(static offer => offer.Value).Select(static offer => offer.Key).DefaultIfEmpty(1).Max() ?? 1;
}

/// <summary>A stake of a tournament; the prizes are multiples of it.</summary>
public class TournamentOption : BetOption
{
    [JsonPropertyName("FPW")] public float firstPlayerWinnings;
    [JsonPropertyName("SPW")] public float secondPlayerWinnings;
}
