using System.Runtime.ExceptionServices;

namespace Ruzizezare.Worlds;

/// <summary>What several people do at the same time, each told from the beginning to the end. A thread each, but only one goes on at any moment: the
/// one whose client has lived least.</summary>
internal sealed class Stories
{
    [ThreadStatic]
    private static Story? current;

    private readonly Queue<Story> unbegun = new();
    private readonly SemaphoreSlim end = new(0);
    private readonly List<Exception> failures = [];

    /// <summary>The one that goes on now.</summary>
    public static Story? Current => current;

    public static void Tell(World world, params Action[] plots)
    {
        var stories = new Stories();
        foreach (var plot in plots)
            stories.unbegun.Enqueue(new Story(stories, world, plot));
        stories.unbegun.Dequeue().Begin();
        stories.end.Wait();
        if (stories.failures is [var first, ..])
            ExceptionDispatchInfo.Throw(first);
    }

    internal sealed class Story(Stories all, World world, Action plot)
    {
        private readonly SemaphoreSlim turn = new(0);

        public void Begin() => new Thread(Live).Start();

        /// <summary>Those that come later begin at the same moment.</summary>
        public void LetOthersBegin()
        {
            if (!all.unbegun.TryDequeue(out var next))
                return;
            next.Begin();
            turn.Wait();
        }

        public void GiveTurnTo(Story other)
        {
            other.turn.Release();
            turn.Wait();
        }

        private void Live()
        {
            current = this;
            try
            {
                plot();
            }
            catch (Exception error)
            {
                all.failures.Add(error);
            }
            if (all.unbegun.TryDequeue(out var next))
                next.Begin();
            else if (world.FindNext() is { } other)
                other.turn.Release();
            else
                all.end.Release();
        }
    }
}
