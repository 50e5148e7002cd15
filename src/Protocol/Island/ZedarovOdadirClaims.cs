using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Island;

public class ZedarovOdadirChestClaimRequest
{
    [JsonPropertyName("CID")] public string? ChestId;
}

/// <summary>What was in a chest: one of the three, as the type says.</summary>
public class ZedarovOdadirChestClaimResponse
{
    [JsonPropertyName("E")] public int ErrorCode;
    [JsonPropertyName("CID")] public string? ChestId;
    [JsonPropertyName("COT")] public ZedarovOdadirChestClaimResponseType ResponseType;
    [JsonPropertyName("RWD")] public ZedarovOdadirChestClaimResponseReward? RewardDto;
    [JsonPropertyName("TRE")] public ZedarovOdadirChestClaimResponseTreasure? TreasureDto;
    [JsonPropertyName("BOMB")] public ZedarovOdadirChestClaimResponseBomb? BombDto;
}

public enum ZedarovOdadirChestClaimResponseType
{
    Invalid = 0,
    RewardResponse = 1,
    BombResponse = 2,
    TreasureResponse = 3,
}

public class ZedarovOdadirChestClaimResponseReward
{
    [JsonPropertyName("RWS")] public List<GameRewardsInfo>? Rewards; // one, or none in an empty chest
}

public class ZedarovOdadirChestClaimResponseTreasure
{
    [JsonPropertyName("NL")] public ZedarovOdadirLevelData? NextLevel; // none after the last level
}

public class ZedarovOdadirChestClaimResponseBomb
{
    [JsonPropertyName("RT")] public int RevivalTimeInSeconds; // 0: as long as the player likes
    [JsonPropertyName("RC")] public int RevivalCostInGems;
}

/// <summary>Ammo that was given, given to a VIP member, or sold.</summary>
public class ZedarovOdadirAmmoGrantResponse
{
    [JsonPropertyName("E")] public int ErrorCode;
    [JsonPropertyName("IVB")] public bool IsFromVipBoost;
    [JsonPropertyName("AG")] public int AmmoGranted;
    [JsonPropertyName("FAC")] public int FinalAmmoCount;
    [JsonPropertyName("APD")] public ZedarovOdadirAmmoPurchaseData? NextAmmoPurchaseInfo;
}

/// <summary>The bomb is defused, and nothing is lost.</summary>
public class ZedarovOdadirLevelReviveResponse
{
    [JsonPropertyName("E")] public int ErrorCode;
}

/// <summary>The bag is lost.</summary>
public class ZedarovOdadirLevelFailedResponse
{
    [JsonPropertyName("E")] public int ErrorCode;
    [JsonPropertyName("NL")] public ZedarovOdadirLevelData? NextLevelData; // where the player goes on
}

/// <summary>Members have more than the free ammo.</summary>
public class ZedarovOdadirVIPBoost
{
    [JsonPropertyName("A")] public int Ammo;
    [JsonPropertyName("R")] public List<GameRewardsInfo>? Rewards;
    [JsonPropertyName("EC")] public int ErrorCode;
}
