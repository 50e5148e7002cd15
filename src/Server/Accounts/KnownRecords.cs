namespace Ruzizezare.Server.Accounts;

/// <summary>What a feature keeps of a player, among that of all players. It is only to be looked at.</summary>
internal sealed class Known<T>(long account, T record) where T : class, IRecord
{
    public long Account => account;

    public T Record { get; set; } = record;
}

/// <summary>
/// What features keep of all players, once it was asked for. Rankings are made at the end of every game, and most of those in the books have not
/// played for long: to read all of them anew each time would take longer than the game's end may.
/// </summary>
internal sealed class KnownRecords
{
    private readonly Dictionary<string, Kind> kinds = [];
    private readonly HashSet<long> touched = []; // the accounts of which something was written in the present transaction

    /// <param name="readAll">Comes for the first question only, with the oldest account first.</param>
    /// <param name="read">Comes for what was written since the last one. Null for what is no longer there.</param>
    /// <returns>A list in which the players stay the same, whoever comes or goes afterwards.</returns>
    public IReadOnlyList<Known<T>> GetAll<T>(Func<List<Known<T>>> readAll, Func<long, T?> read) where T : class, IRecord
    {
        if (!kinds.TryGetValue(T.Key, out var known))
            kinds.Add(T.Key, known = new Kind<T>(readAll()));
        var kind = (Kind<T>)known;
        foreach (var account in kind.Written)
            kind.Take(account, read(account));
        kind.Written.Clear();
        return kind.All;
    }

    public void OnWritten(string key, long account)
    {
        touched.Add(account);
        if (kinds.TryGetValue(key, out var kind))
            kind.Written.Add(account);
    }

    public void OnForgotten(long account)
    {
        touched.Add(account);
        Undo();
    }

    /// <summary>The transaction, or a part of it, has not happened. What it has written is read again, and nothing else: this befalls a busy server all the time.</summary>
    public void Undo()
    {
        foreach (var kind in kinds.Values)
            kind.Written.UnionWith(touched);
    }

    /// <summary>The transaction is over.</summary>
    public void End() => touched.Clear();

    private abstract class Kind
    {
        /// <summary>Whose records are to be read again.</summary>
        public HashSet<long> Written { get; } = [];
    }

    /// <summary>The records of one key. Each list has the oldest account first, and gives way to another one when somebody comes or goes.</summary>
    private sealed class Kind<T>(List<Known<T>> all) : Kind where T : class, IRecord
    {
        public List<Known<T>> All { get; private set; } = all;

        public void Take(long account, T? record)
        {
            var place = Find(All, account);
            if (place >= 0 && record is not null)
                All[place].Record = record;
            else if (place >= 0)
                All = [.. All[..place], .. All[(place + 1)..]];
            else if (record is not null)
                All = [.. All[..~place], new(account, record), .. All[~place..]];
        }

        private static int Find(List<Known<T>> list, long account)
        {
            var (first, end) = (0, list.Count);
            while (first < end)
                if ((first + end) / 2 is var middle && list[middle].Account < account)
                    first = middle + 1;
                else
                    end = middle;
            return first < list.Count && list[first].Account == account ? first : ~first;
        }
    }
}
