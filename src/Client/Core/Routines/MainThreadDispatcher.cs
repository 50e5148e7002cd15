using System.Collections;
using System.Collections.Concurrent;

namespace Ruzizezare.Client.Core;

/// <summary>
/// Brings work of other threads to the stage's thread, once a frame after all updates, and runs what must outlive the scene that asked for
/// it. Other threads have no stage to find the dispatcher by: take it along before the work starts.
/// </summary>
public sealed class MainThreadDispatcher : Singleton<MainThreadDispatcher>
{
    private readonly ConcurrentQueue<Action> actionQueue = new();

    /// <summary>Any thread may call it.</summary>
    public void Dispatch(Action action) => actionQueue.Enqueue(action);

    public void Enqueue(IEnumerator routine) => StartRoutine(routine);

    /// <summary>After this many seconds of the game's time, whatever scene is there by then.</summary>
    public void RunAfterTime(float duration, Action action) => After(duration, action);

    // A failing action ends this frame's turn and is reported by the stage; what stands behind it has its turn in the next frame.
    protected override void LateUpdate()
    {
        while (actionQueue.TryDequeue(out var action))
            action();
    }
}
