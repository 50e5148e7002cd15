namespace Ruzizezare.Protocol.Rewards;

/// <summary>The steps of a pass: how many points lead from each tier to the next.</summary>
public static class TierDeltas
{
    /// <summary>The tier that so many points reach. A step of no points counts only once there is a point beyond the one before it.</summary>
    public static int GetTierForPoints(this List<int>? tierDeltas, int points)
    {
        var sum = 0;
        var tier = 0;
        foreach (var delta in tierDeltas ?? [])
        {
            sum += delta;
            if (sum > points) break;
            tier++;
            if (sum == points) break;
        }
        return tier;
    }

    /// <summary>The points at which a tier begins.</summary>
    public static int GetPointsToReach(this List<int>? tierDeltas, int tier) => (tierDeltas ?? []).Take(tier).Sum();
}
