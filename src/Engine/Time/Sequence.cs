/*
 * Plays tweens and calls from a list sorted by start time. Seek turns the sequence's own time into
 * a place on the timeline and hands each item the time that has passed since the last place. Going
 * back only shows the tweens again, without counting time or repeating calls. The inner tweens
 * belong to the sequence: it advances, rewinds and kills them.
 */
namespace Ruzizezare.Engine;

/// <summary>Changes, waits and calls on one timeline. A sequence can be part of another.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Item> items = [];
    private float lastStart, shown;

    public Sequence() : base(0, static _ => { })
    {
        // A tween's standard ease would bend the whole timeline, so the sequence sets an even one.
        With(Eases.Linear);
        Stage.Current.Tweens.Add(this);
    }

    private sealed class Item(float start, Tween? tween, Action? call)
    {
        public float Start { get; } = start;
        public Tween? Tween { get; } = tween;
        public Action? Call { get; } = call;
        public bool Reached { get; set; }
    }

    /// <summary>After all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>
    /// The mark makes the player leave the tween alone. Its span is read here once, so a delay or
    /// loops must be set on it beforehand to count in the sequence's length.
    /// </summary>
    public Sequence Insert(float at, Tween tween)
    {
        tween.InSequence = true;
        Add(at, new Item(at, tween, null), tween.Span);
        return this;
    }

    /// <summary>
    /// A Join after this starts together with the pause, not after it.
    /// </summary>
    public Sequence Wait(float seconds)
    {
        lastStart = Seconds;
        Seconds += seconds;
        return this;
    }

    public Sequence Call(Action action) => CallAt(Seconds, action);

    public Sequence CallAt(float at, Action action)
    {
        Add(at, new Item(at, null, action), 0);
        return this;
    }

    private void Add(float at, Item item, float span)
    {
        lastStart = at;
        Seconds = Math.Max(Seconds, at + span);
        // Behind all items that start at the same time or earlier, so equal starts keep the order
        // in which they were added.
        var place = items.FindLastIndex(other => other.Start <= at) + 1;
        items.Insert(place, item);
    }

    private protected override void Seek(float local)
    {
        var now = Seconds <= 0 ? 0 : Eased(Math.Clamp(local / Seconds, 0, 1)) * Seconds;
        var before = shown;
        shown = now;
        if (now < before)
        {
            // The latest goes first, so where two tweens change the same value, the earlier one
            // has the last word.
            for (var i = items.Count - 1; i >= 0; i--)
                if (items[i].Start <= before)
                    items[i].Tween?.ShowAgain(now - items[i].Start);
            return;
        }
        // A call may kill this sequence; what lies behind that moment then never comes.
        for (var i = 0; i < items.Count && IsAlive && items[i].Start <= now + 1e-5f; i++)
        {
            var item = items[i];
            // An item reached just now gets only the time since its own start: with a start at 1,
            // a step from 0.9 to 1.2 gives it 0.2, not 0.3.
            item.Tween?.Advance(now - (item.Reached ? before : item.Start));
            if (!item.Reached)
            {
                item.Reached = true;
                item.Call?.Invoke();
            }
        }
    }

    /// <summary>
    /// A round back needs the items as they are; only a new round forward plays them and their
    /// calls afresh.
    /// </summary>
    private protected override void NextRound(bool back)
    {
        if (!back)
            ResetItems();
    }

    /// <summary>
    /// Inner tweens stay alive after their own end so that they can be replayed; here they go too,
    /// and their OnKill actions run.
    /// </summary>
    private protected override void Die()
    {
        base.Die();
        foreach (var item in items)
            item.Tween?.Kill();
    }

    internal override void Rewind()
    {
        base.Rewind();
        ResetItems();
    }

    private void ResetItems()
    {
        shown = 0;
        foreach (var item in items)
        {
            item.Reached = false;
            item.Tween?.Rewind();
        }
    }
}
