using System.Collections;

namespace Ruzizezare.Engine;

public partial class Node
{
    /// <summary>
    /// Starts a routine: an iterator that runs at once up to its first wait and then goes on frame by frame. It ends when the node is
    /// hidden or destroyed. Yield null to wait for the next frame, a <see cref="Wait"/>, another routine, an iterator or a task.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps, string? name = null) => Stage.Routines.Start(Stage, this, steps, name);

    public void StopRoutine(string name) => Stage.Routines.Stop(this, name);

    public void StopAllRoutines() => Stage.Routines.StopAll(this);

    /// <summary>Calls an action after this many scaled seconds, unless the node is destroyed first.</summary>
    public TimedCall After(double seconds, Action action, string? name = null) =>
        Stage.Calls.Add(Stage, this, name, seconds, 0, realTime: false, action);

    /// <summary>Like <see cref="After"/>, in real seconds: it takes no notice of the game's speed.</summary>
    public TimedCall AfterReal(double seconds, Action action, string? name = null) =>
        Stage.Calls.Add(Stage, this, name, seconds, 0, realTime: true, action);

    /// <summary>Calls an action again and again. The calls are planned from the start, so they do not drift.</summary>
    public TimedCall Every(double seconds, Action action, double firstAfter = -1, string? name = null, bool realTime = false) =>
        Stage.Calls.Add(Stage, this, name, firstAfter < 0 ? seconds : firstAfter, seconds, realTime, action);

    public void CancelCalls(string name) => Stage.Calls.Cancel(this, name);

    public void CancelAllCalls() => Stage.Calls.CancelAll(this);

    public bool IsCallPlanned(string name) => Stage.Calls.IsPlanned(this, name);
}
