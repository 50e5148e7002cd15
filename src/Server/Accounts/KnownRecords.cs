namespace Ruzizezare.Server.Accounts;

/// <summary>What a feature keeps of a player, among that of all players. It is only to be looked at.</summary>
internal sealed class Known<T>(long account, T record) where T : class, IRecord
{
    public long Account => account;

    public T Record { get; private set; } = record;

    /// <summary>In which it is found.</summary>
    public int[] Periods { get; private set; } = FindPeriods(record);

    public void Take(T next) => (Record, Periods) = (next, FindPeriods(next));

    private static int[] FindPeriods(T record) => record is IByPeriod { Periods: var periods } ? [.. periods] : [];
}

/// <summary>A record by which the players of a period are compared. Those of all the others are not even looked at.</summary>
internal interface IByPeriod
{
    /// <summary>The periods in which the player takes part.</summary>
    IEnumerable<int> Periods { get; }
}

/// <summary>
/// What features keep of all players, once it was asked for. Rankings are made at the end of every game, and most of those in the books have not
/// played for long: to read all of them anew each time would take longer than the game's end may.
/// </summary>
internal sealed class KnownRecords
{
    private const int MostLooks = 10_000; // accounts

    private readonly Dictionary<string, Kind> kinds = [];
    private readonly Dictionary<long, Dictionary<string, object>> looks = []; // by account, what was only looked at
    private readonly HashSet<long> touched = []; // the accounts of which something was written in the present transaction

    /// <param name="readAll">Comes for the first question only, with the oldest account first.</param>
    /// <param name="read">Comes for what was written since the last one. Null for what is no longer there.</param>
    /// <param name="period">Only those who take part in it.</param>
    /// <returns>A list in which the players stay the same, whoever comes or goes afterwards.</returns>
    public IReadOnlyList<Known<T>> GetAll<T>(Func<List<Known<T>>> readAll, Func<long, T?> read, int? period = null) where T : class, IRecord
    {
        if (!kinds.TryGetValue(T.Key, out var known))
            kinds.Add(T.Key, known = new Kind<T>(readAll()));
        var kind = (Kind<T>)known;
        foreach (var account in kind.Written)
            kind.Take(account, read(account));
        kind.Written.Clear();
        return kind.Get(period);
    }

    /// <param name="read">Comes for the first question, and after each change.</param>
    public T Get<T>(long account, Func<long, T> read) where T : class, IRecord
    {
        if (!looks.TryGetValue(account, out var known))
        {
            if (looks.Count == MostLooks)
                looks.Clear();
            looks.Add(account, known = []);
        }
        if (!known.TryGetValue(T.Key, out var record))
            known.Add(T.Key, record = read(account));
        return (T)record;
    }

    public void OnWritten(string key, long account)
    {
        touched.Add(account);
        looks.GetValueOrDefault(account)?.Remove(key);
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
        foreach (var account in touched)
            looks.Remove(account);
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
    private sealed class Kind<T> : Kind where T : class, IRecord
    {
        private static readonly List<Known<T>> nobody = [];

        private readonly Dictionary<int, List<Known<T>>> byPeriod = [];
        private List<Known<T>> all;

        public Kind(List<Known<T>> all)
        {
            this.all = all;
            foreach (var entry in all)
                foreach (var period in entry.Periods)
                    (byPeriod.TryGetValue(period, out var players) ? players : byPeriod[period] = []).Add(entry);
        }

        public List<Known<T>> Get(int? period) => period is { } number ? byPeriod.GetValueOrDefault(number) ?? nobody : all;

        public void Take(long account, T? record)
        {
            var entry = Find(all, account) is >= 0 and var place ? all[place] : null;
            var before = entry?.Periods ?? [];
            if (record is null)
                all = Without(all, account);
            else if (entry is null)
                all = With(all, entry = new(account, record));
            else
                entry.Take(record);
            var now = record is null ? [] : entry!.Periods;
            foreach (var period in before.Except(now))
                byPeriod[period] = Without(byPeriod[period], account);
            foreach (var period in now.Except(before))
                byPeriod[period] = With(byPeriod.GetValueOrDefault(period) ?? [], entry!);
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

        private static List<Known<T>> With(List<Known<T>> list, Known<T> entry)
        {
            var place = ~Find(list, entry.Account);
            return [.. list[..place], entry, .. list[place..]];
        }

        private static List<Known<T>> Without(List<Known<T>> list, long account) => Find(list, account) is >= 0 and var place ? [.. list[..place], .. list[(place + 1)..]] : list;
    }
}
