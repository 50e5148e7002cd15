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
            DoAll();
        CallPoolAgain();
    }

    /// <summary>Does one thing now.</summary>
    public void Settle(Action action)
    {
        lock (turn)
        {
            Task.Factory.StartNew(action, CancellationToken.None, TaskCreationOptions.None, this);
            DoAll();
        }
        CallPoolAgain();
    }

    /// <summary>Waits for something that takes no time in the world, though it may on the machine.</summary>
    public T Finish<T>(Func<Task<T>> action)
    {
        var task = Do(action);
        task.ContinueWith(_ =>
        {
            lock (waiting)
                Monitor.PulseAll(waiting);
        }, CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, Default);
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
        // The thread whose turn it is does this, too, before the turn ends.
        if (!Monitor.IsEntered(turn) && !IsLed())
            CallPool();
    }

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => [];

    private void CallPool() => ThreadPool.UnsafeQueueUserWorkItem(static work => work.SettleUnled(), this, preferLocal: false);

    /// <summary>What came at the very end of a turn has found it taken.</summary>
    private void CallPoolAgain()
    {
        lock (waiting)
            if (waiting.Count == 0)
                return;
        if (!IsLed())
            CallPool();
    }

    /// <summary>The pool may come late, when a client has begun to live and would be interrupted in the middle of a frame. Its threads never wait for their
    /// turn, for other tests need them.</summary>
    private void SettleUnled()
    {
        if (!Monitor.TryEnter(turn))
            return;
        try
        {
            if (!IsLed())
                DoAll();
        }
        finally
        {
            Monitor.Exit(turn);
        }
        CallPoolAgain();
    }

    private void DoAll()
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

    private Task? Take()
    {
        lock (waiting)
            return waiting.TryDequeue(out var task) ? task : null;
    }
}
