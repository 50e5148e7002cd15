using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Server.Island;

/// <summary>Fortune Island: hammers from games open its chests. Each level has a treasure in one of them, and bombs in others.</summary>
internal sealed class Island(GameTables tables, Almanac almanac, IslandLevels levels) : IRewardKind
{
    private const string Theme = "ZedarovOdadir";
    private const int AmmoOnSale = 5, FirstPrice = 15, PriceStep = 10;

    public ZedarovOdadirConfig Table => tables.GetConfig<ZedarovOdadirConfig>();

    GameRewardType IRewardKind.Type => GameRewardType.EventAmmo;

    FeatureType IRewardKind.Event => FeatureType.ZedarovOdadir;

    void IRewardKind.Give(Books books, long account, GameRewardsInfo reward) => AddAmmo(books, account, reward.eventAmmoInfo!.AmmoCount);

    public IslandTimes GetTimes(Books books, long account) => new(almanac.GetPeriod(IslandTimes.Cycle, account, books));

    public void AddAmmo(Books books, long account, int count)
    {
        var island = Open(books, account);
        if (GetTimes(books, account).IsOpen)
            island.Ammo += count;
        else
            island.AmmoToCome += count;
        books.Write(account, island);
    }

    /// <summary>The record as it is now. With a new event the island is untouched again.</summary>
    public IslandRecord Open(Books books, long account)
    {
        var present = books.Open<IslandRecord>(account, GetTimes(books, account).Period.Number, begin: Begin);
        if (Fit(present))
            books.Write(account, present);
        return present;

        void Begin(IslandRecord island, IslandRecord last)
        {
            island.Ammo = last.AmmoToCome;
            levels.Bury(island, Table.NumLevels);
        }
    }

    public void GoTo(IslandRecord island, int level)
    {
        island.Level = level;
        levels.Bury(island, Table.NumLevels);
    }

    /// <summary>Where a player goes on whom a bomb has thrown back.</summary>
    public int GetCheckpoint(int level) => Table.CheckPointLevels?.Where(checkpoint => checkpoint <= level).DefaultIfEmpty(1).Max() ?? 1;

    /// <summary>Only the last treasure stays open: after any other the next level begins.</summary>
    public bool IsComplete(IslandRecord island) => island.Chests.Exists(static chest => chest is { IsOpen: true, Holds: TreasureResponse });

    /// <summary>The island may have had more levels when the player was here last, or fewer. Who has found its last treasure has it, and who was further out looks for the
    /// new last one.</summary>
    /// <returns>Whether that changes anything.</returns>
    private bool Fit(IslandRecord island)
    {
        var (isDone, last, before) = (IsComplete(island), Table.NumLevels, (island.Level, island.FinishedLevels));
        island.FinishedLevels = isDone ? last : Math.Min(island.FinishedLevels, last - 1);
        if (isDone)
            island.Level = last;
        else if (island.Level > last)
            GoTo(island, last);
        return before != (island.Level, island.FinishedLevels);
    }

    public ZedarovOdadirData Describe(Books books, long account)
    {
        var (island, times) = (Open(books, account), GetTimes(books, account));
        return new()
        {
            ThemeName = Theme,
            EventMetaData = times.Describe(),
            CurrLevelData = DescribeLevel(island),
            CurrKittyBagData = new() { StoredRewards = island.Bag },
            CurrAmmo = times.IsOpen ? island.Ammo : island.AmmoToCome,
            FreeAmmoGranted = island.HasFreeAmmo,
            AmmoPurchaseInfo = DescribeSale(island),
            InitialFtueDone = island.KnowsChests,
            BombFtueDone = island.KnowsBombs,
        };
    }

    public static ZedarovOdadirLevelData DescribeLevel(IslandRecord island) => new()
    {
        LevelNum = island.Level,
        LevelChests = [.. island.Chests.Select(static chest => new ChestData { ChestId = chest.Id, UiSlotId = chest.Slot, ChestType = chest.Look, IsClaimed = chest.IsOpen })],
        LevelCompleteRewards = IslandLevels.GetRewards(island.Level),
        IsClaimed = island.Level <= island.FinishedLevels,
    };

    /// <summary>What the next hammers cost. The first ones are free, and those after them dearer each time.</summary>
    public ZedarovOdadirAmmoPurchaseData DescribeSale(IslandRecord island) => island.HasFreeAmmo
        ? new() { PurchaseCostInGems = FirstPrice + PriceStep * island.Purchases, AmmoToGrant = AmmoOnSale }
        : new() { AmmoToGrant = Table.FreeAmmoGrant };
}
