using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Hides all that is painted before it. What changes there need not be drawn.</summary>
public interface ICover
{
    /// <summary>Something large has changed behind it.</summary>
    void OnChangeBehind();
}

// What has changed since the last frame. A small thing that moves has only its own place drawn anew.
public sealed partial class Stage
{
    /// <summary>Shadows may reach a little further than a node says.</summary>
    private const float Margin = 32;

    /// <summary>Of the window; what changes more of it shows through a cover.</summary>
    private const float LargePart = .5f;

    /// <summary>More places than this are drawn as one.</summary>
    private const int MostParts = 8;

    private readonly List<Node> covers = [];
    private readonly List<SKRect> changed = [];
    private bool allChanged = true;

    /// <summary>Something looks different from the last frame that was drawn.</summary>
    public bool NeedsDraw
    {
        get
        {
            EnsureLayout();
            return allChanged || changed.Count > 0;
        }
    }

    /// <summary>The places that look different, in units from the view's upper left corner; null for all of the window.</summary>
    public IReadOnlyList<SKRect>? ChangedParts => allChanged ? null : changed;

    public void Cover<T>(T node) where T : Node, ICover => covers.Add(node);

    public void Uncover(Node node)
    {
        if (covers.Remove(node))
            ViewChanged();
    }

    internal void ViewChanged() => allChanged = true;

    /// <summary>What lies behind the pages looks different, also where it is covered.</summary>
    internal void RoomChanged()
    {
        foreach (var cover in covers)
            ((ICover)cover).OnChangeBehind();
        ViewChanged();
    }

    /// <summary>A node looks different. One that moves calls before and after.</summary>
    internal void ViewChanged(Node node)
    {
        if (allChanged)
            return;
        // What it covered after its last change may be more than it does now.
        var (before, now) = (node.LastReach, node.FindReach());
        node.LastReach = now;
        var reach = before.IsEmpty ? now : now.IsEmpty ? before : SKRect.Union(before, now);
        if (reach.IsEmpty)
            return;
        foreach (var cover in covers)
        {
            if (!node.IsPaintedBefore(cover))
                continue;
            if (reach.Width * reach.Height > LargePart * (Size.X + 2 * Side) * Size.Y)
                ((ICover)cover).OnChangeBehind();
            return;
        }
        reach.Inflate(Margin, Margin);
        Add(reach);
    }

    private void Add(SKRect part)
    {
        // What it meets becomes one with it, and that may meet others.
        for (var i = changed.Count - 1; i >= 0; i--)
        {
            if (!changed[i].IntersectsWith(part) && changed.Count < MostParts)
                continue;
            part = SKRect.Union(part, changed[i]);
            changed.RemoveAt(i);
            i = changed.Count;
        }
        changed.Add(part);
    }

    private void ChangesAreDrawn()
    {
        allChanged = false;
        changed.Clear();
    }
}
