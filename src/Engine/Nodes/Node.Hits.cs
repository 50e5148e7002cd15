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

    internal Node? HitAsLayer(Vector2 place, Node? except)
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (!node.TakesInput)
                return null;
        return Hit(FromStage(place), except);
    }

    /// <summary>The topmost hit in this node and below. The place is the node's own.</summary>
    private Node? Hit(Vector2 place, Node? except)
    {
        if (!active || !TakesInput || this == except || Clips && !Contains(place))
            return null;
        for (var i = Children.Count - 1; i >= 0; i--)
        {
            var child = Children[i];
            if (child.layer != null || !Matrix3x2.Invert(child.ToParent(), out var inward))
                continue;
            if (child.Hit(Vector2.Transform(place, inward), except) is { } hit)
                return hit;
        }
        return CatchesPointer && Contains(place) ? this : null;
    }
}
