/*
 * Makes up the data and answers for the testers' event, in the form the server's would have.
 * BeginMockEvent hands the starting data to the manager's Take, and its Send passes the answers on
 * as messages, so they run through the same code as real ones. Nothing is remembered here: the
 * manager's Data holds the state between calls.
 */
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

/// <summary>A short event of which no server knows, for testers: every chest holds a bomb, and whoever loses all begins anew.</summary>
internal static class ZedarovOdadirMockData
{
    /// <summary>Real ones count from 1. Whoever has been told about this one has still to be told about those.</summary>
    private const int Event = -1;

    private const int Ammo = 10;

    /// <summary>
    /// The event runs for 30 seconds, and its chests close after 590, ten before the 600 given
    /// here. Two of three chests are still shut.
    /// </summary>
    public static ZedarovOdadirData GetMockInternalData() => new()
    {
        ThemeName = "ZedarovOdadir",
        EventMetaData = new() { EventId = Event, TimeLeftForEventEndInSeconds = 30, TimeLeftForGracePeriodEndInSeconds = 600, TimeLeftForNextEventStartInSeconds = 10_000 },
        CurrLevelData = new()
        {
            LevelNum = 2,
            LevelChests = [MakeChest("2_1", "middle-2"), MakeChest("2_2", "middle-3"), MakeChest("2_3", "front-2", isClaimed: true)],
            LevelCompleteRewards = [Gold(10_000), new() { type = GameRewardType.Gem, gem = 20 }, new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } }],
        },
        CurrKittyBagData = new() { StoredRewards = [Gold(10)] },
        CurrAmmo = Ammo,
        AmmoPurchaseInfo = new(),
        InitialFtueDone = true,
        BombFtueDone = true,
    };

    /// <summary>
    /// The price is above zero, so the bomb is not harmless and the player has to decide.
    /// </summary>
    public static ZedarovOdadirChestClaimResponse GetBombResponse(string chest) => new()
    {
        ChestId = chest,
        ResponseType = ZedarovOdadirChestClaimResponseType.BombResponse,
        BombDto = new() { RevivalTimeInSeconds = 10, RevivalCostInGems = 10 },
    };

    /// <summary>
    /// The manager takes FinalAmmoCount as the new total and doesn't add to it: 7 hammers become
    /// 17.
    /// </summary>
    public static ZedarovOdadirAmmoGrantResponse GetAmmoResponse(int ammo) =>
        new() { AmmoGranted = Ammo, FinalAmmoCount = ammo + Ammo, NextAmmoPurchaseInfo = new() { PurchaseCostInGems = 50, AmmoToGrant = Ammo } };

    /// <summary>
    /// Level 1 lies below the 2 of the start, so the screen has a fall to show.
    /// </summary>
    public static ZedarovOdadirLevelFailedResponse GetLevelFailedResponse() =>
        new() { NextLevelData = new() { LevelNum = 1, LevelChests = [MakeChest("3_1", "middle-2")], LevelCompleteRewards = [Gold(100)] } };

    private static ChestData MakeChest(string id, string place, bool isClaimed = false) => new() { ChestId = id, UiSlotId = place, ChestType = IslandChests.Looks[0], IsClaimed = isClaimed };

    private static GameRewardsInfo Gold(int amount) => new() { type = GameRewardType.Gold, gold = amount };
}
