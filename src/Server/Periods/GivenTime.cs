using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Periods;

/// <summary>
/// Time that a player has bought or been given, and that runs by itself from then on. What was given while the computer's clock was behind would be over as
/// soon as that is right again, so it is noted, and begins anew then.
/// </summary>
internal static class GivenTime
{
    /// <summary>Adds to what is left.</summary>
    public static void Add(TimeSpan time, ref DateTimeOffset end, ref TimeSpan early, DateTimeOffset now, Books books)
    {
        // More time on top of some that ends by the right clock is safe.
        if (books.IsClockBehind && (end <= now || early > TimeSpan.Zero))
            early += time;
        end = (end > now ? end : now) + time;
    }

    /// <summary>False if there is nothing to begin anew.</summary>
    public static bool TryRenew(ref DateTimeOffset end, ref TimeSpan early, DateTimeOffset now, Books books)
    {
        if (early == TimeSpan.Zero || books.IsClockBehind)
            return false;
        (end, early) = (end > now + early ? end : now + early, TimeSpan.Zero);
        return true;
    }
}
