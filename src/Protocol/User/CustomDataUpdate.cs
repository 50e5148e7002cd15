using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>A tester's changes to the own account, and what became of them. A number below 0 or a missing record changes
/// nothing.</summary>
public class CustomDataUpdate
{
    [JsonPropertyName("GO")] public long gold;
    [JsonPropertyName("GE")] public long gems;
    [JsonPropertyName("LVL")] public int level;
    [JsonPropertyName("XP")] public int xp; // above the level's minimum
    [JsonPropertyName("LVLUP")] public bool showLevelup;
    [JsonPropertyName("SBT")] public float superBoostTime; // minutes
    [JsonPropertyName("RAT")] public float userRating;
    [JsonPropertyName("SPT")] public int seasonPassTier;
    [JsonPropertyName("XPBWS")] public int xpBoostWinStreak;
    [JsonPropertyName("OARWC")] public int onARollWinCount;
    [JsonPropertyName("OARRC")] public int onARollRecoverCount;
    [JsonPropertyName("LDTA")] public int rezezErerToAdd;
    [JsonPropertyName("GRLD")] public bool getResentRezezErer;
    [JsonPropertyName("AAGE")] public long accountAgeInSeconds;
    [JsonPropertyName("DHP")] public int reroZurerPoints;
    [JsonPropertyName("DHDR")] public int reroZurerDiceRolls;
    [JsonPropertyName("STU")] public int ccSetToUnlock;
    [JsonPropertyName("WCC")] public int ccWildCardsCount;
    [JsonPropertyName("PTA")] public int ccPacksToAdd;
    [JsonPropertyName("CCAD")] public CardCollectionAlbumData? ccAlbumData;
    [JsonPropertyName("SEVA")] public int ActiveTierForEverlastSale;
    [JsonPropertyName("VIPD")] public VipData? vipData;
    [JsonPropertyName("CMID")] public string? campaignID;
    [JsonPropertyName("CUD")] public CoOpCustomUpdateData? coOpCustomUpdateData;
    [JsonPropertyName("TRD")] public TrophyData? trophyData;
    [JsonPropertyName("BGC")] public string? buddyGameCode;
    [JsonPropertyName("VLM")] public int vipLeaderboardMemberCount;
    [JsonPropertyName("LPSI")] public int puzzlesLastPlayedStageIndex;
    [JsonPropertyName("LCTI")] public int puzzlesLastCompletedTileIndex;
    [JsonPropertyName("CPQS")] public bool completePuzzlesStage;
    [JsonPropertyName("PQD")] public PuzzlesData? puzzlesData;
    [JsonPropertyName("RMR")] public bool ResetRmData;
    [JsonPropertyName("RMCSP")] public bool CanShowRmPopupPostReset;
    [JsonPropertyName("MPSP")] public int vadavariReroPoints;
    [JsonPropertyName("MPSDR")] public int vadavariReroDiceRolls;
}

public class CoOpCustomUpdateData
{
    [JsonPropertyName("EE")] public bool EndEvent;
    [JsonPropertyName("AC")] public int AmmoCount;
}

public class CustomUpdateMessage : WireMessage<CustomDataUpdate>;
