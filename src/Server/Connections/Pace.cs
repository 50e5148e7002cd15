namespace Ruzizezare.Server.Connections;

/// <summary>How often something may happen: a few times at once, after that steadily.</summary>
internal sealed class Pace(int atOnce, double perSecond, TimeProvider time)
{
    private readonly Gate gate = new(GateOrder.Last);
    private double left = atOnce;
    private long counted = time.GetTimestamp();

    /// <summary>False when it would be too often.</summary>
    public bool TryTake()
    {
        using (gate.Enter())
        {
            Refill();
            if (left < 1)
                return false;
            left--;
            return true;
        }
    }

    /// <summary>Lets it happen in any case. Returns how long to wait until it may happen again.</summary>
    /// <param name="cost">As often as it counts.</param>
    public TimeSpan Take(double cost = 1)
    {
        using (gate.Enter())
        {
            Refill();
            left -= cost;
            return left >= 0 ? TimeSpan.Zero : TimeSpan.FromSeconds(-left / perSecond);
        }
    }

    private void Refill()
    {
        var now = time.GetTimestamp();
        left = Math.Min(atOnce, left + time.GetElapsedTime(counted, now).TotalSeconds * perSecond);
        counted = now;
    }
}
