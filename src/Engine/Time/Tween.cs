using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>
/// A change that takes time. It starts by itself in the next frame and is gone when it has ended; it goes on while its target
/// is hidden and ends without a word when the target is destroyed.
/// </summary>
public class Tween
{
    // Sums of frame times end a hair short of round figures.
    private const float Hair = 1e-4f;

    private readonly Action<float> apply;
    private readonly Func<float>? begin;
    private Action? started, done, killed;
    private Ease ease = Eases.OutQuad;
    private float time, delay, speed;
    private int loops = 1, round;
    private bool swings, begun;

    /// <summary><paramref name="apply"/> gets the eased share of the way. <paramref name="begin"/> runs once, at the start, and gives the length of the way.</summary>
    internal Tween(float seconds, Action<float> apply, Func<float>? begin = null)
    {
        Seconds = seconds;
        this.apply = apply;
        this.begin = begin;
    }

    public float Seconds { get; private protected set; }

    /// <summary>Neither ended nor killed.</summary>
    public bool IsAlive { get; private set; } = true;
    public bool IsPlaying => IsAlive && !IsComplete;
    public bool IsComplete { get; private set; }
    public object? Target { get; private set; }
    internal bool RealTime { get; private set; }
    internal bool InSequence { get; set; }

    /// <summary>Every step calls the action with a share from 0 to 1.</summary>
    public static Tween Run(float seconds, Action<float> step) => Stage.Current.Tweens.Add(new Tween(seconds, step));

    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        Stage.Current.Tweens.Add(new Tween(seconds, t => set(from + (to - from) * t), () => MathF.Abs(to - from)));

    public static Tween Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        Stage.Current.Tweens.Add(new Tween(seconds, t => set(Vector2.Lerp(from, to, t)), () => Vector2.Distance(from, to)));

    /// <summary>From whatever the value is when the change begins.</summary>
    public static Tween Value(Func<float> get, float to, float seconds, Action<float> set)
    {
        var from = 0f;
        return Stage.Current.Tweens.Add(new Tween(seconds, t => set(from + (to - from) * t), () => MathF.Abs(to - (from = get()))));
    }

    public static Tween Value(Func<Vector2> get, Vector2 to, float seconds, Action<Vector2> set)
    {
        var from = Vector2.Zero;
        return Stage.Current.Tweens.Add(new Tween(seconds, t => set(Vector2.Lerp(from, to, t)), () => Vector2.Distance(to, from = get())));
    }

    public Tween With(Ease way)
    {
        ease = way;
        return this;
    }

    public Tween Delay(float seconds)
    {
        delay = seconds;
        time = -seconds;
        return this;
    }

    /// <summary>Takes no notice of the game's speed.</summary>
    public Tween InRealTime()
    {
        RealTime = true;
        return this;
    }

    /// <summary>The given time is a speed, in units a second, instead.</summary>
    public Tween AtSpeed()
    {
        speed = Seconds;
        return this;
    }

    /// <summary>Repeats; -1 means for ever. A swinging one comes back the way it went.</summary>
    public Tween Loop(int times = -1, bool swing = false)
    {
        loops = times;
        swings = swing;
        return this;
    }

    /// <summary>The thing that "kill all of this target" means. A node also ends the change when it is destroyed.</summary>
    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnStart(Action action)
    {
        started += action;
        return this;
    }

    public Tween OnDone(Action action)
    {
        done += action;
        return this;
    }

    /// <summary>Runs whenever it leaves the stage: killed, or gone after its end.</summary>
    public Tween OnKill(Action action)
    {
        killed += action;
        return this;
    }

    /// <summary>Ends it where it stands, or at its end if asked to complete. Killing what is already gone does nothing.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsAlive)
            return;
        if (complete && !IsComplete)
            Finish();
        Die();
    }

    internal virtual void Rewind()
    {
        time = -delay;
        round = 0;
        begun = false;
        IsComplete = false;
    }

    internal void Advance(float seconds)
    {
        if (!IsAlive || IsComplete)
            return;
        if (Target is Node { IsAlive: false })
        {
            Die();
            return;
        }
        time += seconds;
        if (time < 0)
            return;
        Begin();
        while (IsAlive && time >= Seconds - Hair)
        {
            Show(Seconds);
            round++;
            if (loops >= 0 && round >= loops)
            {
                Complete();
                return;
            }
            if (Seconds <= 0)
                return;
            time -= Seconds;
            NextRound(IsGoingBack);
        }
        if (IsAlive)
            Show(Math.Max(time, 0));
    }

    /// <summary>Shows a moment without counting it: a sequence on its way back.</summary>
    internal void ShowAgain(float at) => Seek(Math.Clamp(at - delay, 0, Seconds));

    /// <summary>The whole time it takes, delay and rounds included; endless ones count one round.</summary>
    internal float Span => delay + Seconds * Math.Max(1, loops);

    private protected virtual void Seek(float local) => apply(ease(Seconds <= 0 ? 1 : Math.Clamp(local / Seconds, 0, 1)));

    private protected virtual void NextRound(bool back)
    {
    }

    private void Finish()
    {
        Begin();
        Show(Seconds);
        Complete();
    }

    private protected float Eased(float share) => ease(share);

    private protected virtual void Die()
    {
        IsAlive = false;
        killed?.Invoke();
    }

    private bool IsGoingBack => swings && round % 2 == 1;

    private void Begin()
    {
        if (begun)
            return;
        begun = true;
        var length = begin?.Invoke() ?? 0;
        if (speed > 0)
            Seconds = length / speed;
        started?.Invoke();
    }

    private void Show(float local) => Seek(IsGoingBack ? Seconds - local : local);

    private void Complete()
    {
        if (!IsAlive || IsComplete)
            return;
        IsComplete = true;
        done?.Invoke();
        // What is part of a sequence dies with it: the sequence may want to play it again.
        if (!InSequence && IsComplete)
            Die();
    }
}
