namespace Ruzizezare.Rules;

/// <summary>What a feature pays for checkers borne off: a table from their number to the ammo paid when it is reached.</summary>
public static class AmmoPayout
{
    /// <summary>The payout that comes next; 0 after the last.</summary>
    public static int GetNextReward(Dictionary<int, int>? payout, int borneOff) => payout?.GetValueOrDefault(GetNextGoal(payout, borneOff)) ?? 0;

    public static int GetTotalReward(Dictionary<int, int>? payout, int borneOff) =>
        payout?.Where(entry => entry.Key <= borneOff).Sum(entry => entry.Value) ?? 0;

    /// <summary>How many checkers lie between the last payout and the next; 0 after the last.</summary>
    public static int GetRefillCapacity(Dictionary<int, int>? payout, int borneOff)
    {
        int next = GetNextGoal(payout, borneOff);
        return next == 0 ? 0 : next - payout!.Keys.Where(goal => goal < next).DefaultIfEmpty().Max();
    }

    private static int GetNextGoal(Dictionary<int, int>? payout, int borneOff) =>
        payout?.Keys.Where(goal => goal > borneOff).DefaultIfEmpty().Min() ?? 0;
}
