/*
 * Runs an iterator in slices, each reaching to the next thing it waits for. Advance compares the
 * present wait with the moment of the frame and, once it is over, pulls steps until a new wait is
 * set or the routine ends. Iterators that are yielded go on a stack: the top one runs, and the one
 * below goes on when it is done. An exception ends the whole routine and goes to the log.
 */
using System.Collections;

namespace Ruzizezare.Engine;

/// <summary>The handle of a running routine.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private object? waiting;

    internal Routine(Node owner, IEnumerator first, string? name)
    {
        Owner = owner;
        Name = name;
        steps.Push(first);
    }

    public bool IsRunning { get; private set; } = true;
    internal Node Owner { get; }
    internal string? Name { get; }

    public void Stop() => IsRunning = false;

    /// <summary>Runs up to the next wait if the present one is over.</summary>
    internal void Advance(Stage stage, Wait.Moment moment)
    {
        try
        {
            if (!IsOver(stage, moment))
                return;
            waiting = null;
            // Entering or leaving an inner iterator sets no wait, so nesting costs no frame.
            while (IsRunning && waiting == null)
                Next(stage);
        }
        catch (Exception error)
        {
            IsRunning = false;
            stage.Log.Error(Owner, $"the routine {Name ?? "without a name"}", error);
        }
    }

    /// <summary>
    /// A task also counts as over when it failed or was cancelled. Any value of no known kind waits
    /// for the next frame.
    /// </summary>
    private bool IsOver(Stage stage, Wait.Moment moment) => waiting switch
    {
        Wait wait => wait.When == moment && wait.IsOver(stage),
        Routine other => moment == Wait.Moment.Frame && !other.IsRunning,
        Task task => moment == Wait.Moment.Frame && task.IsCompleted,
        _ => moment == Wait.Moment.Frame,
    };

    private void Next(Stage stage)
    {
        var top = steps.Peek();
        if (!top.MoveNext())
        {
            steps.Pop();
            if (steps.Count == 0)
                IsRunning = false;
            return;
        }
        switch (top.Current)
        {
            case IEnumerator inner:
                steps.Push(inner);
                break;
            case Wait wait:
                wait.Begin(stage);
                waiting = wait;
                break;
            case null:
                waiting = NextFrame;
                break;
            default:
                waiting = top.Current;
                break;
        }
    }

    /// <summary>
    /// A mark of its own, because null in the waiting field means that steps may go on at once.
    /// </summary>
    private static readonly object NextFrame = new();
}
