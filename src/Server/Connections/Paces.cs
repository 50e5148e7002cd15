using System.Collections.Concurrent;

namespace Ruzizezare.Server.Connections;

/// <summary>A pace for each player, so that a new connection changes nothing.</summary>
internal sealed class Paces(int atOnce, double perSecond, TimeProvider clock)
{
    private readonly ConcurrentDictionary<long, Pace> paces = [];

    /// <summary>False when the player does it too often.</summary>
    public bool TryTake(long account) => paces.GetOrAdd(account, _ => new Pace(atOnce, perSecond, clock)).TryTake();
}
