using System.Globalization;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

/// <summary>An event of which no server knows: testers play it when they like, and the gallery shows it.</summary>
internal static class ZedarovOdadirMockData
{
    private const int RevivalSeconds = 60, RevivalCost = 10, Ammo = 5;

    public static ZedarovOdadirData GetMockInternalData(int level) => new()
    {
        ThemeName = "ZedarovOdadir",
        EventMetaData = new() { EventId = 1, TimeLeftForEventEndInSeconds = 158_000, TimeLeftForGracePeriodEndInSeconds = 180_000, TimeLeftForNextEventStartInSeconds = 250_000 },
        CurrLevelData = GetMockLevelData(level),
        CurrKittyBagData = new() { StoredRewards = [new() { type = GameRewardType.Gold, gold = 4200 }, new() { type = GameRewardType.Gem, gem = 12 }] },
        CurrAmmo = 26,
        FreeAmmoGranted = true,
        AmmoPurchaseInfo = new() { PurchaseCostInGems = 15, AmmoToGrant = Ammo },
        InitialFtueDone = true,
        BombFtueDone = true,
    };

    /// <summary>A tester can choose what he finds: of three chests in a row the first holds gold, the second a bomb, the third the treasure.</summary>
    public static ZedarovOdadirChestClaimResponse GetChestResponse(string id, int level) => (int.Parse(id, CultureInfo.InvariantCulture) % 3) switch
    {
        0 => new() { ChestId = id, ResponseType = ZedarovOdadirChestClaimResponseType.RewardResponse, RewardDto = new() { Rewards = [new() { type = GameRewardType.Gold, gold = 250 }] } },
        1 => new() { ChestId = id, ResponseType = ZedarovOdadirChestClaimResponseType.BombResponse, BombDto = new() { RevivalTimeInSeconds = RevivalSeconds, RevivalCostInGems = RevivalCost } },
        _ => new() { ChestId = id, ResponseType = ZedarovOdadirChestClaimResponseType.TreasureResponse, TreasureDto = new() { NextLevel = GetMockLevelData(level + 1) } },
    };

    public static ZedarovOdadirAmmoGrantResponse GetAmmoResponse(int ammo) => new() { AmmoGranted = Ammo, FinalAmmoCount = ammo + Ammo };

    public static ZedarovOdadirLevelFailedResponse GetLevelFailedResponse() => new() { NextLevelData = GetMockLevelData(1) };

    private static ZedarovOdadirLevelData GetMockLevelData(int level)
    {
        string[] places = level == 1 ? [IslandChests.FirstReward, IslandChests.FirstTreasure, "middle-3"] : [.. IslandChests.Slots];
        return new()
        {
            LevelNum = level,
            LevelChests = [.. places.Index().Select(static chest => new ChestData
            {
                ChestId = $"{chest.Index}",
                UiSlotId = chest.Item,
                ChestType = IslandChests.Looks[chest.Index * 7 % 5 % 3],
                IsClaimed = chest.Index is 1 or 8,
            })],
            LevelCompleteRewards = [new() { type = GameRewardType.Gold, gold = 1500 }, new() { type = GameRewardType.Gem, gem = 5 }],
        };
    }
}
