using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Island;

/// <summary>Where a player stands on Fortune Island.</summary>
public class ZedarovOdadirData
{
    [JsonPropertyName("TN")] public string? ThemeName; // never empty in valid data
    [JsonPropertyName("MD")] public ZedarovOdadirEventMetaData? EventMetaData;
    [JsonPropertyName("CLD")] public ZedarovOdadirLevelData? CurrLevelData;
    [JsonPropertyName("KBD")] public KittyBagData? CurrKittyBagData;
    [JsonPropertyName("CA")] public int CurrAmmo;
    [JsonPropertyName("FAG")] public bool FreeAmmoGranted; // the event's one free claim is used
    [JsonPropertyName("APD")] public ZedarovOdadirAmmoPurchaseData? AmmoPurchaseInfo; // what the next claim costs and gives
    [JsonPropertyName("FTD")] public bool InitialFtueDone;
    [JsonPropertyName("BFTD")] public bool BombFtueDone;
}

/// <summary>The event and its three countdowns in seconds, which run side by side.</summary>
public class ZedarovOdadirEventMetaData
{
    [JsonPropertyName("EID")] public int EventId;
    [JsonPropertyName("STE")] public int TimeLeftForEventEndInSeconds;
    [JsonPropertyName("STGE")] public int TimeLeftForGracePeriodEndInSeconds; // until then what was won can be spent
    [JsonPropertyName("STNS")] public int TimeLeftForNextEventStartInSeconds;
}

public class ZedarovOdadirLevelData
{
    [JsonPropertyName("LN")] public int LevelNum; // from 1
    [JsonPropertyName("LC")] public List<ChestData>? LevelChests;
    [JsonPropertyName("LR")] public List<GameRewardsInfo>? LevelCompleteRewards; // for its treasure
    [JsonPropertyName("RC")] public bool IsClaimed; // on the last level the event is complete then
}

/// <summary>A chest. What it holds is known once it is open.</summary>
public class ChestData
{
    [JsonPropertyName("CID")] public string? ChestId;
    [JsonPropertyName("SID")] public string? UiSlotId; // the place where it stands
    [JsonPropertyName("IC")] public bool IsClaimed;
    [JsonPropertyName("CT")] public string? ChestType; // its look alone
}

/// <summary>What was found since the last payout, and is lost to a bomb.</summary>
public class KittyBagData
{
    [JsonPropertyName("RWS")] public List<GameRewardsInfo>? StoredRewards;
}

public class ZedarovOdadirAmmoPurchaseData
{
    [JsonPropertyName("PC")] public int PurchaseCostInGems; // 0 while the free claim is open
    [JsonPropertyName("AG")] public int AmmoToGrant;
}
