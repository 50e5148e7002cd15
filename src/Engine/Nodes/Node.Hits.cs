using System.Numerics;

namespace Ruzizezare.Engine;

public partial class Node
{
    /// <summary>Takes taps, and keeps them from what lies behind it.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>Also what lies beside the view in a wide window is behind it.</summary>
    public bool SpansWindow { get; set; }

    /// <summary>Off: neither the node nor anything in it takes taps, whatever it shows.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>What a click on the node, or on anything in it, is about at the moment, if that changes while the node stays.</summary>
    public virtual object? Meaning => null;

    /// <summary>For so many seconds a resting hand does not notice that this node, or something in it, has come or changed, and its clicks are not meant for that. Null for the usual time.</summary>
    public virtual double? TimeToNotice => null;

    /// <param name="seen">What shows there, whether or not it takes taps at the moment.</param>
    internal Node? HitAsLayer(Vector2 place, Node? except, bool seen)
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (!node.IsThere(seen))
                return null;
        return Hit(FromStage(place), except, seen);
    }

    private bool IsThere(bool seen) => seen ? alpha > 0 : TakesInput;

    /// <summary>The topmost hit in this node and below. The place is the node's own.</summary>
    private Node? Hit(Vector2 place, Node? except, bool seen)
    {
        if (!active || !IsThere(seen) || this == except || Clips && !Contains(place))
            return null;
        for (var i = Children.Count - 1; i >= 0; i--)
        {
            var child = Children[i];
            if (child.layer != null || !Matrix3x2.Invert(child.ToParent(), out var inward))
                continue;
            if (child.Hit(Vector2.Transform(place, inward), except, seen) is { } hit)
                return hit;
        }
        return CatchesPointer && Contains(place) ? this : null;
    }
}
