using System.Globalization;

namespace Ruzizezare.Engine;

public sealed partial class Stage
{
    private readonly HookList starting = new(), updates = new(), lateUpdates = new(), pauses = new();
    private readonly RoutineRunner routines = new();
    private readonly TimedCalls calls = new();
    private readonly List<Node> leaving = [];

    /// <summary>Speed of the game's time: 0 freezes everything that does not ask for real time.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Scaled seconds since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Real seconds since the start, the time spent paused included.</summary>
    public double RealTime { get; private set; }

    /// <summary>Scaled length of this frame.</summary>
    public float Delta { get; private set; }

    /// <summary>Real length of this frame.</summary>
    public float RealDelta { get; private set; }
    public long Frame { get; private set; }
    public bool IsPaused { get; private set; }

    internal RoutineRunner Routines => routines;
    internal TimedCalls Calls => calls;

    /// <summary>Lives one frame that took this many real seconds. Nothing on the stage moves otherwise.</summary>
    public void Step(double seconds)
    {
        if (IsPaused || IsQuitting)
            return;
        Frame++;
        RealTime += seconds;
        RealDelta = (float)seconds;
        var scaled = seconds * TimeScale;
        Delta = (float)scaled;
        Time += scaled;

        CultureInfo.CurrentCulture = Culture;
        Scenes.StepFirst();
        context.Drain();
        starting.Run(static node => node.Stage.Begin(node));
        updates.Run(static node => node.RunUpdate());
        routines.Run(this, Wait.Moment.Frame);
        calls.Run(this);
        Tweens.Step(Delta, RealDelta);
        Sound.Step(seconds);
        lateUpdates.Run(static node => node.RunLateUpdate());
        routines.Run(this, Wait.Moment.EndOfFrame);
        var scene = Scenes.Active;
        Scenes.Step();
        if (Scenes.Active is { StartsUnseen: true } next && next != scene)
            Settle(next);
        RemoveLeaving();
        EnsureLayout();
        Input.Look();
    }

    /// <summary>The window was minimised or the machine fell asleep. No frames until <see cref="Resume"/>.</summary>
    public void Pause()
    {
        if (IsPaused)
            return;
        pauses.Run(static node => node.RunPause(true));
        Sound.Output?.Hold(true);
        IsPaused = true;
    }

    public void Resume(double secondsAway)
    {
        if (!IsPaused)
            return;
        IsPaused = false;
        Sound.Output?.Hold(false);
        RealTime += secondsAway;
        pauses.Run(static node => node.RunPause(false));
    }

    /// <summary>Much of a scene finds its place in its first update, and it is seen before the next frame. No time passes, and nothing else lives on.</summary>
    private void Settle(Scene scene)
    {
        Delta = RealDelta = 0;
        starting.Run(node =>
        {
            if (node.IsInside(scene))
                Begin(node);
        });
        updates.Run(node =>
        {
            if (node.IsInside(scene))
                node.RunUpdate();
        });
    }

    /// <summary>A node that sleeps again by now is listed anew when it wakes. Left in the list, it would keep its whole scene in memory.</summary>
    private void Begin(Node node)
    {
        starting.Remove(node);
        node.RunStart();
    }

    internal void Enlist(Node node, Hooks hooks)
    {
        if ((hooks & Hooks.Update) != 0)
            updates.Add(node);
        if ((hooks & Hooks.LateUpdate) != 0)
            lateUpdates.Add(node);
        if ((hooks & Hooks.Pause) != 0)
            pauses.Add(node);
    }

    internal void Dismiss(Node node, Hooks hooks)
    {
        starting.Remove(node);
        if ((hooks & Hooks.Update) != 0)
            updates.Remove(node);
        if ((hooks & Hooks.LateUpdate) != 0)
            lateUpdates.Remove(node);
        if ((hooks & Hooks.Pause) != 0)
            pauses.Remove(node);
    }

    internal void StartSoon(Node node) => starting.Add(node);

    internal void Started(Node node) => starting.Remove(node);

    internal void RemoveSoon(Node node) => leaving.Add(node);

    private void RemoveLeaving()
    {
        for (var i = 0; i < leaving.Count; i++)
            leaving[i].DestroyNow();
        leaving.Clear();
    }
}
