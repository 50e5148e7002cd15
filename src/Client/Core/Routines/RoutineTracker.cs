using System.Collections;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>Some routines of a node that are stopped together, while its others go on.</summary>
public sealed class RoutineTracker(Node owner)
{
    private readonly List<Routine> runningRoutines = [];

    /// <summary>Does nothing while the owner is hidden or gone.</summary>
    public Routine? StartNewRoutine(IEnumerator routine)
    {
        if (!owner.IsActive)
            return null;
        var started = owner.StartRoutine(routine);
        IncludeInManagement(started);
        return started;
    }

    public void IncludeInManagement(Routine routine)
    {
        runningRoutines.RemoveAll(static other => !other.IsRunning);
        runningRoutines.Add(routine);
    }

    public void StopRoutine(Routine routine)
    {
        if (runningRoutines.Remove(routine))
            routine.Stop();
    }

    public void StopAllRoutines()
    {
        foreach (var routine in runningRoutines)
            routine.Stop();
        runningRoutines.Clear();
    }
}
