using System.Collections.Concurrent;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Siege;

/// <summary>What befell people who clicked at random.</summary>
/// <param name="NeverSeen">Dialogs, scenes and kinds of games that no walk came to.</param>
public sealed record PeopleFigures(int People, IReadOnlyList<string> Troubles, IReadOnlyList<string> NeverSeen)
{
    public bool IsGood => Troubles.Count == 0;

    public override string ToString() => $"{People} people clicked at random: {Troubles.Count} were in trouble";
}

/// <summary>Lets many people click at random, each in a world of his own.</summary>
internal static class People
{
    /// <param name="first">The seed of the first one. The others have those after it.</param>
    public static PeopleFigures LetWalk(int first, int count, int steps, int threads)
    {
        var troubled = new ConcurrentBag<Walk>();
        var sights = new Sights();
        Parallel.For(first, first + count, new ParallelOptions { MaxDegreeOfParallelism = threads }, seed =>
        {
            var walk = Walk.Take(seed, steps);
            if (walk.Troubles is [var trouble, ..])
            {
                troubled.Add(walk);
                Console.Error.WriteLine($"seed {seed}: {trouble.Split('\n')[0]}");
            }
            lock (sights)
                sights.Add(walk.Sights);
        });
        return new PeopleFigures(count, [.. troubled.OrderBy(static walk => walk.Seed).Select(walk => $"{(count == 1 ? walk.Describe(steps) : walk)}\n")], [.. Sights.All.Except(sights.Counts.Keys)]);
    }
}
