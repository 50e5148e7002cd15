/*
 * Checks when a node's hooks run, what hiding, moving, failing and destroying do to them, and how
 * scenes, threads and awaiting fit in. Witness nodes write each hook into the log, and the tests
 * compare it with the expected order. Creating and enabling happen at once when a node becomes
 * active, while starting, updating and the final destroying wait for a frame. The log belongs to
 * one test, as xUnit makes a new instance for each.
 */
using System.Runtime.CompilerServices;

namespace Ruzizezare.Engine.Tests;

public class NodeLifeTests
{
    private readonly List<string> log = [];

    private sealed class Witness(List<string> log, string name) : Node
    {
        protected override void OnCreate() => log.Add($"{name} create");
        protected override void OnEnable() => log.Add($"{name} enable");
        protected override void OnStart() => log.Add($"{name} start");
        protected override void Update() => log.Add($"{name} update");
        protected override void LateUpdate() => log.Add($"{name} late");
        protected override void OnDisable() => log.Add($"{name} disable");
        protected override void OnDestroy() => log.Add($"{name} destroy");
    }

    [Fact]
    public void HooksRunInTheirOrder()
    {
        using var driver = new StageDriver();
        var node = new Witness(log, "a") { Active = false };
        driver.Add(node);
        // A node that is added inactive is not even created; that waits until it is first active.
        Assert.Empty(log);

        node.Active = true;
        Assert.Equal(["a create", "a enable"], log);
        driver.Frame();
        node.Active = false;
        node.Active = true;
        node.Destroy();
        // Destroy only marks the node. It still gets its updates in the next frame and is disabled
        // and destroyed at the end of it, even if that frame lasts no time.
        Assert.True(node.IsAlive);
        driver.Frame(0);
        // The node starts once only: enabling it a second time brings no second start.
        Assert.Equal(
            ["a create", "a enable", "a start", "a update", "a late", "a disable", "a enable", "a update", "a late", "a disable", "a destroy"],
            log);
        Assert.False(node.IsAlive);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void ANodeThatWasHiddenBeforeItStartedIsForgottenOnceItIsDestroyed()
    {
        using var driver = new StageDriver();
        var node = ShowForNoFrame(driver);
        driver.Frame();
        // The node was still waiting for its start when it was hidden and destroyed. If the stage
        // kept it in some list of waiting nodes, it would survive the collection here.
        GC.Collect();
        Assert.False(node.TryGetTarget(out _));
    }

    /// <summary>
    /// Must not be inlined: otherwise the caller's stack could still hold the node, and the
    /// collector would not take it.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference<Node> ShowForNoFrame(StageDriver driver)
    {
        var node = new Node();
        driver.Stage.Root.Children.Add(node);
        node.Active = false;
        node.Destroy();
        return new(node);
    }

    [Theory]
    [InlineData(false, new[] { "scene start", "scene update" })]
    [InlineData(true, new string[0])]
    public void ASceneHasFoundItsPlacesBeforeItIsFirstSeen(bool hasNoneToFind, string[] unseen)
    {
        var catalog = new Catalog();
        catalog.Add<SceneSource>("Next", () => hasNoneToFind ? new FirstScene { Children = { new Witness(log, "scene") } } : new Scene { Children = { new Witness(log, "scene") } });
        using var driver = new StageDriver(catalog);
        driver.Add(new Witness(log, "other"));
        // Add has already started the other node, so its start is cleared away here and only
        // updates of it follow.
        log.Clear();
        driver.Stage.Scenes.Load("Next");
        driver.Frame();
        // The new scene comes after the late updates of the frame. An ordinary one is then started
        // and updated once more within the same frame, before it is seen; a FirstScene leaves that
        // out.
        Assert.Equal(["other update", "other late", "scene create", "scene enable", .. unseen], log);
        // The extra round for the unseen scene runs with no time passing, which leaves Delta at 0.
        Assert.Equal(hasNoneToFind, driver.Stage.Delta > 0);
    }

    [Fact]
    public void HidingAParentHidesItsChildrenAndStopsTheirRoutines()
    {
        using var driver = new StageDriver();
        var child = new Witness(log, "child");
        var parent = driver.Add(new Node { Children = { child } });
        var steps = 0;
        child.StartRoutine(Count());
        driver.Frame();
        parent.Active = false;
        driver.Run(.1);
        Assert.False(child.IsActive);
        // Active is the node's own switch and stays as it was; IsActive also asks the parents.
        Assert.True(child.Active);
        // Both steps were taken before the parent was hidden. The routine would go on forever, so
        // any later step would show in this count.
        Assert.Equal(2, steps);
        Assert.Equal("child disable", log[^1]);

        System.Collections.IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }
    }

