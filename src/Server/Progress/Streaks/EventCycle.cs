using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Progress;

/// <summary>An event that comes back by itself. It begins with every account, so that nobody has to wait for his first one.</summary>
internal sealed class EventCycle(TimeSpan runs, TimeSpan rests, ServerSettings settings)
{
    /// <summary>A client that asks for news when its time is over finds that it is.</summary>
    private const double Grace = 1;

    public EventPhase GetPhase(long account, Books books)
    {
        var age = settings.Clock.GetUtcNow() - books.Find(account)!.Created;
        var round = Math.Max(0, Math.Floor(age / (runs + rests)));
        var left = (runs - (age - round * (runs + rests))).TotalSeconds;
        return left > 0
            ? new((int)round * 2 + 1, left + Grace, 0)
            : new((int)round * 2 + 2, 0, left + rests.TotalSeconds + Grace);
    }
}

/// <summary>The event runs, or rests until the next one.</summary>
/// <param name="Number">Another one in every phase.</param>
internal readonly record struct EventPhase(int Number, double SecondsLeft, double SecondsToNext)
{
    public bool IsLive => SecondsLeft > 0;
}
