using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>The result of a game for the player who receives it, and what the player earned.</summary>
public class GameEnd
{
    [JsonPropertyName("GM")] public string? gameEndMessage; // localisation key of the opponent's last word
    [JsonPropertyName("RK")] public int[]? ranks; // by seat: 1 won, 2 lost, 0 no result
    [JsonPropertyName("WS")] public int[]? winScores; // by seat
    [JsonPropertyName("RI")] public int roomIndex; // tournaments: the qualifier room that ended
    [JsonPropertyName("RII")] public string[]? roomIndToId; // tournaments: rooms by room index
    [JsonPropertyName("XP")] public int xp; // with every multiplier
    [JsonPropertyName("XPWM")] public int xpWithoutMul;
    [JsonPropertyName("XPWB")] public int xpWithBetXpMul; // with the bet's multiplier, before the boost
    [JsonPropertyName("WT")] public WinType winType;
    [JsonPropertyName("DO")] public int doublesOffered;
    [JsonPropertyName("CL")] public long coinsLost; // a positive amount
    [JsonPropertyName("CW")] public long coinsWon;
    [JsonPropertyName("LBR")] public int leaderboardRank; // 0 leaves the rank
    [JsonPropertyName("LTL")] public float leaderboardTimeLeft; // seconds; 0 leaves it
    [JsonPropertyName("RS")] public string? roomSummary; // handed back unchanged with rewards claimed for this game
    [JsonPropertyName("IS")] public bool isSpectator;
    [JsonPropertyName("DCBD")] public ZidaVuvaBotData? zidaVuvaBotData;
    [JsonPropertyName("SP")] public int seasonPoints;
    [JsonPropertyName("WOARL")] public bool wasOnARollLiveAtStart;
    [JsonPropertyName("WXPBL")] public bool wasXPBoostLiveAtStart;
    [JsonPropertyName("OARD")] public OnARollData? onARollData;
    [JsonPropertyName("AMD")] public Dictionary<int, AmmoDelta>? ammoDelta; // by AmmoType, earned in the whole game
    [JsonPropertyName("RAD")] public RatingData? UserRatingDelta; // what to add
    [JsonPropertyName("CPD")] public CardCollectionCardPackData? cCCardPackRoomData; // a pack of type 0 is none
    [JsonPropertyName("TRPY")] public TrophyData? trophyDelta; // what to add; only its trophy count is set
    [JsonPropertyName("CEAC")] public int CoOpEventAmmoCount;
    [JsonPropertyName("IRE")] public bool isRematchEnabled;
    [JsonPropertyName("SIA")] public bool ShowInterstitialAd;
    [JsonPropertyName("RRAD")] public ZeduRovodiGameEndData? zeduRovodiGameEndData;
    [JsonPropertyName("OBD")] public OnboardingGameEndData? OnboardingGameEndData; // null ends the onboarding
}

public class GameEndMessage : WireMessage<GameEnd>;

public enum WinType
{
    Normal = 0,
    Gammon = 1,
    Ruzizezare = 2,
}
