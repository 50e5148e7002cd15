/*
 * Runs actions at a planned time, once or at an interval, measured in stage time or real time. Add
 * works out the due time, and Run calls what is due and plans the next beat. Cancelling only marks
 * a call; Run removes marked ones after its loop, so an action may cancel any call, its own
 * included.
 */
namespace Ruzizezare.Engine;

/// <summary>The handle of a call that is planned for later.</summary>
public sealed class TimedCall
{
    internal TimedCall(Node owner, string? name, double due, double every, bool realTime, Action action)
    {
        Owner = owner;
        Name = name;
        Due = due;
        Interval = every;
        RealTime = realTime;
        Action = action;
    }

    public bool IsPlanned { get; private set; } = true;
    internal Node Owner { get; }
    internal string? Name { get; }
    /// <summary>
    /// Measured on the clock that RealTime chooses, and moved on by each beat.
    /// </summary>
    internal double Due { get; set; }
    internal double Interval { get; }
    internal bool RealTime { get; }
    internal Action Action { get; }

    public void Cancel() => IsPlanned = false;
}

internal sealed class TimedCalls
{
    private readonly List<TimedCall> calls = [];

    public TimedCall Add(Stage stage, Node owner, string? name, double delay, double every, bool realTime, Action action)
    {
        var call = new TimedCall(owner, name, (realTime ? stage.RealTime : stage.Time) + delay, every, realTime, action);
        calls.Add(call);
        return call;
    }

    public void Cancel(Node owner, string name)
    {
        foreach (var call in calls)
            if (call.Owner == owner && call.Name == name)
                call.Cancel();
    }

    public void CancelAll(Node owner)
    {
        foreach (var call in calls)
            if (call.Owner == owner)
                call.Cancel();
    }

    public bool IsPlanned(Node owner, string name) => calls.Exists(call => call.IsPlanned && call.Owner == owner && call.Name == name);

    public void Run(Stage stage)
    {
        // Calls added by an action lie behind this count and wait for the next Run, even with no
        // delay.
        var count = calls.Count;
        var ended = false;
        for (var i = 0; i < count; i++)
        {
            var call = calls[i];
            // Sums of frame times end a hair short of round figures.
            var now = (call.RealTime ? stage.RealTime : stage.Time) + 1e-6;
            // In stage time a long frame makes up for missed beats: with an interval of 0.1, a
            // call that is 0.25 late runs three times.
            while (call.IsPlanned && now >= call.Due)
            {
                // Planning comes before the action, so one that throws is not tried again for the
                // same beat, and a single call no longer counts as planned while it runs.
                Plan(call, now);
                try
                {
                    call.Action();
                }
                catch (Exception error)
                {
                    stage.Log.Error(call.Owner, $"the planned call {call.Name ?? "without a name"}", error);
                }
            }
            ended |= !call.IsPlanned;
        }
        if (ended)
            calls.RemoveAll(static call => !call.IsPlanned);
    }

    /// <summary>
    /// An interval of 0 or less means a single call. In real time, a call due at 10 with an
    /// interval of 2, met at 15, moves on by floor(2.5 + 1) * 2 = 6 to 16: it runs once and keeps
    /// its rhythm.
    /// </summary>
    private static void Plan(TimedCall call, double now)
    {
        if (call.Interval <= 0)
            call.Cancel();
        else if (call.RealTime && now - call.Due > call.Interval)
            // Real time runs on during a pause; the missed beats must not come all at once afterwards.
            call.Due += Math.Floor((now - call.Due) / call.Interval + 1) * call.Interval;
        else
            call.Due += call.Interval;
    }
}
