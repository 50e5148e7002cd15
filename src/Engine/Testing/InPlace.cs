namespace Ruzizezare.Engine;

/// <summary>Does everything at once, so that it never depends on the machine when something is done.</summary>
internal sealed class InPlace : TaskScheduler
{
    protected override void QueueTask(Task task) => TryExecuteTask(task);

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => [];
}
