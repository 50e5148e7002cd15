/*
 * Describes a reward as a kind plus the slot that belongs to it, so readers must look at type
 * before any slot. RewardDetail.ToGameReward fills it from season pass rewards, and RewardLists
 * adds up, merges and folds lists of it. Being a struct, an unset reward has type None, which
 * MergeRewards drops.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Protocol.Rewards;

/// <summary>One reward of any feature: a kind, and a slot for what that kind carries.</summary>
public struct GameRewardsInfo
{
    [JsonPropertyName("typ")] public GameRewardType type;
    [JsonPropertyName("gold")] public int gold;
    [JsonPropertyName("gem")] public int gem;
    [JsonPropertyName("xpi")] public XPMulInfo xpMulInfo; // of a boost
    /// <summary>
    /// Shared by Dice and DiceFace; the face number matters only for the latter.
    /// </summary>
    [JsonPropertyName("dinf")] public DiceRewardInfo diceInfo;
    [JsonPropertyName("aid")] public string? avatarId;
    [JsonPropertyName("btkt")] public FreeBetTicketData betTicket;
    [JsonPropertyName("cpi")] public CardPackRewardInfo cardPackInfo;
    [JsonPropertyName("bsi")] public BoardSkinInfo? boardSkinInfo;
    /// <summary>
    /// Must be set when type is EventAmmo, because MergeRewards reads it without a null check to
    /// add up AmmoCount per EventType.
    /// </summary>
    [JsonPropertyName("ai")] public RewardEventAmmoInfo? eventAmmoInfo;
}

public struct XPMulInfo
{
    [JsonPropertyName("min")] public int minutes;
}

public struct DiceRewardInfo
{
    [JsonPropertyName("did")] public string? diceId;
    [JsonPropertyName("dfn")] public int diceFaceNumber;
    [JsonPropertyName("qty")] public int quantity;
}

public struct FreeBetTicketData
{
    [JsonPropertyName("ba")] public int betAmount;
    [JsonPropertyName("rt")] public RoomType roomType;
}

public struct CardPackRewardInfo
{
    [JsonPropertyName("pt")] public int PackType;
    [JsonPropertyName("crd")] public List<CardCollectionCardData>? Cards;
    [JsonPropertyName("pi")] public string? PackInfo;
}

public class BoardSkinInfo
{
    [JsonPropertyName("bsid")] public string? boardSkinId;
}

public class RewardEventAmmoInfo
{
    [JsonPropertyName("et")] public int EventType; // the live event that the ammo is for
    [JsonPropertyName("ac")] public int AmmoCount;
}

/// <summary>
/// The numeric order also sets the display order of amounts in GetClubbedRewards: Gold, then Gem,
/// then Boost.
/// </summary>
public enum GameRewardType
{
    RewardsCombo = -1,
    None = 0,
    Gold = 1,
    Gem = 2,
    Boost = 3,
    MagicCard = 4,
    Dice = 5,
    DiceFace = 6,
    Avatar = 7,
    BetTicket = 8,
    ProfileFrame = 9,
    GameBoard = 10,
    CardPack = 11,
    EventAmmo = 12,
}
