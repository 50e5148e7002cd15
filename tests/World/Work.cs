namespace Ruzizezare.Worlds;

/// <summary>All that is to be done in a world beside the frames of its clients, one thing after the other.</summary>
public sealed class Work : TaskScheduler
{
    private readonly Queue<Task> waiting = new();
    private readonly object turn = new();
    private bool isSettling;

    /// <summary>A test settles it before time passes. Otherwise it is done as soon as it comes, for the test may wait for it without leading the world.</summary>
    public Func<bool> IsLed { private get; init; } = static () => false;

    public Task<T> Do<T>(Func<Task<T>> action) => Task.Factory.StartNew(action, CancellationToken.None, TaskCreationOptions.None, this).Unwrap();

    public Task Do(Func<Task> action) => Task.Factory.StartNew(action, CancellationToken.None, TaskCreationOptions.None, this).Unwrap();

    /// <summary>Does everything that waits, and what follows from it, too.</summary>
    public void Settle()
    {
        lock (turn)
        {
            if (isSettling)
                return;
            isSettling = true;
            // The thread may be that of a client's stage, which this work has nothing to do with.
            var context = SynchronizationContext.Current;
            SynchronizationContext.SetSynchronizationContext(null);
            try
            {
                while (Take() is { } task)
                    TryExecuteTask(task);
            }
            finally
            {
                SynchronizationContext.SetSynchronizationContext(context);
                isSettling = false;
            }
        }
    }

    /// <summary>Does one thing now.</summary>
    public void Settle(Action action)
    {
        Task.Factory.StartNew(action, CancellationToken.None, TaskCreationOptions.None, this);
        Settle();
    }

    /// <summary>Waits for something that takes no time in the world, though it may on the machine.</summary>
    public T Finish<T>(Func<Task<T>> action)
    {
        var task = Do(action);
        task.ContinueWith(_ =>
        {
            lock (waiting)
                Monitor.PulseAll(waiting);
        }, Default);
        while (!task.IsCompleted)
        {
            Settle();
            lock (waiting)
                if (waiting.Count == 0 && !task.IsCompleted)
                    Monitor.Wait(waiting);
        }
        return task.GetAwaiter().GetResult();
    }

    protected override void QueueTask(Task task)
    {
        lock (waiting)
        {
            waiting.Enqueue(task);
            Monitor.PulseAll(waiting);
        }
        if (!IsLed())
            ThreadPool.UnsafeQueueUserWorkItem(static work => work.SettleUnled(), this, preferLocal: false);
    }

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => [];

    /// <summary>The pool may come late, when a client has begun to live and would be interrupted in the middle of a frame.</summary>
    private void SettleUnled()
    {
        lock (turn)
            if (!IsLed())
                Settle();
    }

    private Task? Take()
    {
        lock (waiting)
            return waiting.TryDequeue(out var task) ? task : null;
    }
}
