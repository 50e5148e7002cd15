/*
 * Keeps the running routines of a stage and gives each its turn when Run is called for a moment of
 * the frame. Stopping only marks a routine; Run takes marked ones out of the list after its loop,
 * so routines may stop each other while the list is being walked.
 */
using System.Collections;

namespace Ruzizezare.Engine;

/// <summary>Moves the stage's routines on, in the order in which they were started.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> routines = [];

    public Routine Start(Stage stage, Node owner, IEnumerator steps, string? name)
    {
        var routine = new Routine(owner, steps, name);
        if (!owner.IsActive)
        {
            stage.Log.Write(LogLevel.Warning, $"{owner.Path}: a routine cannot start while its node is hidden.");
            routine.Stop();
            return routine;
        }
        // The first slice runs here, before the caller gets the handle. A routine that ends in it
        // never enters the list.
        routine.Advance(stage, Wait.Moment.Frame);
        if (routine.IsRunning)
            routines.Add(routine);
        return routine;
    }

    public void Stop(Node owner, string name)
    {
        foreach (var routine in routines)
            if (routine.Owner == owner && routine.Name == name)
                routine.Stop();
    }

    public void StopAll(Node owner)
    {
        foreach (var routine in routines)
            if (routine.Owner == owner)
                routine.Stop();
    }

    public void Run(Stage stage, Wait.Moment moment)
    {
        // Routines started during this loop land behind the count; they have had their first slice
        // and wait for the next Run.
        var count = routines.Count;
        var ended = false;
        for (var i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (routine.IsRunning)
                routine.Advance(stage, moment);
            ended |= !routine.IsRunning;
        }
        if (ended)
            routines.RemoveAll(static routine => !routine.IsRunning);
    }
}