    private sealed class Acting(Action<Node> act) : Node
    {
        protected override void OnEnable() => act(this);
    }

    [Fact]
    public void HooksMayMoveTheirNodeAndHideTheirParentWhileTheTreeWakes()
    {
        using var driver = new StageDriver();
        var elsewhere = driver.Add(new Node());
        var sibling = new Witness(log, "sibling");
        // The node leaves its parent's children while these are being woken. The sibling behind it
        // must not be skipped because of that.
        var mover = new Acting(node => node.MoveTo(elsewhere));
        driver.Add(new Node { Children = { mover, sibling } });
        Assert.Same(elsewhere, mover.Parent);
        Assert.True(sibling.IsActive);

        var behind = new Node();
        // The parent goes to sleep halfway through waking, so the child behind must not be woken
        // any more.
        var parent = driver.Add(new Node { Children = { new Acting(node => node.Parent!.Active = false), behind } });
        Assert.False(parent.IsActive);
        Assert.False(behind.IsActive);
        Assert.Empty(driver.Problems);
    }

    private sealed class Failing : Node
    {
        public int Updates { get; private set; }

        protected override void Update()
        {
            // Counts before it throws, so the number shows that the hook is called again after a
            // failure.
            Updates++;
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void AFailingHookStopsOnlyItselfAndNamesItsNode()
    {
        using var driver = new StageDriver();
        var failing = new Failing { Name = "Culprit" };
        driver.Add(new Node { Name = "Screen", Children = { failing, new Witness(log, "b") } });
        driver.Frame();
        Assert.Equal(2, failing.Updates);
        Assert.Contains("b update", log);
        // The report names the whole path from the stage down, so that the node can be found.
        Assert.Contains(driver.Problems, text => text.Contains("Stage/Screen/Culprit", StringComparison.Ordinal));
    }

    [Fact]
    public void StagesOnTwoThreadsKeepTheirOwnValues()
    {
        var shared = new StageLocal<int>(() => 1);
        var seen = new int[2];
        var threads = Enumerable.Range(0, 2).Select(i => new Thread(() =>
        {
            using var driver = new StageDriver();
            for (var n = 0; n < 1000; n++)
            {
                // Each thread begins with its own 1 and adds 1 or 2 a thousand times: 1001 and
                // 2001. A value common to both would mix the sums.
                shared.Value += i + 1;
                driver.Frame();
            }
            seen[i] = shared.Value;
        })).ToArray();
        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
        Assert.Equal([1001, 2001], seen);
    }

    [Fact]
    public void AwaitingComesBackToTheStagesThread()
    {
        using var driver = new StageDriver();
        var answer = new TaskCompletionSource();
        int? there = null;
        Wait();
        var elsewhere = new Thread(answer.SetResult);
        elsewhere.Start();
        elsewhere.Join();
        // The task is done by now, on the other thread, but what follows the await has only been
        // queued. It runs in the next frame, on the thread of the stage.
        Assert.Null(there);
        driver.Frame();
        Assert.Equal(Environment.CurrentManagedThreadId, there);

        async void Wait()
        {
            await answer.Task;
            there = Environment.CurrentManagedThreadId;
        }
    }

    private sealed class FirstScene : Scene
    {
        /// <summary>
        /// Skips the unseen round that other scenes get between loading and being shown.
        /// </summary>
        public override bool StartsUnseen => false;
    }
}
