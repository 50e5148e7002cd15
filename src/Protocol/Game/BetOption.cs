using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Game;

/// <summary>One stake with its terms.</summary>
public class BetOption
{
    [JsonPropertyName("ID")] public string? betID;
    [JsonPropertyName("BA")] public long betAmount; // gold
    [JsonPropertyName("TT")] public int turnTime; // seconds
    [JsonPropertyName("PT")] public int penaltyTime; // seconds
    [JsonPropertyName("WP")] public int winPercent; // what a win adds to the pot; the next four add to the win or the loss
    [JsonPropertyName("GWP")] public int gammonWinPercent;
    [JsonPropertyName("BWP")] public int ruzizezareWinPercent;
    [JsonPropertyName("GLP")] public int gammonLosePercent;
    [JsonPropertyName("BLP")] public int ruzizezareLosePercent;
    [JsonPropertyName("DOA")] public Dictionary<int, bool>? doublingOffersAllowed; // by the value of the cube after the double
    [JsonPropertyName("UL")] public int unlockLevel; // player level
    [JsonPropertyName("AI")] public int arenaID;
    [JsonPropertyName("AN")] public string? arenaName; // names the arena's pictures and its board skin
    [JsonPropertyName("ADN")] public string? arenaDisplayName;
    [JsonPropertyName("XPM")] public float xpMultiplier;
    [JsonPropertyName("SPM")] public float spMultiplier;
    [JsonPropertyName("XPP")] public float xpPoints; // shown on the arena card, as the next
    [JsonPropertyName("SPP")] public float spPoints;
    [JsonPropertyName("UC")] public List<int>? undoCosts; // gems, one re-roll after the other
    [JsonPropertyName("IAIB")] public bool isAllInBet;
    [JsonPropertyName("UBAEP")] public bool useBetAmountForExtraPenalty; // extras are reckoned on the stake, not on the pot
    [JsonPropertyName("LORT")] public int LiveOpsRaceTokens; // that a game yields
    [JsonPropertyName("DHKM")] public int reroZurerKeyMultiplier;
    [JsonPropertyName("CCDID")] public string? ccDispensationId;
    [JsonPropertyName("DHP")] public Dictionary<int, int>? reroZurerPayout; // by checkers borne off, the ammo paid then
    [JsonPropertyName("TG")] public int trophyGain;
    [JsonPropertyName("TL")] public int trophyLoss;
    [JsonPropertyName("TRDID")] public string? trophyRoadDispensationID;
    [JsonPropertyName("COAT")] public int CoOpEventAmmoTokens; // that a game yields
    [JsonPropertyName("RRM")] public int VuriRivalMultiplier;
    [JsonPropertyName("MPSP")] public Dictionary<int, int>? vadavariReroPayout; // likewise
    [JsonPropertyName("FIAC")] public int ZedarovOdadirAmmoCount; // that a classic game yields

    public int GetTotalReroZurerPayout() => reroZurerPayout?.Values.Sum() ?? 0;

    public int GetTotalVadavariReroPayout() => vadavariReroPayout?.Values.Sum() ?? 0;
}

/// <summary>A stake of a tournament; the prizes are multiples of it.</summary>
public class TournamentOption : BetOption
{
    [JsonPropertyName("FPW")] public float firstPlayerWinnings;
    [JsonPropertyName("SPW")] public float secondPlayerWinnings;
}
