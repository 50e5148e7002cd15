using System.Collections.Concurrent;

namespace Ruzizezare.Engine;

/// <summary>Brings what was awaited, and what other threads hand over, back to the stage's thread, once a frame.</summary>
internal sealed class StageContext(Stage stage) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();
    private readonly int thread = Environment.CurrentManagedThreadId;

    public override void Post(SendOrPostCallback d, object? state) => waiting.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Environment.CurrentManagedThreadId == thread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try
            {
                d(state);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what waits now; what those calls post in turn waits for the next frame, so a chain cannot hold one up.</summary>
    public void Drain()
    {
        for (var left = waiting.Count; left > 0 && waiting.TryDequeue(out var item); left--)
        {
            try
            {
                item.Call(item.State);
            }
            catch (Exception error)
            {
                stage.Log.Error(null, "a posted call", error);
            }
        }
    }
}
