/*
 * Checks MainThreadDispatcher, which brings work from other threads to the stage's thread, and the
 * two trackers that end groups of routines and tweens. StageDriver's frames run the queued work
 * and move the routines on. Exceptions thrown by dispatched work are expected in driver.Problems
 * and must not hold up what is queued behind it.
 */
using System.Collections;
using Ruzizezare.Client.Core;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Tests.Core;

public class RoutineTests
{
    [Fact]
    public void WorkOfManyThreadsRunsOnTheStagesThreadInEachThreadsOrder()
    {
        using var driver = new StageDriver();
        var dispatcher = MainThreadDispatcher.I;
        var here = Environment.CurrentManagedThreadId;
        var seen = Enumerable.Range(0, 8).Select(_ => new List<int>()).ToArray();
        var elsewhere = 0;
        var threads = seen.Select((list, i) => new Thread(() =>
        {
            for (var n = 0; n < 1000; n++)
            {
                // The work runs later, when the loop has moved on, so each action needs its own
                // copy of the number.
                var number = n;
                dispatcher.Dispatch(() =>
                {
                    if (Environment.CurrentManagedThreadId != here)
                        elsewhere++;
                    list.Add(number);
                    // Thrown after the number is noted, so the lists stay complete. Each thread i
                    // throws at i, 250 + i, 500 + i and 750 + i, which makes 8 × 4 = 32 problems.
                    if (number % 250 == i)
                        throw new InvalidOperationException("broken");
                });
            }
        })).ToArray();
        Array.ForEach(threads, thread => thread.Start());
        Assert.True(driver.RunUntil(() => !threads.Any(thread => thread.IsAlive) && seen.All(list => list.Count == 1000), atMost: 1e5));
        Assert.All(seen, list => Assert.Equal(Enumerable.Range(0, 1000), list));
        Assert.Equal(0, elsewhere);
        Assert.Equal(32, driver.Problems.Count());
    }

    [Fact]
    public void WhatIsDispatchedDuringATurnRunsInIt()
    {
        using var driver = new StageDriver();
        var seen = new List<string>();
        var dispatcher = MainThreadDispatcher.I;
        // The inner action joins the end of the queue while the queue is being worked off, so it
        // runs after "outer" but still in the same frame.
        dispatcher.Dispatch(() => dispatcher.Dispatch(() => seen.Add("inner")));
        dispatcher.Dispatch(() => seen.Add("outer"));
        driver.Frame();
        Assert.Equal(["outer", "inner"], seen);
    }

    [Fact]
    public void TrackersEndOnlyWhatIsTheirs()
    {
        using var driver = new StageDriver();
        var owner = driver.Add(new Node());
        int tracked = 0, other = 0;
        var tracker = new RoutineTracker(owner);
        owner.StartRoutine(Count(() => other++));
        tracker.StartNewRoutine(Count(() => tracked++));
        tracker.IncludeInManagement(owner.StartRoutine(Count(() => tracked++)));
        driver.Frame();
        tracker.StopAllRoutines();
        driver.Frame();
        // A routine takes its first step on starting and one more per frame. The two tracked ones
        // had one frame, 2 × 2 = 4; the other went on through both, 1 + 2 = 3.
        Assert.Equal((4, 3), (tracked, other));
        owner.Active = false;
        // An inactive owner starts nothing: the result is null, and not even the first step is
        // taken.
        Assert.Null(tracker.StartNewRoutine(Count(() => tracked++)));
        Assert.Equal(4, tracked);

        var sequences = new TweenSequenceTracker();
        var ended = new List<string>();
        // OnKill also fires when a sequence finishes by itself, as the short one does within half
        // a second. Killing them all must then not report it a second time.
        foreach (var (name, seconds) in new[] { ("short", .1f), ("long", 1f), ("longer", 2f) })
            sequences.StartNewSequence((Sequence)new Sequence().Wait(seconds).OnKill(() => ended.Add(name)));
        driver.Run(.5);
        Assert.Equal(["short"], ended);
        sequences.KillAllSequences();
        Assert.Equal(["short", "long", "longer"], ended);
        Assert.Empty(driver.Problems);

        // It never ends by itself, so a count that stops growing proves that the routine was
        // stopped.
        static IEnumerator Count(Action step)
        {
            while (true)
            {
                step();
                yield return null;
            }
        }
    }
}
