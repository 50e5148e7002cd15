using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>What a meter shows at some moment: so many pieces of those that fill it, and what a full one brings.</summary>
public readonly record struct MeterStep(int Have, int Of, int Reward)
{
    /// <param name="payout">From the number of checkers borne off to what is paid then. After the last payment the meter stays full.</param>
    public static MeterStep In(Dictionary<int, int>? payout, int borneOff)
    {
        var paid = payout?.Keys.Where(goal => goal <= borneOff).DefaultIfEmpty().Max() ?? 0;
        if (AmmoPayout.GetRefillCapacity(payout, borneOff) is > 0 and var capacity)
            return new(borneOff - paid, capacity, AmmoPayout.GetNextReward(payout, borneOff));
        var last = AmmoPayout.GetRefillCapacity(payout, paid - 1);
        return new(last, last, 0);
    }
}
