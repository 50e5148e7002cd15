using System.Collections;

namespace Ruzizezare.Client.Core;

public readonly record struct Pair<TKey, TValue>(TKey Key, TValue Value);

/// <summary>A few things in the order in which they were added, each with what belongs to it. A key may stand there twice; asked for, the first one answers.</summary>
public sealed class PairList<TKey, TValue> : IEnumerable<Pair<TKey, TValue>>
{
    public List<Pair<TKey, TValue>> List { get; } = [];

    public int Count => List.Count;

    public void Add(TKey key, TValue value) => List.Add(new(key, value));

    public TValue Get(TKey key) => IndexOf(key) is >= 0 and var place ? List[place].Value : throw new KeyNotFoundException($"Key {key} not found.");

    public bool ContainsKey(TKey key) => IndexOf(key) >= 0;

    public List<TKey> GetKeys() => List.ConvertAll(static pair => pair.Key);

    public IEnumerator<Pair<TKey, TValue>> GetEnumerator() => List.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int IndexOf(TKey key) => List.FindIndex(pair => EqualityComparer<TKey>.Default.Equals(pair.Key, key));
}
