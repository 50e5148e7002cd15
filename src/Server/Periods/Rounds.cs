using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Periods;

/// <summary>What a feature keeps of a player for one round of its event.</summary>
internal interface IRound<T> where T : IRound<T>
{
    /// <summary>By which rounds are told apart: the later one has the higher number. 0 before the first one.</summary>
    int Round { get; set; }

    /// <summary>The player comes from another round, be it a later one. Takes from it what belongs to the player and not to that round.</summary>
    void Follow(T last) { }
}

/// <summary>
/// Leads players from round to round, also when the computer's clock leaps: each leap can be taken back, and then everything is as it was.
/// <code>
/// books.Open&lt;IslandRecord&gt;(account, period.Number) // as it is now
/// </code>
/// </summary>
internal static class Rounds
{
    private const int MostFigures = 6;

    /// <summary>
    /// What the player has in the round that it is now. A later one than the present begins at once, however long the player was away, and the present one is
    /// laid aside. When the clock comes back to a round, that is taken up again. Any other earlier one changes nothing, until it is certain that the
    /// clock was ahead.
    /// </summary>
    /// <param name="end">Settles a round that is over. The clock may come back to it, so it has to remember what was paid.</param>
    /// <param name="begin">Makes a new round ready. It is given that round and the one before it.</param>
    public static T Open<T>(this Books books, long account, int round, Action<T>? end = null, Action<T, T>? begin = null) where T : class, IRecord, IRound<T>, new()
    {
        var present = books.Read<T>(account);
        var now = books.Turn(account, T.Key, present, round, end, begin);
        if (now != present)
            books.Write(account, now);
        return now;
    }

    /// <summary>The same for a round that is a part of a record, which the caller writes.</summary>
    /// <param name="name">Under which the others are laid aside.</param>
    public static T Turn<T>(this Books books, long account, string name, T present, int round, Action<T>? end = null, Action<T, T>? begin = null) where T : class, IRound<T>, new()
    {
        if (present.Round == round)
            return present;
        books.LookAtClock();
        if (present.Round != 0 && books.IsBefore(account))
            return present;
        if (books.TakeUp<T>(account, name, round) is { } known)
            return GoTo(known, null);
        if (present.Round > round)
        {
            if (books.IsClockBehind)
                return present;
            if (books.FindRoundBefore(account, name, round) is { } earlier)
                present = GoTo(books.TakeUp<T>(account, name, earlier)!, null);
        }
        return GoTo(new() { Round = round }, begin);

        T GoTo(T next, Action<T, T>? begin)
        {
            if (present.Round != 0 && present.Round < next.Round)
                end?.Invoke(present);
            next.Follow(present);
            begin?.Invoke(next, present);
            if (present.Round != 0)
                books.LayAside(account, name, present.Round, present);
            return next;
        }
    }

    /// <summary>For what is kept as one figure a round: the present one is among those that stay, also while the clock is wrong.</summary>
    public static Dictionary<int, long> KeepLast(Dictionary<int, long> rounds) => rounds.OrderBy(static round => round.Key).TakeLast(MostFigures).ToDictionary();
}
