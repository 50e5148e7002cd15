/*
 * Fills an island record with the chests of its level and sets what a level's treasure pays. Bury
 * takes the fixed first level or a random one from MakeLevel, puts the chests in the order of the
 * slots, and then gives them ids and looks. A chest whose slot is missing from IslandChests.Slots
 * would be lost in that step.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Server.Island;

/// <summary>Buries the chests of a level. One always holds the treasure; further on there are more of them, and more bombs.</summary>
internal sealed class IslandLevels(ServerSettings settings) : IPart
{
    private const int FewestChests = 3, MostChests = 9, MostBombs = 3, OneInIsEmpty = 4;

    private static readonly GameRewardsInfo firstFind = new() { type = GameRewardType.Gold, gold = 150 };

    private readonly Random random = settings.GetRandom();

    public void Bury(IslandRecord island, int lastLevel)
    {
        var chests = island.Level == 1 ? MakeFirstLevel() : MakeLevel(island.Level, lastLevel);
        // Counted before the ids are made from it: the third chest of the second burial in event 7
        // is "7-2-3". A claim with an id from an earlier burial thus finds no chest.
        island.Burials++;
        // Neither their order nor their names tell what is in them.
        island.Chests = [.. IslandChests.Slots.SelectMany(slot => chests.Where(chest => chest.Slot == slot))];
        foreach (var (i, chest) in island.Chests.Index())
            (chest.Id, chest.Look) = (FormattableString.Invariant($"{island.Number}-{island.Burials}-{i + 1}"), IslandChests.Looks[random.Next(IslandChests.Looks.Count)]);
    }

    /// <summary>For the treasure of a level, when it is found for the first time.</summary>
    public static List<GameRewardsInfo> GetRewards(int level) =>
    [
        new() { type = GameRewardType.Gold, gold = 200 + 100 * level },
        level % 3 == 0 ? new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 1 + level / 3 } } : new() { type = GameRewardType.Gem, gem = 1 + level / 2 },
    ];

    /// <summary>New players are led through it step by step.</summary>
    private IslandChest[] MakeFirstLevel() =>
    [
        new() { Slot = IslandChests.FirstReward, Holds = RewardResponse, Reward = firstFind },
        new() { Slot = IslandChests.FirstTreasure, Holds = TreasureResponse },
        new() { Slot = "middle-3", Holds = RewardResponse, Reward = Draw(level: 1) },
    ];

    /// <summary>
    /// With 10 levels, level 4 has a share of 1/3: 5 chests, namely the treasure, one bomb, one
    /// empty (5 / 4) and two rewards. The last level has 9: the treasure, 3 bombs, 2 empty and 3
    /// rewards.
    /// </summary>
    private IslandChest[] MakeLevel(int level, int lastLevel)
    {
        // Runs up to 1 on the last level. Max keeps an island of a single level from dividing by
        // zero.
        var share = (level - 1f) / Math.Max(1, lastLevel - 1);
        var count = FewestChests + (int)MathF.Round((MostChests - FewestChests) * share);
        var bombs = 1 + (int)((MostBombs - 1) * share);
        return [.. IslandChests.Slots.OrderBy(_ => random.Next()).Take(count).Select((slot, i) => new IslandChest
        {
            Slot = slot,
            Holds = i == 0 ? TreasureResponse : i <= bombs ? BombResponse : RewardResponse,
            Reward = i <= bombs + count / OneInIsEmpty ? null : Draw(level),
        })];
    }

    /// <summary>
    /// Six in ten are gold, two gems, one a hammer and one a boost. On level 4 gold is 50 to 300 in
    /// steps of 50, and gems are 1 or 2.
    /// </summary>
    private GameRewardsInfo Draw(int level) => random.Next(10) switch
    {
        < 6 => new() { type = GameRewardType.Gold, gold = 50 * (1 + random.Next(2 + level)) },
        < 8 => new() { type = GameRewardType.Gem, gem = 1 + random.Next(1 + level / 3) },
        8 => new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = (int)FeatureType.ZedarovOdadir, AmmoCount = 1 } },
        _ => new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } },
    };
}
