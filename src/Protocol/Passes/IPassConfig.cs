using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The table of an ammo pass, whichever of the two it is: what leads from tier to tier, and what waits there.</summary>
public interface IPassConfig
{
    int FreeRolls { get; }
    int RollsPerFill { get; } // where ammo lies on the board
    int AmmoCapacity { get; }
    Dictionary<int, PassTier>? Tiers { get; }
    List<int>? TierDeltas { get; }
    long DisablePurchaseTime { get; }
    Dictionary<int, Dictionary<int, PassAdditionalRewards>>? AdditionalRewards { get; }
    long PurchaseCount { get; }
    long PurchaseGems { get; }
    List<int>? Multipliers { get; }

    /// <param name="purchaseCount">What the table itself calls it, and the multipliers.</param>
    IEnumerable<TableFault> FindFaults(string purchaseCount, string multipliers)
    {
        if (AmmoCapacity < 1)
            yield return new("ammo_capacity", "must be 1 or more");
        if (PurchaseCount < 1)
            yield return new(purchaseCount, "must be 1 or more, or the gems buy nothing");
        if (Multipliers is not { Count: > 0 } || Multipliers.Min() < 1)
            yield return new(multipliers, "must have one or more, none of them below 1");
        if (GetMaxTier() is var last && last < 1)
            yield return new("tiers", "must have one or more, each with its tier_id");
        else if (TierDeltas is not { } deltas || deltas.Count < last)
            yield return new("tier_deltas", "must say for each tier how many points lead to it");
    }

    int GetMaxTier() => Tiers?.Values.Select(static tier => tier.tierID).Append(0).Max() ?? 0;

    int GetTierForPoints(int points) => TierDeltas.GetTierForPoints(points);

    int GetMinPointsToReach(int tier) => TierDeltas.GetPointsToReach(tier);

    /// <param name="period">Which time it is that the event comes round, from 1.</param>
    int GetEventID(int period) => period;

    /// <summary>The sets of dice that an event ends with; none for a pass that has the same last tier each time.</summary>
    (string? Free, string? Royal) GetDice(int eventID) => default;

    /// <summary>A tier as it is in one event. The table stays as it came.</summary>
    PassTier GetTier(int tier, int eventID)
    {
        var usual = Tiers?.GetValueOrDefault(tier);
        var now = AdditionalRewards?.GetValueOrDefault(eventID)?.GetValueOrDefault(tier);
        var dice = tier == GetMaxTier() ? GetDice(eventID) : default;
        return new()
        {
            tierID = tier,
            freeRewards = Choose(now?.FreePassRewards, usual?.freeRewards, dice.Free),
            royalRewards = Choose(now?.RoyalPassRewards, usual?.royalRewards, dice.Royal),
        };
    }

    private static List<GameRewardsInfo> Choose(List<GameRewardsInfo>? now, List<GameRewardsInfo>? usual, string? dice)
    {
        var rewards = now is { Count: > 0 } ? now : usual ?? [];
        return dice is { Length: > 0 } ? [.. rewards.Take(1).Select(reward => reward with { diceInfo = reward.diceInfo with { diceId = dice } })] : [.. rewards];
    }
}
