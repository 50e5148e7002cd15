namespace Ruzizezare.Server.Accounts;

/// <summary>
/// What features keep of all players, once it was asked for. Rankings are made at the end of every game, and most of those in the books have not
/// played for long: to read all of them anew each time would take longer than the game's end may.
/// </summary>
internal sealed class KnownRecords
{
    private readonly Dictionary<string, Kind> kinds = [];
    private readonly HashSet<string> shown = []; // in the present transaction

    /// <param name="readAll">Comes for the first question only.</param>
    /// <param name="read">Comes for what was written since the last one. Null for what is no longer there.</param>
    public List<(long Account, T Record)> GetAll<T>(Func<List<(long Account, T Record)>> readAll, Func<long, T?> read) where T : class, IRecord
    {
        shown.Add(T.Key);
        if (!kinds.TryGetValue(T.Key, out var kind))
            kinds.Add(T.Key, kind = new(new(readAll().ToDictionary(static entry => entry.Account, static object (entry) => entry.Record))));
        foreach (var account in kind.Written)
            if (read(account) is { } record)
                kind.Records[account] = record;
            else
                kind.Records.Remove(account);
        kind.Written.Clear();
        return [.. kind.Records.Select(static entry => (entry.Key, (T)entry.Value))];
    }

    public void OnWritten(string key, long account)
    {
        if (kinds.TryGetValue(key, out var kind))
            kind.Written.Add(account);
    }

    public void OnForgotten(long account)
    {
        foreach (var kind in kinds.Values)
            kind.Written.Add(account);
    }

    /// <summary>The transaction holds.</summary>
    public void Keep() => shown.Clear();

    /// <summary>The transaction, or a part of it, has not happened. What it was shown may hold what it had written, or changed in vain.</summary>
    public void Undo()
    {
        foreach (var key in shown)
            kinds.Remove(key);
        shown.Clear();
    }

    /// <summary>The records of one key, the oldest account first, and whose are to be read again.</summary>
    private sealed record Kind(SortedDictionary<long, object> Records)
    {
        public HashSet<long> Written { get; } = [];
    }
}
