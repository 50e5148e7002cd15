using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Server.Island;

/// <summary>Buries the chests of a level. One always holds the treasure; further on there are more of them, and more bombs.</summary>
internal sealed class IslandLevels(ServerSettings settings) : IPart
{
    private const int FewestChests = 3, MostChests = 9, FullBombs = 3;

    private readonly Random random = settings.GetRandom();

    public void Bury(IslandRecord island, int lastLevel)
    {
        island.Burials++;
        var share = lastLevel > 1 ? (island.Level - 1f) / (lastLevel - 1) : 0;
        var count = FewestChests + (int)MathF.Round((MostChests - FewestChests) * share);
        // Whoever is new is led through the first level by hand, to one of each.
        var slots = island.Level == 1
            ? [IslandChests.FirstReward, IslandChests.FirstTreasure, "middle-3"]
            : IslandChests.Slots.OrderBy(_ => random.Next()).Take(count).ToArray();
        var bombs = island.Level == 1 ? 0 : 1 + (int)((FullBombs - 1) * share);
        var empty = island.Level == 1 ? 0 : count / 4;
        island.Chests = [.. slots.Select((slot, i) => new IslandChest
        {
            Id = FormattableString.Invariant($"{island.Number}-{island.Burials}-{i + 1}"),
            Slot = slot,
            Look = IslandChests.Looks[random.Next(IslandChests.Looks.Count)],
            Holds = slot == IslandChests.FirstTreasure && island.Level == 1 || island.Level > 1 && i == 0 ? TreasureResponse : island.Level > 1 && i <= bombs ? BombResponse : RewardResponse,
            Reward = island.Level > 1 && i <= bombs + empty ? null : Draw(island.Level),
        }).OrderBy(static chest => IslandChests.Slots.ToList().IndexOf(chest.Slot))];
    }

    /// <summary>For the treasure of a level, when it is found for the first time.</summary>
    public static List<GameRewardsInfo> GetRewards(int level) =>
    [
        new() { type = GameRewardType.Gold, gold = 200 + 100 * level },
        level % 3 == 0 ? new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 1 + level / 3 } } : new() { type = GameRewardType.Gem, gem = 1 + level / 2 },
    ];

    private GameRewardsInfo Draw(int level) => random.Next(10) switch
    {
        < 6 => new() { type = GameRewardType.Gold, gold = 50 * (1 + random.Next(2 + level)) },
        < 8 => new() { type = GameRewardType.Gem, gem = 1 + random.Next(1 + level / 3) },
        8 => new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = Island.Feature, AmmoCount = 1 } },
        _ => new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } },
    };
}
